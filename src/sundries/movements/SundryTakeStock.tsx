/*
 * Asks for a fresh count of each variant of a good and sends them all in one request. The good and
 * its variants come in as a prop, so nothing is loaded here. Typed texts are kept by variant id
 * and become numbers on submit, after a check that none is missing. The note adds its fields to
 * the request, and the page is left once it is saved.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { PicturedNote } from '../../common/form/PicturedNote';
import { Scroll } from '../../common/form/Scroll';
import { usePicturedNote } from '../../common/form/usePicturedNote';
import { useSubmit } from '../../common/form/useSubmit';
import type { Sundry, SundryInstance } from '../Sundry';
import { requestTakeStockSundry } from '../SundryApi/stock';
import { GoodsField } from './GoodsField';
import { GoodsLine } from './GoodsLine';

interface Props {
  sundry: Partial<Sundry> & { sundry_instances?: SundryInstance[] };
}

/** Writes down how many there are of some goods, in every colour and size. */
export default function SundryTakeStock({ sundry }: Props) {
  const { id: sundry_id = 0, stock, sundry_instances: instances = [] } = sundry;
  const goBack = useGoBack();
  const note = usePicturedNote();
  // Starts empty rather than with the present stock, so each number has to be typed and none is
  // confirmed by oversight.
  const [counts, setCounts] = useState<Record<number, string>>({});

  const submit = useSubmit(async () => {
    // The texts are tested before they become numbers: "0" is a valid count and passes, while a
    // field never touched or emptied again stops the submit.
    if (!instances.every(({ id }) => counts[id])) return toast('请输入库存数量');
    // What is sent is the number counted, not the difference: with 12 in stock and 10 typed it is
    // 10, not -2.
    const data = instances.map(({ id }) => ({ sundry_instance_id: id, count: Number(counts[id]) }));
    const isSaved = await note.save((more) => requestTakeStockSundry({ sundry_id, data, ...more }));
    if (isSaved) goBack();
  });

  // The present stock, where shown, is there to compare with and does not enter the request. It
  // may be below zero and is then red.
  return (
    <Page dropsTyped right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <Rows>
          {instances.map(({ id, sundry_instance_desc = '', stock_count = 0 }) => (
            <GoodsLine
              key={id}
              title={sundry_instance_desc}
              right={
                stock && (
                  <Text style={text.small}>
                    当前
                    <Text style={[styles.count, stock_count < 0 && styles.negative]}>
                      {stock_count}
                    </Text>
                  </Text>
                )
              }
            >
              <GoodsField
                label={`数量${sundry_instance_desc}`}
                placeholder="输入数量"
                value={counts[id] ?? ''}
                onChange={(count) => setCounts((old) => ({ ...old, [id]: count }))}
              />
            </GoodsLine>
          ))}
        </Rows>
        <PicturedNote {...note.input} placeholder="输入备注" />
      </Scroll>
    </Page>
  );
}

/**
 * `negative` is listed after `count` where both apply, so its red replaces the usual colour.
 */
const styles = StyleSheet.create({
  count: { ...text.amount, color: color.ink2 },
  negative: { color: color.red },
});
