#include "thinking/thinking_practice_scene.h"

#include "app/app_controller.h"
#include "app/game_manager_cc.h"
#include "audio/game_sound_manager.h"
#include "audio/music_manager_cc.h"
#include "foundation/analytics.h"
#include "foundation/localization_manager.h"
#include "menus/bars/title_bar2.h"
#include "thinking/area/thinking_game_list_item_view.h"
#include "thinking/area/thinking_game_type_icon.h"
#include "thinking/area/thinking_recommended_view.h"
#include "thinking/area/thinking_scroll_view.h"
#include "thinking/popups/thinking_game_info_popup.h"
#include "thinking/popups/thinking_reward_popup.h"
#include "thinking/thinking_art.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

using namespace Thinking;

static constexpr int kCategories = 3;
static constexpr float kHeaderHeight = 698, kShrunkHeader = 430, kHeaderTravel = kHeaderHeight - kShrunkHeader;
static constexpr float kIconHeight = 408, kIconY = 284, kGap = 56;
static constexpr float kAboveList = 66, kAboveTitle = 128, kBelowTitle = 60, kBelowList = 320;
enum { kHeaderZ = 100, kTitleBarZ = 999 };

Scene* ThinkingPracticeScene::createScene()
{
    return createSceneWith(make<ThinkingPracticeScene>(), "ThinkingPracticeScene");
}

// --- What it consists of

bool ThinkingPracticeScene::init()
{
    if (!VeskLayer::init()) return false;
    titleBar_ = TitleBar2::create();
    titleBar_->drawWithState(TitleBar2::BrainPower, [this] { backKeyPressed(); });
    addChild(titleBar_, kTitleBarZ);
    titleBar_->extensionLabel->changeText(getTrophyCount());

    background_ = place(this, createPicture("think_bg"), {getMiddle(this).x, getContentSize().height}, anchor::top);
    background_->setScale(std::max(1.45f, getContentSize().width / background_->getContentSize().width));
    drawHeaderView();
    drawGameListView();
    if (AppController::getInstance()->showDebug()) addDebugButton();
    ThinkingManager::getInstance()->attendance();
    return true;
}

void ThinkingPracticeScene::drawHeaderView()
{
    auto [width, height] = getContentSize();
    header_ =
        place(this, createStretched("menu_bg", {width, kHeaderHeight}), {width / 2, height}, anchor::top, kHeaderZ);
    header_->setName("header");

    Size icon{(width - 2 * getSideMargin() - 2 * kGap) / kCategories, kIconHeight};
    for (int i = 0; i < kCategories; ++i) {
        auto* category = make<ThinkingGameTypeIcon>(ThinkingGameType(i), icon, [this, i] { scrollToCategory(i); });
        categoryIcons_.push_back(
            place(header_, category, {getSideMargin() + float(i) * (icon.width + kGap), kIconY}, anchor::left));
    }
}

void ThinkingPracticeScene::drawGameListView()
{
    auto [width, height] = getContentSize();
    auto* list = ThinkingScrollView::create(ScrollView::Direction::vertical, {width, height - kShrunkHeader});
    scrollView_ = place(this, list, {}, anchor::bottomLeft);
    list->setName("_gameScrollView");

    // From the top downwards; in the end all is lifted onto the container's foot.
    float y = -kHeaderTravel - kAboveList;
    auto addSection = [&](const std::string& title, Node* section, float x) {
        Node* label = place(list, createLineLabel(title, 72, Color::white), {getSideMargin(), y}, anchor::topLeft);
        y -= label->getContentSize().height + kBelowTitle;
        sections_.push_back(place(list, section, {x, y}, anchor::topLeft));
        y -= section->getContentSize().height + kAboveTitle;
    };
    recommendedView_ = make<ThinkingRecommendedView>(GameManagerCC::shared()->getAllThinkingGameInfo());
    addSection(getAppText("[think]recommended_game"), recommendedView_, 0);
    for (int group = 1; group <= kCategories; ++group)
        addSection(getCategoryName(group), createGameList(group), getSideMargin());

    float contentHeight = std::trunc(kBelowList - kAboveTitle - y);
    for (const auto& child : list->getChildren()) child->setPositionY(child->getPositionY() + contentHeight);
    list->setInnerContainerSize({width, contentHeight});
    list->setChildScrollView(recommendedView_->getStrip());
    list->setEventListener([this](ScrollView*, ScrollView::Event event) {
        if (event == ScrollView::Event::containerMoved) followScrolling();
        if (event == ScrollView::Event::dragBegan || event == ScrollView::Event::autoScrollEnded)
            scrollingToCategory_ = false;
    });
}

Node* ThinkingPracticeScene::createGameList(int group)
{
    auto games = GameManagerCC::shared()->getThinkingGameInfoInGroup(GameThinkingGroupEnum(group));
    constexpr float kStep = ThinkingGameListItemView::kHeight + kGap;
    Widget* list = Widget::create();
    float width = getContentSize().width - 2 * getSideMargin(), y = std::max(0.f, kStep * float(games.size()) - kGap);
    list->setContentSize({width, y});
    for (VeskGameInfoCC* game : games) {
        listItems_.push_back(place(list, make<ThinkingGameListItemView>(game, width), {0, y}, anchor::topLeft));
        listItems_.back()->setClickListener([this, game](Widget*) { openGame(game); });
        y -= kStep;
    }
    return list;
}

