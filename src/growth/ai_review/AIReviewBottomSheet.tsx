/*
 * Asks the AI for a review as soon as the sheet mounts, then lets the teacher reshape it through
 * suggestions until one text is taken. Each good answer replaces the whole review state, so the
 * text shown, its `request_id` and its suggestions belong together, and the next adjustment refers
 * to the latest answer. Failed generation replaces the text with an error and a retry; failed
 * adjustment only raises a toast and keeps the text. Confirming closes the sheet with the current
 * text.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import type { ApiError } from '../../app/api';
import { color, fontMediumBold, radius, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import { ActionChip } from '../../common/controls/ActionChip';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import {
  type AiReview,
  type AiScene,
  FORGOTTEN,
  requestAIReviewAdjust,
  requestAIReviewGenerate,
} from './AiReviewApi';

interface Props extends Closable<string> {
  scene: AiScene;
  /** The lesson or the homework. */
  contextId: number;
  studentId?: number;
  /** What the teacher has written so far. */
  userDraft: string;
}

const SUGGESTIONS = ['更长一些', '更短一些', '更正式', '更友好', '更详细'];

/** The AI writes a review from the teacher's draft, and changes it as asked. Answers with the text taken. */
export function AIReviewBottomSheet({ scene, contextId, studentId, userDraft, close }: Props) {
  const [review, setReview] = useState<AiReview>({});
  // Starts as 'generating' because the effect runs after the first render, which would otherwise
  // show an empty sheet.
  const [busy, setBusy] = useState<'generating' | 'adjusting' | ''>('generating');
  const [error, setError] = useState('');
  // The defaults stand in for missing fields only: an empty list of suggestions from the service
  // stays empty.
  const { content = '', request_id = '', suggestions = SUGGESTIONS } = review;

  const generate = useStable(async () => {
    setBusy('generating');
    setError('');
    // Without content neither the old text nor its confirm button is drawn, so nothing outdated
    // can be taken while this runs or after it fails.
    setReview({});
    try {
      // Returning here still passes through `finally`, so the spinner goes away and the error
      // shows.
      if (!contextId) return setError('缺少必要参数');
      const params = { scene, context_id: contextId, student_id: studentId, user_draft: userDraft };
      const written = await requestAIReviewGenerate(params);
      if (written.content) setReview(written);
      else setError('生成失败，请重试');
    } catch (failure) {
      setError((failure as ApiError).msg || '请求失败');
    } finally {
      setBusy('');
    }
  });
  // `void` drops the promise, since React takes whatever an effect returns for its cleanup.
  useEffect(() => void generate(), [generate]);

  async function adjust(suggestion: string) {
    if (!request_id) return toast('请先生成点评');
    // The review stays in place meanwhile, so the old text can still be read and taken.
    setBusy('adjusting');
    try {
      const written = await requestAIReviewAdjust({ request_id, suggestion });
      if (written.content) setReview(written);
      else toast('调整失败，请重试');
    } catch (failure) {
      const { code, msg } = failure as ApiError;
      if (code !== FORGOTTEN) return toast(msg || '请求失败');
      toast('会话已过期，正在重新生成...');
      // Starts over from the teacher's draft: earlier adjustments are lost and this suggestion
      // isn't applied again. `generate` handles its own failures, which then show as the sheet's
      // error.
      await generate();
    } finally {
      setBusy('');
    }
  }

  return (
    <CommonBottomSheet title="AI润色结果" modalMaxHeightScreenMultiply={0.75}>
      {busy === 'generating' && <Waiting text="AI正在生成点评..." />}
      {!!error && (
        <View style={styles.middle}>
          <Text style={styles.error}>{error}</Text>
          <ActionChip title="重新生成" onPress={generate} />
        </View>
      )}
      {!!content && (
        <>
          <ScrollView style={styles.scroll}>
            <Text style={styles.text} selectable>
              {content}
            </Text>
            {busy === 'adjusting' ? (
              <Waiting text="调整中..." />
            ) : (
              <>
                <Text style={styles.heading}>调整建议</Text>
                <View style={styles.suggestions}>
                  {suggestions.map((suggestion) => (
                    <ActionChip
                      quiet
                      key={suggestion}
                      title={suggestion}
                      onPress={() => adjust(suggestion)}
                    />
                  ))}
                </View>
              </>
            )}
          </ScrollView>
          <SheetButton title="确认采用" onPress={() => close(content)} />
        </>
      )}
    </CommonBottomSheet>
  );
}

const Waiting = ({ text: said }: { text: string }) => (
  <View style={styles.middle}>
    <ActivityIndicator color={color.blue} />
    <Text style={text.small}>{said}</Text>
  </View>
);

/**
 * `flexShrink` lets a long text scroll and leave room for the button below; without `flexGrow` a
 * short one takes only its own height.
 */
const styles = StyleSheet.create({
  middle: { minHeight: 96, gap: 12, alignItems: 'center', justifyContent: 'center' },
  error: { ...text.body, color: color.absent },
  scroll: { flexShrink: 1, flexGrow: 0, paddingHorizontal: space.inside },
  text: {
    ...text.row,
    lineHeight: 26,
    padding: 12,
    borderRadius: radius.card,
    backgroundColor: color.bg,
  },
  heading: { ...text.body, ...fontMediumBold(), marginTop: 16 },
  suggestions: { marginTop: 12, gap: 8, flexDirection: 'row', flexWrap: 'wrap' },
});
