/*
 * Answers the app's request for the phone's contacts with the list kept for the current org,
 * reshaped to the fields used on the simulated system.
 */
import type { Native } from '../../../src/app/NativeUtils/Native';
import { readDevice } from '../../device/device';
import type { Api } from '../request';
import { readStore } from '../store';
import { initialOf } from '../students/initialOf';
import { askPhones } from './askPhones';

interface Contact {
  name: string;
  numbers: string[];
}

/** The contacts of the simulated phone. A page can't read those of a real one. */
export const contactsModule = (api: Api): Native['contactsModule'] => ({
  async getAll() {
    const org_id = String(readStore('org')?.id ?? '');
    // No list counts as an empty one.
    const contacts = (await askPhones<Contact[]>(api, 'contacts', { org_id })) ?? [];
    // On iOS 王芳 becomes familyName 王 and givenName 芳; elsewhere displayName holds the whole name.
    const isPhone = readDevice().system === 'ios';
    return contacts.map(({ name, numbers: phoneNumbers }) => ({
      ...(isPhone
        ? { familyName: name.slice(0, 1), givenName: name.slice(1) }
        : { displayName: name }),
      phoneNumbers,
    }));
  },
  getInitial: initialOf,
});