void ThinkingPracticeScene::addDebugButton()
{
    shrinkWhilePressed(place(this, createDebugButton("ADD ATTENDANCE+10"), {40, 40}, anchor::bottomLeft), 0.9f, [] {
        ThinkingManager::getInstance()->addAttendanceForDebug();
        GameSoundManager::shared()->playButtonEffect();
    });
}

// --- Scrolling

// The category's title comes to stand just below the header.
void ThinkingPracticeScene::scrollToCategory(int index)
{
    float whole = scrollView_->getInnerContainerSize().height, room = whole - scrollView_->getContentSize().height;
    float above = whole - sections_[size_t(index)]->getBoundingBox().minY() + kAboveTitle / 2;
    scrollView_->scrollToPercent(room > 0 ? 100 * std::min(1.f, above / room) : 0, 0.5f, true);
    playThinkingSound("sfx_tab");
    setHeaderMenuSelected(index);
    scrollingToCategory_ = true;
}

void ThinkingPracticeScene::followScrolling()
{
    float height = getContentSize().height;
    float scrolled = scrollView_->getInnerContainerPosition().y + scrollView_->getInnerContainerSize().height -
                     scrollView_->getContentSize().height;
    bool isShrunk = scrolled >= kHeaderTravel;
    header_->setPositionY(height + std::clamp(scrolled, 0.f, kHeaderTravel));
    background_->setPositionY(height + std::max(0.f, scrolled) / 2);
    for (auto* icon : categoryIcons_)
        icon->setIconSize(isShrunk ? ThinkingGameTypeIcon::IconSize::compact : ThinkingGameTypeIcon::IconSize::full);
    if (scrollingToCategory_) return;

    // A category is the current one once the section above it has passed beneath the header.
    int current = isShrunk ? 0 : -1;
    for (size_t i = 0; i < sections_.size(); ++i)
        if (sections_[i]->convertToWorldSpace({}).y > height - kShrunkHeader) current = int(i);
    setHeaderMenuSelected(current);
}

void ThinkingPracticeScene::setHeaderMenuSelected(int index)
{
    for (int i = 0; i < kCategories; ++i) categoryIcons_[size_t(i)]->setSelected(i == index);
}

// --- Into a game and back

void ThinkingPracticeScene::openGame(VeskGameInfoCC* game)
{
    if (popup_ || isRewarding_) return;
    popup_ = ThinkingGameInfoPopup::create(this, game);
    popup_->onDebugClear = [this] { refresh(); };
    popup_->show(this, true, [this] {
        popup_ = nullptr;
        showPendingReward();
    });
    playThinkingSound("sfx_tab");
}

void ThinkingPracticeScene::onEnter()
{
    VeskLayer::onEnter();
    Analytics::SetCurrentScreen("ThinkingPracticeScene", "ThinkingPracticeScene");
    AppController::getInstance()->setCurrentGameMode(GameModeEnum::brainPower);
    refresh();
}

void ThinkingPracticeScene::refresh()
{
    const auto* manager = ThinkingManager::getInstance();
    if (manager->sessionGamesCompleted == 0)
        pending_ = manager->getMissedTrophies().empty() ? Reward::none : Reward::missedTrophies;
    else if (pending_ == Reward::none && (manager->gaugeStepReached || manager->gaugeFullReached))
        pending_ = Reward::gauge;

    recommendedView_->refresh();
    if (popup_) popup_->refresh();
    for (auto* item : listItems_) item->refresh();
    if (pending_ == Reward::none) return drawCounters();
    titleBar_->drawThinkingCounter(manager->getNumThinkingStars() - manager->bonusStars); // the rest is yet to be shown
}

void ThinkingPracticeScene::onEnterTransitionDidFinish()
{
    VeskLayer::onEnterTransitionDidFinish();
    MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::thinkingList);
    if (!popup_) showPendingReward();
}

void ThinkingPracticeScene::showPendingReward()
{
    scrollingToCategory_ = false;
    if (isRewarding_) return;
    if (pending_ == Reward::none) return ThinkingManager::getInstance()->resetSessionInfo();

    isRewarding_ = true;
    ThinkingRewardPopup::create(this, titleBar_, pending_ == Reward::missedTrophies)->show(this, true, [this] {
        isRewarding_ = false;
        pending_ = Reward::none;
        ThinkingManager::getInstance()->resetSessionInfo();
        drawCounters();
    });
}

void ThinkingPracticeScene::drawCounters()
{
    titleBar_->drawThinkingCounter(0);
    titleBar_->drawThinkingGauge();
    titleBar_->extensionLabel->changeText(getTrophyCount());
}

void ThinkingPracticeScene::backKeyPressed()
{
    if (AppController::getInstance()->getIsInGame()) return; // its scene comes with the next frame
    if (popup_) popup_->stopAllActions();                    // or a game that was just chosen would start over the menu
    AppController::getInstance()->openMainMenu();
}
