/*
 * Shows one badge or trophy in a popup, with a figure on a stage, a description and, if it was
 * earned, a date. Both kinds share the panel, the stage and the texts of AwardInfoPopup. Their
 * init methods look the award up, call initPanel, confirm an earned award with its manager and
 * then add the contents. earned_, which initPanel sets, decides on colours, animations and texts,
 * so nothing may be added before that.
 */
#include "rewards/monsters/award_info_popup.h"

#include "aipractice/ai_practice_manager.h"
#include "audio/halvo_game_sound_manager.h"
#include "audio/play_sound.h"
#include "engine/widgets/button.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_font_manager.h"
#include "rewards/monsters/awards.h"
#include "thinking/thinking_manager.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/skeleton_steps.h"
#include "ui/text/line_label.h"

namespace Monster
{

static constexpr float kSide = 1478, kStage = 480;
static constexpr Vec2 kStageMiddle{kStage / 2, kStage / 2};

// Without an atlas name, the path serves for both files. Skeletons that share an atlas, such as
// the two flares, name it themselves.
static Skeleton* createSkeleton(const std::string& path, const std::string& atlas = "")
{
    return SpineUtil::createSkeletonAnimation(path + ".json", (atlas.empty() ? path : atlas) + ".atlas");
}

static void playThenIdle(Skeleton* skeleton, const std::string& animation)
{
    playThenLoop(skeleton, 0, animation, "idle");
}

// earnedColor is used only for an earned award; otherwise the panel is pale. The close button's
// pictures are asked of the kind, so each kind needs them under the same names.
bool AwardInfoPopup::initPanel(Node* parent, const AwardKind& kind, bool earned, Color earnedColor)
{
    constexpr float kRadius = 104, kCloseInset = 52;
    constexpr Color kPale{255, 252, 243};
    constexpr int kCloseZ = 100;
    if (!VeskPopupViewCC::init(parent, {kSide, kSide})) return false;
    setName("award");
    earned_ = earned;
    place(this, RoundedRect::create({kSide, kSide}, kRadius, earned ? earnedColor : kPale), getMiddle(this));

    std::string look = std::string("button_collection_badge_pop_up_close_for_") + (earned ? "blue" : "white");
    auto* button = Button::create(kind.getPicture(look + "_normal"), kind.getPicture(look + "_touched"));
    button->setName("close");
    button->setClickListener([this](Widget*) { pressClose(); });
    // Half the button's size is taken off as well, so its outer edges lie 52 from the panel's: a
    // button 120 wide has its middle at 1426 - 60 = 1366. The high z keeps it above what is added
    // later.
    place(this, button, Vec2(kSide - kCloseInset, kSide - kCloseInset) - getMiddle(button), anchor::middle, kCloseZ);
    if (earned) playSound("Sounds/aipractice/se_item_info_open.mp3");
    return true;
}

// The stage lies in a clip of the panel's size, so effects larger than the stage can't be seen
// outside the popup. `y` is the height of the stage's middle.
Node* AwardInfoPopup::addStage(float y)
{
    auto* clip = RoundedRect::createClippingNode({kSide, kSide}, 0);
    addChild(clip);
    auto* stage = Node::create();
    stage->setContentSize({kStage, kStage});
    return place(clip, stage, {kSide / 2, y});
}

void AwardInfoPopup::addDescription(const std::string& text, float y)
{
    auto style = getLineStyle(80, earned_ ? Color::white : palette::ink, 1100);
    style.alignment = 1;
    place(this, createLabel(text, style), {kSide / 2, y});
}

// White needs the coloured panel behind it, so this is for earned awards only.
void AwardInfoPopup::addDate(const std::string& text, float y)
{
    auto style = getLineStyle(50, Color::white);
    style.fontName = VeskFontManager::getInstance()->getVeskRegularFontName();
    place(this, createLabel(text, style), {kSide / 2, y})->setName("date");
}

void AwardInfoPopup::pressClose()
{
    // Presses do nothing unless the popup is showing. The running effects are stopped before the
    // cancel sound starts, so that it isn't cut off with them.
    if (!isShowing) return;
    HalvoGameCommon::HalvoGameSoundManager::getInstance()->stopAllEffects();
    playSound("UI_GameCancel.mp3");
    dismiss(true);
}

// --- Badges

VeskPopupViewCC* BadgeInfoPopup::create(Node* parent, const std::string& name)
{
    return make<BadgeInfoPopup>(parent, name);
}

// An unknown name ends here with false. The methods below look the badge up again and use it
// without a check, so they rely on this.
bool BadgeInfoPopup::init(Node* parent, const std::string& name)
{
    auto* practice = AIPracticeManager::getInstance();
    const auto* badge = practice->getBadge(name);
    if (!badge || !initPanel(parent, AwardKind::badges(), practice->isBadgeActivated(name), {64, 157, 237}))
        return false;
    if (earned_) practice->badgeConfirmed(name);

    createTrophyBadge(name);
    std::string text = fillText(getAppText(name), {std::to_string(badge->threshold)});
    // A line break in the text itself decides, not how the label wraps. With two lines or more,
    // the description and the date both move down to make room.
    bool isOneLine = text.find('\n') == std::string::npos;
    addDescription(text, isOneLine ? 332 : 284);
    if (earned_)
        addDate(practice->getDateBadgeActivatedLocal(name) + " " + getAppText("earned"), isOneLine ? 204 : 114);
    addProgress(name);
    return true;
}

Skeleton* BadgeInfoPopup::createBadge(const std::string& name)
{
    const auto* badge = AIPracticeManager::getInstance()->getBadge(name);
    Skeleton* figure = createSkeleton("Menu/aipractice/badge/" + badge->animationName);
    figure->setSkin(std::to_string(badge->threshold));
    return figure;
}

// The order of adding is the order of drawing: the flare at the back, the shadow, the effect, the
// badge and the flare in front. The tilt is picked once, so both flares lean the same way. A badge
// not yet earned gets only a fainter shadow and its "unable" animation.
void BadgeInfoPopup::createTrophyBadge(const std::string& name)
{
    constexpr float kFoot = 694;
    Node* stage = addStage(kFoot + kStage / 2);
    float tilt = pick<float>({-20, -10, 0, 10, 20});
    auto addFlare = [stage, tilt](const std::string& side) {
        Skeleton* flare =
            createSkeleton("Menu/aipractice/rewarbox_fx_item_" + side, "Menu/aipractice/ai_reward_fx_item");
        flare->setAnimation(0, "idle_item", true);
        place(stage, flare, kStageMiddle)->setRotation(tilt);
    };

    if (earned_) addFlare("back");
    place(stage, Sprite::create(AwardKind::badges().getPicture("image_collection_badge_pop_up_shadow")),
          {kStage / 2, 0}, {0.5f, 1})
        ->setOpacity(earned_ ? 255 : 127);
    if (!earned_) {
        place(stage, createBadge(name), kStageMiddle)->setAnimation(0, "unable", true);
        return;
    }
    playThenIdle(place(stage, createSkeleton("Menu/aipractice/collection/ai_popup_badge_fx"), kStageMiddle), "enable");
    playThenIdle(place(stage, createBadge(name), kStageMiddle), "popup_open");
    addFlare("front");
}

void BadgeInfoPopup::addProgress(const std::string& name)
{
    constexpr Vec2 kRow{kSide / 2, 554};
    constexpr float kRowHeight = 74, kGap = 6, kBelowIcons = -50;
    const auto* practice = AIPracticeManager::getInstance();
    const auto* badge = practice->getBadge(name);
    std::string goal = std::to_string(badge->threshold);
    // An earned badge shows its goal as reached, such as "50/50", whatever the present count is.
    // One not yet earned gives "{12}/50".
    std::string reached = earned_ ? goal : "{" + std::to_string(practice->getBadgeProgress(badge->category)) + "}";
    auto style = getLineStyle(60, palette::ink);
    style.highlightColor = {82, 197, 255};
    auto* label = createLabel(reached + "/" + goal, style);
    label->setName("reached");
    if (badge->category != AIPracticeBadgeCategory::inFirstTry) {
        place(this, label, kRow);
        return;
    }

    // Rings of all six kinds of practice count.
    Node* row = place(this, Node::create(), kRow);
    // x runs along the row and includes a gap after each icon, the last of which is taken off
    // again. Six icons 70 wide bring it to 456, which makes the row 450 wide.
    float x = 0;
    for (std::string color : {"blue", "green"}) {
        for (std::string sign : {"_ring", "_multiple", "_division"}) {
            auto* icon =
                Sprite::create(AwardKind::badges().getPicture("image_collection_badge_pop_up_" + color + sign));
            x += place(row, icon, {x, kRowHeight / 2}, anchor::left)->getContentSize().width + kGap;
        }
    }
    // Has to be set before the label is placed, as the row's middle comes from it.
    row->setContentSize({x - kGap, kRowHeight});
    place(row, label, {getMiddle(row).x, kBelowIcons});
}

// --- Trophies

VeskPopupViewCC* ThinkingTrophyInfoPopup::create(Node* parent, const std::string& name)
{
    return make<ThinkingTrophyInfoPopup>(parent, name);
}

// Goes through the same steps as the badge's init, and the methods below rely on its check of the
// name too. The heights are fixed, however many lines the description has.
bool ThinkingTrophyInfoPopup::init(Node* parent, const std::string& name)
{
    constexpr float kDescription = kSide / 2 - 328, kDate = kSide / 2 - 504;
    auto* thinking = ThinkingManager::getInstance();
    const auto* trophy = thinking->getTrophyInfo(name);
    if (!trophy || !initPanel(parent, AwardKind::trophies(), thinking->isTrophyActivated(name), {42, 110, 246}))
        return false;
    if (earned_) thinking->trophyConfirmed(name);

    createTrophyBadge(name);
    addDescription(fillText(getAppText(trophy->descriptionKey), {std::to_string(trophy->threshold)}), kDescription);
    if (earned_)
        addDate(thinking->getDateTrophyActivatedLocal(name) + " " + getAppText("[think]collection_succeed"), kDate);
    return true;
}

// The trophies have one atlas in common, and the skin picks the one to show.
Skeleton* ThinkingTrophyInfoPopup::createTrophy(const std::string& skeleton, const std::string& name)
{
    Skeleton* figure = createSkeleton("Menu/thinking/badge/" + skeleton, "Menu/thinking/badge/think_trophy");
    figure->setSkin(ThinkingManager::getInstance()->getTrophyInfo(name)->skinName);
    return figure;
}

void ThinkingTrophyInfoPopup::createTrophyBadge(const std::string& name)
{
    constexpr float kHeight = 740;
    constexpr Vec2 kEffect{kStage / 2, 390};
    // The effect is added before the trophy and so lies behind it, 150 above the stage's middle.
    // An earned trophy plays "appear" and then idles, while any other loops "disable".
    Node* stage = addStage(kHeight);
    if (earned_)
        playThenIdle(place(stage, createSkeleton("Menu/thinking/collection/thinking_popup_badge_fx"), kEffect),
                     "enable");
    Skeleton* trophy = place(stage, createTrophy("trophy_detail", name), kStageMiddle);
    if (earned_)
        playThenIdle(trophy, "appear");
    else
        trophy->setAnimation(0, "disable", true);
}

} // namespace Monster
