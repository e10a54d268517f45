/*
 * Runs the game: it shows a question beside a board of blocks, lets the right ones be tapped away
 * and moves on once none is left. board_ holds the logical grid and blocks_ the nodes on screen,
 * joined by the same block numbers. A right tap goes from onTouch through fadeout to moveDown, and
 * after the fall to checkSolved. onSolve then closes the stage, and startNextStage opens the next
 * one or ends the game.
 */
#include "games/shapes/falling_shapes/falling_shapes_scene.h"

#include "gamekit/figures/onlooker.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/right_answer.h"
#include "gamekit/speech/speaker_button.h"
#include "gamekit/stagecraft.h"
#include "gamekit/text/colored_part.h"
#include "games/shapes/falling_shapes/falling_shapes.h"

namespace HalvoGameCommon::FallingShapes
{

using namespace Stagecraft;

static const KitGame<FallingShapesScene> fallingShapes("FallingShapes");

static constexpr Size kHalf{1024, 1536}, kQuestionBox{940, 400};
static constexpr Vec2 kQuestionCorner{40, 862}, kOnlooker{280, 110};
// Five columns fill the half: 2 + 5 * 206 - 10 = 1022 of 1024, which leaves 2 on either side.
static constexpr float kPitch = 206, kCellGap = 10, kBoardLeft = 2, kAboveQuestion = 26;
static constexpr Color kSky{8, 119, 191}, kHighlight{248, 199, 65};

static void bounce()
{
    playEffect("blockbounce_0" + std::to_string(randomInt(1, 6)) + ".mp3");
}

// --- Set-up

bool FallingShapesScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("fallingshapes.bank");
    addHalves();
    addSkipButton([this] { onSolve(); });
    return true;
}

void FallingShapesScene::addHalves()
{
    constexpr float kCoarse = 2;
    addChild(ColorLayer::create(kSky));
    Node* root = addGameRoot();
    addSprite(root, "fallingshapes_meadow.png", getMiddle(root))->setScale(kCoarse);
    // The board takes one half and the question the other: 0 and 1024 for left-handed players, the
    // reverse otherwise.
    float boardX = ParamManager::getInstance()->options.leftHanded ? 0 : kHalf.width;
    questionPanel_ = place(root, Node::create(), {kHalf.width - boardX, 0});
    addSprite(questionPanel_, "fallingshapes_flowers.png", {}, anchor::bottomLeft);
    onlooker_ = place(questionPanel_, Onlooker::create(getLevel()), kOnlooker);

    Node* area = addGameArea();
    backgroundFlipped_ = addSprite(area, "fallingshapes_background.png", {boardX, kHalf.height}, anchor::bottomLeft);
    backgroundFlipped_->setFlippedY(true);
    background_ = addSprite(area, "fallingshapes_background.png", {boardX, 0}, anchor::bottomLeft);

    speakerButton_ = SpeakerButton::create(getImagePath("speaker_normal.png"), getImagePath("speaker_play.png"));
    speakerButton_->setName("speaker");
    speakerButton_->setVisible(false);
    place(questionPanel_, speakerButton_, kQuestionCorner + Vec2(0, kAboveQuestion), anchor::bottomLeft);
}

void FallingShapesScene::prepareStart()
{
    board_ = ShapeBoard(loadProblems(readLevelRows(getLevel())));
    const FallingLevel& level = board_.getLevel();
    setTotalProblems(int(level.problems.size()));
    // Ends here because starting a stage would need a first problem to ask.
    if (level.problems.empty()) return controlGameComplete();
    if (level.blockScale != 1)
        for (Sprite* ground : {background_, backgroundFlipped_})
            ground->setTexture(getImagePath("fallingshapes_background_2.png"));
    for (const auto& [number, block] : board_.getBlocks()) addBlock(number);
    startNewStage();
}

float FallingShapesScene::getPitch() const
{
    return kPitch * board_.getLevel().blockScale;
}

Vec2 FallingShapesScene::getPlace(const ShapeBoard::Block& block) const
{
    // Rows count from the bottom and the anchor is the top left corner, so the height of the block
    // is added. At full scale, a block one cell high in column 1, row 2 is placed at 208, 608.
    return Vec2(float(block.column), float(block.row + block.look.height())) * getPitch() + Vec2(kBoardLeft, -kCellGap);
}

FallingShapes* FallingShapesScene::addBlock(int number)
{
    const auto& block = board_.getBlocks().at(number);
    auto* node = FallingShapes::create(block.look, board_.getLevel().blockScale);
    node->setName("block" + std::to_string(number));
    // Keeps the number and not the node, so onTouch can look it up and ignore a block that has
    // gone.
    node->touchUpInsideBlock = [this, number] { onTouch(number); };
    return blocks_[number] = place(background_, node, getPlace(block), anchor::topLeft);
}

// --- A stage

void FallingShapesScene::startNewStage()
{
    // Stages count from 0 here but are reported from 1.
    controlReady(int(stageIndex_) + 1);
    stageActive_ = true;
    isQuestionShown_ = false;
    runAfter(this, 0.4f, [this] { showStart(); });
}

void FallingShapesScene::showStart()
{
    showQuestion();
    if (board_.getLevel().refillOnStart) refill();
    // Checks even without a tap, since the board may hold no answer to this question.
    runAfter(this, 0.3f, [this] { checkSolved(); });
}

