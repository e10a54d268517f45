#include "games/boards/hundreds_board/hundreds_board_scene.h"

#include <cmath>

#include "app/halvo_game_controller.h"
#include "gamekit/guides/click_hand.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/right_answer.h"
#include "gamekit/speech/speaker_button.h"
#include "gamekit/stagecraft.h"
#include "games/boards/hundreds_board/puzzle_object.h"

namespace HalvoGameCommon::HundredsBoard
{

using namespace Stagecraft;

static const KitGame<HundredsBoardScene> hundredsBoard("HundredsBoard");

static constexpr Vec2 kFirstCell{111.5f, 1333}, kCellStep{135, -136};
static constexpr float kPanelWidth = 610, kPanelX = 1743, kFlippedPanelX = 305;
static constexpr float kSpeakerY = 1312, kSentenceY = 1072, kSlotY = 676, kTallestSentence = 350, kOwlY = 74;
static constexpr float kSnapReach = 0.8f; // of the slot's size
enum Depth { kCells, kTiles, kTouchedTiles, kGuide = 100 };

// --- Set-up

bool HundredsBoardScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("hundredsboard.bank");
    isFlipped_ = ParamManager::getInstance()->options.leftHanded;
    addBackground();
    speakerButton_ = SpeakerButton::create(getImagePath("speaker_normal.png"), getImagePath("speaker_play.png"));
    speakerButton_->setName("speaker");
    speakerButton_->setVisible(false);
    place(area_, speakerButton_, {isFlipped_ ? kFlippedPanelX : kPanelX, kSpeakerY});
    return true;
}

void HundredsBoardScene::addBackground()
{
    constexpr Color kSky{51, 161, 235};
    constexpr float kCoarse = 2;
    addChild(ColorLayer::create(kSky));
    Node* root = addGameRoot();
    addSprite(root, "hundredgame_meadow.png", getMiddle(root))->setScale(kCoarse);
    area_ = addGameArea();
    addSprite(area_, "hundredgame_background.png", getMiddle(root))->setScaleX(isFlipped_ ? -1 : 1);
    owl_ = addSprite(area_, "hundredgame_owl.png", {isFlipped_ ? kFlippedPanelX : kPanelX, kOwlY}, anchor::bottom);
}

void HundredsBoardScene::prepareStart()
{
    level_ = drawLevel(getLevel());
    setTotalProblems(int(level_.problems.size()));
}

void HundredsBoardScene::handleStart()
{
    startProblem(0.6f);
}

// --- A problem

void HundredsBoardScene::startProblem(float delay)
{
    if (problem_ == level_.problems.size()) return controlGameComplete();
    controlReady(int(problem_) + 1);
    runAfter(this, delay, [this] {
        layBoard();
        showQuestion();
        isOpen_ = true;
        isBusy_ = false;
        if (getLevel() == 1 && problem_ == 0) runAfter(board_, 1, [this] { showGuide(); });
    });
}

void HundredsBoardScene::layBoard()
{
    constexpr Color kHollow{36, 132, 204};
    constexpr float kHollowRadius = 60;
    board_ = Node::create();
    area_->addChild(board_);
    auto* hollows = DrawNode::create();
    board_->addChild(hollows, kCells);

    Vec2 first = kFirstCell + Vec2(isFlipped_ ? kPanelWidth : 0, 0);
    for (int i = 0; i < kHighest; ++i) {
        Vec2 cell = first + Vec2(float(i % 10) * kCellStep.x, float(i / 10) * kCellStep.y);
        hollows->drawSolidCircle(cell, kHollowRadius, kHollow);
        auto* tile = PuzzleObject::create(i + 1, cell, i >= level_.boardLimit);
        tile->onPicking = [this, tile] { return pickUp(tile); };
        tile->onMoved = [this, tile] { follow(tile); };
        tile->onDropped = tile->onCancelled = [this, tile] {
            isBusy_ = false;
            tile->returnToBase();
        };
        tiles_.push_back(place(board_, tile, cell, anchor::middle, kTiles));
    }
}

