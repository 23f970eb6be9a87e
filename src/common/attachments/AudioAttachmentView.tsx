/*
 * Shows a recording as a bubble with a play button, a slider and its length. The sound itself
 * belongs to SoundManager, which is shared: taps and drags are passed on to it, and its state
 * comes back through events that reach every bubble. Each bubble compares the key in the event
 * with its own to tell whether it is meant. The slider exists only while progress is zero or more.
 */
import Pause from 'lucide-react-native/icons/pause';
import Play from 'lucide-react-native/icons/play';
import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { useEvent } from '../../app/events';
import { color, text } from '../../app/look';
import { copyText } from '../../app/NativeUtils/files';
import { SoundManager } from '../../app/SoundManager';
import { Text } from '../../app/Text';
import type { AttachmentItem } from './AttachmentItem';
import { Slider } from './Slider';

interface Props {
  attachment: AttachmentItem;
  /** No two recordings that are shown at the same time may share one. */
  playAudioKey: string;
  /** A tap copies the address, too. */
  is_debug?: boolean;
}

/** Nothing was played, or it is over. */
const IDLE = { playing: false, progress: -1 };

/** A recording that can be played, paused and moved to any place. */
export function AudioAttachmentView({ attachment, playAudioKey, is_debug }: Props) {
  const { url = '', path, duration = 0 } = attachment;
  const [clip, setClip] = useState(IDLE);
  const [loading, setLoading] = useState(false);

  useEvent('audioPlayer', ({ audioKey, status, progress = 0 }) => {
    const mine = audioKey === playAudioKey;
    // Without a progress the clip counts as being at 0, which is enough to show the slider.
    if (mine && status === 'playing') setClip({ playing: true, progress });
    else if (mine && status === 'pause') setClip((old) => ({ ...old, playing: false }));
    else setClip(IDLE);
    // A failure must end the spinner too, or the play button would stay hidden behind it.
    if (mine && status === 'error') setLoading(false);
  });
  useEvent('download', ({ audioKey, status }) => {
    if (audioKey === playAudioKey) setLoading(status === 'downloading');
  });

  // The button calls this while playing as well as while paused; which of the two follows is up to
  // SoundManager.
  const play = () => SoundManager.play(path || url, playAudioKey); // heard before it is uploaded
  const start = () => {
    if (is_debug && url) {
      copyText(url, '复制url');
    }
    // A tap on the bubble only starts an idle clip. Once there is progress, playing or paused, the
    // button alone controls it.
    if (clip.progress < 0) play();
  };
  const Icon = clip.playing ? Pause : Play;

  return (
    <Pressable style={styles.bubble} onPress={start}>
      {loading ? (
        <ActivityIndicator size={14} color={color.card} style={styles.busy} />
      ) : (
        <CustomButton
          onPress={play}
          hitSlop={10}
          hideShadowView
          accessibilityLabel={clip.playing ? '暂停' : '播放'}
        >
          <Icon size={20} color={color.card} fill={color.card} strokeWidth={1} />
        </CustomButton>
      )}
      <View style={styles.middle}>
        {clip.progress >= 0 && (
          <Slider
            value={clip.progress}
            onSlidingStart={() => {
              SoundManager.onSlidingStart();
              // Shows the play icon during the drag and leaves the progress as it was.
              setClip((old) => ({ ...old, playing: false }));
            }}
            onSlidingComplete={(progress) => {
              SoundManager.onSlidingComplete(progress);
              // Set at once, so the knob doesn't jump back to its old place before the next event.
              setClip({ playing: true, progress });
            }}
          />
        )}
      </View>
      <Text style={styles.duration}>{lengthText(duration)}</Text>
    </Pressable>
  );
}

/** 45 seconds are 45", and 65 are 1'5". */
function lengthText(duration: number) {
  // Rounded before it is split, so 119.6 becomes 120 and reads 2'0", never 1'60".
  const seconds = Math.round(duration);
  return seconds > 60 ? `${Math.floor(seconds / 60)}'${seconds % 60}"` : `${seconds}"`;
}

/**
 * The spinner has the width of the icon, 20, to keep the row steady when one replaces the other.
 */
const styles = StyleSheet.create({
  bubble: {
    width: 180,
    height: 40,
    paddingHorizontal: 5,
    gap: 5,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 5,
    backgroundColor: color.blue,
  },
  busy: { width: 20 },
  middle: { width: 100, height: 40, justifyContent: 'center' },
  duration: { ...text.caption, flex: 1, textAlign: 'right', color: color.card },
});
