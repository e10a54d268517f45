/*
 * Draws a dish as four rounded rectangles laid over each other, each later one leaving a strip of
 * those before it in sight.
 */
#include <algorithm>

#include "art/pictures/family.h"

namespace art
{

// tray COLOR: a shallow dish from above, with a rim and a darker hollow.
static Family tray("tray", [](Layer& layer, Sketch& sketch) {
    Box box = layer.box();
    std::string name = layer.nextColorName("sky");
    float lip = std::min(box.h * 0.06f, 12.f), rim = std::min(box.h * 0.06f, 12.f),
          radius = std::min(box.h * 0.3f, 60.f);
    auto shape = [&](float inset, float top, float bottom, const std::string& color) {
        sketch.draw("<rect x='%g' y='%g' width='%g' height='%g' rx='%g' fill='%s'/>", box.x + inset, box.y + top,
                    box.w - 2 * inset, box.h - top - bottom, radius - inset, Color::parse(color)->svg().c_str());
    };
    shape(0, 0, 0, name + "-25");
    shape(0, 0, lip, name);
    shape(rim, rim, lip + rim, name + "-14");
    // It starts lower than the hollow before it and leaves a dark strip at the top: with a height
    // of 100, lip and rim are 6, so it begins at 9.6 instead of 6.
    shape(rim, rim + lip * 0.6f, lip + rim, name + "-7");
});

} // namespace art
