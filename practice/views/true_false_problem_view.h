#pragma once

#include <functional>
#include <json/forwards.h>
#include <string>

#include "engine/engine.h"

class SentenceTable;

// A statement on the robot's screen, with a picture, a clock or blocks, and the two buttons. Of
// the problem it reads "Question_Body1" to "5", each a line of its own size and place in which
// "[Value]" stands for its "…_Replace", or once it is mended for its "…_Correct".
class TrueFalseProblemView : public Node
{
public:
    static TrueFalseProblemView* create(const Json::Value& problem, const SentenceTable& sentences);
    bool isTrue() const { return truth_ == "1"; }

    void blinkWrongPart();
    void showCorrection();

    std::function<void(bool correct, bool pressedTrue)> answeredCallback; // once, as a finger comes down

private:
    void addStatement(const Json::Value& problem, const SentenceTable& sentences);
    Node* createLine(const std::string& body, float fontSize, const std::string& value, Color valueColor) const;
    void addPictures(const Json::Value& problem);
    void addBlocks(int first, int second);
    void addButton(bool saysTrue, const std::string& caption);
    float getFieldWidth() const { return 1.333f * getContentSize().height; }

    Node *asked_ = nullptr, *wrong_ = nullptr, *corrected_ = nullptr; // the same lines, thrice
    std::string truth_;
    bool answered_ = false;
};
