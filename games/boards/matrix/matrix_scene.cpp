#include "games/boards/matrix/matrix_scene.h"

#include <algorithm>
#include <cmath>

#include "gamekit/figures/onlooker.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/right_answer.h"
#include "gamekit/stagecraft.h"
#include "games/boards/matrix/matrix_object.h"

namespace HalvoGameCommon::Matrix
{

using namespace Stagecraft;

static const KitGame<MatrixScene> matrix("Matrix");

enum Depth { kBoard = 1, kPieces, kTouchedPieces = 5 };

// --- Set-up

bool MatrixScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("matrix.bank");
    addBackground();
    table_ = addGameRoot();
    return true;
}

void MatrixScene::addBackground()
{
    const std::string wood = "Matrix_Background_WoodBoard_vector.jpg";
    Size window = getContentSize();
    float width = addSprite(this, wood, {0, window.height / 2}, anchor::left)->getContentSize().width;
    if (window.width > width) {
        addSprite(this, wood, {1.5f * width, window.height / 2})->setScaleX(-1);
        addSprite(this, "Matrix_desk.png", getMiddle(this))->setScale(2);
    }

    // In the corner below the loose pieces
    constexpr float kFromEdge = 130, kFoot = 10, kSize = 0.7f;
    bool isLeft = ParamManager::getInstance()->options.leftHanded;
    onlooker_ = place(this, Onlooker::create(getLevel()), {isLeft ? kFromEdge : window.width - kFromEdge, kFoot});
    onlooker_->setScale(kSize);
}

void MatrixScene::prepareStart()
{
    lists_.load(getSetting("problemPath"));
    problems_ = drawProblems(getLevel(), lists_);
    setTotalProblems(int(problems_.size()));
}

bool MatrixScene::hasRoomForOnlooker() const
{
    constexpr float kAround = 110, kAbove = 210;
    const Size piece = lists_.getBoard(problems_[problem_].getBoardName()).piece;
    return std::ranges::none_of(layout_.options, [&](Vec2 option) {
        Vec2 away = convertToNodeSpace(table_->convertToWorldSpace(option)) - onlooker_->getPosition();
        return std::abs(away.x) < kAround + piece.width / 2 && away.y < kAbove + piece.height / 2;
    });
}

// --- A board

void MatrixScene::startBoard()
{
    if (problem_ == problems_.size()) return controlGameComplete();
    controlReady(int(problem_) + 1);
    table_->removeAllChildren();
    boardPieces_.clear();
    options_.clear();

    const Problem& problem = problems_[problem_];
    std::string picture = "Matrix_" + std::to_string(problem.rows) + "_" + std::to_string(problem.columns);
    Sprite* board = addSprite(table_, picture + "_Gameboard.png", {}, anchor::middle, kBoard);
    layout_ = layOut(problem, lists_.getBoard(problem.getBoardName()), board->getContentSize(),
                     ParamManager::getInstance()->options.leftHanded);
    board->setPosition(layout_.board.center());
    onlooker_->setVisible(hasRoomForOnlooker());
    runSteps(this, {act::delay(problem_ == 0 ? 0.5f : 0.1f), act::call([this] { showBoardPieces(); }), act::delay(0.6f),
                    act::call([this] { showGivenCells(); }), act::delay(0.1f), act::call([this] { showOptions(); })});
}

MatrixObject* MatrixScene::addPiece(const Matrix_boardobj& what, Vec2 home)
{
    const Problem& problem = problems_[problem_];
    auto* piece = MatrixObject::create(what, lists_.getBoard(problem.getBoardName()).piece, problem.rows, home);
    return place(table_, piece, home, anchor::middle, kPieces);
}

void MatrixScene::showBoardPieces()
{
    const Problem& problem = problems_[problem_];
    auto board = drawBoard(problem, lists_.getGroup(problem.group), ParamManager::getInstance()->options.language);
    for (size_t i = 0; i < board.size(); ++i) {
        boardPieces_.push_back(addPiece(board[i], layout_.cells[i]));
        boardPieces_.back()->setName("cell" + std::to_string(i));
    }
}

void MatrixScene::showGivenCells()
{
    for (MatrixObject* piece : boardPieces_)
        if (piece->getWhat().kind == MatrixPieceKind::PreAnswered) piece->showFace(true);
}

void MatrixScene::showOptions()
{
    std::vector<std::string> pictures;
    for (const MatrixObject* cell : boardPieces_)
        if (cell->isEmpty()) pictures.push_back(cell->getWhat().pictureName);
    shuffle(pictures);

    for (size_t i = 0; i < pictures.size(); ++i) {
        MatrixObject* option = addPiece({pictures[i], MatrixPieceKind::Option}, layout_.options[i]);
        option->setName("option" + std::to_string(i));
        option->onPicking = [=, this] { return pickUp(option); };
        option->onMoved = [=, this] { follow(option); };
        option->onCancelled = [=, this] { sendBack(option); };
        option->onDropped = [=, this] {
            controlMiss();
            onlooker_->wonder();
            playEffect("matrix_wrongmoveslideback2.mp3");
            sendBack(option);
        };
        option->setOpacity(0);
        runSteps(option, {act::delay(0.3f), act::fadeIn(0.1f)});
        options_.push_back(option);
    }
}

bool MatrixScene::revealFirstBlank(bool shown)
{
    auto blank = std::ranges::find_if(boardPieces_, &MatrixObject::isEmpty);
    if (blank == boardPieces_.end()) return false;
    (*blank)->showFace(shown);
    return true;
}

// --- A piece

bool MatrixScene::pickUp(MatrixObject* option)
{
    if (isDragging_ || !option->isLoose()) return false;
    isDragging_ = true;
    table_->reorderChild(option, kTouchedPieces);
    option->lift();
    return true;
}

void MatrixScene::follow(MatrixObject* option)
{
    auto cell = std::ranges::find_if(boardPieces_, [&](const MatrixObject* cell) {
        return option->fits(cell) && cell->getBoundingBox().contains(option->getPosition());
    });
    if (cell == boardPieces_.end()) return;
    isDragging_ = false;
    option->fill(*cell);
    if (std::ranges::any_of(options_, &MatrixObject::isLoose)) return;
    keepRightAnswer();
    runAfter(this, 0.6f, [this] { solve(); });
}

void MatrixScene::sendBack(MatrixObject* option)
{
    isDragging_ = false;
    option->returnToBase();
}

void MatrixScene::solve()
{
    controlSolve(int(++problem_));
    onlooker_->cheer();
    runAfter(this, 1.2f, [this] { startBoard(); });
}

} // namespace HalvoGameCommon::Matrix
