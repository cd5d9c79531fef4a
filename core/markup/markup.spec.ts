import { frameAddress, linkAddress } from './addresses';
import { safeHtml, shownHtml, strangersHtml } from './safe-html';

it.each([
  '<h2 id="title" class="lead"><a name="top"></a>Opening hours</h2>',
  '<p style="margin: 0px; color: rgb(1, 2, 3); font-family: &quot;Open Sans&quot;, serif">å &amp; ö &nbsp; &lt;b&gt;</p>',
  '<table border="1" cellpadding="4" width="100%"><colgroup><col width="50%"></colgroup><tbody><tr><td colspan="2" bgcolor="#eeeeee" align="right" valign="top">1</td></tr></tbody></table>',
  '<img src="https://pictures.example/a.png" alt="A" width="20" srcset="b.png 2x" loading="lazy">',
  '<img src="data:image/png;base64,iVBORw0KGgo=">',
  '<a href="https://example.com/?a=1&amp;b=2#c" target="_blank" rel="nofollow" title="There">There</a>',
  '<a href="mailto:a@b.se">a</a><a href="tel:+46 8 1">b</a><a href="ftp://c/d">c</a><a href="#top">d</a><a href="/e">e</a>',
  '<iframe src="https://video.example/embed/1" width="560" height="315" frameborder="0" allow="autoplay; fullscreen" allowfullscreen="" referrerpolicy="strict-origin"></iframe>',
  '<iframe src="//video.example/embed/1"></iframe>',
  '<img src="plan.png" usemap="#plan"><map name="plan"><area shape="rect" coords="0,0,9,9" href="/a"></map>',
  '<video src="https://v.example/a.mp4" controls="" poster="p.png"></video>',
  '<div class="row"><span data-toggle="x" aria-label="y" dir="ltr" lang="sv">a<br>b</span><hr></div>',
  '<ol start="3" type="a"><li><font color="red" size="4" face="Arial">x</font></li></ol>',
  '<svg viewBox="0 0 1 1"><path d="M0 0h1" fill="red"></path></svg>',
  '  two  blanks\n and a line ',
])('leaves %s as it is', (html) => {
  expect(safeHtml(html)).toBe(html);
});

it.each([
  '<script>alert(1)</script>',
  '<img src=x onerror=alert(1)>',
  '<svg onload=alert(1)>',
  '<svg><script>alert(1)</script></svg>',
  '<svg><a xlink:href="javascript:alert(1)"><text>x</text></a></svg>',
  '<svg><use href="data:image/svg+xml,<svg id=x xmlns=http://www.w3.org/2000/svg><script>alert(1)</script></svg>#x"></use></svg>',
  '<svg><set attributeName="href" to="javascript:alert(1)"></set></svg>',
  '<math><mtext><table><mglyph><style><!--</style><img title="--&gt;&lt;img src=1 onerror=alert(1)&gt;">',
  '<a href="javascript:alert(1)">x</a>',
  '<a href=" java\tscript:alert(1)">x</a>',
  '<a href="&#106;avascript:alert(1)">x</a>',
  '<a href="data:text/html,<script>alert(1)</script>">x</a>',
  '<a href="vbscript:x">x</a>',
  '<iframe srcdoc="<script>alert(1)</script>"></iframe>',
  '<iframe src="https://a.example" srcdoc="<script>alert(1)</script>"></iframe>',
  '<iframe src="javascript:alert(1)"></iframe>',
  '<iframe src="data:text/html,x"></iframe>',
  '<iframe src="/#/signout"></iframe>',
  '<iframe></iframe>',
  '<form action="https://evil.example"><input name="password"></form>',
  '<button formaction="javascript:alert(1)">x</button>',
  '<object data="javascript:alert(1)"></object><embed src="javascript:alert(1)">',
  '<style>body{display:none}</style>',
  '<link rel="stylesheet" href="https://evil.example"><base href="https://evil.example"><meta http-equiv="refresh" content="0">',
  '<img name="cookie"><iframe name="body" src="https://a.example"></iframe>',
  '<noscript><p title="</noscript><img src=x onerror=alert(1)>"></noscript>',
  '<template><img src=x onerror=alert(1)></template>',
  '<button popovertarget="x">x</button><div popover id="x">Sign in</div>',
])('takes the danger out of %s', (html) => {
  const page = document.createElement('div');
  page.innerHTML = safeHtml(html);
  const running =
    'script, style, link, meta, base, form, object, embed, use, set, animate, [srcdoc], [formaction], [popover]';
  const misleading = 'img[name], iframe[name], iframe:not([src^="https://a.example"])';
  expect(page.querySelector(`${running}, ${misleading}`)).toBeNull();
  const attributes = [...page.querySelectorAll('*')].flatMap((element) => [...element.attributes]);
  expect(attributes.filter(({ name }) => name.startsWith('on'))).toEqual([]);
  expect(attributes.filter(({ value }) => /^\s*((java|vb)\s*script|data:text)/i.test(value))).toEqual([]);
});

