#pragma once

#include <functional>
#include <string>
#include <vector>

namespace DezoRurozir
{

struct DezoRurozirObject {
    std::string name, className, imageName, shadowName;
    std::string color, description; // "??": none to name
    int size = -1;                  // 0 small to 2 big; -1: none
    bool isDefault = false, hasOneColor = false;

    int answerGroup = -1; // on a shelf: 0 or 1 where it is wanted

    bool hasColor() const { return color != "??"; }
    bool isLike(const DezoRurozirObject& other) const { return name == other.name && color == other.color; }
    bool passesAsSize(int wanted) const; // drinks and toys pass as any
    float getImageRatio() const { return size == 0 ? 0.5f : size == 1 ? 0.75f : 1; }
};
using Objects = std::vector<DezoRurozirObject>;

// Every goods in every colour and size.
class DezoRurozirObjectDatabase
{
public:
    using Test = std::function<bool(const DezoRurozirObject&)>;

    DezoRurozirObjectDatabase();

    Objects findAll(const Test& qualifies) const;
    static int getNumberOfObjectInsideThisClass(const std::string& className);

private:
    Objects objects_;
};

} // namespace DezoRurozir
