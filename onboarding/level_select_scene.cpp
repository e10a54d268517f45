#include "onboarding/level_select_scene.h"

#include "app/app_controller.h"
#include "audio/music_manager_cc.h"
#include "daily/daily_v2_manager.h"
#include "engine/drawing/texture.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "levelfinder/level_finder_manager.h"
#include "onboarding/level_proposal.h"
#include "onboarding/level_select_panel.h"
#include "onboarding/styles.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/phone_scale.h"
#include "users/sync_manager_cc.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

namespace Onboarding201910
{

namespace
{

struct Measures {
    float margin, titleWidth, border;
    Size finderButton;
    float finderMargin, finderGap, finderTextSize, finderTextWidth;
    const char* finderIcon;
    float confirmHeight, confirmTextSize;
};
constexpr Measures kNarrow{80, 1109, 6, {611, 118}, 72, 20, 48, 431, "icn-target-s.png", 136, 64};
constexpr Measures kWide{132, 1760, 8, {884, 170}, 88, 32, 69, 620, "icn-target-l.png", 178, 80};

constexpr Color kBlue{0, 165, 238}, kRuleColor{241, 201, 65};
constexpr float kConfirmFoot = 88, kRuleFoot = 326, kRuleMargin = 80, kCardsFoot = 365, kRoomAroundCards = 600;
constexpr float kLongestTap = 100;

const Measures& getMeasures()
{
    return isNarrowScreen() ? kNarrow : kWide;
}

void track(const std::string& event, const std::string& level)
{
    VeskAnalytics::trackEvent(event, std::map<std::string, std::string>{{"level", level}});
}

} // namespace

Scene* LevelSelectScene::createScene(int param)
{
    auto* scene = Scene::create();
    scene->setName("LevelSelectScene");
    scene->addChild(make<LevelSelectScene>(PARAM(param)));
    return scene;
}

bool LevelSelectScene::init(PARAM param)
{
    param_ = param;
    return VeskLayer::init();
}

// Drawn anew each time: the placement test may have been taken meanwhile.
void LevelSelectScene::onEnter()
{
    VeskLayer::onEnter();
    if (UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo())
        LevelFinderManager::getInstance()->setUserId(child->getInternalId()); // new children share their other id
    Size window = getContentSize();
    addChild(ColorLayer::create(palette::paper, window));

    const Measures& measures = getMeasures();
    float titleWidth = std::min(measures.titleWidth, window.width - measures.finderButton.width - 420);
    float headingY =
        addHeading(this, getAppText("[user]daily_level_select"), kBlue, titleWidth, [this] { backKeyPressed(); });
    if (!LevelFinderManager::getInstance()->isComplete()) addLevelFinderButton(headingY);
    addConfirmButton();
    addCards();
    auto* rule = ColorLayer::create(kRuleColor, {window.width - 2 * kRuleMargin, 8});
    rule->setPosition(kRuleMargin, kRuleFoot);
    addChild(rule);

    int level = findInitialLevel();
    if (level == 0) return peek();
    scrollTo(level);
    select(level);
}

void LevelSelectScene::onEnterTransitionDidFinish()
{
    VeskLayer::onEnterTransitionDidFinish();
    MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::title);
}

void LevelSelectScene::onExit()
{
    VeskLayer::onExit();
    removeAllChildren();
    panels_.clear();
    checkedLevel_ = 0;
    TextureCache::getInstance()->removeUnused();
}

// --- Drawing

void LevelSelectScene::addLevelFinderButton(float y)
{
    const Measures& measures = getMeasures();
    auto* button = VeskShiftButtonCC::create(measures.finderButton, measures.border, 0, palette::yellow, palette::ink,
                                             palette::ink);
    auto* group = Node::create();
    Node* icon = addPicture(group, getPicture(measures.finderIcon), {}, anchor::left);
    auto style = styles::semiBold(styles::line(measures.finderTextSize, measures.finderTextWidth, palette::ink));
    Node* text = addText(group, getAppText("[user]daily_level_desc_1"), style,
                         {icon->getContentSize().width + measures.finderGap, 0}, anchor::left);
    group->setContentSize({text->getPositionX() + text->getBoundingBox().size.width, 0});
    group->setAnchorPoint(anchor::bottom);
    button->addChildToFront(group);

    button->setAnchorPoint(anchor::right);
    button->setPosition({getContentSize().width - measures.finderMargin, y});
    button->addPressedCallback([] {
        AppController::getInstance()->setCurrentGameMode(GameModeEnum::levelFinder);
        AppController::getInstance()->startLevelFinder();
    });
    addChild(button, 0, "levelFinder");
}

