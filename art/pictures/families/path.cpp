#include "art/pictures/family.h"

namespace art
{

// path "M10 10h80v40z" COLOR: a filled shape in SVG's path language, in points from the corner of its box.
// With line=8 it is a round stroke instead.
static Family path("path", [](Layer& layer, Sketch& sketch) {
    Box box = layer.box();
    std::string shape = layer.quoted(), color = layer.color("dark").svg();
    float line = layer.number("line", 0);
    sketch.draw("<path transform='translate(%g %g)' d='%s' ", box.x, box.y, shape.c_str());
    if (line > 0)
        sketch.draw("fill='none' stroke='%s' stroke-width='%g' stroke-linecap='round' stroke-linejoin='round'/>",
                    color.c_str(), line);
    else
        sketch.draw("fill='%s'/>", color.c_str());
});

} // namespace art
