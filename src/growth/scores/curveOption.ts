/*
 * Turns the points of a student's curve into chart options. The shared frame gives the axes and
 * the tooltip, which are taken out, extended and put back, while the line itself is drawn from the
 * percentages.
 */
import { frameOf, lineOf, trendInks } from '../../analysis/lineOption';
import { color } from '../../app/look';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import type { ChartOption } from '../../common/chart/draw';
import type { ScoreCurvePoint } from '../MomentsAndTranscriptsApi';

/** "05-12(总分120)：110.5" */
const pointText = ({ create_time, total_score, score }: ScoreCurvePoint) =>
  `${formatTime(create_time, 'MM-DD')}(总分${total_score})：${score}`;

/** Scores in per cent, so that those out of different full marks compare. A touched one tells all. */
export function curveOption(points: ScoreCurvePoint[]): ChartOption {
  // The places along the axis are texts of each point's own index, not its position in the list,
  // so a filtered curve may begin at 7.
  const places = points.map(({ index }) => `${index}`);
  const { xAxis, yAxis, tooltip, ...frame } = frameOf(places, '');
  const name = { color: color.hint, fontSize: 12 };
  const inLine = { ...name, verticalAlign: 'top', padding: [8, 0, 0, 0] }; // with the places
  return {
    ...frame,
    grid: { top: 36, left: 0, right: 28, bottom: 0 },
    xAxis: { ...xAxis, name: '次', nameGap: 12, nameTextStyle: inLine } as ChartOption['xAxis'],
    yAxis: {
      ...yAxis,
      name: '百分比',
      nameTextStyle: { ...name, align: 'left', padding: [0, 0, 0, -27] }, // over its figures
      min: 0,
      max: 100,
    } as ChartOption['yAxis'],
    tooltip: {
      ...tooltip,
      // The chart may hand over one touched item or a list of them; flattening makes both a list,
      // and the first is enough for a single line.
      formatter: (touched) => {
        const [{ dataIndex }] = [touched].flat();
        return pointText(points[dataIndex]);
      },
    },
    series: lineOf(
      trendInks.blue,
      points.map(({ percentage }) => percentage),
      true,
    ),
  };
}
