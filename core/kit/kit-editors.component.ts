import { Component, signal } from '@angular/core';
import { CodeControlComponent } from '../forms/code-control.component';
import { FormFieldComponent } from '../forms/form-field.component';
import { RichTextControlComponent } from '../forms/rich-text-control.component';
import { HtmlPipe } from '../markup/html.pipe';

const TEXT = `<h2 id="title" class="lead">Midsummer <b>on the jetty</b></h2>
<p style="text-align: center; color: rgb(11, 99, 112);">Herring,&nbsp;potatoes <i class="fa fa-leaf"></i> and strawberries</p>
<table class="table" border="1"><tbody><tr><td bgcolor="#eeeeee">14:00</td><td>The pole is raised</td></tr></tbody></table>
<p><a href="https://example.com" target="_blank">Find the way</a></p>`;

/** The two heavy ones: each is loaded when it is first shown. */
@Component({
  selector: 'kit-editors',
  imports: [CodeControlComponent, FormFieldComponent, HtmlPipe, RichTextControlComponent],
  template: `
    <section class="pane mb-4">
      <div class="pane-body">
        <form-field label="Text"><rich-text-control [(value)]="text" /></form-field>
        <form-field label="Locked text"><rich-text-control [disabled]="true" [value]="text()" /></form-field>
        <h3 class="fs-6">As visitors see it</h3>
        <div class="border rounded p-3 mb-4" [innerHTML]="text() | html"></div>
        <pre class="small mb-0" style="white-space: pre-wrap">{{ text() }}</pre>
      </div>
    </section>
    <section class="pane">
      <div class="pane-body">
        <form-field label="Style rules" hint="Ctrl + space suggests."><code-control [(value)]="rules" /></form-field>
        <form-field label="Locked style rules"><code-control [disabled]="true" [value]="rules()" /></form-field>
      </div>
    </section>
  `,
})
export class KitEditorsComponent {
  protected readonly text = signal<string | null>(TEXT);
  protected readonly rules = signal<string | null>('.lead {\n  color: #0b6370;\n  font-weight: 600;\n}\n');
}
