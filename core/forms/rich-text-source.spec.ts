import { pastedHtml, typedAddress } from './rich-text-source';

it.each([
  {
    from: 'a page of this program',
    html: '<p class="lead" style="color: rgb(16, 39, 47); font-family: Archivo; text-align: center"><span style="background: #fff">Hello <b id="x">you</b></span></p>',
    pasted: { html: '<p style="text-align: center">Hello <b>you</b></p>', hasLostPictures: false },
  },
  {
    from: 'an office program',
    html: '<!--StartFragment--><font color="red">Open <span style="font-weight:700;color:#000">today</span></font><!--EndFragment-->',
    pasted: { html: 'Open <span style="font-weight: 700">today</span>', hasLostPictures: false },
  },
  {
    from: 'a list of an office program',
    html:
      '<p style="mso-list:l0 level1 lfo1"><span style="mso-list:Ignore">1.<i>&nbsp; </i></span>Soup</p>' +
      '<p style="mso-list:l0 level2 lfo1"><span style="mso-list:Ignore">o&nbsp;</span>Fish</p>' +
      '<p style="mso-list:l0 level1 lfo1"><span style="mso-list:Ignore">2.&nbsp;</span>Cake</p>',
    pasted: { html: '<ol><li>Soup<ul><li>Fish</li></ul></li><li>Cake</li></ol>', hasLostPictures: false },
  },
  {
    from: 'the middle of a list',
    html:
      '<p style="mso-list:l0 level3 lfo1"><span style="mso-list:Ignore">i.&nbsp;</span>Cod</p>' +
      '<p style="mso-list:l0 level3 lfo1"><span style="mso-list:Ignore">ii.&nbsp;</span>Salmon</p>' +
      '<p style="mso-list:l0 level1 lfo1"><span style="mso-list:Ignore">2.&nbsp;</span>Cake</p>',
    pasted: {
      html: '<ol start="2"><ol><ol type="i"><li>Cod</li><li>Salmon</li></ol></ol><li>Cake</li></ol>',
      hasLostPictures: false,
    },
  },
  {
    from: 'the end of a long list',
    html: '<p style="mso-list:l0 level1 lfo1"><span style="mso-list:Ignore">xi.&nbsp;</span>Cod</p>',
    pasted: { html: '<ol type="i" start="11"><li>Cod</li></ol>', hasLostPictures: false },
  },
  {
    from: 'an editor on the web',
    html: '<b style="font-weight:normal"><p><span style="font-weight:400">Open </span><b>today</b></p></b>',
    pasted: { html: '<p>Open <b>today</b></p>', hasLostPictures: false },
  },
  {
    from: 'a letter in Arabic',
    html:
      '<p dir="RTL" lang="AR-SA">الهاتف <span dir="LTR">+46 70 1</span></p>' +
      '<p dir="RTL" style="mso-list:l0 level1 lfo1"><span style="mso-list:Ignore">1.</span>حساء</p>',
    pasted: {
      html: '<p dir="RTL">الهاتف <span dir="LTR">+46 70 1</span></p><ol dir="rtl"><li>حساء</li></ol>',
      hasLostPictures: false,
    },
  },
  {
    from: 'another site',
    html: '<a href="https://a.example" onclick="x()" class="btn">More</a><img src="data:image/png;base64,AA=="><img src="https://a.example/b.png" width="20"><br class="Apple-interchange-newline">',
    pasted: {
      html: '<a href="https://a.example">More</a><img src="https://a.example/b.png" width="20">',
      hasLostPictures: true,
    },
  },
])('what comes from $from keeps what is meant, and no looks', ({ html, pasted }) => {
  expect(pastedHtml(html)).toEqual(pasted);
});

it.each([
  ['www.example.com', 'http://www.example.com'],
  [' example.com/menu?a=1 ', 'http://example.com/menu?a=1'],
  ['info@example.com', 'mailto:info@example.com'],
  ['https://example.com', 'https://example.com'],
  ['tel:+46123', 'tel:+46123'],
  ['#opening-hours', '#opening-hours'],
  ['/cafe/menu', '/cafe/menu'],
  ['cafe/menu', 'cafe/menu'],
])('%j leads to %j', (typed, address) => {
  expect(typedAddress(typed)).toBe(address);
});
