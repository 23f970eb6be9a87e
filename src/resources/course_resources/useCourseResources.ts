/*
 * Links a form to the page where course resources are chosen: the returned function opens the
 * page, and the files come back through an event.
 */
import { useNavigation } from '@react-navigation/native';
import type { RefObject } from 'react';
import { useEvent } from '../../app/events';
import { jumpPage } from '../../app/navigation';
import type { AttachmentsEditor } from '../../common/attachments/AttachmentsEditor';
import './ChosenFile';

/**
 * Brings files of the course resources into a form:
 *
 *   <CommonEditAttachmentsView ref={editor} clickSelectCourseResource={useCourseResources(editor)} />
 */
export function useCourseResources(editor: RefObject<AttachmentsEditor | null>) {
  const navigation = useNavigation();
  // Files that arrive while the ref holds no editor are dropped.
  useEvent('select_course_resources_confirm', (files) => editor.current?.insertAttachments(files));
  return () => jumpPage(navigation, 'common_select_course_resource');
}
