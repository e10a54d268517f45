#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

namespace HalvoGameCommon
{

class TutorialMaskCC;

// Where the child gives a number, whether by keys or by hand. A game asks for the one that
// suits the child and then, for every problem, tells it the answer:
//
//     pad = HalvoNumberPadBaseCC::_numberPadCreator(GameController::getInstance()->useNumberPad);
//     pad->_answerCallback = [this](std::string answer) { check(answer); };
//     addChild(pad);
//       pad->setCorrectAnswer(7);
//       pad->clear(); // also enables keypads
//       pad->setEnabled(true);
//
// All pads are 1024 wide; their bottom left corner sits at their position. Answers are
// decimal texts of up to four digits, or empty.
class HalvoNumberPadBaseCC : public Layer
{
public:
    // Makes the keypad or a handwriting pad. Null when that fails.
    static std::function<HalvoNumberPadBaseCC*(bool useNumberPad)> _numberPadCreator;

    // Hears each confirmed answer; without it the app's game responder does.
    std::function<void(std::string answer)> _answerCallback;

    virtual void clear() = 0;
    virtual void setCorrectAnswer(int answer) = 0; // for hint and tutorial
    virtual void showHint() = 0;
    virtual void hideHint() = 0;
    virtual void clearAnswerLabel() = 0; // only what is shown
    virtual std::string getAnswer() = 0; // what is shown
    virtual void setEnabled(bool enabled) = 0;
    virtual void runTutorial(TutorialMaskCC* mask) = 0; // points it at what to touch

protected:
    HalvoNumberPadBaseCC();
    ~HalvoNumberPadBaseCC() override;
    void handOver(const std::string& answer); // last of all: the owner may take the pad away
    void endTutorial();

    bool enabled_ = false;
    Ref<TutorialMaskCC> tutorialMask_;
};

} // namespace HalvoGameCommon
