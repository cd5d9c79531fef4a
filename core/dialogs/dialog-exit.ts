/** Whether a dialog may be closed by Escape: its frame asks first when something was typed. */
export class DialogExit {
  mayClose: () => boolean | Promise<boolean> = () => true;
}