void FallingShapesScene::showQuestion()
{
    const FallingShapesProblem& problem = getProblem();
    if (isSettingOn("useTTS"))
        speakerButton_->setTTSInfo(problem.speechText.empty() ? problem.questionText : problem.speechText);
    else
        speakerButton_->setVoiceSoundInfo(getVoicePath(problem.voiceName), problem.voiceParams);
    speakerButton_->setAutoPlayWithStart(true);
    speakerButton_->setTouchEnabled(true);
    speakerButton_->setVisible(true);

    if (questionLabel_) questionLabel_->removeFromParent();
    questionLabel_ =
        createCaption(problem.questionText, 76, Color::white, kQuestionBox, {.horizontal = Align::left, .wraps = true});
    questionLabel_->setName("question");
    questionLabel_->setLineSpacing(10);
    colorPart(questionLabel_, problem.highlightText, kHighlight);
    place(questionPanel_, questionLabel_, kQuestionCorner, anchor::topLeft);
    isQuestionShown_ = true;
}

void FallingShapesScene::refill()
{
    std::vector<int> heights;
    // Must be read before board_.refill stacks the new blocks on top.
    for (int column = 0; column < board_.getLevel().columns; ++column) heights.push_back(board_.getStackHeight(column));
    for (int number : board_.refill(stageIndex_)) {
        const auto& block = board_.getBlocks().at(number);
        FallingShapes* node = addBlock(number);
        // New blocks start above the screen in the order they will lie in. On a stack of 3 at full
        // scale, row 3 starts at 1536 + 206 = 1742 and row 4 at 1948.
        float start = kHalf.height + getPitch() * float(block.row + 1 - heights[size_t(block.column)]);
        float drop = start - node->getPositionY();
        node->setPositionY(start);
        node->isBusy = true;
        runSteps(node, {act::moveBy(0.3f, {0, -drop}), act::call([node] {
                            bounce();
                            node->isBusy = false;
                        })});
    }
}

// --- A tap

void FallingShapesScene::onTouch(int number)
{
    auto found = blocks_.find(number);
    // After the last stage stageIndex_ equals the number of problems, so this test has to come
    // before getProblem.
    if (stageIndex_ >= board_.getLevel().problems.size() || found == blocks_.end() || found->second->isBusy) return;
    FallingShapes* block = found->second;
    if (!getProblem().isAnswer(block->getLook())) {
        onlooker_->wonder();
        return block->wiggle();
    }
    block->fadeout([this, number] { moveDown(number); });
}

void FallingShapesScene::moveDown(int number)
{
    constexpr float kRowAfterRow = 0.1f, kSettling = 0.3f, kGravity = 40; // rows a second, each second
    const auto& gone = board_.getBlocks().at(number);
    // Worked out before board_.moveDown changes the grid that gone refers to. With 7 rows, a block
    // of height 1 in row 2 has 4 rows above it, so the wait below is 0.1 * 4 + 0.3 = 0.7 seconds.
    int rowsAbove = board_.getLevel().rows - gone.row - gone.look.height();
    // Blocks start falling turn by turn. The time follows from distance = gravity * time² / 2: one
    // row takes the root of 2 / 40, about 0.22 seconds.
    for (auto [block, rows, turn] : board_.moveDown(number))
        runSteps(blocks_[block], {act::delay(kRowAfterRow * float(turn)),
                                  act::moveBy(std::sqrt(2 * float(rows) / kGravity), {0, -getPitch() * float(rows)}),
                                  act::call(bounce)});
    runAfter(this, kRowAfterRow * float(rowsAbove) + kSettling, [this, number] {
        // Taken out of blocks_ before the check, which would otherwise still count this hidden
        // block as an answer.
        blocks_.extract(number).mapped()->removeFromParent();
        checkSolved();
    });
    auto isToBeFound = [this](const auto& block) {
        return block.second->isVisible() && getProblem().isAnswer(block.second->getLook());
    };
    // Hidden blocks are left out here, so the right answer is noted as soon as the last one has
    // faded, without waiting for the fall.
    if (isAsking() && std::ranges::none_of(blocks_, isToBeFound)) keepRightAnswer();
}

// Not before the question shows: its blocks may still be to come.
void FallingShapesScene::checkSolved()
{
    if (!isAsking()) return;
    // Counts hidden blocks as well, so while one is waiting to be removed the stage stays open.
    if (std::ranges::none_of(blocks_, [this](auto& block) { return getProblem().isAnswer(block.second->getLook()); }))
        onSolve();
}

// --- The end

void FallingShapesScene::onSolve()
{
    // The skip button and checkSolved can both lead here. Clearing the flag while reading it lets
    // only the first call in a stage through.
    if (!std::exchange(stageActive_, false)) return;
    speakerButton_->stop();
    speakerButton_->setTouchEnabled(false);
    speakerButton_->setAutoPlayWithStart(false);
    onlooker_->cheer();
    controlSolve(int(stageIndex_) + 1);
    runAfter(this, 0.8f, [this] { startNextStage(); });
}

void FallingShapesScene::startNextStage()
{
    // After the last stage the index stays at the number of problems, which makes onTouch ignore
    // the blocks that remain.
    if (++stageIndex_ < board_.getLevel().problems.size()) return startNewStage();
    runAfter(this, 0.5f, [this] { controlGameComplete(); });
}

} // namespace HalvoGameCommon::FallingShapes
