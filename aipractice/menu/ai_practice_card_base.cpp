#include "aipractice/menu/ai_practice_card_base.h"

#include "aipractice/ai_art.h"
#include "aipractice/menu/level_mark.h"
#include "aipractice/quiz/quiz_art.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "ui/buttons/picture_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "ui/skeleton_steps.h"
#include "ui/text/line_label.h"

static constexpr float kWidth = CardFooter::kWidth, kMiddle = kWidth / 2, kFontSize = 80;

static AIPracticeManager* manager()
{
    return AIPracticeManager::getInstance();
}

void AIPracticeCardBase::build(const Look& look, const std::string& titleKey, bool isLastGame, bool isLocked)
{
    look_ = look;
    titleKey_ = titleKey;
    setName((isTimed() ? "timed" : "basic") + std::to_string(int(operationType)));
    setContentSize({kWidth, look.height});

    const AIPracticeManager::PlayInfo& game = manager()->playInfo;
    if (isLastGame && game.completed && game.practiceType == practiceType && !isLocked)
        rewards = CardRewards(game);
    else
        rewards = CardRewards(isTimed() ? manager()->getTimedPracticeLevel(operationType)
                                        : manager()->getBasicPracticeLevel(operationType));
    createBackground();
    isLocked ? createTimedLock() : createContent();
}

// --- What it shows

void AIPracticeCardBase::createBackground()
{
    place(this, aiArt::createPicture(look_.background), getMiddle(this), anchor::middle, -1);
}

void AIPracticeCardBase::createContent()
{
    constexpr float kWidestTitle = 600;
    content_ = place(this, Node::create(), {});
    place(content_, createLineLabel(getAppText(titleKey_), kFontSize, palette::ink, kWidestTitle),
          {kMiddle, look_.titleY});
    levelMark_ = place(this, LevelMark::create(practiceType, rewards), {kMiddle, look_.markY});
    createRingCount();
    createButton("[button]Start", palette::ink, "ai_button_mode_start_normal", "ai_button_mode_start_touched",
                 &onStartPressed)
        ->setName("start" + std::to_string(int(operationType)));

    footer = place(content_, make<CardFooter>(), {0, look_.footerY}, anchor::bottomLeft);
    if (isTimed())
        footer->showRecord(manager()->getTimedBestRecordOfAllLevels(operationType), rewards.fillBox());
    else
        footer->showGauge(manager()->getBasicCurrentGauge(operationType), look_.gaugeEndsRound, rewards.fillBox());
    createInfoArea();
}

void AIPracticeCardBase::createRingCount()
{
    constexpr float kRingWidth = 84, kGap = 14, kCountSize = 60;
    constexpr Color kBasic{65, 156, 237}, kTimed{117, 176, 81};
    constexpr const char* kSkins[] = {"", "_mult", "_divi"};
    int total = isTimed() ? manager()->getTimedRingNum(operationType) : manager()->getBasicRingNum(operationType);
    shownRings_ = std::max(0, total - rewards.rings);
    ringLabel_ = AIPracticeQuiz::createNumber(std::to_string(shownRings_), kCountSize, isTimed() ? kTimed : kBasic);
    ringLabel_->setName("rings");
    float left = kMiddle - (kRingWidth + kGap + ringLabel_->getContentSize().width) / 2;
    place(content_, ringLabel_, {left + kRingWidth + kGap, look_.ringsY}, anchor::left);

    ring_ = place(content_, aiArt::createFigure("ai_main_ring_s"), {left + kRingWidth / 2, look_.ringsY});
    ring_->setSkin(std::string(isTimed() ? "time" : "basic") + kSkins[size_t(operationType)]);
    ring_->setAnimation(0, "idle", true);
}

VeskPushButton* AIPracticeCardBase::createButton(const std::string& titleKey, Color color, const std::string& picture,
                                                 const std::string& pressedPicture, Handler* handler)
{
    constexpr float kBottom = 56;
    VeskPushButton::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskFontName();
    style.fontSize = kFontSize;
    style.fontColor = color;
    style.normalImage = aiArt::getPicture(picture);
    style.activeImage = aiArt::getPicture(pressedPicture);
    auto* button = VeskPushButton::create();
    button->drawWithProperty(getAppText(titleKey), style, [this, handler](const std::string&) {
        if (isActive_ && handler && *handler) (*handler)(practiceType, operationType);
    });
    return place(content_, button, {kMiddle, kBottom}, anchor::bottom);
}

