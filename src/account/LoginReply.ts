/** What a way of logging in answers. */
export interface LoginReply {
  auth_token?: string;
  profile?: Profile;
}

/** The user, as the server sends them. */
export interface Profile {
  id: number;
  mobile: string;
  name?: string;
  avatar_uri?: string;
  orgs?: { id: number; name: string }[] | null;
}
