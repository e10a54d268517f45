#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "levelfinder/placement/problem_table.h"

namespace HalvoGameCommon
{
class SpeakerButton;
}

namespace LevelFinder
{

class LFNumberPad;
class LFPushButton;

// One problem of the placement test: its question, its drawing, and the keypad or the buttons. It begins disabled.
class ProblemPage : public Node
{
public:
    using Chosen = std::function<void(const std::string& answer)>; // by a button; the keypad tells the responder
    using Node::init;
    bool init(Size size, const ProblemStruct& problem, bool leftHanded, Chosen chosen);

    void setEnabled(bool enabled);
    bool isEnabled() const { return enabled_; }
    void stopSpeaking();
    const ProblemStruct& getProblem() const { return problem_; }

private:
    void addQuestion();
    void createKeypad(bool leftHanded);
    void createKeypadTenframe(Vec2 middle);
    void createKeypadCalculation(Vec2 middle);
    void createKeypadCalculationVertical(Vec2 middle);
    void createMultipleChoiceObjectCalculation();
    void createClickCompare();
    void createMultipleChoicePattern();
    void addButtonsAtFoot();
    void addButtons(Size size, float gap, float y, float fontSize);
    std::vector<std::string> getChoices() const;

    ProblemStruct problem_;
    Chosen chosen_;
    bool enabled_ = false;
    float barFoot_ = 0; // the problem stands below it
    HalvoGameCommon::SpeakerButton* speaker_ = nullptr;
    LFNumberPad* keypad_ = nullptr;
    std::vector<LFPushButton*> choiceButtons_;
};

} // namespace LevelFinder
