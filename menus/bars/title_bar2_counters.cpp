// TitleBar2's counters, and how rewards arrive in the bar.

#include "aipractice/ai_practice_manager.h"
#include "foundation/format_text.h"
#include "menus/bars/title_bar2.h"
#include "thinking/thinking_manager.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/place.h"
#include "ui/text/digit_row.h"
#include "ui/text/line_label.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

static const char* const kStar = "menu_ui/common_topbar_image_star.png";
static const char* const kStarDigits = "StarNumbers/main_image_starcount_";
static const char* const kKeyDigits = "StarNumbers/main_image_keycount_";
static constexpr float kDigitScale = 0.7f, kDigitOverlap = 0.1f;
static constexpr float kSlideSeconds = 0.25f, kAboveBar = 100;

static const UserInfoCC* getChild()
{
    return UserManagerCC::getInstance()->getCurrentUserInfo();
}

static int getStars()
{
    return getChild() ? getChild()->user.totalStars() : 0;
}

void TitleBar2::clearCounter()
{
    removeChild(counter_);
    counter_ = place(this, Node::create(), {0, barCenterY_});
    starDigits_ = nullptr;
}

DigitRow* TitleBar2::addDigits(int number, const char* pictures, float right)
{
    auto* digits = DigitRow::create(number, {pictures, kDigitOverlap});
    digits->setScale(kDigitScale);
    return place(counter_, digits, {right, 0}, anchor::right);
}

void TitleBar2::drawCounter(CounterState state)
{
    constexpr float kToDigits = 46, kToSecondIcon = 88;
    clearCounter();
    starIcon_ = place(counter_, Sprite::create(kStar), {counterX_, 0});
    starDigits_ = addDigits(getStars(), kStarDigits, counterX_ - kToDigits);
    starDigits_->setName("stars");

    float overlap = starDigits_->getChildren().front()->getContentSize().width * kDigitScale * kDigitOverlap;
    float x = starDigits_->getBoundingBox().minX() + overlap - kToSecondIcon;
    if (state == Trophies) {
        place(counter_, Sprite::create("menu_ui/main_image_medal-ForTopbar.png"), {x, 0});
        addDigits(UserManagerCC::getInstance()->getNumTrophy(), kStarDigits, x - kToDigits)->setName("trophies");
    } else {
        place(counter_, Sprite::create("menu_ui/common_topbar_image_key.png"), {x, 0})->setName("keyIcon");
        addDigits(getChild() ? getChild()->user.totalKeys() : 0, kKeyDigits, x - kToDigits)->setName("keys");
    }
}

void TitleBar2::drawAIPracticeCounter()
{
    clearCounter();
    counter_->setVisible(false);
    starIcon_ = place(counter_, Sprite::create(kStar), {counterX_, 0});
    int before = std::max(0, getStars() - AIPracticeManager::getInstance()->playInfo.starsEarned);
    starDigits_ = addDigits(before, kStarDigits, starIcon_->getBoundingBox().minX() - 8);
    starDigits_->setName("stars");
}

void TitleBar2::drawThinkingCounter(int value)
{
    clearCounter();
    if (value == 0) value = ThinkingManager::getInstance()->getNumThinkingStars();
    auto* label =
        place(counter_, createLineLabel(std::to_string(value), 56, Color::white), {counterX_, 0}, anchor::right);
    starIcon_ = place(counter_, Sprite::create("Menu/thinking/topbar_thinkstar.png"),
                      {label->getBoundingBox().minX() - 16, 0}, anchor::right);
    gaugeX_ = starIcon_->getBoundingBox().minX() - 64;
    if (gaugeBackground_) gaugeBackground_->setPositionX(gaugeX_);
}

void TitleBar2::drawThinkingGauge()
{
    removeChild(gaugeBackground_);
    gaugeBackground_ =
        place(this, Sprite::create("Menu/thinking/topbar_gauge_bg.png"), {gaugeX_, barCenterY_}, anchor::right);
    gaugeBackground_->setName("gauge");
    int steps = ThinkingManager::getInstance()->getNumThinkingGauge() % ThinkingManager::kGaugeFull /
                ThinkingManager::kGaugeStep;
    float x = 64;
    for (int i = 1; i <= steps; ++i) {
        auto* step = Sprite::create(formatText("Menu/thinking/topbar_gauge_step_%d.png", i));
        place(gaugeBackground_, step, {x, getMiddle(gaugeBackground_).y}, anchor::left);
        x += step->getContentSize().width + 6;
    }
}

// --- Rewards arrive

void TitleBar2::starShowDown()
{
    if (!counter_) return;
    counter_->stopAllActions();
    counter_->setVisible(true);
    counter_->setPositionY(getContentSize().height + kAboveBar);
    counter_->runAction(act::moveTo(kSlideSeconds, {0, barCenterY_}));
}

void TitleBar2::starHideUp()
{
    if (!counter_) return;
    counter_->stopAllActions();
    counter_->runAction(act::moveTo(kSlideSeconds, {0, getContentSize().height + kAboveBar}));
}

// Readies the node for a pulse about its middle.
static Action* pulse(Node* node)
{
    node->stopAllActions();
    node->setScale(1);
    node->setPosition(node->getBoundingBox().center());
    node->setAnchorPoint(anchor::middle);
    return act::sequence({ease::sineOut(act::scaleTo(0.06f, 0.8f)), ease::sineIn(act::scaleTo(0.06f, 1))});
}

void TitleBar2::enterStar()
{
    if (!starIcon_) return;
    starIcon_->runAction(act::sequence({pulse(starIcon_), act::call([this] {
                                            if (starDigits_) starDigits_->setNumber(getStars());
                                        }),
                                        act::delay(0.6f), act::call([this] { starHideUp(); })}));
}

void TitleBar2::enterKey()
{
    drawCounter(Keys);
    counter_->getChildByName("keyIcon")->runAction(act::sequence({act::scaleTo(0.2f, 1.2f), act::scaleTo(0.2f, 1)}));
}

void TitleBar2::enterMonsterItem()
{
    if (!rightButton) return;
    rightButton->runAction(pulse(rightButton));
    auto* flash = Sprite::create("Menu/daily/button-monster-normal.png");
    flash->setBlend(Blend::additive);
    place(rightButton, flash, getMiddle(rightButton), anchor::middle, 100);
    flash->runAction(
        act::sequence({act::fadeTo(0.02f, 178), act::delay(0.08f), act::fadeTo(0.02f, 0), act::removeSelf()}));
}

Vec2 TitleBar2::getStarWorldPosition() const
{
    return starIcon_ ? starIcon_->convertToWorldSpace(getMiddle(starIcon_)) : Vec2();
}

Vec2 TitleBar2::getKeyWorldPosition() const
{
    Node* icon = counter_ ? counter_->getChildByName("keyIcon") : nullptr;
    return icon ? icon->convertToWorldSpace(getMiddle(icon)) : Vec2();
}

Vec2 TitleBar2::getMonsterWorldPosition() const
{
    return rightButton ? rightButton->convertToWorldSpace(getMiddle(rightButton)) : Vec2();
}
