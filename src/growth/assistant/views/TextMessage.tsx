/*
 * Shows the agent's words, which can be selected, and a row of links under them. A link with an
 * action goes back to the agent through onAction; one with only a url is opened by the system.
 * Once answered, the links with an action are disabled, while plain urls can still be opened.
 */
import { Linking, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../../app/CustomButton';
import { color, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import type { AgentLink } from '../AgentResponse';
import type { ViewProps } from '../DynamicRenderer';
import { Bubble } from './Bubble';

/** A text, and what to go on with. */
export function TextMessage({ content, answered, onAction }: ViewProps<'text'>) {
  const { message, links = [] } = content;
  // The action goes first when a link has both. The whole link is sent as data, so its url isn't
  // lost. A url that can't be opened is passed over quietly, with no unhandled rejection.
  function open(link: AgentLink) {
    const { action, url } = link;
    if (action) onAction({ type: 'link_action', action, data: link });
    else if (url) Linking.openURL(url).catch(() => {});
  }
  return (
    <Bubble>
      {!!message && (
        <Text style={text.tab} selectable>
          {message}
        </Text>
      )}
      {links.length > 0 && (
        <View style={styles.links}>
          {links.map((link) => (
            <CustomButton
              key={link.text}
              hitSlop={8}
              disabled={answered && !!link.action}
              onPress={() => open(link)}
            >
              <Text style={styles.link}>{link.text}</Text>
            </CustomButton>
          ))}
        </View>
      )}
    </Bubble>
  );
}

const styles = StyleSheet.create({
  links: { columnGap: 16, rowGap: 12, flexDirection: 'row', flexWrap: 'wrap' },
  link: { ...text.tabName, color: color.blue },
});
