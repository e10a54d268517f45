#include "menus/progress_indicator_cc.h"

#include "app/app_controller.h"
#include "app/vesk_game_info_cc.h"
#include "engine/widgets/text.h"
#include "foundation/vesk_font_manager.h"
#include "users/vesk_game_state_cc.h"

// By Look. A gem stays empty when the monster quiz had to help.
static const char* const kBalls[] = {
    "Titlebar/ingame_image_topbar_progress_before.png", "Titlebar/ingame_image_topbar_progress_doing.png",
    "Titlebar/ingame_image_topbar_progress_complete.png", "Titlebar/ingame_image_topbar_progress_help.png"};
static const char* const kGems[] = {
    "MonsterSystem/Titlebar/monster_gem_before.png", "MonsterSystem/Titlebar/monster_gem_doing.png",
    "MonsterSystem/Titlebar/monster_gem_done.png", "MonsterSystem/Titlebar/monster_gem_before.png"};

bool ProgressIndicatorCC::init()
{
    if (!Widget::init()) return false;
    if (const VeskGameInfoCC* game = AppController::getInstance()->currentGameInfo) {
        isMonsterQuiz_ = game->isMonsterGame;
        isLearningReadiness_ = game->isLearningReadiness;
    }
    row_ = Layout::create();
    row_->setLayoutType(Layout::Type::horizontal);
    addChild(row_);
    return true;
}

void ProgressIndicatorCC::setGameState(VeskGameStateCC* state)
{
    state_ = state;
    setMaxBall(state->getTotalProblem());
    update();
}

void ProgressIndicatorCC::setMaxBall(int count)
{
    row_->removeAllChildren();
    balls_.clear();
    Size size;
    for (int i = 0; i < count; ++i) {
        auto* ball = ImageView::create((isMonsterQuiz_ ? kGems : kBalls)[before]);
        ball->setAnchorPoint({0, 0});
        size = ball->getContentSize();
        row_->addChild(ball);
        balls_.push_back(ball);
    }
    size.width *= float(count + 1); // room for the multiplier
    setContentSize(size);
    row_->setContentSize(size);
}

void ProgressIndicatorCC::update()
{
    for (size_t i = 0; i < balls_.size(); ++i)
        balls_[i]->loadTexture((isMonsterQuiz_ ? kGems : kBalls)[getLook(int(i))]);
}

ProgressIndicatorCC::Look ProgressIndicatorCC::getLook(int index) const
{
    const VeskProblemStateCC* problem = state_->getProblemState(index);
    int current = state_->getCurrentProblem();
    if (!problem || index > current || (index == current && !problem->ready)) return before;
    if (isMonsterQuiz_ && index < current) return problem->solved ? complete : before;
    bool isHelped = (isLearningReadiness_ ? problem->missCount : problem->hintCount) > 0;
    if (isHelped || (index < current && !problem->solved)) return help; // also where time ran out
    return index < current ? complete : doing;
}

Vec2 ProgressIndicatorCC::getCurrentBallPos() const
{
    size_t current = state_ ? size_t(state_->getCurrentProblem()) : 0;
    return current < balls_.size() ? balls_[current]->getPosition() : Vec2();
}

Size ProgressIndicatorCC::getCurrentBallSize() const
{
    size_t current = state_ ? size_t(state_->getCurrentProblem()) : 0;
    return current < balls_.size() ? balls_[current]->getContentSize() : Size();
}

void ProgressIndicatorCC::setMultiplier(int multiplier)
{
    constexpr float kFontSize = 40, kGap = 8;
    multiplier_ = multiplier;
    auto* label = Text::create("x" + std::to_string(multiplier), VeskFontManager::getInstance()->getVeskRoundFontName(),
                               kFontSize);
    label->setTextColor({249, 199, 23});
    Size size = getContentSize();
    float free = size.width / float(balls_.size() + 1); // what setMaxBall() has kept for it
    size.width += std::max(0.f, label->getContentSize().width + kGap - free);
    setContentSize(size);
    row_->setContentSize(size);
    row_->setParameter(label, {.alignRight = true});
    row_->addChild(label);
}
