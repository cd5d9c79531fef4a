/*
 * Puts the calendar screen at the empty path, relative to its parent route.
 */
import type { Routes } from '@angular/router';
import { CalendarComponent } from './calendar.component';

export const calendarRoutes: Routes = [{ path: '', component: CalendarComponent }];
