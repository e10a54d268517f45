#include "aipractice/bars/ai_practice_bar_base.h"

#include "aipractice/ai_art.h"
#include "aipractice/quiz/quiz_art.h"
#include "engine/widgets/button.h"
#include "ui/place.h"

Node* AIPracticeBarBase::drawBar(Color color, const std::string& backPicture, const std::string& pressedPicture)
{
    constexpr float kMargin = 54;
    setContentSize({Director::getInstance()->getWinSize().width, AIPracticeQuiz::kBarHeight});
    addChild(ColorLayer::create(color, getContentSize()));
    auto* back = createBackButton(aiArt::getPicture(backPicture), aiArt::getPicture(pressedPicture));
    return place(this, back, {kMargin, getMiddle(this).y}, anchor::left);
}

void AIPracticeBarBase::setGameState(VeskGameStateCC* state)
{
    if (progressIndicator) progressIndicator->setGameState(state);
}
