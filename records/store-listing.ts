/** How far an applet's own app has come on its way into a store. */
export const StoreSubmissionStatus = { Preparing: 1, Submitted: 2, Ready: 3, Rejected: 4 } as const;

/** What the system itself reads of a listing; all else is for the store. */
export interface StoreListing {
  status?: number | null;
  /** Where the finished app lies. */
  downloadUrl?: string | null;
}
