/** A push message as the phones' push services write it: each has a form of its own. */
export interface PushPayload {
  readonly message?: string;
  readonly title?: string;
  readonly customProperties?: { readonly url?: string };
  readonly aps?: { readonly alert?: string | { readonly body?: string; readonly title?: string } };
  readonly 'gcm.notification.url'?: string;
}

interface PushMessage {
  readonly message: string;
  readonly title: string;
  /** A web address, or a route of the app ("cafe/lunch"). */
  readonly address?: string;
}

export function readPushMessage(payload: PushPayload): PushMessage {
  const alert = payload.aps?.alert;
  const { body, title } = typeof alert === 'string' ? { body: alert } : { body: '', title: '', ...alert };
  return {
    message: body || payload.message || '',
    title: title || payload.title || '',
    address: payload['gcm.notification.url'] || payload.customProperties?.url || undefined,
  };
}
