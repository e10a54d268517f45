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
static constexpr Vec2 kRowEnd{kRow.width, kRow.height / 2};

static Size measure(const Skeleton* figure)
{
    return figure->getPoseBoundingBox().size;
}

void AIPracticeQuizCompleteScene::addPopup()
{
    constexpr float kBesideTitle = 48, kBelowOrnament = 160;
    popup = aiArt::createPopup("[ai]practice_result_title");
    addChild(popup);
    Rect title = popup->getChildByName("title")->getBoundingBox();
    place(popup, aiArt::createPicture("ai_image_result_pop_up_element_01"),
          {title.minX() - kBesideTitle, title.center().y}, anchor::right);
    place(popup, aiArt::createPicture("ai_image_result_pop_up_element_01"),
          {title.maxX() + kBesideTitle, title.center().y}, anchor::left);

    isTimed() ? initTimed() : initBasic();
    place(popup, aiArt::createPicture("ai_image_result_pop_up_element_02"), {getMiddle(popup).x, kBelowOrnament},
          anchor::bottom);
    addConfirmButton();
}

void AIPracticeQuizCompleteScene::initBasic()
{
    constexpr float kAboveRows = 336, kBesideGauge = 24, kBelowBox = 394;
    constexpr Vec2 kGauge{127, 407};
    addRingRow(kAboveRows);
    if (!isGaugeFilled() && hasSpecialItems()) addSpecialRow(kAboveRows + kRow.height);
    gaugeView = place(popup, RingGauge::create(session.startGauge), kGauge, anchor::bottomLeft);

    addRewardBox();
    rewardBox->setPosition(Vec2(gaugeView->getBoundingBox().maxX() + kBesideGauge, kBelowBox) +
                           Vec2(rewardBoxSize) / 2);
    rewardBox->setAnimation(0, "idle", true);
}

void AIPracticeQuizCompleteScene::initTimed()
{
    constexpr float kAboveRows = 386, kBelowBox = 420;
    if (session.newBestRecord) addBestRecord();
    addRingRow(kAboveRows);

    addRewardBox();
    rewardBox->setPosition(getMiddle(popup).x, kBelowBox + rewardBoxSize.height / 2);
    rewardBox->setVisible(false);
    rewardBox->setAnimation(0, "disable", false);
}

Node* AIPracticeQuizCompleteScene::addRow(const std::string& textKey, float belowTop)
{
    constexpr float kFontSize = 60, kWidestText = 680;
    constexpr int kFront = 10;
    Vec2 top(getMiddle(popup).x, popup->getContentSize().height - belowTop);
    Node* row = place(popup, Node::create(), top, anchor::top, kFront);
    row->setContentSize(kRow);
    place(row, createLineLabel(getAppText(textKey), kFontSize, palette::ink, kWidestText), {0, kRowEnd.y},
          anchor::left);
    return row;
}

void AIPracticeQuizCompleteScene::addRingRow(float belowTop)
{
    constexpr float kRoomForTens = 172, kGap = 22;
    Node* row = addRow("[ai]practice_result_ring_title", belowTop);
    ringCount = place(row, DigitRow::create(0, aiArt::getDigits("large")), {});
    ringCount->setName("count");
    showRings(0);

    float room = session.ringCount < 10 ? ringCount->getContentSize().width : kRoomForTens;
    ringAnimation = aiArt::createFigure("ai_reward_ring_s");
    ringAnimation->setSkin(isTimed() ? "time" : "basic");
    place(row, ringAnimation, kRowEnd - Vec2(room + kGap + measure(ringAnimation).width / 2, 0));
    ringAnimation->setAnimation(0, "track_idle", true);
    ringAnimation->setAnimation(1, "idle", true);
}

// At the row's end, but it pulses about its middle.
void AIPracticeQuizCompleteScene::showRings(int rings)
{
    ringCount->setNumber(rings);
    ringCount->setPosition(kRowEnd - Vec2(getMiddle(ringCount).x, 0));
}

void AIPracticeQuizCompleteScene::addSpecialRow(float belowTop)
{
    constexpr float kGap = 24;
    specialItem = addRow("[ai]practice_got_special_item", belowTop);
    specialItem->setName("special");
    specialItem->setCascadeOpacity(true);
    specialItem->setVisible(false);
    if (session.timedUnlocked) specialIcons.push_back(aiArt::createFigure("ai_icon_key"));
    if (!session.newBadges.empty()) specialIcons.push_back(aiArt::createFigure("ai_icon_badge"));
    Vec2 end = kRowEnd;
    for (Skeleton* icon : specialIcons) {
        float width = measure(icon).width;
        place(specialItem, icon, end - Vec2(width / 2, 0));
        end.x -= width + kGap;
        icon->setAnimation(0, "disable", true);
    }
}

void AIPracticeQuizCompleteScene::addBestRecord()
{
    constexpr Vec2 kFromCorner{14, 303};
    constexpr float kFontSize = 42, kWidestText = 310, kFollowSeconds = 5;
    bestRecordAnimation = aiArt::createFigure("ai_bestscore_ui");
    place(popup, bestRecordAnimation,
          Vec2(popup->getContentSize()) - kFromCorner - Vec2(measure(bestRecordAnimation)) / 2);
    bestRecordAnimation->setVisible(false);

    Node* holder = place(bestRecordAnimation, Node::create(), {});
    place(holder, createLineLabel(getAppText("[ai]practice_best_record"), kFontSize, palette::ink, kWidestText), {},
          anchor::left);
    SpineUtil::runActionNodeWithBone(bestRecordAnimation, "attachpoint_text", holder, {}, kFollowSeconds, true);
}

void AIPracticeQuizCompleteScene::addRewardBox()
{
    rewardBox = aiArt::createFigure("ai_reward_box_s");
    rewardBoxSize = measure(rewardBox);
    popup->addChild(rewardBox);
}

void AIPracticeQuizCompleteScene::addConfirmButton()
{
    constexpr float kBelowButton = 124;
    VeskPushButton::Property style;
    style.normalImage = aiArt::getPicture("ai_button_result_pop_up_confirm_normal");
    style.activeImage = aiArt::getPicture("ai_button_result_pop_up_confirm_touched");
    style.fontName = VeskFontManager::getInstance()->getVeskFontName();
    style.fontSize = 80;
    style.fontColor = style.disabledFontColor = palette::ink;
    style.pressDepth = 0;
    confirmButton = VeskPushButton::create();
    confirmButton->drawWithProperty(getAppText("[button]OK_childview"), style, [this](auto) { pressDone(); });
    confirmButton->setName("confirm");
    confirmButton->setVisible(false);
    place(popup, confirmButton, {getMiddle(popup).x, kBelowButton + getMiddle(confirmButton).y});
}
