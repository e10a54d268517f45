#include "daily/earlier/daily_level_select_scene.h"

#include "app/app_controller.h"
#include "daily/course_text.h"
#include "daily/daily_v2_manager.h"
#include "daily/earlier/choice_parts.h"
#include "daily/earlier/daily_level_find_scene.h"
#include "daily/earlier/level_result_popup.h"
#include "foundation/analytics.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "levelfinder/level_test_manager.h"
#include "ui/buttons/vesk_switch_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/line_label.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

using namespace levelchoice;

static constexpr float kLeft = 198, kRowHeight = 224, kTextIndent = 144, kLineWidth = 4;
static constexpr Color kRowLine{46, 171, 232};

static UserInfoCC* getChild()
{
    return UserManagerCC::getInstance()->getCurrentUserInfo();
}

Scene* DailyLevelSelectScene::createScene(Layout layout)
{
    return createSceneWith(make<DailyLevelSelectScene>(layout), "DailyLevelSelectScene");
}

bool DailyLevelSelectScene::init(Layout layout)
{
    if (!VeskLayer::init()) return false;
    addChild(ColorLayer::create(Color::white));
    layout == Layout::standard ? initStandard() : initForPelthornAdvanced();
    addButtons(layout == Layout::standard);
    select(getChild()->user.dailyInfo.dailyLevel);
    return true;
}

void DailyLevelSelectScene::initStandard()
{
    constexpr int kRowsAColumn = 4;
    constexpr const char* kDots[] = {"blue", "green", "green", "yellow", "yellow", "red"};
    auto [width, height] = getContentSize();

    findButton_ = VeskSwitchButton::create("user/level-select_button_forward_normal.png",
                                           "user/level-select_button_forward_touch.png");
    findButton_->setName("find");
    findButton_->addEventListener([](auto*, auto) {
        VeskAnalytics::trackEvent("vmLevelFinderStart");
        AppController::getInstance()->handleSlideInScene(DailyLevelFindScene::createScene());
    });
    place(this, findButton_, {width - 78, height - 46}, anchor::topRight);
    place(this, createLineLabel(getAppText("[user]find_level"), 30, kBlue), {width - 182, height - 64},
          anchor::topRight);
    addHeading(getAppText("[user]select_level"), getAppText("[user]select_desc"), 201);

    float columnWidth = width / 2 - 216;
    for (int row = 0; row < int(std::size(kDots)); ++row) {
        Vec2 corner{kLeft + float(row / kRowsAColumn) * (columnWidth + 36),
                    height - 316 - kRowHeight * float(row % kRowsAColumn)};
        addBox(this, {columnWidth + (row == 0 ? 40 : 0), kLineWidth}, kRowLine, corner);
        Vec2 description = addRow(row + 1, getCourseText(row + 1), corner, 40);
        place(this, Sprite::create(formatText("user/img-dot-%s.png", kDots[row])), description - Vec2(27, 20));
    }
}

void DailyLevelSelectScene::initForPelthornAdvanced()
{
    constexpr int kFirst = 5, kLast = 6;
    auto [width, height] = getContentSize();
    addHeading(
        "난이도 선택",
        "난이도를 선택해 주세요. 진행 정보가 존재하는 기존 유저가 난이도를 변경하면 모든 진행 정보는 초기화됩니다.",
        175);
    place(this, createLineLabel("초등학교 1학년 문제풀이 과정", 50, kBlue, 800), {204, height - 319}, anchor::topLeft);
    for (int level = kFirst; level <= kLast; ++level) {
        Vec2 corner{kLeft, height - 396 - kRowHeight * float(level - kFirst)};
        addBox(this, {width - 2 * kLeft, kLineWidth}, level == kFirst ? kRowLine : Color(204, 204, 204), corner);
        addRow(level, "LEVEL " + DailyV2Manager::getLevelName(level), corner, 20);
    }
}

