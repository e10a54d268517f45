#include "thinking/area/thinking_recommended_view.h"

#include "app/app_controller.h"
#include "app/vesk_game_info_cc.h"
#include "thinking/area/thinking_recommended_game_icon.h"
#include "thinking/area/thinking_scroll_view.h"
#include "thinking/thinking_art.h"
#include "thinking/thinking_manager.h"
#include "ui/place.h"

static constexpr size_t kMostGames = 5;
static constexpr float kGap = 56;

bool ThinkingRecommendedView::init(std::vector<VeskGameInfoCC*> games)
{
    if (!Widget::init()) return false;
    shuffle(games);
    std::ranges::stable_partition(games, [](const VeskGameInfoCC* game) {
        return !ThinkingManager::getInstance()->isStageAllClear(game->gameName);
    });
    games.resize(std::min(games.size(), kMostGames));

    Size size{Director::getInstance()->getWinSize().width, ThinkingRecommendedGameIcon::kSize.height};
    setContentSize(size);
    strip_ = place(this, ThinkingScrollView::create(ScrollView::Direction::horizontal, size), {}, anchor::bottomLeft);
    strip_->setName("recommended");
    strip_->setScrollBarEnabled(false);

    float margin = Thinking::getSideMargin(), x = margin;
    for (VeskGameInfoCC* game : games) {
        auto* tile = place(strip_, make<ThinkingRecommendedGameIcon>(game), {x, 0}, anchor::bottomLeft);
        tile->setClickListener([this, game, tile](Widget*) { startGame(game, tile->getLevel()); });
        tiles_.push_back(tile);
        x += ThinkingRecommendedGameIcon::kSize.width + kGap;
    }
    float width = x - kGap + margin;
    strip_->setInnerContainerSize({width, size.height});
    strip_->setTouchEnabled(width > size.width);
    return true;
}

void ThinkingRecommendedView::refresh()
{
    tapEnabled_ = true;
    for (auto* tile : tiles_) tile->refresh();
}

void ThinkingRecommendedView::startGame(VeskGameInfoCC* game, int level)
{
    if (!std::exchange(tapEnabled_, false)) return;
    Thinking::playThinkingSound("sfx_tab");
    Thinking::logChoice(game, level);
    AppController::getInstance()->startThinkingGame(game, level);
}
