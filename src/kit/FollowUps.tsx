/*
 * Shows follow-up entries on a timeline, and one of them again without it. The three entries
 * differ in what they carry, from a full note with a menu to a bare title. Their times are set
 * relative to the moment the module is loaded, so they keep their distance from today.
 */
import { toast } from '../app/NativeUtils/feedback';
import { Card } from '../common/controls/Card';
import { DAY } from '../common/time/Day';
import { Activities } from '../growth/Activities';
import type { ActivityEntry } from '../growth/LeadsActivity';
import { sample } from './Attachments';

/**
 * Counted in seconds and read once, so all entries share the same present; DAY has to be in
 * seconds as well.
 */
const now = Date.now() / 1000;

/**
 * Its next follow-up lies six days ahead. It names the menu items edit and delete, and is the one
 * entry drawn with a handler for that menu.
 */
const called: ActivityEntry = {
  activity: {
    id: 1,
    icon_uri: sample('mug').url,
    title: '添加了跟进',
    content: '妈妈想把每周六都换到A班，等提高班月底调课后再定。',
    contact_method_desc: '电话',
    create_time: now - DAY,
    next_follow_time: now + 6 * DAY,
  },
  relationship: { create_staff: { name: '宋雨薇' }, format_class_name: '创意美术启蒙A班' },
  view_config: { menu: ['edit', 'delete'] },
};
/**
 * Its next follow-up was due a day ago, in contrast to the entry above. It also brings three
 * pictures and is used in both cards.
 */
const visited: ActivityEntry = {
  activity: {
    id: 2,
    title: '添加了跟进',
    content: '带了画册来，一起挑了参展的画。',
    attachments: [sample('castle'), sample('star'), sample('spiral')],
    contact_method_desc: '到店',
    create_time: now - 15 * DAY,
    next_follow_time: now - DAY,
  },
  relationship: { create_staff: { name: '许安然', avatar_uri: 'mlocal_image=许' } },
};
/**
 * The smallest entry: no content, contact method or next follow-up.
 */
const arranged: ActivityEntry = {
  activity: { id: 3, title: '安排了试听', create_time: now - 20 * DAY },
  relationship: { create_staff: { name: '周子航' } },
};

export const FollowUps = () => (
  <>
    <Card>
      <Activities data={called} opActivitySheet={() => toast('编辑、删除')} />
      <Activities data={visited} />
      <Activities data={arranged} last />
    </Card>
    <Card>
      <Activities data={visited} hideTimeline last />
    </Card>
  </>
);
