/*
 * Shows a card's level on an animated figure and plays the change to a new one. The medal runs two
 * tracks, its own movement on track 0 and the stars on another, while the stop watch uses track 0
 * alone. init() shows the level before the game and keeps the new one in levelAfter_, which
 * levelUp() then puts on the label.
 */
#include "aipractice/menu/level_mark.h"

#include "aipractice/ai_art.h"
#include "aipractice/quiz/quiz_art.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/spine_util.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/skeleton_steps.h"
#include "ui/text/line_label.h"

static constexpr int kStarTrack = 1, kTop = AIPracticeManager::kTopLevel;
static constexpr Vec2 kCaption{0, 55}, kNumber{0, -30};

static std::string getStars(int level)
{
    return formatText("level_%d", std::clamp(level, 1, kTop));
}

bool LevelMark::init(AIPracticeType type, const CardRewards& rewards)
{
    constexpr float kCaptionSize = 40, kWidestCaption = 180, kNumberSize = 100;
    isTimed_ = type == AIPracticeType::timed;
    levelAfter_ = rewards.levelAfter;
    figure_ = place(this, aiArt::createFigure(isTimed_ ? "levelmark_time" : "levelmark_ani"), {});
    restartAnimation();
    // isLevelUp() counts as 1 here. After a rise to 5 the medal starts with "level_4", the stars
    // from which "change_4_5" sets out, even if the level rose by more than one.
    if (!isTimed_) figure_->setAnimation(kStarTrack, getStars(levelAfter_ - rewards.isLevelUp()), true);

    // A level that fell is shown as it is now, since no animation will follow: 5 before and 3
    // after gives 3. A level of 0 is shown as 1.
    int shown = std::max(1, std::min(rewards.levelBefore, levelAfter_));
    text_ = place(figure_, Node::create(), {});
    place(text_, createLineLabel(getAppText("[onboard]course2"), kCaptionSize, palette::ink, kWidestCaption), kCaption);
    number_ = place(text_, AIPracticeQuiz::createNumber(std::to_string(shown), kNumberSize, palette::ink), kNumber);
    number_->setName("level");
    return true;
}

void LevelMark::restartAnimation()
{
    figure_->setAnimation(0, isTimed_ ? "idle" : "idle_track", true);
}

void LevelMark::follow(const std::string& bone, Node* node)
{
    constexpr float kSeconds = 5;
    // Keeps the node alive between leaving its old parent and joining the figure.
    Ref<Node> kept(node);
    node->removeFromParent();
    node->setVisible(false);
    figure_->addChild(node);
    SpineUtil::runActionNodeWithBone(figure_, bone, node, {}, kSeconds, true);
}

void LevelMark::appear()
{
    playThenLoop(figure_, 0, "enable", "idle");
    follow("attachpoint_textroot", text_);
}

void LevelMark::levelUp()
{
    if (!isTimed_) return levelUpMedal();
    playThenLoop(figure_, 0, "levelup", "idle");
    number_->changeText(std::to_string(levelAfter_));
    follow("attachpoint_textroot", text_);
    // The number is a child of text_, so it went along with it above. Here it is taken out to
    // follow a bone of its own.
    follow("attachpoint_num", number_);
}

void LevelMark::levelUpMedal()
{
    // Level 1 has no level below it to change from, and the stars end at the top level. The number
    // still changes in either case.
    if (levelAfter_ > 1 && levelAfter_ <= kTop)
        playThenLoop(figure_, kStarTrack, formatText("change_%d_%d", levelAfter_ - 1, levelAfter_),
                     getStars(levelAfter_));

    Skeleton* effect = place(this, aiArt::createFigure("ai_main_lv_fx"), kNumber);
    playOnce(effect, 0, "enable", [effect] { effect->removeFromParent(); });
    // The number changes when the effect's animation says so, not when it starts.
    effect->setEventListener([this](Skeleton::Entry*, const std::string& event) {
        if (event != "change") return;
        number_->changeText(std::to_string(levelAfter_));
        number_->runAction(
            act::sequence({ease::sineOut(act::scaleTo(0.2f, 1.8f)), ease::sineIn(act::scaleTo(0.1f, 1))}));
    });
}
