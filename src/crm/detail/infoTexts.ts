import type { InfoLine } from '../LeadsDetailInfo';

type Mobiles = Exclude<InfoLine['value'], string | undefined>;

/** "13816204577(妈妈)" */
const mobileTexts = (mobiles: Mobiles) =>
  mobiles.map(({ mobile, relation }) => (relation ? `${mobile}(${relation})` : mobile));

/** What a line says; nothing when there is nothing to say. */
export const infoText = ({ value = '' }: InfoLine, between = '\n') =>
  typeof value === 'string' ? value : mobileTexts(value).join(between);

/** The same as a text to send to somebody. */
export function copiedInfo(lines: InfoLine[], tags: string[] = []) {
  const told = lines.flatMap((line) => {
    const said = infoText(line, ' ');
    return said ? `${line.title}：${said}` : [];
  });
  return [...told, ...(tags.length ? [`线索标签：${tags.join(' ')}`] : [])].join('\n');
}
