/** From Monday on, with their numbers in records. */
export const WEEK = [
  { dayOfWeek: 1, name: 'resource-slot-rules.component.html.Monday' },
  { dayOfWeek: 2, name: 'resource-slot-rules.component.html.Tuesday' },
  { dayOfWeek: 3, name: 'resource-slot-rules.component.html.Wednesday' },
  { dayOfWeek: 4, name: 'resource-slot-rules.component.html.Thursday' },
  { dayOfWeek: 5, name: 'resource-slot-rules.component.html.Friday' },
  { dayOfWeek: 6, name: 'resource-slot-rules.component.html.Saturday' },
  { dayOfWeek: 0, name: 'resource-slot-rules.component.html.Sunday' },
] as const;
