/**
 * How widgets read the backend: as whoever looks at the applet. On the admin's canvas that is a visitor too, and the
 * member only for what is closed to visitors.
 */
export abstract class WidgetReads {
  abstract get<T>(path: string): Promise<T>;
}
