#include "daily/earlier/daily_level_find_scene.h"

#include "app/app_controller.h"
#include "daily/daily_v2_manager.h"
#include "daily/earlier/choice_parts.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/analytics.h"
#include "foundation/format_text.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/buttons/vesk_switch_button.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

using namespace levelchoice;

Scene* DailyLevelFindScene::createScene()
{
    return createSceneWith(make<DailyLevelFindScene>(), "DailyLevelFindScene");
}

bool DailyLevelFindScene::init()
{
    constexpr float kTextX = 466, kListHeight = 1158, kFirstDrop = 100, kStep = 168;
    if (!VeskLayer::init()) return false;
    float width = getContentSize().width;
    addChild(ColorLayer::create(Color::white));

    auto* back =
        VeskSwitchButton::create("onboarding201910/button-back-normal.png", "onboarding201910/button-back-touched.png");
    back->addEventListener([this](auto*, auto) { backKeyPressed(); });
    place(this, back, {276.5f, 1314.5f})->setName("back");
    place(this, createLineLabel(getAppText("[user]level_test"), 80, kBlue, 1000, getRegularFont()), {kTextX, 1358},
          anchor::left);
    place(this, createLineLabel(getAppText("[user]level_test_desc"), 30, kGrey, width - 666, getRegularFont()),
          {kTextX, 1269.5f}, anchor::left);

    int levels = AppController::getInstance()->getUserMaxLevel() - (LanguageManager::getInstance()->isZh() ? 1 : 0);
    auto* list = place(this, ScrollView::create(), {}, anchor::bottomLeft);
    list->setContentSize({width, kListHeight});
    list->setInnerContainerSize({width, 2 * kFirstDrop + kStep * float(levels - 1)});
    float top = list->getInnerContainerSize().height - kFirstDrop;
    for (int level = 1; level <= levels; ++level)
        place(list, createTestButton(level), {width / 2, top - kStep * float(level - 1)});
    return true;
}

Node* DailyLevelFindScene::createTestButton(int level) const
{
    constexpr float kButtonHeight = 152;
    VeskPushButton::Property style;
    style.normalImage = "user/button-find-level-long-normal.png";
    style.activeImage = "user/button-find-level-long-touched.png";
    style.swallowTouches = false; // the list scrolls under it
    auto* button = VeskPushButton::create();
    button->setName("test" + DailyV2Manager::getLevelName(level));
    button->drawWithProperty("", style, [level](std::string) { runLevelTest(level); });
    float width = getContentSize().width - 400;
    button->setPreferedSize({width, kButtonHeight});

    char letter = getSmallLetter(level);
    Node* picture = Sprite::create(formatText("user/image-find-level-%c-thumbnail.png", letter));
    Node* label = createLineLabel(getAppText(formatText("[user]level_test_%c", letter)), 50, kBlue,
                                  1.1f * (width - 450), getRegularFont());
    place(button, picture, {0, 6}, anchor::bottomLeft)->setName("extension");
    place(button, label, {265, 76}, anchor::left)->setName("extension");
    return button;
}

void DailyLevelFindScene::onEnter()
{
    VeskLayer::onEnter();
    Analytics::SetCurrentScreen("LevelFindScene", "LevelFindScene");
}

void DailyLevelFindScene::backKeyPressed()
{
    AppController::getInstance()->handleSlideOutScene(true);
}

void DailyLevelFindScene::runLevelTest(int level)
{
    VeskAnalytics::trackEvent("vmLevelfinder", ValueMap{{"level", Value(DailyV2Manager::getLevelName(level))}});
    AppController::getInstance()->setCurrentGameMode(GameModeEnum::levelTest);
    AppController::getInstance()->startLevelTest(level);
}