void HundredsBoardScene::showQuestion()
{
    static constexpr const char* kVoices[] = {"find", "before", "after", "more", "less", "between"};
    float x = speakerButton_->getPositionX();
    slot_ = addSprite(board_, "hundredgame_answerslot_inactive.png", {x, kSlotY});
    slot_->setName("slot");

    std::vector<std::string> numbers;
    for (int number : getSentenceNumbers(getProblem(), ParamManager::getInstance()->options.language)) {
        numbers.push_back(std::to_string(number));
        voiceParams_["num" + std::to_string(numbers.size())] = float(number);
    }
    int question = int(getProblem().question);
    std::string key = getSetting("key_question0" + std::to_string(question + 1));
    std::string sentence = HalvoGameController::getInstance()->getStringWithFormat(key, numbers);
    Size box{slot_->getContentSize().width + 80, slot_->getContentSize().height};
    auto* label = place(board_, createCaption(sentence, 70, Color::white, box, {.wraps = true}), {x, kSentenceY});
    label->setScale(std::min(1.f, kTallestSentence / box.height));

    if (isSettingOn("useTTS"))
        speakerButton_->setTTSInfo(sentence);
    else
        speakerButton_->setVoiceSoundInfo(getVoicePath(getSetting(std::string("key_voice_") + kVoices[question])),
                                          voiceParams_);
    speakerButton_->setAutoPlayWithStart(true);
    speakerButton_->setVisible(true);
    speakerButton_->setTouchEnabled(true);
    runAfter(speakerButton_, problem_ == 0 ? 1.5f : 1, [this] { speakerButton_->autoPlayWithStart(); });
}

void HundredsBoardScene::showGuide()
{
    if (!takesTiles()) return; // the child is faster
    auto* hand = ClickHand::create();
    board_->addChild(hand, kGuide, "guide");
    hand->showDrag(getRightTile()->getHome(), slot_->getPosition(), {.beforePress = 0.3f, .beforeMove = 0.2f});
}

bool HundredsBoardScene::showHint()
{
    setHinted(true);
    return isOpen_;
}

void HundredsBoardScene::setHinted(bool hinted)
{
    if (isOpen_) getRightTile()->setHinted(hinted);
}

// --- An answer

bool HundredsBoardScene::pickUp(PuzzleObject* tile)
{
    if (!takesTiles() || !tile->isFree()) return false;
    isBusy_ = true;
    tile->toggle();
    board_->reorderChild(tile, kTouchedTiles);
    markCell(tile);
    board_->removeChildByName("guide");
    return true;
}

// The cell keeps its number in sight while the tile is away.
void HundredsBoardScene::markCell(const PuzzleObject* tile)
{
    constexpr Color kInk{18, 76, 143};
    std::string number = std::to_string(tile->getNumber());
    if (board_->getChildByName("base" + number)) return;
    auto* label = createCaption(number, tile->getNumber() == kHighest ? 60 : 65, kInk, {120, 120});
    place(board_, label, tile->getHome(), anchor::middle, kTiles)->setName("base" + number);
}

void HundredsBoardScene::follow(PuzzleObject* tile)
{
    tile->lift();
    Vec2 way = slot_->getPosition() - tile->getPosition();
    Size slot = slot_->getContentSize();
    if (std::abs(way.x) > kSnapReach * slot.width || std::abs(way.y) > kSnapReach * slot.height) return;

    tile->letGo();
    playEffect("put.mp3");
    if (speakerButton_->isPlaying()) speakerButton_->stop(); // else the question is still to come
    speakerButton_->setTouchEnabled(false);
    runSteps(tile, {act::moveTo(0.1f, slot_->getPosition()), act::delay(0.4f), act::call([=, this] { judge(tile); })});
}

void HundredsBoardScene::judge(PuzzleObject* tile)
{
    if (tile != getRightTile()) {
        speakerButton_->setTouchEnabled(true);
        tile->shakeAndFall([this] { isBusy_ = false; });
        owl_->runAction(act::sequence({act::rotateTo(0.15f, -8), act::rotateTo(0.3f, 8), act::rotateTo(0.15f, 0)}));
        return runAfter(this, 1, [this] { controlMiss(); });
    }
    keepRightAnswer();
    speakerButton_->stopAllActions();
    speakerButton_->stop();
    speakerButton_->setAutoPlayWithStart(false);
    speakerButton_->setVisible(false);
    playEffect("answer_right.mp3");
    tile->showRight();
    owl_->runAction(act::jumpBy(0.8f, {}, 50, 2));
    slot_->setTexture(getImagePath("hundredgame_answerslot_active.png"));
    addSprite(slot_, "hundredgame_numberblock_lightgrow.png", getMiddle(slot_));
    runAfter(this, 1, [this] { solve(); });
}

void HundredsBoardScene::solve()
{
    isOpen_ = false;
    controlSolve(int(problem_) + 1);
    runAfter(this, 1.2f, [this] {
        board_->removeFromParent();
        tiles_.clear();
        ++problem_;
        startProblem(0);
    });
}

} // namespace HalvoGameCommon::HundredsBoard
