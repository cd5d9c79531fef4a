interface EventChoice {
  /** As the form holds it; '' is none. */
  readonly value: string;
  /** Stands before the text, which then continues in small letters. */
  readonly count?: number;
  /** A translation key. */
  readonly text: string;
}

/** How many minutes before an event its calendar's subscribers are told. */
export const NOTIFICATION_TIMES: readonly EventChoice[] = [
  { value: '', text: 'calendar.component.html.None' },
  { value: '0', text: 'calendar.component.html.At event time' },
  { value: '5', count: 5, text: 'calendar.component.html.Minutes before' },
  { value: '15', count: 15, text: 'calendar.component.html.Minutes before' },
  { value: '30', count: 30, text: 'calendar.component.html.Minutes before' },
  { value: '60', count: 1, text: 'calendar.component.html.Hour before' },
  { value: '120', count: 2, text: 'calendar.component.html.Hours before' },
  { value: '1440', count: 1, text: 'calendar.component.html.Day before' },
  { value: '2880', count: 2, text: 'calendar.component.html.Days before' },
  { value: '10080', count: 1, text: 'calendar.component.html.Week before' },
];

/** Every week is "7w", and not "1w": stored events have it so. */
export const REPEAT_INTERVALS: readonly EventChoice[] = [
  { value: '', text: 'calendar.component.html.Never' },
  { value: '1d', text: 'calendar.component.html.Every day' },
  { value: '7w', text: 'calendar.component.html.Every week' },
  { value: '2w', text: 'calendar.component.html.Every other week' },
  { value: '1m', text: 'calendar.component.html.Every month' },
  { value: '2m', text: 'calendar.component.html.Every other month' },
  { value: '1y', text: 'calendar.component.html.Every year' },
  { value: '2y', text: 'calendar.component.html.Every other year' },
];
