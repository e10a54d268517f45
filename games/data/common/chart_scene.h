#pragma once

#include "gamekit/input/sub_question_scene.h"
#include "games/data/common/chart_problem.h"

namespace HalvoGameCommon
{

class Onlooker;

// A chart in one half of the window and, at the child's writing hand, what it is filled from.
// When it is full, two number questions take that half's place, and then one with choices.
class ChartScene : public SubQuestionScene
{
public:
    enum class Stage { table, numbers, choice };

    const ChartProblem& getProblem() const { return problems_[getIndex()]; }
    Stage getStage() const { return stage_; }

protected:
    struct Look {
        Color background, title, solved, ruledOut;
        std::string sideImage, buttonImage;
        float panelTop = 0; // below the window's
        float questionGap = 0, choiceGap = 0;
    };

    using SubQuestionScene::init;
    bool init(const Look& look);

    void addHalves();
    void addTitle(Vec2 bottom);
    Node* addIcon(size_t column, Vec2 position, Vec2 point); // tells its name when tapped
    static Label* write(const std::string& text, float size, Color color, float width = 0);

    void showNextProblems();

    std::vector<ChartProblem> problems_;
    Node *tableHalf_ = nullptr, *sideHalf_ = nullptr;
    std::vector<ProblemSubNode*> questions_; // of the stage

private:
    void showNameSticker(size_t column, const Node* icon);
    void addNumberQuestions();
    void addChoiceQuestion();
    ProblemSubNode* addQuestion(const std::string& key, Size button);
    void correctSubProblem();

    Look look_;
    Stage stage_ = Stage::table;
    Node* panel_ = nullptr;
    Onlooker* onlooker_ = nullptr;
    Ref<Node> sticker_;
};

} // namespace HalvoGameCommon
