/*
 * Runs the game from problem to problem: blocks slide in, the child drags them, the right ones
 * land, and the finished number is celebrated and cleared away. Blocks report touches through
 * callbacks, and question_ knows the awaited value, so a drop is right only if the block is
 * getNextBlock() and lies over the frame. A placed block moves from available_ to placed_, and
 * nextDigit() then advances the question. Timers and done callbacks chain the steps up to
 * clearAway(), which starts the next problem or ends the game. table_ holds what belongs to one
 * problem.
 */
#include "games/counting/number_blocks/number_blocks_scene.h"

#include "gamekit/figures/onlooker.h"
#include "gamekit/guides/click_hand.h"
#include "gamekit/kit_game.h"
#include "gamekit/right_answer.h"
#include "gamekit/stagecraft.h"
#include "games/counting/common/number_voice.h"
#include "games/counting/number_blocks/number_blocks_object.h"
#include "games/counting/number_blocks/number_blocks_question.h"
#include "games/counting/number_blocks/place_colors.h"

namespace HalvoGameCommon::NumberBlocks
{

using namespace Stagecraft;

static const KitGame<NumberBlocksScene> numberBlocks("NumberBlocks");

using Block = NumberBlocksObject;

constexpr Color kBackdrop{219, 213, 189};
constexpr Vec2 kFrame{1024, 773}, kQuestion{1024, 1288};
constexpr Vec2 kShelf{1256, 525}; // in the picture of the room
constexpr float kFrameRim = 20, kRowBottom = 92, kRowGap = 65;
// The centre of a resting block is 141.5 above its foot, so at -191.5 its top is 50 below the
// screen's edge.
constexpr float kHalfHeight = Block::kCell.height * Block::kRestingScale / 2, kBelowTheScreen = -kHalfHeight - 50;
constexpr float kBlockApart = 0.15f, kSlide = 0.45f;
enum { kPlacedZ = 5, kRowZ = 10, kHeldZ = 100 };

// --- Set-up

bool NumberBlocksScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("numberblocks.bank");
    addChild(ColorLayer::create(kBackdrop));
    Sprite* room = addSprite(this, "playroom.png", {getContentSize().width / 2, 0}, anchor::bottom);
    room->setScale(std::max(2.f, getContentSize().width / 1708));
    onlooker_ = place(room, Onlooker::create(2), kShelf);
    onlooker_->setScale(0.4f);
    table_ = addGameRoot();
    voice_ = place(this, make<NumberVoice>(), {});
    if (getLevel() == 1) guide_ = addGameRoot();
    return true;
}

void NumberBlocksScene::prepareStart()
{
    problems_ = drawProblems(getLevel());
    setTotalProblems(int(problems_.size()));
    if (!problems_.empty()) setProblem();
}

void NumberBlocksScene::handleStart()
{
    if (problems_.empty()) return controlGameComplete();
    runAfter(this, 0.5f, [this] {
        problemStart();
        // Counts from the same moment as problemStart(), which lets blocks be touched after 1
        // second, so the hand comes a second later.
        showHandAfter(2);
    });
}

// --- A problem

void NumberBlocksScene::setProblem()
{
    std::vector<int> spoken = problems_[problem_].blocks;
    spoken.push_back(getNumber());
    voice_->prepare(spoken);

    // This lets go of the old blocks, to which available_ and placed_ hold bare pointers, so both
    // must be emptied here.
    table_->removeAllChildren();
    available_.clear();
    placed_.clear();
    isPlacing_ = false;
    Size size{Block::kCell.width * float(countDigits(getNumber())) + 2 * kFrameRim,
              Block::kCell.height + 2 * kFrameRim};
    frame_ = place(table_, createStretched("image-slot-white.png", size, kNoPlace), kFrame);
    frame_->setName("frame");
    question_ = place(table_, make<NumberBlocksQuestion>(getNumber()), kQuestion);
    layBlocks();
}

