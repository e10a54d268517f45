#pragma once

#include <json/forwards.h>
#include <string>
#include <vector>

struct PracticeImageUnitInfo {
    std::string category; // "basic shape" and "3D shape" are white, and get the colour
    std::string fileName; // in Practice/Arts/
    std::string nickName; // the key of its name in tables and graphs
    std::string height, width, color;
    std::string size; // "Large", "Medium", "Small", or "Custom" for its width
    std::string rotation, items;
    std::string display; // in a table: "items", "repeat" for the number, "repeat-dot" under its name; else copies
    int repeat = 0;

    int getCopies() const { return repeat > 0 ? repeat : 1; }
};

struct PracticeGraphUnitInfo {
    std::string name;
    int value = 0;
};

struct PracticeChoiceUnitInfo {
    int numberValue = 0;
    std::string text; // "graph" and "table" ask for those
    bool hasImage = false, isCorrect = false;
    PracticeImageUnitInfo image;
    std::vector<PracticeGraphUnitInfo> graph;
};

// A problem of regular practice.
struct PracticeProblemUnit {
    static std::vector<PracticeProblemUnit> readAll(const Json::Value& level); // as its bank gives them

    std::string gradeName, difficulty, mainCategory, subCategory, ccssNumber;
    std::string problemFormat;
    std::string questionBody, questionDirective; // texts, or keys of sentences
    bool useImageBody = false, useImageChoice = false, canReorderChoice = false;
    std::string mainImgOrientation, choiceImgOrientation;
    std::string correctAnswer; // where there are no choices
    bool randomlyDisplayedImage = false;
    std::vector<PracticeImageUnitInfo> images;
    std::vector<PracticeChoiceUnitInfo> choices;

    bool isVertical() const { return mainImgOrientation == "Vertical"; }
};
