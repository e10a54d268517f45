#include "aipractice/bars/ai_practice_bar_base.h"

#include "aipractice/ai_art.h"
#include "aipractice/quiz/quiz_art.h"
#include "ui/buttons/picture_button.h"
#include "ui/place.h"

Node* AIPracticeBarBase::drawBar(Color color, const std::string& backPicture, const std::string& pressedPicture)
{
    constexpr float kMargin = 54;
    setContentSize({Director::getInstance()->getWinSize().width, AIPracticeQuiz::kBarHeight});
    addChild(ColorLayer::create(color, getContentSize()));
    listenForBackKey();
    auto* back =
        createPictureButton(aiArt::getPicture(backPicture), aiArt::getPicture(pressedPicture), [this] { quitGame(); });
    back->setName("back");
    listenForPlay([back] { back->giveUpTouch(); });
    return place(this, back, {kMargin, getMiddle(this).y}, anchor::left);
}

void AIPracticeBarBase::setGameState(VeskGameStateCC* state)
{
    if (progressIndicator) progressIndicator->setGameState(state);
}
