import type { Routes } from '@angular/router';
import { PromotionConnectComponent } from './promotion-connect.component';
import { PromotionMessageDetailComponent } from './promotion-message-detail.component';
import { PromotionMessagesComponent } from './promotion-messages.component';

export const promotionRoutes: Routes = [
  { path: 'connect', component: PromotionConnectComponent, children: [{ path: '**', children: [] }] },
  { path: 'messages', pathMatch: 'full', component: PromotionMessagesComponent },
  { path: 'messages/:guid', pathMatch: 'full', redirectTo: 'messages/:guid/content' },
  { path: 'messages/:guid/:property', component: PromotionMessageDetailComponent },
  { path: '**', redirectTo: 'messages' },
];
