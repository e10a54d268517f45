#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/drills/nine_monsters/quick_problems.h"

namespace HalvoGameCommon::NineMonsters
{

class ProblemRow;

// Quick Adding, Subtracting, Facts, Multiplying and Dividing: pages of six problems, answered on the pad from top to
// bottom. After a wrong answer the right one shows for a moment. Their sheets make the difference.
class NineMonstersScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    bool showHint() override;
    void hideHint() override;

    const Problem& getProblem() const { return problems_[problem_]; }
    ProblemRow* getRow() const { return rows_[problem_ % kRowsOnPage]; }
    bool isOpen() const { return isOpen_; }

private:
    virtual Drill getDrill() const { return Drill::sums; }

    void addPage(Node* area);
    void showProblem();
    void ask();
    void checkAnswer(const std::string& answer);
    void onCorrect();
    void onMiss();

    std::vector<Problem> problems_;
    size_t problem_ = 0;
    bool isOpen_ = false; // the child can answer

    std::vector<ProblemRow*> rows_;
    HalvoNumberPadBaseCC* pad_ = nullptr;
};

} // namespace HalvoGameCommon::NineMonsters
