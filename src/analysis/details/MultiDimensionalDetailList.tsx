/*
 * Turns the rows of an analysis into a paged list, with the cards, the title and the menus
 * scrolling on top of it. Each render works out which dimensions and figures apply, and passes
 * them through the `Shown` context to `Line`, which reads its cells from the row by path. Choosing
 * a figure redraws the rows that are there, while choosing a dimension asks for new ones, unless
 * the caller replaces these handlers. With a `heading` both menus go and all figures stand side by
 * side.
 */
import { type ComponentProps, createContext, type ReactNode, useContext } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout, NARROW, radius, space, text } from '../../app/look';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { moneyOf, yuanOf } from '../../common/DecimalUtils/yuanOf';
import { PagedList } from '../../common/list/PagedList';
import { RetryMore } from '../../common/list/RetryMore';
import { OrgLogo } from '../../org/OrgLogo';
import type { Part } from '../frame/parts';
import type { Query } from '../frame/useAnalysis';
import { type DetailRow, getNestedValue } from './DetailRow';
import { DimensionalView } from './DimensionalView';
import { FigureMenu } from './FigureMenu';
import type { DataMenuOption, DimensionalOption } from './options';

/** What `useAnalysis` returns. */
export interface Analysis {
  /**
   * `row` is left out because this component supplies its own.
   */
  list: Omit<ComponentProps<typeof PagedList<DetailRow>>, 'row'>;
  query: Query;
  /**
   * Until it is there, the head with title and menus is left out. Its error puts a retry in place
   * of the empty text.
   */
  details?: Part<unknown>;
  pickFigure: (figure: string) => void;
  /**
   * Takes just the fields that change, such as `{ dimension }` or `{ period }`.
   */
  ask: (wish: Partial<Query>) => unknown;
}

export interface DetailOptions {
  dimensionalOptions: DimensionalOption[];
  dataMenuOptions: DataMenuOption[];
  /** Figures that this org has no use for. */
  chuckOutMenuValues?: string[];
  /** In place of showing another figure of the rows that are there. */
  onDataMenuChange?: (value: string) => void;
  /** In place of asking for the rows of another dimension. */
  onDimensionalChange?: (value: string) => void;
  /** Names rows that are about one thing, and show all their figures at once. */
  heading?: string;
}

interface Props extends DetailOptions, Analysis {
  /** Scrolls with the rows. */
  top: ReactNode;
}

/** How the rows are read. */
const Shown = createContext<{
  /**
   * Undefined when the query names a dimension that isn't offered; rows then have a blank name.
   */
  dimension?: DimensionalOption;
  figures: DataMenuOption[];
  hasFaces?: boolean;
  hasLogos?: boolean;
}>({ figures: [] });

/** What an analysis comes to for each teacher, course …: one figure at a time. */
export function MultiDimensionalDetailList({ top, list, query, details, ...props }: Props) {
  // Pages arrive in groups; the checks below need all loaded rows in one array.
  const rows = list.groups.flatMap((group) => group.list);
  // `hasStations` is a constant further down, which works because it is called while rendering,
  // after the module has been evaluated.
  const dimensions = props.dimensionalOptions.filter(
    ({ value }) => value !== 'learning_station' || hasStations(),
  );
  // A figure stays if this org uses it and at least one loaded row has it as a key. With no rows
  // yet the second test is skipped, or else the menu would be empty while loading. If no row has
  // `duration_remain`, for example, the days that remain aren't offered.
  const figures = props.dataMenuOptions.filter(
    ({ value }) =>
      !props.chuckOutMenuValues?.includes(value) &&
      (!rows.length || rows.some((row) => value in row)),
  );
  const dimension = dimensions.find(({ value }) => value === query.dimension);
  // Falls back to the first figure when the chosen one isn't offered, as can happen after a change
  // of dimension. Undefined if none is left.
  const figure = figures.find(({ value }) => value === query.figure) ?? figures[0];
  // One figure gives one column without a caption, since the menu names it; several give a
  // captioned column each.
  const shown = props.heading ? figures : figure ? [figure] : [];
  // Undefined for dimensions without pictures, such as courses; their rows start with the name.
  const face = dimension?.cell_avatar_uri_location;
  /** Few parents have a picture: they go without, unless one does. */
  const hasFaces = !!face && (!!dimension.value || rows.some((row) => getNestedValue(row, face)));
  const isNarrow = useWindowDimensions().width < NARROW;
  // On a narrow screen logos give way to the columns. Three figures take 3 × 64 plus three gaps of
  // 12, or 228, before the name gets any room. With a single figure the logo stays.
  const hasLogos = !!dimension?.cell_logo_uri_location && !(isNarrow && shown.length > 1);
  // The defaults apply when the caller passes no handler. A handler that is passed replaces the
  // default, so it has to bring about the change itself.
  const {
    onDataMenuChange = props.pickFigure,
    onDimensionalChange = (dimension: string) => props.ask({ dimension }),
  } = props;

  return (
    <Shown value={{ dimension, figures: shown, hasFaces, hasLogos }}>
      <PagedList
        {...list}
        open={undefined}
        headed
        textAt={hasFaces || hasLogos ? WITH_FACES : undefined}
        row={Line}
        top={
          <View style={layout.column}>
            {top}
            {!!details && (
              <View style={[styles.head, !rows.length && styles.alone]}>
                <View style={[styles.title, !!props.heading && styles.heading]}>
                  <Text style={[text.name, styles.name]}>
                    {LocalizedString(props.heading ?? '数据明细')}
                  </Text>
                  {!props.heading && (
                    <FigureMenu figures={figures} chosen={figure} onChange={onDataMenuChange} />
                  )}
                  {shown.length > 1 &&
                    shown.map(({ name, value }) => (
                      <Text key={value} style={[text.caption, styles.column]}>
                        {LocalizedString(name)}
                      </Text>
                    ))}
                </View>
                {!props.heading && (
                  <DimensionalView
                    dimensionalKey={query.dimension}
                    dimensionalOptions={dimensions}
                    onDimensionalChange={onDimensionalChange}
                  />
                )}
                {details.error && <RetryMore onPress={() => list.reload()} />}
                {!details.error && !rows.length && (
                  <Text style={styles.none}>{LocalizedString('暂无数据')}</Text>
                )}
              </View>
            )}
          </View>
        }
      />
    </Shown>
  );
}

