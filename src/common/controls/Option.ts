/** One of several to choose from. Records of the server that have an id and a name serve as they are. */
export interface Option<Id> {
  id: Id;
  name: string;
}

/** What a picker answers when its choice has been cleared. Closed without a choice, it answers nothing. */
export interface Cleared {
  id?: undefined;
  name?: undefined;
}
