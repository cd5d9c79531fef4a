import type { HttpErrorResponse } from '@angular/common/http';

/** The standard phrases: HTTP/2 answers carry none of their own. */
const PHRASES: Record<number, string> = {
  200: 'Unreadable answer', // else it would be no failure
  400: 'Bad Request',
  401: 'Unauthorized',
  403: 'Forbidden',
  404: 'Not Found',
  405: 'Method Not Allowed',
  408: 'Request Timeout',
  409: 'Conflict',
  413: 'Content Too Large',
  415: 'Unsupported Media Type',
  422: 'Unprocessable Content',
  429: 'Too Many Requests',
  500: 'Internal Server Error',
  501: 'Not Implemented',
  502: 'Bad Gateway',
  503: 'Service Unavailable',
  504: 'Gateway Timeout',
};

/** A request that failed. Its message is what toasts show: the status, and what the service says of it. */
export class ApiFailure extends Error {
  /** 0 when no answer came. */
  readonly status: number;
  readonly body: unknown;

  constructor(
    failure: Pick<HttpErrorResponse, 'status' | 'error'>,
    /** There was a connection when it was sent. */
    readonly wasOnline = false,
    /** Something new was to come of it. */
    readonly isNew = false,
    /** What was sent, and where to. */
    readonly request = '',
  ) {
    const body = readBody(failure.error);
    super(failure.status ? describe(failure.status, body) : 'api.service.ts.No contact with the server');
    this.status = failure.status;
    this.body = body;
  }
}

/** Perhaps only the answer was lost: sent once more, the same thing may arrive twice. */
export const isAnswerLost = (failure: unknown): failure is ApiFailure =>
  failure instanceof ApiFailure && !failure.status && failure.wasOnline;
/** So it is with something new: it may be there already. */
export const isPerhapsMade = (failure: unknown): boolean => isAnswerLost(failure) && failure.isNew;

function readBody(body: unknown): unknown {
  if (typeof body !== 'string') return body;
  try {
    return JSON.parse(body);
  } catch {
    return body;
  }
}

function describe(status: number, body: unknown): string {
  const phrase = `${status} ${PHRASES[status] ?? ''}`.trim();
  const { ErrorMessage: reason = body } = Object(body) as { ErrorMessage?: unknown };
  const isText = typeof reason === 'string' && reason && !reason.trimStart().startsWith('<'); // a web server's own page
  if (isText) return `${phrase}: ${reason}`;
  return status === 404 ? 'api.service.ts.This no longer exists (404 Not Found)' : phrase;
}
