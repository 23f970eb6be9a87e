/*
 * Lists the rules by which students earn points on their own, each as a switch with a row for its
 * number below. The texts come from the GRANTS table, and the state and the saving come from
 * usePointRules. Switching a rule on without a number opens the same dialog as tapping its number
 * row.
 */
import { Fragment } from 'react';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import type { GrantKey } from '../RewardPointRule';
import { ShareRuleModal } from './ShareRuleModal';
import { usePointRules } from './usePointRules';

interface Grant {
  key: GrantKey;
  label: string;
  /** What its points are for. */
  each: string;
  /**
   * Title of the dialog that asks for the number.
   */
  question: string;
}
/**
 * The order here is the order on the screen. With 5 points for `sign`, for example, the row under
 * its switch reads 每次签到送 and 5积分.
 */
const GRANTS: Grant[] = [
  {
    key: 'student_order',
    label: '缴费送积分',
    each: '每缴100元送',
    question: '每交费100元送多少积分',
  },
  { key: 'sign', label: '签到送积分', each: '每次签到送', question: '每次签到送多少积分' },
  {
    key: 'homework',
    label: '提交作业送积分',
    each: '每提交一次送',
    question: '每提交一次作业送多少积分',
  },
  {
    key: 'bind_wechat',
    label: '绑定微信送积分',
    each: '绑定后赠送',
    question: '绑定微信后送多少积分',
  },
  {
    key: 'share_moments',
    label: '分享朋友圈送积分',
    each: '分享一次送',
    question: '每分享一次朋友圈送多少积分',
  },
];

/** What students get points for by themselves. */
export default function RewardPointGrantSettings() {
  const openModal = useModal();
  const { cellOf, saveCell, askPoint, toggle, ...loaded } = usePointRules();

  return (
    <Page>
      <LoadedSettings {...loaded}>
        {() => (
          <Scroll>
            <FormNote>发放规则</FormNote>
            <Rows>
              {GRANTS.map(({ key, label, each, question }) => {
                // A rule the org has never touched comes back as off with 0 points, so it shows a
                // switch and no number row.
                const { opened, point } = cellOf(key);
                // Sharing has a daily limit besides its points and needs a sheet with two fields;
                // the other rules make do with askPoint. Used twice below: by the number row, and
                // by toggle when there is no number yet.
                const change = () =>
                  key === 'share_moments'
                    ? openModal(ShareRuleModal, {
                        title: question,
                        cell: cellOf(key),
                        // In this branch `key` is narrowed to share_moments, so the cell may carry
                        // max_point_by_day.
                        save: (cell) => saveCell(key, cell),
                      })
                    : askPoint(key, question);
                return (
                  <Fragment key={key}>
                    <SwitchRow
                      label={label}
                      isOn={opened}
                      onChange={(isOn) => toggle(key, isOn, change)}
                    />
                    {opened && <ListRow title={each} value={`${point}积分`} onPick={change} />}
                  </Fragment>
                );
              })}
            </Rows>
          </Scroll>
        )}
      </LoadedSettings>
    </Page>
  );
}
