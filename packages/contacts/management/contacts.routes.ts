import type { Routes } from '@angular/router';
import { ClassificationPropertiesComponent } from './classification-properties.component';
import { ClassificationsListComponent } from './classifications-list.component';
import { ContactCouponConsumptionsListComponent } from './contact-coupon-consumptions-list.component';
import { ContactCouponsListComponent } from './contact-coupons-list.component';
import { ContactDetailComponent } from './contact-detail.component';
import { ContactNotePropertiesComponent } from './contact-note-properties.component';
import { ContactNotesListComponent } from './contact-notes-list.component';
import { ContactPersonPropertiesComponent } from './contact-person-properties.component';
import { ContactPersonsListComponent } from './contact-persons-list.component';
import { ContactPropertiesComponent } from './contact-properties.component';
import { ContactRegisterFieldsComponent } from './contact-register-fields.component';
import { ContactRegisterImportComponent } from './contact-register-import.component';
import { ContactRegisterPropertiesComponent } from './contact-register-properties.component';
import { ContactRegistersListComponent } from './contact-registers-list.component';
import { ContactsListComponent } from './contacts-list.component';
import { ContactsSettingsComponent } from './contacts-settings.component';
import { CouponContactsListComponent } from './coupon-contacts-list.component';
import { CouponDetailComponent } from './coupon-detail.component';
import { CouponPropertiesComponent } from './coupon-properties.component';
import { CouponsListComponent } from './coupons-list.component';
import { OpenRegisterComponent } from './open-register.component';

const toProperties = { path: '', pathMatch: 'full', redirectTo: 'properties' } as const;

export const contactsRoutes: Routes = [
  { path: '', pathMatch: 'full', component: ContactRegistersListComponent },
  {
    path: ':contactRegisterGuid',
    component: OpenRegisterComponent,
    children: [
      { path: 'contacts', pathMatch: 'full', component: ContactsListComponent },
      {
        path: 'contacts/:contactGuid',
        component: ContactDetailComponent,
        children: [
          toProperties,
          { path: 'properties', component: ContactPropertiesComponent },
          { path: 'contactpersons', component: ContactPersonsListComponent },
          { path: 'contactpersons/:contactPersonGuid', component: ContactPersonPropertiesComponent },
          { path: 'notes', component: ContactNotesListComponent },
          { path: 'notes/:noteGuid', component: ContactNotePropertiesComponent },
          { path: 'coupons', component: ContactCouponsListComponent },
          { path: 'coupons/:contactCouponGuid', component: ContactCouponConsumptionsListComponent },
        ],
      },
      {
        path: 'coupons/:couponGuid',
        component: CouponDetailComponent,
        children: [
          toProperties,
          { path: 'properties', component: CouponPropertiesComponent },
          { path: 'contacts', component: CouponContactsListComponent },
          {
            path: 'contacts/:contactCouponGuid',
            component: ContactCouponConsumptionsListComponent,
            data: { isNewestFirst: true },
          },
        ],
      },
      {
        path: '',
        component: ContactsSettingsComponent,
        children: [
          toProperties,
          { path: 'properties', component: ContactRegisterPropertiesComponent },
          { path: 'fields', component: ContactRegisterFieldsComponent },
          { path: 'import', component: ContactRegisterImportComponent },
          { path: 'classifications', component: ClassificationsListComponent },
          { path: 'classifications/:classificationGuid', component: ClassificationPropertiesComponent },
          { path: 'coupons', component: CouponsListComponent },
        ],
      },
    ],
  },
];
