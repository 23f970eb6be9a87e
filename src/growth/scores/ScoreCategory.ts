/** What an org gives scores for: a test, a level. */
export interface ScoreCategory {
  id: number;
  title: string;
  /** Its usual full mark. */
  total_score?: number;
  /** Only scores of old still have it. */
  deleted?: boolean;
}
