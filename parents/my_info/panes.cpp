#include "parents/my_info/panes.h"

#include "daily/course_text.h"
#include "foundation/format_text.h"
#include "foundation/language_manager.h"
#include "net/account_manager_cc.h"
#include "parents/common/looks.h"
#include "parents/common/server_history.h"
#include "parents/my_info/info_sub_view2.h"
#include "rewards/mission_collection_cc.h"
#include "ui/buttons/on_off_switch.h"
#include "ui/pie_progress_view.h"
#include "ui/rounded_rect.h"
#include "users/user_manager_cc.h"

using namespace parents;

namespace myinfo
{

using Line = InfoSubView2::TopLineTypeEnum;

static constexpr float kWidth = InfoSubView2::kSize.width, kMiddle = kWidth / 2, kMargin = 40;
static constexpr Pen kSmall{semiBold, 34};
static constexpr Color kAdventureColor{88, 198, 252}, kHistoryColor{127, 217, 75};

static void addItemTitle(Node* item, const std::string& key, float top)
{
    place(item, createLine(getAppText(key), kSmall, {580, 50}), {kMargin, top}, anchor::topLeft);
}

// Gives its lower edge.
static float addLargeTitle(Node* item, const std::string& key)
{
    return place(item, createLine(getAppText(key), {semiBold, 52}, {580, 70}),
                 {kMargin, item->getContentSize().height - kMargin}, anchor::topLeft)
        ->getBoundingBox()
        .minY();
}

static void addProgress(Node* item, const std::string& titleKey, float progress, Color track, Color color)
{
    addItemTitle(item, "[myinfo]progress_subtitle", addLargeTitle(item, titleKey));
    place(item, PieProgressView::create({260, 260}, 36, std::clamp(progress, 0.f, 1.f), track, color),
          {kWidth - kMargin, kMargin}, anchor::bottomRight);
}

// --- Today

Node* createAdventurePane(const UserInfoCC* child, bool advanced)
{
    constexpr int kStepsADay = 5, kFastest = 4;
    auto* pane = InfoSubView2::create("MyInfo/myinfo_image_top_adventure.png",
                                      getAppText(advanced ? "[myinfo]challenge_pace" : "[myinfo]daily_pace"));
    int steps = ServerHistory::read().dailyStepsToday;
    int pace = std::clamp(steps - kStepsADay + 2, 1, kFastest);

    Node* item = pane->addSubInfoItem(600, Line::none);
    place(item, Sprite::create(formatText("MyInfo/pace_image_%02d.png", pace)), {kMiddle, 400});
    place(item, Sprite::create(formatText("MyInfo/pace_image_%02d_number.png", pace)), {kMiddle, 230});
    place(item, createParagraph(getAppText(formatText("[myinfo]pace_fall_%d", pace)), kSmall, 540, Align::center),
          {kMiddle, 130});

    float progress =
        advanced ? UserManagerCC::challengeLabProgressInfo(child)["percentage"].asFloat() : float(steps) / kStepsADay;
    addProgress(pane->addLastItem(Line::dotted),
                advanced ? "[myinfo]challenge_lab_title" : "[myinfo]daily_practice_title", progress, {221, 243, 254},
                kAdventureColor);
    return pane;
}

// --- So far

static void addFigure(InfoSubView2* pane, Line line, const std::string& titleKey, const std::string& icon,
                      const std::string& figure)
{
    Node* item = pane->addSubInfoItem(200, line);
    addItemTitle(item, titleKey, 170);
    if (!icon.empty()) place(item, Sprite::create("menu_ui/" + icon), {kMargin, 110}, anchor::topLeft);
    place(item, createLine(figure, {semiBold, 70}), {kWidth - kMargin, 70}, anchor::right);
}

static void addMission(Node* item)
{
    const auto* users = UserManagerCC::getInstance();
    std::string id = users->currentMissionId(), text;
    float progress = 0;
    if (id.empty()) {
        text = getAppText("[description]mission never played");
    } else if (const auto* mission = MissionCollectionCC::sharedCollection()->findMissionDescription(id)) {
        text = mission->getTitle();
        progress = float(users->getMissionProgress(id)) / float(std::max(1, mission->stageCount));
    }
    addProgress(item, "[myinfo]current_mission_title", progress, {220, 237, 209}, kHistoryColor);
    place(item, createParagraph(text, kSmall, kWidth * 0.42f), {kMargin, item->getContentSize().height - 198},
          anchor::topLeft);
}

Node* createHistoryPane(const UserInfoCC* child, bool advanced)
{
    const UserRawInfoCC& record = child->user;
    auto* pane = InfoSubView2::create(kHistoryColor, getAppText("[myinfo]learning_history_pane"));
    int minutes = int((double(record.totalPlayingTime()) + record.totalNonplayingTime()) / 60);
    addFigure(pane, Line::none, "[myinfo]Total learning time", "", formatText("%d:%02d", minutes / 60, minutes % 60));
    addFigure(pane, Line::dotted, "[myinfo]Number of questions solved", "common_topbar_image_star.png",
              std::to_string(record.totalStars()));
    if (advanced) {
        addFigure(pane, Line::dotted, "[myinfo]Number of challenge archieval", "main_image_medal-ForTopbar.png",
                  std::to_string(UserManagerCC::getInstance()->getNumTrophy()));
        addProgress(pane->addLastItem(Line::solid), "[myinfo]challenge_library_title",
                    UserManagerCC::challengeLibraryProgressInfo(child)["percentage"].asFloat(), {220, 237, 209},
                    kHistoryColor);
    } else {
        addFigure(pane, Line::dotted, "[myinfo]Number of missions completed", "common_topbar_image_key.png",
                  std::to_string(record.totalKeys()));
        addMission(pane->addLastItem(Line::solid));
    }
    return pane;
}

// --- Options

static void addOptions(Node* item, const UserInfoCC* child, Callback fontChanged)
{
    constexpr float kRowHeight = 104;
    float y = item->getContentSize().height - kMargin + kRowHeight / 2;
    auto add = [&](const std::string& name, const std::string& titleKey, bool isOn,
                   void (UserManagerCC::*set)(bool, UserInfoCC*), Callback changed = {}) {
        y -= kRowHeight;
        place(item, Sprite::create("MyInfo/myinfo_image_setting_" + name + ".png"), {64, y});
        place(item, createLine(getAppText(titleKey), kSmall, {280, 60}), {100, y}, anchor::left);
        Node* button = createOnOffSwitch(isOn, [set, changed](bool on) {
            (UserManagerCC::getInstance()->*set)(on, nullptr);
            if (changed) changed();
        });
        place(item, button, {570, y}, anchor::right)->setName(name);
    };
    const auto* language = LanguageManager::getInstance();
    add("left", "Left-handed Mode", child->isLeftHanded(), &UserManagerCC::setLeftHanded);
    if (language->isUsingAlphabet())
        add("dyslexic", "Dyslexic Font", child->isUsingDyslexicFont(), &UserManagerCC::setUsingDyslexicFont,
            std::move(fontChanged));
    add("keypad", "Keypad Mode", child->isUsingNumpad(), &UserManagerCC::setUsingNumpad);
    add("help", "Help Button", child->isHelpOptionEnabled(), &UserManagerCC::setHelpOptionEnabled);
    if (language->isEnglish())
        add("metric", "Metric System Only", child->isUsingMetricOnly(), &UserManagerCC::setUsingMetricOnly);
}

Node* createSettingsPane(const UserInfoCC* child, std::function<void()> fontChanged)
{
    bool isTall = LanguageManager::getInstance()->isEnglish() && AccountManagerCC::getInstance()->isUsedInSchool();
    auto* pane = InfoSubView2::create(Color(214, 208, 188), getAppText("Settings"));
    addOptions(pane->addSubInfoItem(isTall ? 700 : 600, Line::none), child, std::move(fontChanged));

    Node* item = pane->addLastItem(Line::solid);
    addLargeTitle(item, "[myinfo]Current level");
    Node* box = place(item, RoundedRect::create({530, 78}, 39, {247, 246, 240}), {kMiddle, 200});
    place(box, createLine(getCourseText(child->user.dailyInfo.dailyLevel), {regular, 46}, {450, 78}), getMiddle(box));
    return pane;
}

} // namespace myinfo
