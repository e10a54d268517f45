#include "art/pictures/family.h"

namespace art
{

// gradient COLOR COLOR [across]: from the first colour at the top (left) to the second.
static Family gradient("gradient", [](Layer& layer, Sketch& sketch) {
    Box box = layer.box();
    std::string id = sketch.newId();
    bool isAcross = layer.flag("across");
    std::string first = layer.color("white").svg(), second = layer.color("white/0").svg();
    sketch.draw("<linearGradient id='%s' x2='%d' y2='%d'><stop stop-color='%s'/><stop offset='1' stop-color='%s'/>"
                "</linearGradient><rect x='%g' y='%g' width='%g' height='%g' rx='%g' fill='url(#%s)'/>",
                id.c_str(), isAcross, !isAcross, first.c_str(), second.c_str(), box.x, box.y, box.w, box.h,
                layer.number("radius", 0), id.c_str());
});

} // namespace art
