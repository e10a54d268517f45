#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon::RulerMeasure
{

enum class Type {
    thingAtRuler,  // it lies at a fixed ruler
    thingsToDrag,  // the first of them is to be brought to a fixed ruler
    singleLine,    // from here on the ruler is moved
    multipleLines, // and from here on each thing is asked for
    twoThings,
    threeThings
};

struct Thing {
    std::string id, name; // the name is a text key
    int length = 0;
};

struct FollowUp {
    bool isTyped = false;
    std::string text;                 // key; in a typed one "$1" and "$2" stand for its choices
    std::vector<std::string> choices; // keys
    std::string answer;               // a number, or one of the choices
};

struct ProblemStruct {
    Type type = Type::thingAtRuler;
    std::string unit, question;
    bool horizontal = true;
    std::vector<Thing> things;
    std::vector<FollowUp> followUps;

    float getPointsPerUnit() const { return unit == "in" ? 200 : 100; }
    bool hasMovableRuler() const { return type >= Type::singleLine; }
};

// A level has rows for children who use only metric units, and "mixed" ones for the others.
// Those that can't be played are left out.
std::vector<ProblemStruct> drawProblems(int level, bool metricOnly);

} // namespace HalvoGameCommon::RulerMeasure
