/*
 * Shows the level that a test recommends and starts daily play at it. init draws a rounded sheet
 * with a header, then drawResult fills the middle and drawButtons the strip at the foot, both
 * working from level_, which is set before either runs. From there the user either closes the
 * popup to choose another level or goes through startPlay. That stores the level, registers a
 * child where there is none yet, and only then leads on to play.
 */
#include "daily/earlier/level_result_popup.h"

#include "app/app_controller.h"
#include "daily/course_text.h"
#include "daily/daily_v2_manager.h"
#include "daily/earlier/choice_parts.h"
#include "engine/services/key_value_store.h"
#include "foundation/analytics.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "foundation/vesk_analytics.h"
#include "profiles/profile_draft.h"
#include "ui/buttons/text_link.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/escape_braces.h"
#include "ui/text/line_label.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

using namespace levelchoice;

static constexpr float kWidth = 1392, kHeight = 992, kHeader = 206, kStrip = 197, kMargin = 144;
static constexpr Color kFace{250, 253, 255}, kCard{229, 227, 224}, kInk = palette::ink;

bool LevelResultPopup::init(Node* parent, int level)
{
    if (!VeskPopupViewCC::init(parent, {kWidth, kHeight})) return false;
    level_ = level;
    // The sheet clips to its rounded outline, so the square boxes for the face and the header can
    // run right into the corners.
    Node* sheet = place(this, RoundedRect::createClippingNode({kWidth, kHeight}, 160), {}, anchor::bottomLeft);
    addBox(sheet, {kWidth, kHeight}, kFace, {0, kHeight});
    Node* header = addBox(sheet, {kWidth, kHeader}, kBlue, {0, kHeight});
    place(header, createLineLabel(getAppText("[levelresult]title"), 100, kFace, 700), {kMargin, 36},
          anchor::bottomLeft);
    place(header, Sprite::create("user/leveltestresult_image_popup_mark.png"), {kWidth - 120, 12}, anchor::bottomRight);
    drawResult(sheet);
    drawButtons(sheet);
    return true;
}

void LevelResultPopup::drawResult(Node* sheet)
{
    // The inner card is 4 smaller on each side, which leaves an outline 4 wide in kCard: 1178 by
    // 170 outside, 1170 by 162 inside.
    constexpr Size kOuter{kWidth - 214, 170}, kInner{kOuter.width - 8, kOuter.height - 8};
    constexpr Vec2 kCardTop{kWidth / 2, kStrip + kHeight - 509};
    constexpr float kInset = 28;
    place(sheet, RoundedRect::create(kOuter, kOuter.height / 2, kCard), kCardTop, anchor::top);
    Node* card =
        place(sheet, RoundedRect::create(kInner, kInner.height / 2, kFace), kCardTop - Vec2(0, 4), anchor::top);

    Node* check =
        Sprite::create(formatText("user/leveltestresult_image_popup_check_%s.png", level_ < 5 ? "A-D" : "E-"));
    // The 58 takes in the inset of 28, so both texts begin 30 to the right of the picture.
    float x = place(card, check, {kInset, kInset}, anchor::bottomLeft)->getContentSize().width + 58;
    std::string advice = fillText(getAppText("[levelresult]level_desc"), {DailyV2Manager::getLevelName(level_)});
    place(card, createLineLabel(getCourseText(level_), 50, Color::black, 700), {x, kInner.height - kInset},
          anchor::topLeft);
    place(card, createLineLabel(advice, 30, kGrey, 700, getRegularFont()), {x, kInset}, anchor::bottomLeft);

    std::string name = escapeBraces(UserManagerCC::getInstance()->getCurrentUserInfo()->getScreenName());
    std::string result =
        fillText(getAppText(formatText("[user]level_result_%c", getSmallLetter(level_))), {name, name});
    // Starts 10 below the card, at 680 - 170 - 10 = 500. The height of 290 takes it down to 210,
    // just clear of the strip, whose top is at 197.
    place(sheet, createParagraph(result, 40, kInk, {kWidth - 2 * kMargin, 290}), kCardTop - Vec2(0, kOuter.height + 10),
          anchor::top);
}

void LevelResultPopup::drawButtons(Node* sheet)
{
    auto chooseOther = [this] {
        Analytics::LogEvent("Choose_Other_Level", "level", std::to_string(level_));
        track("vmLevelfinderChangelevel");
        dismiss(true);
    };
    auto start = [this] {
        track("vmLevelfinderComplete");
        startPlay();
    };
    addBox(sheet, {kWidth, 4}, kCard, {0, kStrip - 4});
    place(sheet,
          TextLink::create(getAppText("[levelresult]choose_other"), getLineStyle(40, kInk, 0, getRegularFont()),
                           chooseOther),
          {kMargin, 75}, anchor::bottomLeft);
    place(sheet, createButton("[button]START", kBlue, 110, 6, start), {kWidth - kMargin, kStrip / 2}, anchor::right);
}

void LevelResultPopup::track(const char* event) const
{
    VeskAnalytics::trackEvent(event, ValueMap{{"level", Value(DailyV2Manager::getLevelName(level_))}});
}

void LevelResultPopup::startPlay()
{
    using Outcome = ProfileDraft::Outcome;
    auto* users = UserManagerCC::getInstance();
    // Set before the paths part, so that registering and saving both come after the level is in
    // place.
    users->getCurrentUserInfo()->user.dailyInfo.dailyLevel = level_;

    // Holds a reference to the popup, so that it lives until the outcome arrives. A failure is
    // reported even if the popup has left the screen by then; the other outcomes do nothing in
    // that case.
    auto goOn = [popup = Ref<LevelResultPopup>(this)](Outcome outcome, const std::string& error) {
        if (outcome == Outcome::failed) return NativeAlert::show("", error, getAppText("OK"));
        if (!popup->isRunning()) return;
        if (outcome == Outcome::created) {
            popup->logStart();
            onStartPlay();
        } else if (outcome == Outcome::nameTaken) {
            KeyValueStore::getInstance()->setBool("USER_DUPLICATED", true);
            popup->dismiss(false);
            AppController::getInstance()->handleSlideOutScene(true);
        }
    };
    // A user with no id, or with the one for new users, is registered first, and goOn gets the
    // outcome. An existing user is saved and goes on at once.
    if (users->currentUserId.empty() || users->currentUserId == UserInfoCC::kNewUserId)
        return ProfileDraft::load().registerChild(goOn);
    users->saveCurrentUserInfo(true);
    goOn(Outcome::created, "");
}

void LevelResultPopup::logStart() const
{
    Analytics::LogEvent("Level_Select", "level", std::to_string(level_));
}

void LevelResultPopup::onStartPlay()
{
    auto* app = AppController::getInstance();
    app->handleBackToTitle();
    app->startPlay();
}
