#include "games/drills/nine_monsters/problem_row.h"

#include "gamekit/figures/onlooker.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/drills/nine_monsters/quick_problems.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::NineMonsters
{

static constexpr Color kQuiet{95, 189, 248}, kTold{126, 217, 87}; // told by the game, as green as the check
static constexpr float kFontSize = 128, kTextY = 110, kTextX[] = {270, 420, 570, 710, 892}, kAnswerWidth = 200;
static constexpr Vec2 kCheck{114, 120}, kMonster{94, 36};
static constexpr float kMonsterScale = 0.56f;
enum Depth { kGrounds = -2, kMonsters };

ProblemRow* ProblemRow::create(int monster)
{
    auto* row = make<ProblemRow>();
    row->monster_ = Onlooker::create(monster);
    row->monster_->setPosition(kMonster);
    row->monster_->setScale(kMonsterScale);
    row->addChild(row->monster_, kMonsters);
    row->setState(State::waiting);
    return row;
}

bool ProblemRow::init()
{
    setContentSize(kSize);
    auto add = [this](const std::string& picture, Vec2 position, int z = kGrounds) {
        auto* sprite = Sprite::create(getImagePath(picture));
        sprite->setPosition(position);
        addChild(sprite, z);
        return sprite;
    };
    answerGround_ = add("ninemonsters_layerbg_answer.png", kSize / 2);
    questionGround_ = add("ninemonsters_layerbg_question.png", kSize / 2);
    check_ = add("ninemonsters_layer_answer_check.png", kCheck, 0);
    for (size_t i = 0; i < labels_.size(); ++i) {
        labels_[i] = HalvoGameLabel::create("", kFontSize, ParamManager::getInstance()->fontPath, Color::white);
        labels_[i]->setPosition(kTextX[i], kTextY);
        addChild(labels_[i]);
    }
    labels_[kAnswer]->setDimensions({kAnswerWidth, 0});
    return true;
}

void ProblemRow::setProblem(const Problem* problem)
{
    for (Label* label : labels_) label->setString("");
    monster_->setVisible(problem);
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
    if (state == State::waiting) monster_->sleep();
    if (state != State::current) return;
    monster_->watch();
    for (Place place : {kLeft, kRight}) labels_[place]->setTextColor(Color::white);
    setAnswer("?");
}

void ProblemRow::setAnswer(const std::string& text, Color color)
{
    labels_[kAnswer]->stopAllActions();
    labels_[kAnswer]->setTextColor(color);
    labels_[kAnswer]->setString(text);
}

void ProblemRow::showCheck()
{
    check_->setVisible(true);
    cheer();
}

void ProblemRow::cheer()
{
    monster_->cheer();
}

void ProblemRow::showMiss(int rightAnswer)
{
    constexpr float kGlimpse = 0.8f;
    setAnswer(std::to_string(rightAnswer), kTold);
    runAfter(labels_[kAnswer], kGlimpse, [this] { setAnswer("?"); });
    monster_->wonder();
}

std::string ProblemRow::getText() const
{
    std::string text;
    for (Label* label : labels_) text += label->getString();
    return text;
}

} // namespace HalvoGameCommon::NineMonsters
