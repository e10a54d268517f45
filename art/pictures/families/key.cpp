#include <algorithm>

#include "art/pictures/family.h"

namespace art
{

// key COLOR [pressed|disabled] radius=… lip=…: a block to press in games and on number pads. It rests on its darker
// lip; pressed it goes down onto it and gets darker.
static Family key("key", [](Layer& layer, Sketch& sketch) {
    Box box = layer.box();
    std::string name = layer.nextColorName("blue");
    bool isPressed = layer.flag("pressed");
    if (layer.flag("disabled")) name = "grey+15";
    float lip = layer.number("lip", std::clamp(box.h * 0.08f, 4.f, 14.f));
    float radius = std::min(layer.number("radius", 1000), std::min(box.w, box.h - lip) / 2);
    float down = isPressed ? lip * 0.7f : 0;
    Color face = *Color::parse(isPressed ? name + "-12" : name);

    auto shape = [&](float x, float y, float w, float h, const Color& color) {
        sketch.draw("<rect x='%g' y='%g' width='%g' height='%g' rx='%g' fill='%s'/>", x, y, w, h,
                    std::min(radius, std::min(w, h) / 2), color.svg().c_str());
    };
    shape(box.x, box.y + down, box.w, box.h - down, Color::parse(name)->darker(isPressed ? 40 : 28));
    shape(box.x, box.y + down, box.w, box.h - lip, face);
    // The light comes from above: a bright rim, thickest at the top.
    float rim = std::clamp(box.h * 0.035f, 2.f, 6.f);
    std::string id = sketch.newId();
    float r = std::min(radius, (box.h - lip) / 2);
    sketch.draw("<clipPath id='%s'><rect x='%g' y='%g' width='%g' height='%g' rx='%g'/></clipPath>", id.c_str(), box.x,
                box.y + down, box.w, box.h - lip, r);
    sketch.draw("<path clip-path='url(#%s)' fill='%s' fill-rule='evenodd' d='M%g %gh%gv%gh%gz"
                "M%g %ga%g %g 0 0 1 %g %gh%ga%g %g 0 0 1 %g %gv%ga%g %g 0 0 1 %g %gh%ga%g %g 0 0 1 %g %gz'/>",
                id.c_str(), isPressed ? "rgba(255,255,255,0.12)" : "rgba(255,255,255,0.38)", box.x, box.y + down, box.w,
                box.h - lip, -box.w, box.x, box.y + down + rim + r, r, r, r, -r, box.w - 2 * r, r, r, r, r,
                box.h - lip - 2 * r, r, r, -r, r, -(box.w - 2 * r), r, r, -r, -r);
});

} // namespace art
