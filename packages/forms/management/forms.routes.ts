import { type Routes, type UrlMatcher, UrlSegment } from '@angular/router';
import { FormContentListComponent } from './form-content-list.component';
import { FormContentComponent } from './form-content.component';
import { FormDetailComponent } from './form-detail.component';
import { FormReportDetailComponent } from './form-report-detail.component';
import { FormReportViewComponent } from './form-report-view.component';
import { FormReportsListComponent } from './form-reports-list.component';
import { FormsListComponent } from './forms-list.component';

/** "<formGuid>/design/<tab>": one route for all tabs, also for those below a section, so that the designer outlives them. */
const designTab: UrlMatcher = (segments) => {
  const [formGuid, design, ...tab] = segments;
  if (design?.path !== 'design' || !tab.length) return null;
  const property = new UrlSegment(tab.map(({ path }) => path).join('/'), {});
  return { consumed: segments, posParams: { formGuid: formGuid!, property } };
};

export const formsRoutes: Routes = [
  { path: '', pathMatch: 'full', component: FormsListComponent },
  { path: 'create', pathMatch: 'full', redirectTo: 'create/design/properties' },
  { path: 'create/design', pathMatch: 'full', redirectTo: 'create/design/properties' },
  { path: ':formGuid/design', pathMatch: 'full', redirectTo: ':formGuid/design/fields' },
  { matcher: designTab, component: FormDetailComponent },
  { path: ':formGuid/content', component: FormContentListComponent },
  {
    path: ':formGuid/content/:formContentGuid',
    pathMatch: 'full',
    redirectTo: ':formGuid/content/:formContentGuid/edit',
  },
  { path: ':formGuid/content/:formContentGuid/:property', component: FormContentComponent },

  { path: ':formGuid/reports', component: FormReportsListComponent },
  { path: ':formGuid/reports/create', pathMatch: 'full', redirectTo: ':formGuid/reports/create/design/properties' },
  {
    path: ':formGuid/reports/:formReportGuid/design',
    pathMatch: 'full',
    redirectTo: ':formGuid/reports/:formReportGuid/design/fields',
  },
  { path: ':formGuid/reports/:formReportGuid/design/:property', component: FormReportDetailComponent },
  { path: ':formGuid/reports/:formReportGuid', component: FormReportViewComponent },
];
