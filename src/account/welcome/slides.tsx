/*
 * Builds the pages of the welcome carousel: `slides` is a ready array of elements, one `Slide` per
 * entry, made once when the module loads. Each entry brings a picture component, a title and its
 * lines of text. The title doubles as the React key, so no two entries may share one.
 */
import type { ComponentType } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { color, fontMediumBold, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Leads } from './pictures/Leads';
import { Parents } from './pictures/Parents';
import { Payments } from './pictures/Payments';
import { RollCall } from './pictures/RollCall';

interface Props {
  picture: ComponentType;
  title: string;
  lines: string[];
}

/** Drawn for a common phone, and as much larger or smaller as the screen is. */
function Slide({ picture: Picture, title, lines }: Props) {
  const { width, height } = useWindowDimensions();
  // The tighter side decides, up to 1.5: a window of 390 by 844 gives 390 / 375 = 1.04, one of
  // 1024 by 1366 stops at 1.5.
  const scale = Math.min(width / 375, height / 700, 1.5);
  return (
    <View style={[styles.slide, { transform: [{ scale }] }]}>
      <Picture />
      <Text style={styles.title} role="heading">
        {title}
      </Text>
      <Text style={styles.lines}>{lines.join('\n')}</Text>
    </View>
  );
}

/** What the app is for. */
export const slides = [
  {
    picture: RollCall,
    title: '点名签到',
    lines: [
      '随时手机点名 自动微信通知家长',
      '准确记录课时数据 自动统计剩余课时',
      '帮机构做到精细化管理',
    ],
  },
  {
    picture: Parents,
    title: '家校互动',
    lines: [
      '课堂点评 作业打卡实时通知到家长',
      '自动构建学员成长档案 提升家长满意度',
      '提高机构续费率',
    ],
  },
  {
    picture: Payments,
    title: '多种收款方式',
    lines: ['支持微信 支付宝等多种收款', '收支自动统计 让财务管理更规范'],
  },
  {
    picture: Leads,
    title: '招生营销',
    lines: ['地推 门店到访 朋友圈裂变等', '支持全渠道招生获客', '持续带来新生源'],
  },
].map((slide) => <Slide key={slide.title} {...slide} />);

/**
 * The text is 84 high, three rows of 28, so a slide with two rows keeps its picture and title
 * where the others have them.
 */
const styles = StyleSheet.create({
  slide: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: {
    ...fontMediumBold('900'),
    fontSize: 32,
    lineHeight: 44,
    marginTop: 32,
    color: color.ink,
  },
  lines: {
    ...text.body,
    lineHeight: 28,
    height: 84,
    marginTop: 12,
    textAlign: 'center',
    color: color.ink2,
  },
});
