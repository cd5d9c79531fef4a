import type { Routes } from '@angular/router';
import { ChatDetailComponent } from './chat-detail.component';
import { ChatComponent } from './chat.component';
import { ChatsListComponent } from './chats-list.component';

export const chatRoutes: Routes = [
  { path: '', pathMatch: 'full', component: ChatsListComponent },
  { path: 'create', pathMatch: 'full', redirectTo: 'create/properties' },
  { path: ':guid', pathMatch: 'full', component: ChatComponent },
  { path: ':guid/:property', component: ChatDetailComponent },
];