void NumberBlocksScene::layBlocks()
{
    auto getWidth = [](int value) { return Block::kCell.width * Block::kRestingScale * float(countDigits(value)); };
    // x ends up at the row's left edge. The blocks 2, 50 and 300 are 140, 280 and 420 wide, with
    // two gaps 970 in all, so it is 1024 - 485 = 539. The half gap makes up for the one gap too
    // many that the loop takes off.
    float x = kFrame.x + kRowGap / 2;
    for (int value : problems_[problem_].blocks) x -= (getWidth(value) + kRowGap) / 2;
    for (int value : problems_[problem_].blocks) {
        auto* block = make<Block>(value, countDigits(value) == countDigits(getNumber()));
        block->home = {x + getWidth(value) / 2, kRowBottom + kHalfHeight};
        block->onTaken = [this, block] { pickUp(block); };
        block->onMoved = [this, block] { carry(block); };
        block->onDropped = [this, block] { drop(block); };
        block->onCancelled = [this, block] { sendBack(block); };
        available_.push_back(place(table_, block, {block->home.x, kBelowTheScreen}, anchor::middle, kRowZ));
        x += getWidth(value) + kRowGap;
    }
}

void NumberBlocksScene::problemStart()
{
    controlReady();
    for (size_t i = 0; i < available_.size(); ++i)
        runSteps(available_[i],
                 {act::delay(kBlockApart * float(i)), ease::cubicInOut(act::moveTo(kSlide, available_[i]->home))});
    playEffect("se_brick_appear.mp3");
    question_->showNumber();
    runAfter(this, 1, [this] {
        question_->start();
        for (Block* block : available_) block->setTouchEnabled(true);
    });
}

Block* NumberBlocksScene::getNextBlock() const
{
    // Values are unique within a problem, so the value finds the one right block.
    auto next = std::ranges::find(available_, question_->getCurrentBlockNum(), &Block::getValue);
    return next == available_.end() ? nullptr : *next;
}

// --- The newcomer's hand

void NumberBlocksScene::showHandAfter(float seconds)
{
    if (!guide_) return;
    hideHand();
    runAfter(guide_, seconds, [this] {
        auto* hand = ClickHand::create();
        guide_->addChild(hand, 0, "tutorialHand");
        // Not null here: the guide goes with the first right block, and until then the highest
        // digit, which isn't zero, is awaited.
        hand->showDrag(getNextBlock()->home, kFrame);
    });
}

void NumberBlocksScene::hideHand()
{
    if (!guide_) return;
    guide_->stopAllActions();
    guide_->removeAllChildren();
}

// --- Dragging

bool NumberBlocksScene::isOverFrame(const Block* block) const
{
    return frame_->getBoundingBox().contains(block->getPosition());
}

void NumberBlocksScene::pickUp(Block* block)
{
    table_->reorderChild(block, kHeldZ);
    block->lift();
    voice_->say(block->getValue());
    hideHand();
}

void NumberBlocksScene::carry(Block* block)
{
    bool isOver = isOverFrame(block);
    // Only crossing the frame's edge matters; otherwise the pop and the sound would restart with
    // every move.
    if (isOver == block->isSlotIn) return;
    block->showOverFrame(isOver);
    frame_->setColor(isOver && !isPlacing_ ? question_->getLineColor() : kNoPlace);
    playEffect("se_brick_expansion.mp3");
}

void NumberBlocksScene::drop(Block* block)
{
    if (block != getNextBlock() || !isOverFrame(block)) {
        if (isOverFrame(block)) onlooker_->wonder();
        return sendBack(block);
    }
    isPlacing_ = true;
    // Until nextDigit() the question still asks for this value, so once the block is gone from the
    // list getNextBlock() is null and another block dropped meanwhile goes back.
    std::erase(available_, block);
    placed_.push_back(block);
    int length = countDigits(getNumber()), open = question_->getPlace(), depth = getDepth(getNumber(), open);
    // Lines the block up with the frame's right end and lays it on those below. The 50 of 352
    // moves 140 right and 20 * (3 - 2) = 20 up.
    Vec2 offset{Block::kCell.width / 2 * float(length - open - 1), Block::kStep * float(length - depth)};
    block->land(kFrame + offset, depth, [this, block] {
        table_->reorderChild(block, kPlacedZ);
        frame_->setColor(kNoPlace);
        playEffect("se_brick_drop.mp3");
        nextDigit();
    });
    // One right block is enough; from here on showHandAfter() does nothing.
    if (guide_) std::exchange(guide_, nullptr)->removeFromParent();
}

