/** What an analysis comes to for one teacher, class or course. */
export interface GroupCount {
  staff?: { name: string; avatar_uri?: string };
  class?: { name: string };
  course?: { name: string };
}

/** From one moment up to another, in Unix seconds. */
export interface Period {
  start_ts: number;
  end_ts: number;
}
