#include "games/drills/nine_monsters/problem_row.h"

#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/drills/nine_monsters/quick_problems.h"

namespace HalvoGameCommon::NineMonsters
{

static constexpr Color kQuiet{95, 189, 248};
static constexpr float kFontSize = 128, kTextY = 110, kTextX[] = {270, 420, 570, 710, 892};
static constexpr Vec2 kCheck{114, 120};

bool ProblemRow::init()
{
    setContentSize(kSize);
    auto add = [this](const std::string& picture, Vec2 position) {
        auto* sprite = Sprite::create(getImagePath(picture));
        sprite->setPosition(position);
        addChild(sprite);
        return sprite;
    };
    answerGround_ = add("ninemonsters_layerbg_answer.png", kSize / 2);
    questionGround_ = add("ninemonsters_layerbg_question.png", kSize / 2);
    check_ = add("ninemonsters_layer_answer_check.png", kCheck);
    for (size_t i = 0; i < labels_.size(); ++i) {
        labels_[i] = HalvoGameLabel::create("", kFontSize, ParamManager::getInstance()->fontPath, Color::white);
        labels_[i]->setPosition(kTextX[i], kTextY);
        addChild(labels_[i]);
    }
    setState(State::waiting);
    return true;
}

void ProblemRow::setProblem(const Problem* problem)
{
    for (Label* label : labels_) label->setString("");
    if (!problem) return;
    for (Place place : {kLeft, kSign, kRight})
        labels_[place]->setString(SimpleUtil::fancyOpString(problem->formula.tokens[place]));
    labels_[kEquals]->setString("=");
}

void ProblemRow::setState(State state)
{
    answerGround_->setVisible(state == State::answered);
    check_->setVisible(state == State::answered);
    questionGround_->setVisible(state == State::current);
    for (Label* label : labels_) label->setTextColor(kQuiet);
    if (state != State::current) return;
    for (Place place : {kLeft, kRight, kAnswer}) labels_[place]->setTextColor(Color::white);
    setAnswer("?");
}

std::string ProblemRow::getText() const
{
    std::string text;
    for (Label* label : labels_) text += label->getString();
    return text;
}

} // namespace HalvoGameCommon::NineMonsters
