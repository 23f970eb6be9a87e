import { sortBy } from 'es-toolkit';
import { hideLoading, showLoading, showPermissionDenyPopup } from '../../app/NativeUtils/feedback';
import { contactsModule } from '../../app/NativeUtils/modules';
import type { PhoneContact } from '../../app/NativeUtils/Native';
import { requestPermissionAlert } from '../../common/CommonUtils/requestPermissionAlert';

/** One of somebody's numbers. */
export interface ContactNumber {
  name: string;
  mobile: string;
  /** A to Z, or "#". */
  letter: string;
}

/** The bare digits, as students' numbers are kept. */
const mobileOf = (typed: string) => typed.replace(/[-()\s*]/g, '').replace('+86', '');

const nameOf = ({ displayName, familyName = '', givenName = '' }: PhoneContact) =>
  displayName ?? familyName + givenName;

function letterOf(name: string) {
  const letter = contactsModule.getInitial(name).toUpperCase();
  return /^[A-Z]$/.test(letter) ? letter : '#';
}

/** A row for each number of whoever has a name, by its letter; "#" comes first. */
export function numbersOf(contacts: PhoneContact[]) {
  const rows = contacts.flatMap((contact): ContactNumber[] => {
    const name = nameOf(contact);
    if (!name) return [];
    const mobiles = contact.phoneNumbers.map(mobileOf).filter(Boolean);
    return mobiles.map((mobile) => ({ name, mobile, letter: letterOf(name) }));
  });
  return sortBy(rows, ['letter']);
}

const WHY = 'Tovrel需要访问您的通讯录，用于从联系人添加学员';

/** All numbers in the phone's contacts. Nothing if the user keeps them to themselves. */
export async function readNumbers() {
  const isAllowed = await requestPermissionAlert(
    ['android.permission.READ_CONTACTS'],
    'contacts',
    WHY,
  );
  if (!isAllowed) return;
  showLoading();
  try {
    return numbersOf(await contactsModule.getAll());
  } catch {
    showPermissionDenyPopup('contacts');
  } finally {
    hideLoading();
  }
}
