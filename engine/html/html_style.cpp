#include "engine/html/html_style.h"

namespace engine
{

const char* const kHtmlStyle = R"(
head, style, script, template, iframe, object, audio, video, canvas, svg,
input, select, textarea, button { display: none }
html, body, address, article, aside, blockquote, center, dd, details, div, dl, dt, fieldset, figcaption, figure,
footer, form, h1, h2, h3, h4, h5, h6, header, hr, main, nav, ol, p, pre, section, summary, ul { display: block }

html { display: block !important } /* or the layout library crashes */
body { margin: 12px; line-height: 1.4 }
p, dl, pre { margin: 1em 0 }
blockquote, figure { margin: 1em 40px }
h1 { font-size: 2em; margin: 0.67em 0 }
h2 { font-size: 1.5em; margin: 0.83em 0 }
h3 { font-size: 1.17em; margin: 1em 0 }
h4 { margin: 1.33em 0 }
h5 { font-size: 0.83em; margin: 1.67em 0 }
h6 { font-size: 0.67em; margin: 2.33em 0 }
h1, h2, h3, h4, h5, h6, b, strong, th, dt { font-weight: bold }
i, em, cite, dfn, var, address { font-style: italic }
u, ins { text-decoration: underline }
s, strike, del { text-decoration: line-through }
small { font-size: 0.83em }
big { font-size: 1.2em }
sub { vertical-align: sub; font-size: 0.83em }
sup { vertical-align: super; font-size: 0.83em }
pre { white-space: pre }
center { text-align: center }
hr { margin: 0.5em 0; border-top: 1px solid #999 }
a[href] { color: #0b74b8; text-decoration: underline }

ul, ol { margin: 1em 0; padding-left: 40px }
ul ul, ul ol, ol ul, ol ol { margin: 0 }
ul { list-style-type: disc }
ul ul, ol ul { list-style-type: circle }
ol { list-style-type: decimal }
li { display: list-item }
dd { margin-left: 40px }

table { display: table; border-collapse: separate; border-spacing: 2px }
thead { display: table-header-group }
tbody { display: table-row-group }
tfoot { display: table-footer-group }
tr { display: table-row }
td, th { display: table-cell; padding: 2px 6px; vertical-align: middle }
th, caption { text-align: center }
table[border] td, table[border] th { border: 1px solid #999 }
caption { display: table-caption }
img, br { display: inline-block }
)";

} // namespace engine
