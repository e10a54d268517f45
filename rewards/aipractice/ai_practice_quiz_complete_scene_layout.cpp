// What the popup of AIPracticeQuizCompleteScene consists of.

#include "aipractice/ai_art.h"
#include "foundation/localization_manager.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_font_manager.h"
#include "rewards/aipractice/ai_practice_quiz_complete_scene.h"
#include "rewards/aipractice/ring_gauge.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

static constexpr Size kRow{1000, 146};
// The middle of the row's right edge, (1000, 73). Counts and icons are laid out from here to the
// left.
static constexpr Vec2 kRowEnd{kRow.width, kRow.height / 2};

// Gives the size of the current pose, so the callers here measure before they set an animation
// that could change it.
static Size measure(const Skeleton* figure)
{
    return figure->getPoseBoundingBox().size;
}

void AIPracticeQuizCompleteScene::addPopup()
{
    constexpr float kBesideTitle = 48, kBelowOrnament = 160;
    popup_ = aiArt::createPopup("[ai]practice_result_title");
    addChild(popup_);
    // The ornaments hang on the title's real edges, so a longer translation pushes them outwards
    // instead of running into them.
    Rect title = popup_->getChildByName("title")->getBoundingBox();
    place(popup_, aiArt::createPicture("ai_image_result_pop_up_element_01"),
          {title.minX() - kBesideTitle, title.center().y}, anchor::right);
    place(popup_, aiArt::createPicture("ai_image_result_pop_up_element_01"),
          {title.maxX() + kBesideTitle, title.center().y}, anchor::left);

    isTimed() ? initTimed() : initBasic();
    place(popup_, aiArt::createPicture("ai_image_result_pop_up_element_02"), {getMiddle(popup_).x, kBelowOrnament},
          anchor::bottom);
    addConfirmButton();
}

void AIPracticeQuizCompleteScene::initBasic()
{
    constexpr float kAboveRows = 336, kBesideGauge = 24, kBelowBox = 394;
    constexpr Vec2 kGauge{127, 407};
    addRingRow(kAboveRows);
    // The row starts right under the ring row, 336 + 146 = 482 below the top. With a full gauge it
    // is left out, specialItem_ stays null and updateAnimation() skips its step; the prizes then
    // show in the reward view.
    if (!isGaugeFilled() && hasSpecialItems()) addSpecialRow(kAboveRows + kRow.height);
    gaugeView_ = place(popup_, RingGauge::create(session_.startGauge), kGauge, anchor::bottomLeft);

    addRewardBox();
    // The sum before the half size is the box's lower left corner; the half size leads from there
    // to its middle. addRewardBox() must have run, as it measures that size.
    rewardBox_->setPosition(Vec2(gaugeView_->getBoundingBox().maxX() + kBesideGauge, kBelowBox) +
                            Vec2(rewardBoxSize_) / 2);
    rewardBox_->setAnimation(0, "idle", true);
}

void AIPracticeQuizCompleteScene::initTimed()
{
    constexpr float kAboveRows = 386, kBelowBox = 420;
    if (session_.newBestRecord) addBestRecord();
    addRingRow(kAboveRows);

    addRewardBox();
    rewardBox_->setPosition(getMiddle(popup_).x, kBelowBox + rewardBoxSize_.height / 2);
    // Hidden until activateRewardBox(). Badges and a key get no row in a timed session; they wait
    // for the reward view.
    rewardBox_->setVisible(false);
    rewardBox_->setAnimation(0, "disable", false);
}

Node* AIPracticeQuizCompleteScene::addRow(const std::string& textKey, float belowTop)
{
    constexpr float kFontSize = 60, kWidestText = 680;
    constexpr int kFront = 10;
    // belowTop counts down from the popup's upper edge while y counts up, hence the subtraction.
    Vec2 top(getMiddle(popup_).x, popup_->getContentSize().height - belowTop);
    Node* row = place(popup_, Node::create(), top, anchor::top, kFront);
    row->setContentSize(kRow);
    place(row, createLineLabel(getAppText(textKey), kFontSize, palette::ink, kWidestText), {0, kRowEnd.y},
          anchor::left);
    return row;
}

