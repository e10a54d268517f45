/*
 * Simulates the falling boxes with Box2D and lets sprites follow them. Each problem's three boxes
 * are kept in rows_ under its id, from createCandyBoxes until their removal. A row is first let
 * through the upper door and later through the lower one, after which it is destroyed. update
 * steps the world and copies positions to the sprites, so code that moves a box must act on its
 * body.
 */
#include "games/drills/falling_blocks/candy_machine.h"

#include <box2d/box2d.h>

#include "gamekit/play_effect.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::FallingBlocks
{

using namespace Stagecraft;

// One bit for each kind, as Box2D filters collisions by bit masks. The doors have bits of their
// own so that a box can ignore one door and still meet the walls and the other boxes.
enum Category { kWalls = 1, kBoxes = 2, kCreateDoor = 4, kDestroyDoor = 8 };

static constexpr Size kSize{1024, 1440};
// Keeps lengths in the range Box2D is tuned for: the machine's 1024 by 1440 points become 4 by
// about 5.6 units.
static constexpr float kPointsAUnit = 256, kGravity = 20;
static constexpr float kShaftX[] = {176, 511, 846}, kRowHeight = 240, kFrameY = 606;
// The walls reach far above the machine, since new rows start up there and must already be held in
// their shafts, and far below it, where released rows fall out of sight.
static constexpr float kWallX[] = {21, 345, 664, 985}, kThickness = 16, kWallFoot = -3198, kWallTop = 4642;
static constexpr float kCreateDoorY = 631, kDestroyDoorY = 323;
static constexpr int kColors = 9;

// The world's y points down from the machine's top.
static b2Vec2 toWorld(Vec2 point)
{
    return {point.x / kPointsAUnit, (kSize.height - point.y) / kPointsAUnit};
}

static Vec2 toMachine(b2Vec2 point)
{
    return {point.x * kPointsAUnit, kSize.height - point.y * kPointsAUnit};
}

// The rectangle is in machine points. The definition and the material come by value because both
// are completed here, and the world owns the body that is returned.
static b2Body* addBlock(b2World& world, b2BodyDef definition, const Rect& rect, b2FixtureDef material)
{
    definition.position = toWorld(rect.center());
    b2PolygonShape shape;
    shape.SetAsBox(rect.size.width / 2 / kPointsAUnit, rect.size.height / 2 / kPointsAUnit);
    // A pointer to the local shape is enough, because CreateFixture makes its own copy.
    material.shape = &shape;
    b2Body* body = world.CreateBody(&definition);
    body->CreateFixture(&material);
    return body;
}

static b2FixtureDef getMaterial(Category category, float friction, float restitution, float density = 1)
{
    b2FixtureDef material;
    material.filter.categoryBits = category;
    material.friction = friction;
    material.restitution = restitution;
    material.density = density;
    return material;
}

class FallingBlocksCandyMachine::Knocks : public b2ContactListener
{
public:
    bool areHeard = false;

    // Called from within the world's Step, while the world is locked, so bodies must not be
    // created or destroyed here. Only 8 of 20 contacts make a sound, as three boxes landing
    // together cause many.
    void BeginContact(b2Contact*) override
    {
        if (areHeard && randomInt(1, 20) <= 8) playEffect("blockbounce_0" + std::to_string(randomInt(1, 6)) + ".mp3");
    }
};

// Gravity is positive because the world's y points down. The world keeps a bare pointer to the
// listener, so knocks_ is declared before world_ and thereby outlives it.
FallingBlocksCandyMachine::FallingBlocksCandyMachine()
    : knocks_(std::make_unique<Knocks>()), world_(std::make_unique<b2World>(b2Vec2(0, kGravity)))
{
    world_->SetContactListener(knocks_.get());
}

// Defined here because the header only declares b2World and Knocks, and the unique pointers need
// the full types to delete them.
FallingBlocksCandyMachine::~FallingBlocksCandyMachine() = default;

bool FallingBlocksCandyMachine::init()
{
    setContentSize(kSize);
    addSprite(this, "fallingblocks__background_q-area.png", {}, anchor::bottomLeft);
    // Added between the background and the frame, so the boxes pass behind the frame.
    addChild(boxLayer_ = Node::create());
    addSprite(this, "fallingblocks__frame_cut.png", {0, kFrameY}, anchor::bottomLeft);
    addWallsAndDoors();
    scheduleUpdate();
    return true;
}

void FallingBlocksCandyMachine::addWallsAndDoors()
{
    // Spans from the left wall's outer edge to the right wall's, 21 to 1001, so one bar closes all
    // three shafts.
    auto addBar = [this](float y, const b2FixtureDef& material) {
        addBlock(*world_, {}, {kWallX[0], y, kWallX[3] + kThickness - kWallX[0], kThickness}, material);
    };
    b2FixtureDef wall = getMaterial(kWalls, 0.44f, 0.105f);
    for (float x : kWallX) addBlock(*world_, {}, {x, kWallFoot, kThickness, kWallTop - kWallFoot}, wall);
    addBar(kWallFoot, wall);
    addBar(kCreateDoorY, getMaterial(kCreateDoor, 0.44f, 0.105f));
    addBar(kDestroyDoorY, getMaterial(kDestroyDoor, 1, 0.3f));
}

void FallingBlocksCandyMachine::update(float seconds)
{
    constexpr float kLongestStep = 1.f / 20;
    constexpr int kIterations = 8;
    // A slow frame is cut to a twentieth of a second: after 0.2 seconds the world moves on by
    // 0.05. The boxes then fall more slowly for a moment instead of taking a leap that upsets the
    // simulation.
    world_->Step(std::min(seconds, kLongestStep), kIterations, kIterations);
    for (const auto& [problem, row] : rows_) {
        for (const CandyBox& box : row) {
            box.sprite->setPosition(toMachine(box.body->GetPosition()));
            box.sprite->setRotation(-box.body->GetAngle()); // as degrees: a hint of the tilt, which keeps it legible
        }
    }
}

void FallingBlocksCandyMachine::setBounceSounds(bool on)
{
    knocks_->areHeard = on;
}

// --- The boxes

void FallingBlocksCandyMachine::createCandyBoxes(const FallingBlocksProblem& problem, int position)
{
    // Position 0 is centred on the machine's top edge, position 2 lies 480 points above it.
    float y = kSize.height + kRowHeight * float(position);
    // Adding 1 to 8 and wrapping at 9 cannot give the first colour again: 7 and 4 make 11, hence
    // 2. The dot frame needs the two numbers' colours to differ.
    int first = randomInt(0, kColors - 1), second = (first + randomInt(1, kColors - 1)) % kColors;
    // The id must not be in the machine yet, since overwriting its entry would leave the old
    // bodies and sprites without an owner to remove them.
    rows_[problem.id] = {createBox(std::to_string(problem.lhs), false, first, {kShaftX[0], y}),
                         createBox(problem.op == '+' ? "+" : "−", true, randomInt(0, kColors - 1), {kShaftX[1], y}),
                         createBox(std::to_string(problem.rhs), false, second, {kShaftX[2], y})};
}

auto FallingBlocksCandyMachine::createBox(const std::string& text, bool isSign, int color, Vec2 position) -> CandyBox
{
    Node* sprite = addSprite(boxLayer_, "fallingblocks__" + std::to_string(color + 1) + ".png", position);
    if (!isSign)
        addSprite(sprite, "fallingblocks__" + pick<std::string>({"circle", "rectangle", "polygon"}) + ".png",
                  getMiddle(sprite));
    place(sprite, createCaption(text, isSign ? 200 : 150, Color::white), getMiddle(sprite) + Vec2(0, isSign ? 12 : 8));

    b2BodyDef definition;
    definition.type = b2_dynamicBody;
    // One unit a second downwards, 256 points, on top of gravity.
    definition.linearVelocity = {0, 1};
    int way = 2 * randomInt(0, 2) - 1;
    definition.angularVelocity = float(way * randomInt(8, 11) * 4);
    definition.linearDamping = 0.738f;
    definition.angularDamping = 0.78f;
    // Makes Box2D check the path between two steps against other moving boxes as well, so that
    // fast boxes do not pass through each other.
    definition.bullet = true;
    Size size(Vec2(sprite->getContentSize()) - Vec2(4, 4));
    // Centred on the sprite's position, because update puts the sprite where the body's centre is.
    Rect rect(position - Vec2(size) / 2, size);
    return {sprite, addBlock(*world_, definition, rect, getMaterial(kBoxes, 0.25f, 0.095f, 40)), color};
}

// Colours count from 0. The row must still be in the machine, otherwise at() throws.
std::pair<int, int> FallingBlocksCandyMachine::getColors(const FallingBlocksProblem& problem) const
{
    const auto& row = rows_.at(problem.id);
    return {row.front().color, row.back().color};
}

void FallingBlocksCandyMachine::ghostifyCreateCandyBoxes(const FallingBlocksProblem& problem)
{
    letThrough(problem.id, kCreateDoor);
}

void FallingBlocksCandyMachine::ghostifyDestroyCandyBoxes(const FallingBlocksProblem& problem)
{
    constexpr float kOutOfSight = 1.5f;
    letThrough(problem.id, kDestroyDoor);
    // The row stays in rows_ while it falls out, so update keeps moving its sprites. The id is
    // copied, as the problem may be gone by then.
    runAfter(this, kOutOfSight, [this, id = problem.id] { removeCandyBoxes(id); });
}

void FallingBlocksCandyMachine::letThrough(int problem, int door)
{
    for (const CandyBox& box : rows_.at(problem)) {
        b2Fixture* fixture = box.body->GetFixtureList();
        b2Filter filter = fixture->GetFilterData();
        // Clears only the given door's bit, so a box already let through the upper door keeps
        // ignoring it: the mask goes from 0xFFFF to 0xFFFB and then to 0xFFF3.
        filter.maskBits &= uint16_t(~door);
        fixture->SetFilterData(filter);
        // A box at rest may have fallen asleep, and would hang in the air where the door was if
        // not woken.
        box.body->SetAwake(true);
    }
}

// Must not run during the world's Step, as Box2D cannot destroy bodies then.
void FallingBlocksCandyMachine::removeCandyBoxes(int problem)
{
    for (const CandyBox& box : rows_.at(problem)) {
        world_->DestroyBody(box.body);
        box.sprite->removeFromParent();
    }
    rows_.erase(problem);
}

void FallingBlocksCandyMachine::clear()
{
    // Comes first to drop the removals still waiting from ghostifyDestroyCandyBoxes, which would
    // otherwise look up rows that are gone.
    stopAllActions();
    while (!rows_.empty()) removeCandyBoxes(rows_.begin()->first);
}

} // namespace HalvoGameCommon::FallingBlocks
