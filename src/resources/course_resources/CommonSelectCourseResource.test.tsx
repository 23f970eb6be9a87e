/*
 * Drives the picker of course resources, a form that takes its files, and the preview page through
 * the test app. The first three tests open the picker itself and check the event it emits, its
 * retry and its messages when there is nothing to choose. The others check that a form receives a
 * chosen file, which addresses the preview accepts, and how sizes read.
 */
import { useRef } from 'react';
import { expect, test } from 'vitest';
import { app, openPage, openScreen } from '../../../test/openPage';
import { listen } from '../../app/events';
import type { AttachmentsEditor } from '../../common/attachments/AttachmentsEditor';
import {
  CommonEditAttachmentsView,
  courseResourceType,
} from '../../common/attachments/CommonEditAttachmentsView';
import { type ChosenFile, formatSizeUnits } from './ChosenFile';
import { useCourseResources } from './useCourseResources';

const FILES = 'GET /course_topics/file/detail';

test('files are chosen from several topics and go back together', async () => {
  const heard: ChosenFile[][] = [];
  const subscription = listen('select_course_resources_confirm', (files) => heard.push(files));
  await openPage('common_select_course_resource');
  for (const step of ['少儿编程课程包', 'Scratch入门', '第一课 小猫走迷宫']) await app.tap(step);
  for (const text of ['课件', '教案', '资料库', 'PPT 1.76 MB']) await app.sees(text);
  await app.tap('过关音乐');
  // `isChoosable` lets only files and images through; anything else is answered with a toast and
  // not added.
  expect(app.toasts).toEqual(['暂不支持选择此文件类型']);
  await app.tap('第一课教案');
  await app.tap('课堂图片');
  await app.tap('备用');
  // An empty folder opens no level, so the next taps still find the rows of 课堂图片.
  await expect.poll(() => app.toasts.at(-1)).toBe('空文件夹');
  await app.tap('城堡背景');
  await app.tap('机器人角色');

  // Four levels were opened: the resource, the group, the topic and 课堂图片. Four steps lead back to
  // the list of resources, and a fifth would leave the page.
  for (let i = 0; i < 4; i++) await app.back();
  await app.tap('创意美术教案库');
  await app.tap('星空瓶子');
  await app.tap('范例一');
  // The choice outlives the way back through the levels: three files from the first topic and one
  // from the second.
  await app.tap('已选择4个');
  await app.tap('删除城堡背景');
  await app.tap('确定');
  await app.windowClosed();
  // One event carries the three files that are left, in the order of choosing. `chosenFile` keeps
  // `url` and `file_key` for images only, so the teaching plan has them empty.
  expect(heard).toMatchObject([
    [
      { name: '第一课教案', type: 'file', url: '', file_key: '', size: '36.00 KB' },
      { name: '机器人角色', type: 'image', file_key: 'sample-robot' },
      { name: '范例一' },
    ],
  ]);
  // Without this, later confirmations would still be pushed to `heard`.
  subscription.remove();
});

test('resources that could not be loaded are asked for again', async () => {
  app.fail('GET /course_resources/list', '网络繁忙');
  await openPage('common_select_course_resource');
  await app.tap('重试');
  await app.sees('钢琴考级曲目');
});

test('a topic without files and a resource without topics say so; nothing chosen is nothing to confirm', async () => {
  await openPage('common_select_course_resource');
  await app.tap('钢琴考级曲目');
  await app.sees('暂无主题');
  await app.back();
  for (const step of ['少儿编程课程包', 'Scratch入门', '第三课 待上传']) await app.tap(step);
  await expect.poll(() => app.toasts).toEqual(['该主题无文件']);
  // The topic is known to be empty before any of its files are asked for.
  expect(app.requests(FILES)).toEqual([]);
  await app.tap('已选择0个');
  await app.tap('确 定');
  expect(app.toasts.at(-1)).toBe('您还没有选择文件');
});

/**
 * The view and the hook share one ref, through which the chosen files reach this editor.
 */
function Form() {
  const editor = useRef<AttachmentsEditor>(null);
  return (
    <CommonEditAttachmentsView
      ref={editor}
      supportSelectTypes={[courseResourceType]}
      clickSelectCourseResource={useCourseResources(editor)}
    />
  );
}

test('a form has what was chosen, and shows it', async () => {
  await openScreen(Form);
  await app.tap('课程资源');
  for (const step of ['创意美术教案库', '星空瓶子', '星空瓶子教案', '确 定']) await app.tap(step);
  await app.sees('星空瓶子教案');
  await app.sees('40.00 KB');
  await app.tap('星空瓶子教案');
  await expect.poll(() => document.querySelector('iframe')?.getAttribute('src')).toBeTruthy();
});

test('a document is shown by its web page, and nothing but that', async () => {
  await openPage('common_preview_file_view', { url: '/api/course_documents/course-1' });
  await app.sees('在线文档');
  await expect.poll(() => document.querySelector('iframe')?.getAttribute('src')).toBeTruthy();
  // Neither http(s) nor a path that starts with a slash, so the error picture takes the place of
  // the web page.
  await openPage('common_preview_file_view', { title: '坏文件', url: 'javascript:alert(1)' });
  await app.sees('文件错误,无法预览');
});

// GB is the last unit: 3 * 1024 ** 4 bytes fit none of the limits and are divided by 1024 ** 3,
// which gives 3072.
test.each([
  [undefined, ''],
  [500, '500.00 B'],
  [1536, '1.50 KB'],
  [3 * 1024 ** 4, '3072.00 GB'],
])('%s bytes read "%s"', (bytes, text) => {
  expect(formatSizeUnits(bytes)).toBe(text);
});
