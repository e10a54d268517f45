#include <algorithm>

#include "art/pictures/family.h"

namespace art
{

// button COLOR [LINE COLOR] [pressed|disabled] radius=… line=10 shift=6: a menu's button, drawn as the app draws its
// own: a dark line around the face and a dark side below, onto which it goes down when pressed.
static Family button("button", [](Layer& layer, Sketch& sketch) {
    Box box = layer.box();
    std::string name = layer.nextColorName("yellow");
    std::string lineName = layer.nextColorName("dark");
    bool isPressed = layer.flag("pressed");
    if (layer.flag("disabled")) name = "grey";
    float line = layer.number("line", 8), shift = layer.number("shift", 6);
    float radius = std::min(layer.number("radius", 1000), std::min(box.w, box.h - shift) / 2);
    float down = isPressed ? shift : 0;

    auto shape = [&](float inset, float y, float height, const Color& color) {
        sketch.draw("<rect x='%g' y='%g' width='%g' height='%g' rx='%g' fill='%s'/>", box.x + inset, y + inset,
                    box.w - 2 * inset, height - 2 * inset, std::max(0.f, radius - inset), color.svg().c_str());
    };
    float face = box.h - shift;
    shape(0, box.y + down, box.h - down, *Color::parse(lineName + "-40"));
    shape(0, box.y + down, face, *Color::parse(lineName));
    shape(line, box.y + down, face, *Color::parse(isPressed ? name + "-12" : name));
});

} // namespace art