void LevelSelectScene::addConfirmButton()
{
    const Measures& measures = getMeasures();
    float width = getContentSize().width;
    auto* button = VeskShiftButtonCC::create({width - 2 * measures.margin, measures.confirmHeight}, measures.border,
                                             measures.border, palette::paper, kBlue, kBlue);
    button->setTitle(getAppText("[onboard]confirm"), VeskFontManager::getInstance()->getVeskSemiBoldFontName(),
                     measures.confirmTextSize, kBlue);
    button->setAnchorPoint(anchor::bottom);
    button->setPosition({width / 2, kConfirmFoot});
    button->addPressedCallback([this] { confirm(); });
    addChild(button, 0, "confirm");
}

void LevelSelectScene::addCards()
{
    Size window = getContentSize();
    float margin = getMeasures().margin;
    scrollView_ = ScrollView::create();
    scrollView_->setDirection(ScrollView::Direction::horizontal);
    scrollView_->setScrollBarEnabled(false);
    scrollView_->setContentSize({window.width - 2 * margin, window.height - kRoomAroundCards});
    scrollView_->setPosition({margin, kCardsFoot});
    addChild(scrollView_);

    Size row;
    for (const std::string& letter : DailyV2Manager::getAllLevelV(true)) {
        auto* card = LevelSelectPanel::create(letter);
        panels_.push_back(card);
        card->onTouchDown = [this] { touchStartX_ = scrollView_->getInnerContainerPosition().x; };
        card->onTouchUp = [this, level = int(panels_.size())] {
            if (std::abs(scrollView_->getInnerContainerPosition().x - touchStartX_) <= kLongestTap) select(level);
        };
        card->setPositionX(row.width);
        scrollView_->addChild(card);
        row = {row.width + card->getContentSize().width, card->getContentSize().height};
    }
    scrollView_->setInnerContainerSize(row);
}

// --- The proposal

int LevelSelectScene::findInitialLevel() const
{
    const UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    if (!child) return 0;
    int level = child->user.dailyInfo.dailyLevel;
    if (auto* test = LevelFinderManager::getInstance(); test->hasResult()) level = test->getResultLevel() + 1;
    if (level >= 1 && level <= int(panels_.size())) return level;
    return proposeLevelByAge({child->user.birthYear, child->user.birthMonth}, YearAndMonth::now());
}

// Shows that there are more cards than fit.
void LevelSelectScene::peek()
{
    scrollView_->jumpToPercent(100);
    scrollView_->setTouchEnabled(false);
    scrollView_->getInnerContainer()->runAction(
        act::sequence({act::delay(1), ease::cubicInOut(act::moveTo(1, {0, 0})),
                       act::call([this] { scrollView_->setTouchEnabled(true); })}));
}

void LevelSelectScene::scrollTo(int level)
{
    constexpr float kGlimpseOfFormer = 200;
    float end = scrollView_->getContentSize().width - scrollView_->getInnerContainerSize().width;
    float x = std::max(end, -panels_[size_t(level - 1)]->getPositionX());
    scrollView_->setInnerContainerPosition({level == 2 || level == 3 ? x + kGlimpseOfFormer : x, 0});
}

// --- The choice

void LevelSelectScene::select(int level)
{
    checkedLevel_ = level;
    LevelSelectPanel* checked = panels_[size_t(level - 1)];
    for (LevelSelectPanel* card : panels_) card->setChecked(card == checked);
    track("vmLevelSelect", checked->getLevel());
}

void LevelSelectScene::confirm()
{
    if (checkedLevel_ == 0) return NativeAlert::show(getAppText("[user]daily_level_select"), "", getAppText("OK"));
    track("vmLevelComplete", panels_[size_t(checkedLevel_ - 1)]->getLevel());
    DailyV2Manager::getInstance("")->setLevel(checkedLevel_);
    LevelFinderManager::getInstance()->resetResult();
    track("vmLevelComplete", DailyV2Manager::getLevelName(checkedLevel_));

    AppController* app = AppController::getInstance();
    if (!app->isStartingPlay()) return app->handleSlideOutScene(true);
    app->startPlay();
    SyncManagerCC::getInstance()->userUpload(); // or the family's other devices would ask for the name again
}

void LevelSelectScene::backKeyPressed()
{
    VeskAnalytics::trackEvent("vmLevelCancel");
    AppController* app = AppController::getInstance();
    if (param_ == OverProfile) return app->handleSlideOutScene(true);
    app->setStartingPlay(false);
    app->slideBackToTitle();
}

} // namespace Onboarding201910
