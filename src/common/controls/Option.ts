/** One of several to choose from. Records of the server that have an id and a name serve as they are. */
export interface Option<Id> {
  id: Id;
  name: string;
}
