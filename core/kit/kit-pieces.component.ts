import { Component, computed, signal } from '@angular/core';
import { NgbDropdownItem } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { CalendarViewComponent } from '../calendar/calendar-view.component';
import { DateControlComponent } from '../forms/date-control.component';
import { FormFieldComponent } from '../forms/form-field.component';
import { SegmentsControlComponent } from '../forms/segments-control.component';
import { SwitchControlComponent } from '../forms/switch-control.component';
import { ListFrameComponent, type ListViewMode } from '../lists/list-frame.component';
import { ListItemComponent } from '../lists/list-item.component';
import { AddMenuComponent, type Candidate } from '../lists/add-menu.component';
import { RowMenuComponent } from '../lists/row-menu.component';
import { toggled } from '../lists/toggled';
import { WidgetMenuComponent } from '../widgets/widget-menu.component';

const PEOPLE = ['Alva Berg', 'Bo Lindqvist', 'Elias Ek', 'Greta Nyström', 'Hassan Saleh', 'Ida Falk', 'Jonas Öberg'];

@Component({
  selector: 'kit-pieces',
  imports: [
    AddMenuComponent,
    CalendarViewComponent,
    DateControlComponent,
    FormFieldComponent,
    ListFrameComponent,
    ListItemComponent,
    NgbDropdownItem,
    RowMenuComponent,
    SegmentsControlComponent,
    SwitchControlComponent,
    WidgetMenuComponent,
  ],
  templateUrl: './kit-pieces.component.html',
})
export class KitPiecesComponent {
  protected readonly views = ['Month', 'Week', 'Day'].map((text, id) => ({ id, text }));
  protected readonly view = signal<string | number | null>(1);
  protected readonly isOn = signal(true);
  protected readonly places = ['Inside', 'On the quay', 'Where there is room'];
  protected readonly calendars = [
    { name: 'Opening hours', color: '#0b6370' },
    { name: 'Music', color: '#f6b73c' },
    { name: 'Courses', color: '#b3261e' },
  ];
  protected readonly hidden = signal<readonly string[]>(['Courses']);
  /** Each calendar has something today and in the days around it. */
  protected readonly events = computed(() =>
    [-2, -1, 0, 1, 2, 4].flatMap((day, place) => {
      const calendar = this.calendars[place % 3]!;
      const [startDate, endDate] = [10, 12].map((hour) =>
        new Date(new Date().setHours(24 * day + hour, 0)).toISOString(),
      );
      return this.hidden().includes(calendar.name)
        ? []
        : { id: place, title: calendar.name, startDate: startDate!, endDate: endDate!, calendar };
    }),
  );
  /** What can be booked, and what somebody else has. */
  protected readonly times = computed(() =>
    this.events()
      .flatMap((event, place) => [
        { ...event, title: '10:00-12:00', color: '#01af01' },
        { ...event, title: 'Booked', color: '#ff0101', isTaken: true },
        ...(place % 2 ? [] : [{ ...event, title: '14:00-16:00', color: '#01af01' }]),
      ])
      .map((time, id) => ({ ...time, id })),
  );
  protected readonly days = ['Mo', 'Tu', 'We', 'Th', 'Fr', 'Sa', 'Su'];
  protected readonly viewMode = signal<ListViewMode>('rows');
  protected readonly members = signal<readonly Candidate[]>([]);
  protected readonly candidates = signal<readonly Candidate[]>(
    [...PEOPLE, 'Kerstin Ahl', 'Liv Sand'].map((name, id) => ({
      id,
      name,
      description: `${name.split(' ')[0]!.toLowerCase()}@example.com`,
    })),
  );
  protected readonly isGroupOpen = signal(false);

  protected readonly add = async (candidate: Candidate): Promise<boolean> => {
    this.members.update((members) => [...members, candidate]);
    this.candidates.update((candidates) => candidates.filter((each) => each !== candidate));
    return true;
  };
  protected onRemove(member: Candidate): void {
    this.members.update((members) => members.filter((each) => each !== member));
    this.candidates.update((candidates) => [...candidates, member]);
  }
  protected onToggle(calendar: string): void {
    this.hidden.update((names) => toggled(names, calendar));
  }
}
