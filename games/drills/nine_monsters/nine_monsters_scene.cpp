#include "games/drills/nine_monsters/nine_monsters_scene.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/input/halvo_number_pad_base_cc.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "games/drills/nine_monsters/problem_row.h"

namespace HalvoGameCommon::NineMonsters
{

namespace
{
class TablesScene : public NineMonstersScene
{
    Drill getDrill() const override { return Drill::tables; }
};
} // namespace

static const KitGame<NineMonstersScene> quickAdd("QuickAdd"), quickSub("QuickSub"), quickFacts("QuickFacts");
static const KitGame<TablesScene> quickMul("QuickMul"), quickDiv("QuickDiv");

// --- Set-up

bool NineMonstersScene::init()
{
    constexpr Color kFloor{29, 139, 210};
    if (!HalvoGameScene::init()) return false;
    loadBank("ninemonsters.bank");
    addChild(ColorLayer::create(kFloor));
    Node* area = addGameArea();
    addPage(area);
    pad_ = addAnswerPad(area, [this](const std::string& answer) { checkAnswer(answer); });
    addSkipButton([this] {
        if (isOpen_) checkAnswer(std::to_string(getProblem().answer));
    });
    return true;
}

void NineMonstersScene::addPage(Node* area)
{
    constexpr float kCoarse = 2;
    auto* floor = Sprite::create(getImagePath("ninemonsters_floor.png"));
    floor->setScale(kCoarse);
    floor->setPosition(Vec2(area->getContentSize()) / 2);
    area->addChild(floor);

    auto* page = Sprite::create(getImagePath("ninemonsters_page.png"));
    page->setAnchorPoint({0, 0});
    page->setPosition(ParamManager::getInstance()->options.leftHanded ? ProblemRow::kSize.width : 0, 0);
    area->addChild(page);
    while (rows_.size() < kRowsOnPage) {
        rows_.push_back(ProblemRow::create(int(rows_.size())));
        rows_.back()->setPosition(0, ProblemRow::kSize.height * float(kRowsOnPage - rows_.size()));
        page->addChild(rows_.back());
    }
}

void NineMonstersScene::prepareStart()
{
    problems_ = loadProblems(getLevel(), getDrill());
    setTotalProblems(int(problems_.size()));
    if (problems_.empty()) return controlGameComplete();
    showProblem();
}

// --- A problem

void NineMonstersScene::showProblem()
{
    using enum ProblemRow::State;
    size_t place = problem_ % kRowsOnPage;
    for (size_t i = 0; i < kRowsOnPage; ++i) {
        if (place == 0) rows_[i]->setProblem(problem_ + i < problems_.size() ? &problems_[problem_ + i] : nullptr);
        rows_[i]->setState(i < place ? answered : i == place ? current : waiting);
    }
    pad_->setCorrectAnswer(getProblem().answer);
    ask();
}

void NineMonstersScene::ask()
{
    pad_->clear();
    pad_->setEnabled(true);
    isOpen_ = true;
    controlReady(int(problem_) + 1);
}

bool NineMonstersScene::showHint()
{
    if (isOpen_) pad_->showHint();
    return isOpen_;
}

void NineMonstersScene::hideHint()
{
    pad_->hideHint();
}

// --- An answer

void NineMonstersScene::checkAnswer(const std::string& answer)
{
    if (!isOpen_) return;
    isOpen_ = false;
    hideHint();
    pad_->setEnabled(false);
    if (answer == std::to_string(getProblem().answer))
        onCorrect();
    else
        onMiss();
}

void NineMonstersScene::onCorrect()
{
    constexpr float kMomentToLook = 1.3f;
    getRow()->setAnswer(std::to_string(getProblem().answer));
    getRow()->showCheck();
    HalvoGameSoundManager::getInstance()->cardinalNumber(getProblem().answer);
    controlSolve(int(++problem_));
    if (problem_ % kRowsOnPage == 0 || problem_ == problems_.size())
        for (ProblemRow* row : rows_) row->cheer();
    if (problem_ == problems_.size()) return controlGameComplete();
    bool turnsPage = problem_ % kRowsOnPage == 0; // else the next one can be read already
    scheduleOnce([this](float) { showProblem(); }, turnsPage ? kMomentToLook : 0);
}

void NineMonstersScene::onMiss()
{
    getRow()->showMiss(getProblem().answer);
    controlMiss();
    ask(); // while the right answer still shows
}

} // namespace HalvoGameCommon::NineMonsters
