/*
 * Defines the shapes disc and ring as static Family objects, each with a function that reads a
 * layer's words and draws SVG ellipses into its box.
 */
#include "art/pictures/family.h"

namespace art
{

// disc COLOR line=0 COLOR: an ellipse that touches its box.
static Family disc("disc", [](Layer& layer, Sketch& sketch) {
    Box box = layer.box();
    float line = layer.number("line", 0);
    std::string name = layer.nextColorName("white");
    sketch.draw("<ellipse cx='%g' cy='%g' rx='%g' ry='%g' fill='%s'/>", box.centerX(), box.centerY(), box.w / 2,
                box.h / 2, Color::parse(name)->svg().c_str());
    // Half of a stroke lies outside its path, so the radii give way by half the line: in a box 100
    // wide a line of 10 runs at 45 and ends at 50, on the edge.
    if (line > 0)
        sketch.draw("<ellipse cx='%g' cy='%g' rx='%g' ry='%g' fill='none' stroke='%s' stroke-width='%g'/>",
                    box.centerX(), box.centerY(), (box.w - line) / 2, (box.h - line) / 2,
                    layer.color(name + "-15").svg().c_str(), line);
});

// ring COLOR line=10: the same without a middle.
static Family ring("ring", [](Layer& layer, Sketch& sketch) {
    Box box = layer.box();
    float line = layer.number("line", 10);
    sketch.draw("<ellipse cx='%g' cy='%g' rx='%g' ry='%g' fill='none' stroke='%s' stroke-width='%g'/>", box.centerX(),
                box.centerY(), (box.w - line) / 2, (box.h - line) / 2, layer.color("blue").svg().c_str(), line);
});

} // namespace art
