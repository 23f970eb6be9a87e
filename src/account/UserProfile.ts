import { readJson } from '../app/NativeUtils/Json';
import { getLocalCache, setLocalCache } from '../app/NativeUtils/store';
import type { Profile } from './LoginReply';

/** The user who is logged in, as the app keeps them. */
export interface UserProfile extends Omit<Profile, 'orgs'> {
  /** How many orgs they belong to. */
  org_count: number;
}

export const readProfile = () => readJson<Partial<UserProfile>>(getLocalCache('profile')) ?? {};
export const saveProfile = (profile: Partial<UserProfile>) =>
  setLocalCache('profile', JSON.stringify(profile));