it.each([
  {
    frame: 'a film',
    written: '<iframe src="https://a.example/1" allow="camera; autoplay; geolocation *; fullscreen"></iframe>',
    shown: { allow: 'autoplay; fullscreen', sandbox: expect.stringMatching(/allow-scripts(?!.*top-navigation)/) },
  },
  {
    frame: 'a map that asks for the position',
    written: '<iframe src="//a.example/?file=a.pdf" allow="geolocation"></iframe>',
    shown: { allow: null, sandbox: expect.stringMatching(/allow-scripts(?!.*top-navigation)/) },
  },
  {
    frame: 'a page in a sandbox of its own',
    written:
      '<iframe src="https://a.example" sandbox="allow-scripts Allow-Top-Navigation-By-User-Activation"></iframe>',
    shown: { allow: null, sandbox: 'allow-scripts' },
  },
  {
    frame: 'a PDF, which no sandbox shows',
    written: '<iframe src="https://a.example/Menu.PDF#page=2" allow="camera"></iframe>',
    shown: { allow: null, sandbox: null },
  },
])('$frame plays in the text of a member and asks for no devices; a stranger has no frames', ({ written, shown }) => {
  const page = document.createElement('div');
  page.innerHTML = shownHtml(`<p>a</p>${written}`);
  const frame = page.querySelector('iframe')!;
  expect({ allow: frame.getAttribute('allow'), sandbox: frame.getAttribute('sandbox') }).toEqual(shown);
  expect(strangersHtml(`<p>a</p>${written}`)).toBe('<p>a</p>');
});

it('keeps a page in another window from reaching back', () => {
  expect(safeHtml('<a target="shop" href="https://a.example">x</a>')).toContain('rel="noopener"');
  expect(safeHtml('<a target="_blank" rel="opener" href="https://a.example">x</a>')).toContain('rel="noopener"');
});

it.each([
  ['https://example.com/å?x=1#y', true, true],
  ['HTTP://example.com', true, true],
  ['//example.com/a', true, true],
  ['/files/a.pdf', true, true],
  ['page two.html', true, true],
  ['mailto:a@example.com', true, false],
  ['tel:+46 8 123', true, false],
  ['ftp://example.com/a', true, false],
  ['javascript:alert(1)', false, false],
  ['  JavaScript:alert(1)', false, false],
  ['java\nscript:alert(1)', false, false],
  ['\u0001javascript:alert(1)', false, false],
  ['data:text/html,<script>alert(1)</script>', false, false],
  ['blob:https://example.com/1', false, false],
  ['file:///etc/passwd', false, false],
  ['intent://x#Intent;end', false, false],
  ['https://', false, false],
  ['', false, false],
  [null, false, false],
])('address %s: as a link %s, in a frame %s', (address, isLink, isFrame) => {
  expect(linkAddress(address)).toBe(isLink ? address : undefined);
  expect(frameAddress(address)).toBe(isFrame ? address : undefined);
});
