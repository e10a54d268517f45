#pragma once

#include <source_location>
#include <string>
#include <vector>

#include "art/pictures/layer.h"
#include "art/pictures/sketch.h"

namespace art
{

// A kind of shape that recipes call by name. Defining one in art/pictures/families is all it takes:
// static Family disc("disc", [](Layer& layer, Sketch& sketch) { … });
class Family
{
public:
    using Draw = void (*)(Layer&, Sketch&);
    Family(const std::string& name, Draw draw, std::source_location place = std::source_location::current());

    static const Family* find(const std::string& name);
    static std::vector<std::string> names();

    void draw(Layer& layer, Sketch& sketch) const { draw_(layer, sketch); }
    const std::string& sourceFile() const { return sourceFile_; } // "families/disc.cpp"

private:
    Draw draw_;
    std::string sourceFile_;
};

} // namespace art