void NumberBlocksScene::sendBack(Block* block)
{
    // Taking it on the way would stop the move in lift(), and with it the callback below.
    block->setTouchEnabled(false);
    table_->reorderChild(block, kRowZ);
    block->returnOrigin([this, block] {
        block->setTouchEnabled(true);
        showHandAfter(0.5f);
    });
    playEffect("se_brick_quick_moving.mp3");
    frame_->setColor(kNoPlace);
}

void NumberBlocksScene::nextDigit()
{
    // Zeros have no block. For 3005 this passes both in one go and covers each with glass.
    for (question_->next(); question_->getPlace() >= 0 && question_->getCurrentBlockNum() == 0; question_->next())
        createEmptyBlock();
    playEffect("se_brick_correct.mp3");
    if (question_->getPlace() < 0) {
        keepRightAnswer();
        // A wrong block still in the hand goes home through this.
        for (Block* block : available_) block->complete();
        return question_->nextLine([this] { runAfter(this, 0.5f, [this] { celebrate(); }); });
    }
    isPlacing_ = false;
    // carry() leaves the frame uncoloured while a block lands, and won't act again until the edge
    // is crossed, so a block already waiting over the frame gets its colour here.
    for (Block* block : available_)
        if (block->isHeld() && isOverFrame(block)) frame_->setColor(question_->getLineColor());
    question_->nextLine();
}

void NumberBlocksScene::createEmptyBlock()
{
    int length = countDigits(getNumber()), open = question_->getPlace(), depth = getDepth(getNumber(), open);
    // The picture's name has depth + 1 zeros: depth 2 for the tens of 305 gives center-000.
    std::string name =
        std::string("image-empty-block-") + (open == 0 ? "right-" : "center-") + std::string(depth + 1, '0') + ".png";
    Vec2 offset{Block::kCell.width * (float(length - 1) / 2 - float(open)),
                Block::kStep * float(length - depth) - Block::kCell.height / 2};
    Sprite* glass = addSprite(table_, name, kFrame + offset, anchor::bottom, kPlacedZ);
    glass->setOpacity(0);
    glass->runAction(ease::sineOut(act::fadeIn(0.3f)));
    // The zero is printed on the block placed last, below the glass, and must rise with it. A
    // number's first digit isn't zero, so placed_ has a block by now.
    placed_.back()->raiseDigit(open, depth);
    playEffect("se_brick_drop.mp3");
}

// --- The number is built

void NumberBlocksScene::celebrate()
{
    question_->complete();
    onlooker_->cheer();
    for (Block* block : placed_) {
        block->setBright(true);
        runAfter(block, 0.8f, [block] { block->setBright(false); });
    }
    voice_->say(getNumber(), [this] { blink(); });
}

void NumberBlocksScene::blink()
{
    auto light = [this](bool bright) {
        return act::call([this, bright] {
            for (Block* block : placed_) block->setBright(bright);
        });
    };
    runSteps(this, {act::delay(0.2f), light(true), act::delay(0.12f), light(false),
                    act::call([] { playEffect("result_rightanswer.mp3"); }), act::delay(0.12f), light(true),
                    act::delay(0.12f), light(false)});
    // The blinking takes 0.56 seconds, so it is over before this.
    runAfter(this, 1, [this] { clearAway(); });
}

void NumberBlocksScene::clearAway()
{
    question_->hideNumber();
    for (size_t i = 0; i < available_.size(); ++i)
        runSteps(available_[i], {act::delay(kBlockApart * float(available_.size() - 1 - i)),
                                 ease::cubicInOut(act::moveTo(kSlide, {available_[i]->home.x, kBelowTheScreen}))});
    // Longer than the digits' 0.9 seconds, since setProblem() removes them with the rest of the
    // table.
    runAfter(this, 1.2f, [this] {
        controlSolve();
        if (++problem_ == problems_.size()) return controlGameComplete();
        setProblem();
        runAfter(this, 0.5f, [this] { problemStart(); });
    });
}

} // namespace HalvoGameCommon::NumberBlocks
