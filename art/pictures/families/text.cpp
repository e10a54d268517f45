#include <stdexcept>

#include "art/pictures/family.h"
#include "art/pictures/lettering.h"

namespace art
{

// text "12" COLOR size=80 line=0 COLOR font=…: in the middle of its box, with rounded edges when it has a line.
static Family text("text", [](Layer& layer, Sketch& sketch) {
    Box box = layer.box();
    float size = layer.number("size", box.h * 0.8f), line = layer.number("line", 0);
    std::string words = layer.quoted();
    if (words.empty()) throw std::runtime_error("text wants its words in \"quotes\"");
    Lettering letters(words, layer.value("font", "NanumSquareRoundB.ttf"), size);
    std::string name = layer.nextColorName("dark");
    float x = box.centerX() - letters.width() / 2, y = box.centerY() + letters.capHeight() / 2;
    sketch.draw("<path transform='translate(%g %g)' fill='%s'", x, y, Color::parse(name)->svg().c_str());
    if (line > 0)
        sketch.draw(" stroke='%s' stroke-width='%g' stroke-linejoin='round' paint-order='stroke'",
                    layer.color(name).svg().c_str(), line);
    sketch.add(" d='" + letters.path() + "'/>");
});

} // namespace art