void DailyLevelSelectScene::addHeading(const std::string& title, const std::string& description, float descriptionDrop)
{
    auto [width, height] = getContentSize();
    Node* label =
        createLineLabel(title, 80, kBlue, width - 200, VeskFontManager::getInstance()->getVeskLightFontName());
    float right = place(this, label, {kLeft, height - 150}, anchor::topLeft)->getBoundingBox().maxX() + 50;
    place(this, createParagraph(description, 30, kGrey, {std::min(1024.f, width - right - 50), 100}),
          {right, height - descriptionDrop}, anchor::topLeft);
}

Vec2 DailyLevelSelectScene::addRow(int level, const std::string& name, Vec2 topLeft, float gap)
{
    auto getText = [level](const char* kind) {
        return getAppText(formatText("[user]level_%c_%s", getSmallLetter(level), kind));
    };
    auto* button = VeskSwitchButton::create("user/level-select_button_check_blue_normal.png",
                                            "user/level-select_button_check_blue_select.png");
    button->setName("level" + DailyV2Manager::getLevelName(level));
    button->addEventListener([this, level](auto*, auto) { select(level); });
    levelButtons_[level] = place(this, button, topLeft + Vec2(6, -26), anchor::topLeft);

    Node* title = place(this, createLineLabel(name, 50, palette::darkInk, 200), topLeft + Vec2(kTextIndent, -33),
                        anchor::topLeft);
    Vec2 description{title->getBoundingBox().maxX() + gap, topLeft.y - 36};
    place(this, createLineLabel(getText("desc"), 40, kGrey, 400, getRegularFont()), description, anchor::topLeft);
    place(this, createParagraph(getText("detail"), 30, kGrey, {getContentSize().width / 2 - 360, 125}),
          topLeft + Vec2(kTextIndent, -95), anchor::topLeft);
    return description;
}

void DailyLevelSelectScene::addButtons(bool logsCancel)
{
    float width = getContentSize().width;
    auto cancel = [this, logsCancel] {
        if (logsCancel) VeskAnalytics::trackEvent("vmLevelCancel");
        dismiss();
    };
    addBox(this, {width - 120, kLineWidth}, {228, 226, 223}, {60, 240});
    place(this, createButton("[button]CANCEL", kGrey, 116, 8, cancel), {204, 199}, anchor::topLeft);
    place(this, createButton("[button]OK", kBlue, 116, 8, [this] { onOKPressed(); }), {width - 204, 199},
          anchor::topRight);
}

void DailyLevelSelectScene::onEnter()
{
    VeskLayer::onEnter();
    Analytics::SetCurrentScreen("LevelSelectScene", "LevelSelectScene");
    if (findButton_) findButton_->setSelected(false);

    auto* test = LevelTestManager::getInstance();
    if (!test->hasResult()) return;
    select(test->getResultLevel());
    LevelResultPopup::create(this, selectedLevel_)->show(this, false);
    test->stopTest();
}

void DailyLevelSelectScene::select(int level)
{
    selectedLevel_ = level; // also one that has no row
    for (auto [each, button] : levelButtons_) button->setSelected(each == level);
}

void DailyLevelSelectScene::onOKPressed()
{
    getChild()->user.dailyInfo.dailyLevel = selectedLevel_;
    UserManagerCC::getInstance()->saveCurrentUserInfo(true);
    VeskAnalytics::trackEvent("vmLevelComplete",
                              ValueMap{{"level", Value(DailyV2Manager::getLevelName(selectedLevel_))}});
    dismiss();
}

void DailyLevelSelectScene::dismiss()
{
    auto* app = AppController::getInstance();
    if (!app->isStartingPlay()) {
        app->handleSlideOutScene(true);
    } else if (getChild()->user.dailyInfo.dailyLevel < 1) {
        app->handleBackToTitle();
        app->setStartingPlay(false);
    } else {
        app->handleSlideOutScene(false);
        app->startPlay();
    }
}
