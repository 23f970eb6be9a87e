/** Several ids as some endpoints take them, in one text: "3,8,12". */
export type JoinedIds = string;
