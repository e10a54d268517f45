#include "art/pictures/family.h"

namespace art
{

// glow COLOR core=0: an ellipse that fades towards its edge, from a solid core (percent) on. In a dark transparent
// colour it is the soft shadow under things.
static Family glow("glow", [](Layer& layer, Sketch& sketch) {
    Box box = layer.box();
    std::string id = sketch.newId(), name = layer.nextColorName("white");
    float core = layer.number("core", 0);
    sketch.draw("<radialGradient id='%s'>", id.c_str());
    constexpr int kSteps = 6;
    for (int i = 0; i <= kSteps; ++i) {
        float t = (float)i / kSteps;
        float visible = (1 - t) * (1 - t) * (1 + 2 * t); // no visible edge at either end
        sketch.draw("<stop offset='%g' stop-color='%s'/>", (core + (100 - core) * t) / 100,
                    Color::parse(name)->faded(visible * 100).svg().c_str());
    }
    sketch.draw("</radialGradient><ellipse cx='%g' cy='%g' rx='%g' ry='%g' fill='url(#%s)'/>", box.centerX(),
                box.centerY(), box.w / 2, box.h / 2, id.c_str());
});

} // namespace art
