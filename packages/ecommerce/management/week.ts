/** From Monday on, with their numbers in records. */
export const WEEK = [
  { key: 'monday', dayOfWeek: 1, name: 'resource-slot-rules.component.html.Monday' },
  { key: 'tuesday', dayOfWeek: 2, name: 'resource-slot-rules.component.html.Tuesday' },
  { key: 'wednesday', dayOfWeek: 3, name: 'resource-slot-rules.component.html.Wednesday' },
  { key: 'thursday', dayOfWeek: 4, name: 'resource-slot-rules.component.html.Thursday' },
  { key: 'friday', dayOfWeek: 5, name: 'resource-slot-rules.component.html.Friday' },
  { key: 'saturday', dayOfWeek: 6, name: 'resource-slot-rules.component.html.Saturday' },
  { key: 'sunday', dayOfWeek: 0, name: 'resource-slot-rules.component.html.Sunday' },
] as const;
