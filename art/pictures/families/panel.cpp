#include <algorithm>

#include "art/pictures/family.h"

namespace art
{

// panel COLOR radius=40 lip=0 line=0 COLOR: a rounded rectangle; its lip is the darker edge below, which makes it
// stand out, its line runs inside the edge.
static Family panel("panel", [](Layer& layer, Sketch& sketch) {
    Box box = layer.box();
    float radius = std::min(layer.number("radius", 40), std::min(box.w, box.h) / 2);
    float lip = layer.number("lip", 0), line = layer.number("line", 0);
    std::string name = layer.nextColorName("cream");
    Color color = *Color::parse(name);
    if (lip > 0)
        sketch.draw("<rect x='%g' y='%g' width='%g' height='%g' rx='%g' fill='%s'/>", box.x, box.y, box.w, box.h,
                    radius, layer.color(name + "-22").svg().c_str());
    float height = box.h - lip;
    sketch.draw("<rect x='%g' y='%g' width='%g' height='%g' rx='%g' fill='%s'/>", box.x, box.y, box.w, height,
                std::min(radius, height / 2), color.svg().c_str());
    if (line > 0)
        sketch.draw("<rect x='%g' y='%g' width='%g' height='%g' rx='%g' fill='none' stroke='%s' stroke-width='%g'/>",
                    box.x + line / 2, box.y + line / 2, box.w - line, height - line,
                    std::max(0.f, std::min(radius, height / 2) - line / 2), layer.color(name + "-15").svg().c_str(),
                    line);
});

} // namespace art
