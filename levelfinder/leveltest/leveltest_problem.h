#pragma once

#include <string>
#include <vector>

namespace Json
{
class Value;
}

// How a problem of the level test is shown and answered.
enum class LevelTestFormat {
    keypad,
    keypadDots,
    keypadRightImage,
    keypadVerticalOp,
    keypadFillIn,
    keypadWordProblem,
    keypadPlaceValue,
    keypadOperation,
    click,
    clickWithoutButton,
    clickButton, // the child builds a number
    drag,
    multiple,
    multipleOperation,
    multipleSentence,
    multipleImage,
    multipleList
};

// Something that a problem shows or offers.
struct leveltest_object_info {
    std::string name;          // of a picture or a sentence, a text, or "blank", "dot"
    std::string displayTarget; // what it is drawn as: "image", "number", "name", "dot_10", ...
    std::string displayFormat; // "random" scatters
    std::string size;          // "Large", "Medium", "Small", or "Custom" for width and height
    std::string mathSymbol;
    int numberValue = 0, maxColumn = 10;
    float width = 0, height = 0;
    bool isShow = true;
    bool isCorrect = false; // of a slot: it is to be filled
};

struct leveltest_problemunit_info {
    std::string levelName;
    LevelTestFormat format = LevelTestFormat::keypad;
    std::string problemQuestion, problemDescription; // keys of sentences
    std::string correctAnswer;
    std::vector<leveltest_object_info> mains, options;

    bool usesKeypad() const { return format <= LevelTestFormat::keypadOperation; }
};

// Those of a problem file, in its order.
std::vector<leveltest_problemunit_info> readLevelTestProblems(const Json::Value& file);
