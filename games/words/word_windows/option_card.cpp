#include "games/words/word_windows/option_card.h"

#include "foundation/vesk_font_manager.h"
#include "gamekit/figures/turn_over.h"
#include "gamekit/stagecraft.h"
#include "games/words/word_windows/resources.h"
#include "ui/text/vesk_label.h"

namespace MultipleChoiceWP
{

using namespace HalvoGameCommon::Stagecraft;

static constexpr float kWordMargin = 40, kNumberRise = 30, kShake = 12;
static constexpr int kSolvedOpacity = 180, kShaking = 1;

OptionCard* OptionCard::create(const MQMC_objectInfo& option, const std::string& word, bool showsNumber)
{
    return make<OptionCard>(option, word, showsNumber);
}

bool OptionCard::init(const MQMC_objectInfo& option, const std::string& word, bool showsNumber)
{
    isCorrect_ = option.isCorrect;
    front_ = createPicture("MC_option_front.png");
    setContentSize(front_->getContentSize());
    place(this, createPicture("MC_option_shadow.png"), getMiddle(this));
    back_ = place(this, createPicture("MC_option_back.png"), getMiddle(this));
    back_->setVisible(false);
    place(this, front_, getMiddle(this));

    auto [width, height] = getContentSize();
    if (showsNumber) {
        addText(std::to_string(option.value), 130, {width, 140}, true, height / 2 + kNumberRise);
        addText(word, 50, {width - kWordMargin, 60}, false, height / 4);
    } else {
        addText(word, 60, {width - kWordMargin, 70}, false, height / 2);
    }

    auto* listener = addTouchListener(this);
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) {
        return onTouched && isVisible() && covers(this, touch->getLocation()) && onTouched();
    };
    return true;
}

void OptionCard::addText(const std::string& text, float size, Size box, bool numerals, float y)
{
    std::string font = VeskFontManager::getInstance()->getVeskRoundFontName(numerals);
    place(front_, VeskLabel::createLabelToFitWidth(text, size, box, font, kInk, Align::center), {getMiddle(this).x, y});
}

void OptionCard::showCorrectAnswer()
{
    front_->setOpacity(kSolvedOpacity);
    place(this, Sprite::create("Common/MC_green_check.png"), getMiddle(this));
}

void OptionCard::showFailAnimation()
{
    stopActionByTag(kShaking);
    runAction(act::sequence({act::rotateTo(0.075f, kShake), act::rotateTo(0.075f, -kShake), act::rotateTo(0.01f, 0)}))
        ->setTag(kShaking);
}

void OptionCard::showNotCorrectAnimation(float seconds)
{
    if (isCorrect_) return;
    back_->setVisible(true);
    runAction(HalvoGameCommon::turnOver(seconds, [this] { front_->setVisible(false); }));
}

} // namespace MultipleChoiceWP