void AIPracticeQuizCompleteScene::addRingRow(float belowTop)
{
    constexpr float kRoomForTens = 172, kGap = 22;
    Node* row = addRow("[ai]practice_result_ring_title", belowTop);
    ringCount_ = place(row, DigitRow::create(0, aiArt::getDigits("large")), {});
    ringCount_->setName("count");
    showRings(0);

    // Below ten rings the width of the zero just shown is enough. From ten on the room for two
    // digits is kept from the start, so the ring figure need not move when the count goes from 9
    // to 10. showRings(0) has to come first for this width.
    float room = session_.ringCount < 10 ? ringCount_->getContentSize().width : kRoomForTens;
    ringAnimation_ = aiArt::createFigure("ai_reward_ring_s");
    ringAnimation_->setSkin(isTimed() ? "time" : "basic");
    place(row, ringAnimation_, kRowEnd - Vec2(room + kGap + measure(ringAnimation_).width / 2, 0));
    ringAnimation_->setAnimation(0, "track_idle", true);
    // Track 1 is the one ringUpdate() interrupts with "change"; track 0 runs on beneath it.
    ringAnimation_->setAnimation(1, "idle", true);
}

// At the row's end, but it pulses about its middle.
void AIPracticeQuizCompleteScene::showRings(int rings)
{
    ringCount_->setNumber(rings);
    // Worked out anew for each number, since its width changes: 80 wide it centres on 920 + 40 =
    // 960, 160 wide on 920, and its right edge stays at 1000.
    ringCount_->setPosition(kRowEnd - Vec2(getMiddle(ringCount_).x, 0));
}

void AIPracticeQuizCompleteScene::addSpecialRow(float belowTop)
{
    constexpr float kGap = 24;
    specialItem_ = addRow("[ai]practice_got_special_item", belowTop);
    specialItem_->setName("special");
    // revealSpecialItems() fades only the row itself; without this, caption and icons would not
    // fade along.
    specialItem_->setCascadeOpacity(true);
    specialItem_->setVisible(false);
    if (session_.timedUnlocked) specialIcons_.push_back(aiArt::createFigure("ai_icon_key"));
    // One icon stands for all new badges, however many there are.
    if (!session_.newBadges.empty()) specialIcons_.push_back(aiArt::createFigure("ai_icon_badge"));
    Vec2 end = kRowEnd;
    for (Skeleton* icon : specialIcons_) {
        float width = measure(icon).width;
        place(specialItem_, icon, end - Vec2(width / 2, 0));
        // The key takes the end and the badge goes to its left. If the key is 100 wide, its middle
        // is at 950 and the next icon ends at 1000 - 124 = 876.
        end.x -= width + kGap;
        icon->setAnimation(0, "disable", true);
    }
}

void AIPracticeQuizCompleteScene::addBestRecord()
{
    constexpr Vec2 kFromCorner{14, 303};
    constexpr float kFontSize = 42, kWidestText = 310, kFollowSeconds = 5;
    bestRecordAnimation_ = aiArt::createFigure("ai_bestscore_ui");
    place(popup_, bestRecordAnimation_,
          Vec2(popup_->getContentSize()) - kFromCorner - Vec2(measure(bestRecordAnimation_)) / 2);
    // Being hidden is also what tells updateAnimation() that the record has yet to be revealed.
    bestRecordAnimation_->setVisible(false);

    // The holder is what gets tied to the bone, so the label inside keeps its own left alignment
    // to that point.
    Node* holder = place(bestRecordAnimation_, Node::create(), {});
    place(holder, createLineLabel(getAppText("[ai]practice_best_record"), kFontSize, palette::ink, kWidestText), {},
          anchor::left);
    SpineUtil::runActionNodeWithBone(bestRecordAnimation_, "attachpoint_text", holder, {}, kFollowSeconds, true);
}

// Only creates and measures the box; initBasic() and initTimed() place it and choose its
// animation. The size is kept because activateRewardBox() needs it for the touch area.
void AIPracticeQuizCompleteScene::addRewardBox()
{
    rewardBox_ = aiArt::createFigure("ai_reward_box_s");
    rewardBoxSize_ = measure(rewardBox_);
    popup_->addChild(rewardBox_);
}

void AIPracticeQuizCompleteScene::addConfirmButton()
{
    constexpr float kBelowButton = 124;
    VeskPushButton::Property style;
    style.normalImage = aiArt::getPicture("ai_button_result_pop_up_confirm_normal");
    style.activeImage = aiArt::getPicture("ai_button_result_pop_up_confirm_touched");
    style.fontName = VeskFontManager::getInstance()->getVeskFontName();
    style.fontSize = 80;
    // The same colour for both states, so the text does not change while showButton() or confirm()
    // has the button disabled.
    style.fontColor = style.disabledFontColor = palette::ink;
    style.pressDepth = 0;
    confirmButton_ = VeskPushButton::create();
    confirmButton_->drawWithProperty(getAppText("[button]OK_childview"), style, [this](auto) { pressDone(); });
    confirmButton_->setName("confirm");
    confirmButton_->setVisible(false);
    // Half the button's height is added, so its lower edge lies 124 above the popup's.
    place(popup_, confirmButton_, {getMiddle(popup_).x, kBelowButton + getMiddle(confirmButton_).y});
}
