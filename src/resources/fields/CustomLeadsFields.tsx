/*
 * Shows which details make two leads the same and which leads fields must be filled in. Both kinds
 * of change follow one path: the request is awaited, then the settings are loaded again, so what
 * is drawn comes from the server and there is no local copy to roll back.
 */
import { Page } from '../../app/Page';
import { choose } from '../../common/choose';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import {
  getLeadsFieldsSetting,
  type LeadsStrategy,
  requestChangeLeadsFieldRequired,
  requestChangeLeadsStrategy,
} from '../FieldApi';
import { CustomFieldCell } from './CustomFieldCell';

/**
 * The order of the entries carries meaning: the picker is given the values and answers with an
 * index, which is then looked up among the keys. Picking the third label gives place 2 and so
 * 'mobile|wechat_username'.
 */
const STRATEGIES: Record<LeadsStrategy, string> = {
  mobile: '手机号',
  'name+mobile': '手机号+姓名',
  'mobile|wechat_username': '手机号或微信号',
  'mobile+name|wechat_username+name': '手机号+姓名或微信号+姓名',
};

/** What the org asks of its leads, and how it knows one again. */
export default function CustomLeadsFields() {
  const loaded = useLoad(getLeadsFieldsSetting);
  const { reload } = loaded;

  async function pickStrategy() {
    const place = await choose(Object.values(STRATEGIES));
    // A negative place stands for no pick, so nothing is sent.
    if (place < 0) return;
    const strategies = Object.keys(STRATEGIES) as LeadsStrategy[];
    await requestChangeLeadsStrategy({ leads_deduplicate_strategy: strategies[place] });
    reload();
  }

  return (
    <Page>
      <LoadedSettings {...loaded}>
        {({ leads_fields = [], leads_deduplicate_strategy: strategy }) => (
          <Scroll>
            <Rows>
              <ListRow
                title="唯一性标识"
                value={strategy && (STRATEGIES[strategy] ?? strategy)}
                onPick={pickStrategy}
              />
            </Rows>
            <Rows>
              {leads_fields.map(({ refer_key, title, required, required_changeable }) => (
                <CustomFieldCell
                  key={refer_key}
                  item={{ title, required, required_changeable }}
                  onChangeRequired={async (required) => {
                    await requestChangeLeadsFieldRequired({ refer_key, required });
                    reload();
                  }}
                />
              ))}
            </Rows>
          </Scroll>
        )}
      </LoadedSettings>
    </Page>
  );
}