/** Teaching sites are a feature that an org can do without. */
const hasStations = () => !!getLocalOrg().func?.includes('learning_station_system');

/**
 * Stays one component across renders because it is declared at module level. What varies with the
 * query reaches it through `Shown`, not through props.
 */
function Line({ item }: { item: DetailRow }) {
  const { dimension, figures, hasFaces, hasLogos } = useContext(Shown);
  // A missing path, or a null on the way, gives undefined and doesn't throw.
  const value = (path?: string) => getNestedValue(item, path);
  // Also decides how amounts are written: where the dimension has a logo path they go through
  // `moneyOf`. This looks at the path and not at `hasLogos`, so it holds on narrow screens where
  // the logo is dropped.
  const logo = dimension?.cell_logo_uri_location;
  // Just a strict true marks the name as deleted. Dimensions without such a path give undefined
  // and stay unmarked.
  const isDeleted = value(dimension?.cell_deleted_location) === true;
  return (
    <View style={styles.row}>
      {hasFaces && <Avatar size={30} uri={value(dimension?.cell_avatar_uri_location) as string} />}
      {hasLogos && <OrgLogo small uri={value(logo) as string} />}
      <Text style={[text.row, styles.name]} numberOfLines={2}>
        {`${value(dimension?.cell_name_location) ?? ''}${isDeleted ? '（已删除）' : ''}`}
      </Text>
      {figures.map((figure) => (
        <Text key={figure.value} style={[text.amount, figures.length > 1 && styles.column]}>
          {logo && figure.isAmount
            ? moneyOf(value(figure.value) as number)
            : figureText(figure, value(figure.value))}
        </Text>
      ))}
    </View>
  );
}

/**
 * Writes amounts in yuan and other figures as they came. Zero and missing amounts skip the
 * conversion: 0 reads "0", and null or undefined leaves the cell empty.
 */
function figureText({ isAmount }: DataMenuOption, figure: unknown) {
  if (!isAmount || !figure) return `${figure ?? ''}`;
  return yuanOf(figure as number);
}

/**
 * Where the text of a row starts after a picture: the avatar's width of 30 and the row's gap of 12
 * make 42. Change it together with either of them.
 */
const WITH_FACES = space.inside + 42;

/**
 * Captions and figures line up because the head and the rows share `column`, a gap of 12 and a
 * name that takes the rest. A new width or gap has to go to both.
 */
const styles = StyleSheet.create({
  head: {
    marginHorizontal: space.card,
    paddingHorizontal: space.inside,
    paddingTop: 16,
    paddingBottom: 8,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    backgroundColor: color.card,
  },
  alone: { borderRadius: radius.card },
  title: { gap: 12, marginBottom: 12, flexDirection: 'row', alignItems: 'center' },
  heading: { marginBottom: 0 },
  name: { flex: 1 },
  column: { width: 64, textAlign: 'right' },
  none: { ...text.body, paddingTop: 36, paddingBottom: 24, textAlign: 'center', color: color.ink2 },
  row: { minHeight: 24, gap: 12, flexDirection: 'row', alignItems: 'center' },
});