void AIPracticeCardBase::createInfoArea()
{
    constexpr float kHeight = 700, kAbove = 80;
    auto tapped = [this] {
        if (isActive_ && onMenuInfoPressed) onMenuInfoPressed(practiceType, operationType);
    };
    place(content_, createTouchArea({kWidth, kHeight}, tapped), {0, look_.height - kAbove}, anchor::topLeft);
}

void AIPracticeCardBase::createPreparingCard()
{
    constexpr Vec2 kLift{0, 58};
    removeAllChildren();
    rewards = CardRewards();
    footer = nullptr;
    levelMark_ = nullptr;
    lock_ = nullptr;
    createBackground();
    content_ = place(this, Node::create(), {});
    place(content_, aiArt::createPicture("ai_button_mode_bg_inactive_brain"), getMiddle(this) + kLift);
    const char* picture = "ai_button_mode_start_normal_inactive";
    createButton("More to come", AIPracticeQuiz::kBarColor, picture, picture, nullptr);
    createInfoArea();
}

void AIPracticeCardBase::restartAnimation()
{
    if (levelMark_)
        levelMark_->restartAnimation();
    else if (lock_)
        lock_->setAnimation(0, "idle", true);
}

// --- The lock

void AIPracticeCardBase::createTimedLock()
{
    constexpr Vec2 kLift{0, 6}, kBelowTheCard{kMiddle, -102};
    Node* outline = aiArt::createPicture(look_.background);
    outline->setPosition(getMiddle(this));
    auto* clip = ClippingNode::create(outline);
    clip->setAlphaThreshold(0.5f);
    addChild(clip);
    lock_ = place(clip, aiArt::createFigure("levelmark_lock"), getMiddle(this) + kLift);
    restartAnimation();
    if (look_.lockedText)
        place(this, createLineLabel(getAppText(look_.lockedText), kFontSize, palette::ink), kBelowTheCard)
            ->setName("locked");
}

void AIPracticeCardBase::unlock(std::function<void()> done)
{
    if (!lock_ || content_) return done();
    rewards = CardRewards(manager()->getTimedPracticeLevel(operationType));
    playOnce(lock_, 0, "unlock", [this] { std::exchange(lock_, nullptr)->removeFromParent(); });
    lock_->setEventListener([this, done](Skeleton::Entry*, const std::string& event) {
        if (event == "sfx" && look_.unlockSound) aiArt::playSound(look_.unlockSound);
        if (event == "menu_enable") open(done);
    });
}

void AIPracticeCardBase::open(std::function<void()> done)
{
    removeChildByName("locked");
    createContent();
    levelMark_->appear();
    VeskUtil::setCascadeOpacityEnabledAll(content_);
    content_->setOpacity(0);
    content_->runAction(act::fadeIn(0.3f));
    setActive(false);
    runAfter(this, look_.secondsToOpen, [this, done] {
        setActive(true);
        done();
    });
}

// --- After a game

void AIPracticeCardBase::ringUpdate(std::function<void()> done)
{
    constexpr float kEachRing = 0.06f, kPause = 0.2f, kLevelUp = 0.8f;
    auto finish = [this, done] {
        bool levelsUp = rewards.isLevelUp() && (rewards.rings > 0 || !isTimed());
        if (levelsUp) levelMark_->levelUp();
        runAfter(this, levelsUp ? kLevelUp : kPause, done);
    };
    if (rewards.rings == 0) finish();
    for (int i = 0; i < rewards.rings; ++i)
        runAfter(this, kEachRing * float(i), [this, finish, isLast = i == rewards.rings - 1] {
            addRing();
            aiArt::playSound(isLast ? "se_mole_button_correct" : "se_ring_count");
            if (isLast) finish();
        });
}

void AIPracticeCardBase::addRing()
{
    ringLabel_->changeText(std::to_string(++shownRings_));
    if (look_.countingColor) ringLabel_->setTextColor(*look_.countingColor);
    playThenLoop(ring_, 0, "count", "idle");
}
