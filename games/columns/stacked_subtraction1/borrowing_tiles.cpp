/*
 * Plays a subtraction with tiles: taps break a ten off the first number and then strike the second
 * number down to nothing. start slides both numbers in, parts them into tens and ones and focuses
 * the first tile. A tap on the focused tile clears the focus and runs an animation that ends in
 * nextBlockStep, which focuses another tile or calls done_. The numbers on the tiles are the
 * running state: in 32 - 15, the first row goes from 30 and 2 to 10 and 7.
 */
#include "games/columns/stacked_subtraction1/borrowing_tiles.h"

#include "gamekit/halvo_game_scene.h"
#include "games/columns/common/column_effects.h"

namespace HalvoGameCommon::StackedOperation
{

static constexpr float kHeight = Subtraction1Block::kSize.height, kRowStep = kHeight + 12;
static constexpr float kSideX = 151; // the ones' to the right of the line, the tens' to its left
static constexpr float kOverlap = 26, kLineHeight = 820, kLineY = -24;
// Higher is in front: a struck tile covers the sparks, and these cover the tile that strikes.
enum Layers { kWholeZ = 2, kTenZ = 5, kFirstZ = 10, kParticleZ = 15, kSecondZ = 20 };

// Down and up by the same depth, so the tile ends where it began.
static Action* dip(float depth, float duration)
{
    return act::sequence(
        {ease::sineOut(act::moveBy(duration, {0, -depth})), ease::sineIn(act::moveBy(duration, {0, depth}))});
}

// --- Coming in

bool BorrowingTiles::init(const ColumnProblem& problem)
{
    setCascadeOpacity(true);
    auto addRow = [this](int number, BlockType onesType, BlockType tensType, float y) {
        // All three tiles start hidden on the same spot. 32 makes a whole of 32, ones of 2 and
        // tens of 30.
        Row row{addTile(number, tensType, {0, y}), addTile(number % 10, onesType, {0, y}),
                addTile(number / 10 * 10, tensType, {0, y})};
        row.whole->setLocalZOrder(kWholeZ);
        return row;
    };
    second_ = addRow(problem.second, BlockType::secondOnes, BlockType::secondTens, kHeight / 2);
    first_ = addRow(problem.first, BlockType::firstOnes, BlockType::firstTens, kHeight / 2 + kRowStep);
    return true;
}

Subtraction1Block* BorrowingTiles::addTile(int number, BlockType type, Vec2 position)
{
    auto* tile = Subtraction1Block::create(number, type);
    tile->setPosition(position);
    tile->setVisible(false);
    addChild(tile);
    return tile;
}

void BorrowingTiles::start(std::function<void()> done)
{
    // The delays below all count from this call. The tiles arrive at 1.4 and 1.6 s, the line
    // starts at 2.12 s, and the rows part at 2.3 and 2.6 s.
    done_ = std::move(done);
    slideIn(first_.whole, 0.6f);
    slideIn(second_.whole, 0.8f);
    divideBlock(first_, 2.3f);
    divideBlock(second_, 2.6f);
    runAfter(this, 2.12f, [this] { showSeparateDashLine(); });
}

// From beyond the parent's left edge
void BorrowingTiles::slideIn(Node* tile, float delay)
{
    Vec2 place = tile->getPosition();
    // In this node's space the parent's left edge is at -getPositionX(); one tile width more puts
    // the start beyond it.
    tile->setPositionX(-getPositionX() - Subtraction1Block::kSize.width);
    tile->setVisible(true);
    tile->runAction(act::sequence({act::delay(delay), act::call([] { playEffect("se_subtraction1_start_moving.mp3"); }),
                                   ease::cubicOut(act::moveTo(0.8f, place))}));
}

void BorrowingTiles::divideBlock(Row& row, float delay)
{
    constexpr float kOvershoot = 10;
    // Goes 161 outwards and 10 back, to rest at 151. The parts show after the same delay that
    // hides the whole, so the change is not seen.
    auto part = [delay](float side) {
        return act::sequence({act::delay(delay), act::show(),
                              ease::sineOut(act::moveBy(0.24f, {side * (kSideX + kOvershoot), 0})),
                              ease::sineIn(act::moveBy(0.08f, {-side * kOvershoot, 0}))});
    };
    row.whole->runAction(act::sequence({act::delay(delay), act::hide()}));
    row.ones->runAction(part(1));
    // A number below 10 has a tens tile of 0, which parts like the rest and then fades. Hiding it
    // at the end also keeps touch from finding it.
    row.tens->runAction(row.tens->getNum() > 0 ? part(-1)
                                               : act::sequence({part(-1), act::delay(0.5f),
                                                                ease::cubicOut(act::fadeOut(0.1f)), act::hide()}));
}

void BorrowingTiles::showSeparateDashLine()
{
    Node* line = createDashedLine(kLineHeight, kLineHeight, 0);
    line->setPositionY(kLineY);
    addChild(line);
    // Taps do nothing until this first focus, as touch turns them down while focused_ is null.
    drawDashedLine(line, 0.03f, [this] { runAfter(this, 0.2f, [this] { focus(first_.tens); }); });
}

// --- Taps

void BorrowingTiles::focus(Subtraction1Block* tile)
{
    focused_ = tile;
    tile->setPulsing(true);
}

bool BorrowingTiles::touch(Vec2 worldPoint)
{
    auto isHit = [point = convertToNodeSpace(worldPoint)](Node* tile) {
        // The null test is for ten_, which is made only when a ten is broken off.
        return tile && tile->isVisible() && tile->getBoundingBox().contains(point);
    };
    if (!focused_) return false;
    if (isHit(focused_)) {
        // Cleared before the step starts, so more taps during the animation neither repeat it nor
        // shake a tile.
        std::exchange(focused_, nullptr)->setPulsing(false);
        playEffect("se_block_touch.mp3");
        switch (step_) {
        case Step::breakTen:
            makeRegroupingBlock();
            break;
        case Step::takeOnes:
            onesBlockTouch();
            break;
        case Step::takeTens:
            tensBlockTouch();
            break;
        }
        return true;
    }
    for (Node* tile : {first_.ones, first_.tens, second_.ones, second_.tens, ten_})
        if (isHit(tile)) {
            shake(tile);
            return true;
        }
    return false;
}

// The tens jump up and leave a ten there, which slides over to the ones.
void BorrowingTiles::makeRegroupingBlock()
{
    constexpr Vec2 kUp{0, kRowStep};
    Subtraction1Block* tens = first_.tens;
    tens->setLocalZOrder(kFirstZ);
    tens->runAction(
        act::sequence({ease::sineOut(act::moveBy(0.25f, kUp)), act::call([tens] { tens->setNum(tens->getNum() - 10); }),
                       act::delay(0.5f), ease::sineIn(act::moveBy(0.25f, -kUp))}));
    // Placed where the tens are at the top of their jump and shown at 0.25 s, just as they lose
    // 10: 30 seems to split into 20 and 10. The height is read before the jump has moved anything.
    ten_ = addTile(10, BlockType::firstTens, Vec2(-kSideX, tens->getPositionY()) + kUp);
    ten_->setLocalZOrder(kTenZ);
    // Slides from -151 to 151 but stays one row above the first number's ones, where it will
    // strike from.
    ten_->runAction(act::sequence(
        {act::delay(0.25f), act::show(), ease::cubicOut(act::moveBy(0.8f, {2 * kSideX, 0})), act::call([this] {
             ten_->setBlockType(BlockType::firstOnes);
             nextBlockStep();
         })}));
}

void BorrowingTiles::onesBlockTouch()
{
    std::vector<Action*> steps{strike(ten_, second_.ones, 1)};
    // The strike has not landed when this is read, so 1 means that it takes the last one. In 32 -
    // 15 the fifth strike leaves 5 on the ten, which comes down a row and makes the 2 a 7.
    if (second_.ones->getNum() == 1) { // the rest of the ten joins the ones
        steps.push_back(act::call([this] { first_.ones->setLocalZOrder(kFirstZ); }));
        steps.push_back(act::delay(0.8f));
        steps.push_back(ease::sineIn(act::moveBy(0.4f, {0, -kRowStep})));
        steps.push_back(act::hide());
        steps.push_back(act::call([this] {
            first_.ones->setNum(first_.ones->getNum() + ten_->getNum());
            first_.ones->runAction(dip(10, 0.08f));
        }));
    }
    // Added last, so the next focus waits until the ten has joined the ones.
    steps.push_back(act::call([this] { nextBlockStep(); }));
    ten_->runAction(act::sequence(steps));
}

void BorrowingTiles::tensBlockTouch()
{
    // Also read before the strike: 10 means that these are the last tens, and the pause lets the
    // struck tile drop away first.
    float pause = second_.tens->getNum() == 10 ? 0.8f : 0;
    first_.tens->runAction(act::sequence(
        {strike(first_.tens, second_.tens, 10), act::delay(pause), act::call([this] { nextBlockStep(); })}));
}

// The hammer's way down and back. Both lose the amount, and a target with nothing left drops away.
Action* BorrowingTiles::strike(Subtraction1Block* hammer, Subtraction1Block* target, int amount)
{
    bool isOne = amount == 1;
    // Runs when the hammer lands, so the numbers change at the moment of contact and not at the
    // tap.
    auto hit = [=, this] {
        hammer->setNum(hammer->getNum() - amount);
        target->setNum(target->getNum() - amount);
        blockParticle(target->getPosition());
        playEffect("se_crash.mp3");
        if (target->getNum() > 0) return void(target->runAction(isOne ? dip(18, 0.06f) : dip(14, 0.05f)));
        playEffect("se_disappear.mp3");
        // Two actions run side by side: the tile falls for 0.4 s and fades in the second half of
        // it. Once hidden, it no longer takes taps.
        target->runAction(ease::cubicOut(act::moveBy(0.4f, {0, -60})));
        target->runAction(act::sequence({act::delay(0.2f), ease::sineOut(act::fadeOut(0.2f)), act::hide()}));
    };
    target->setLocalZOrder(kSecondZ);
    float duration = isOne ? 0.2f : 0.12f;
    // The way down is worked out from where the hammer stands now, so it must be at rest. Both
    // hammers stop at the same height, overlapping the lower row by 26, though the ten starts a
    // row higher than the tens.
    Vec2 down{0, kHeight / 2 + kHeight - kOverlap - hammer->getPositionY()};
    return act::sequence(
        {ease::sineIn(act::moveBy(duration, down)), act::call(hit), ease::sineOut(act::moveBy(duration, -down))});
}

void BorrowingTiles::blockParticle(Vec2 point)
{
    // Between -30 and -150 degrees, so the spark flies downwards, 300 to 400 far.
    float angle = -radians(float(randomInt(30, 150)));
    Vec2 way = Vec2(std::cos(angle), std::sin(angle)) * float(randomInt(300, 400));
    auto* spark = Sprite::create(getImagePath("img_particle.png"));
    spark->setPosition(point);
    spark->setScale(2);
    spark->runAction(ease::quintOut(act::moveBy(0.8f, way)));
    spark->runAction(act::sequence({act::delay(0.6f), ease::cubicOut(act::scaleTo(0.3f, 0)), act::removeSelf()}));
    addChild(spark, kParticleZ);
}

void BorrowingTiles::nextBlockStep()
{
    // Both parts at 0 means that the whole second number has been taken away.
    if (second_.ones->getNum() + second_.tens->getNum() == 0) return done_();
    // The ones are cleared before the tens. If the second number has no ones, the tens follow
    // straight after the ten is broken off.
    Step next = second_.ones->getNum() > 0 ? Step::takeOnes : Step::takeTens;
    // The sound marks a change of step; further strikes within the same step skip it.
    if (std::exchange(step_, next) != next) playEffect("se_crash.mp3");
    focus(step_ == Step::takeOnes ? ten_ : first_.tens);
}

} // namespace HalvoGameCommon::StackedOperation
