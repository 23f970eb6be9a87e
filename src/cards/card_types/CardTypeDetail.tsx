/*
 * Shows a card type with its prices and starts the edits and deletions its menu allows. One load
 * feeds the whole page. Before an edit the type is fetched again through latest(), so the form
 * opens with current values. After a deletion the list is told by an event, and the page then
 * reloads if a price went, or closes if the type itself did. Where a type has no price and may be
 * edited, the page offers to make one.
 */
import { useNavigation } from '@react-navigation/native';
import BellOff from 'lucide-react-native/icons/bell-off';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { emit } from '../../app/events';
import { IconButton } from '../../app/IconButton';
import { icon, text } from '../../app/look';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import { ask } from '../../common/ask';
import { chooseAction } from '../../common/choose';
import { Card } from '../../common/controls/Card';
import { Tag } from '../../common/controls/Tag';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import type { CardType, CardTypeSpec } from '../CardType';
import {
  requestCardTypeDetail,
  requestDeleteCardType,
  requestDeleteCardTypeSpec,
} from '../CardTypeApi';
import { CategoryTag } from '../CategoryTag';
import { CardTypeDetailSpecView } from './CardTypeDetailSpecView';
import { CreateSpecPrompt } from './CreateSpecPrompt';
import { RenewalSettings } from './RenewalSettings';

/** A card type with its prices, and what parents may choose of it. */
export default function CardTypeDetail({ card_type_id = 0 }) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();
  // The pull state is split off for Scroll; everything else goes to Loaded as it is.
  const { refreshing, pull, ...loaded } = useLoad(
    (loading) => requestCardTypeDetail({ card_type_id }, loading),
    { of: 'card_type.id' },
  );
  const { data, reload, latest } = loaded;
  // Until the load is done there is no menu, and the empty list keeps the checks below simple:
  // nothing is allowed yet.
  const { card_type, menu = [] } = data ?? {};
  const category = card_type?.category;

  // An empty object opens the form for a new price, one with an id for an edit.
  const openSpec = (spec: Partial<CardTypeSpec>) =>
    jumpPage(navigation, 'card_type_add_edit_spec', { spec, card_type_id, category });
  async function editSpec({ id }: CardTypeSpec) {
    // Of the tapped price just the id is used. If it has been deleted meanwhile, nothing is found
    // and no form opens.
    const spec = (await latest())?.card_type?.specs?.find((one) => one.id === id);
    if (spec) openSpec(spec);
  }
  async function editType() {
    // Shadows the card_type on the screen on purpose of freshness: the form gets the one just
    // fetched, and doesn't open if there is none.
    const { card_type } = (await latest()) ?? {};
    if (!card_type?.id) return;
    const given = { card_type_category: card_type.category, card_type };
    jumpPage(navigation, 'create_edit_card_type', given);
  }

  async function deleteSpec({ id }: CardTypeSpec) {
    if (!(await ask('确认删除此收费标准?'))) return;
    await requestDeleteCardTypeSpec({ card_type_spec_id: id });
    // Sent after the request, so a refused deletion changes nothing in the list. The price form
    // emits the same event name; whoever listens depends on both.
    emit('card_type_marnager_refresh_info_for_list', { card_type_id });
    reload();
  }

  async function deleteType() {
    if (!(await ask('确认要删除此课卡？'))) return;
    await requestDeleteCardType({ card_type_id });
    // `deleted` tells the list that the type is gone, not just changed. There is nothing left to
    // reload here, so the page closes.
    emit('card_type_marnager_refresh_info_for_list', { card_type_id, deleted: true });
    goBack();
  }

  // Spreading false adds nothing, so an action that isn't in the menu doesn't appear. With both
  // allowed, 编辑 comes before 删除.
  const openMenu = () =>
    chooseAction({
      ...(menu.includes('edit') && { 编辑: editType }),
      ...(menu.includes('delete') && { 删除: deleteType }),
    });

  // The id is checked first, so that a type still loading isn't taken for one without prices.
  const lacksSpec = !!card_type?.id && !card_type.specs?.length && menu.includes('edit');
  const askForSpec = useStable(async () => {
    if (await openModal(CreateSpecPrompt)) openSpec({});
  });
  // Runs when lacksSpec turns true, not on every load: as long as askForSpec keeps its identity, a
  // reload that still finds no price doesn't ask again. Deleting the last price turns it true and
  // does ask.
  useEffect(() => {
    if (lacksSpec) askForSpec();
  }, [lacksSpec, askForSpec]);

  // The renewal settings need at least one price. They also appear where the reply has no menu at
  // all, a case in which the menu button and the adding of prices stay hidden.
  return (
    <Page right={menu.length > 0 && <IconButton icon={Ellipsis} label="更多" onPress={openMenu} />}>
      <Loaded {...loaded}>
        {(detail) =>
          !!card_type?.id && (
            <Scroll refreshing={refreshing} pull={pull}>
              <TypeCard card_type={card_type} />
              <FormNote>收费标准：添加后报名时可直接选择</FormNote>
              <CardTypeDetailSpecView
                specs={card_type.specs ?? []}
                menu={menu}
                hiddenAddBtn={!menu.includes('edit')}
                onDeleteSpec={deleteSpec}
                onEditSpec={editSpec}
                onAddSpec={() => openSpec({})}
              />
              {!!card_type.specs?.length && (!detail.menu || menu.includes('edit')) && (
                <RenewalSettings detail={detail} card_type={card_type} reload={reload} />
              )}
            </Scroll>
          )
        }
      </Loaded>
    </Page>
  );
}

function TypeCard({ card_type }: { card_type: CardType }) {
  // Pairs of label and value; a pair whose value is empty or absent is skipped below, so no label
  // stands alone.
  const lines = [
    ['适用校区：', card_type.avl_orgs_name],
    ['可学课程：', card_type.avl_courses_name],
    ['可学教学点：', card_type.avl_learning_stations_name],
  ];
  return (
    <Card>
      <View style={styles.title}>
        <Text style={[text.title, styles.name]}>{card_type.name}</Text>
        <CategoryTag category={card_type.category} />
        {card_type.shared && <Tag title="共享" tone="blue" />}
        {card_type.ignore_renew_notify && <BellOff {...icon.note} aria-label="无需跟进续费" />}
      </View>
      {lines.map(
        ([label, value]) =>
          !!value && (
            <Text key={label} style={text.body}>
              {label}
              {value}
            </Text>
          ),
      )}
      {!!card_type.note && <Text style={text.small}>{card_type.note}</Text>}
    </Card>
  );
}

/**
 * The name may shrink, so a long one wraps and leaves room for the tags beside it.
 */
const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: 6, marginBottom: 4 },
  name: { flexShrink: 1 },
});
