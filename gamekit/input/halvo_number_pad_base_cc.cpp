/*
 * Holds what pads share: passing on a confirmed answer, to the callback if there is one and
 * otherwise to the game controller, and letting go of the tutorial mask.
 */
#include "gamekit/input/halvo_number_pad_base_cc.h"

#include "app/halvo_game_controller.h"
#include "gamekit/guides/tutorial_mask_cc.h"

namespace HalvoGameCommon
{

std::function<HalvoNumberPadBaseCC*(bool)> HalvoNumberPadBaseCC::_numberPadCreator;

// Defined here, where TutorialMaskCC is a complete type; the header only declares it.
HalvoNumberPadBaseCC::HalvoNumberPadBaseCC() = default;
HalvoNumberPadBaseCC::~HalvoNumberPadBaseCC() = default;

void HalvoNumberPadBaseCC::handOver(const std::string& answer)
{
    // The owner may set another callback from within.
    if (auto callback = _answerCallback) return callback(answer);
    std::string text = answer;
    HalvoGameController::getInstance()->handleAnswerEntered(text);
}

void HalvoNumberPadBaseCC::endTutorial()
{
    // Without a tutorial this does nothing, so it may be called at any time.
    if (tutorialMask_) tutorialMask_->setTarget(nullptr);
    tutorialMask_ = nullptr;
}

} // namespace HalvoGameCommon
