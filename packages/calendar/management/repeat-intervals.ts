interface RepeatInterval {
  /** As the form holds it; '' is none. */
  readonly value: string;
  /** A translation key. */
  readonly text: string;
}

/** Every week is "7w", and not "1w": stored events have it so. */
export const REPEAT_INTERVALS: readonly RepeatInterval[] = [
  { value: '', text: 'calendar.component.html.Never' },
  { value: '1d', text: 'calendar.component.html.Every day' },
  { value: '7w', text: 'calendar.component.html.Every week' },
  { value: '2w', text: 'calendar.component.html.Every other week' },
  { value: '1m', text: 'calendar.component.html.Every month' },
  { value: '2m', text: 'calendar.component.html.Every other month' },
  { value: '1y', text: 'calendar.component.html.Every year' },
  { value: '2y', text: 'calendar.component.html.Every other year' },
];
