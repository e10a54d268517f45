/*
 * Lets pucks glide and bounce in a Box2D world and numbers them as they are tapped. setNumber
 * throws away the old pucks and world and builds new walls; createBalls then launches the pucks
 * for that number. update steps the world and copies the bodies' positions to the pucks. A tap
 * goes through onPressed, which numbers a new puck, has it say its number and reports to
 * onPuckPressed. With getFreePuck and enableReaction the owner steers which puck may be tapped
 * next.
 */
#include "games/measuring/number_tracing/hockey_field.h"

#include <box2d/box2d.h>

#include "gamekit/halvo_game_scene.h"
#include "gamekit/play_effect.h"
#include "games/measuring/number_tracing/hockey_puck.h"
#include "ui/place.h"

namespace HalvoGameCommon::Tracing
{

constexpr float kPointsPerMetre = 256;
constexpr float kLeftWall = 24, kRightWall = 1011, kTopWall = 1416, kBottomWall = 44, kWallAboveTen = 436;

static b2Vec2 toMetres(Vec2 point)
{
    return {point.x / kPointsPerMetre, point.y / kPointsPerMetre};
}

struct HockeyField::Physics : b2ContactListener {
    Physics() { world.SetContactListener(this); }

    // One bump in five is heard.
    void BeginContact(b2Contact*) override
    {
        if (randomInt(0, 19) > 3) return;
        std::string sound = "ballbounce_0" + std::to_string(randomInt(1, 4)) + ".mp3";
        playEffect(sound);
    }

    b2World world{{0, 0}};
};

// Both are defined here, where Physics is complete, because a unique_ptr can't delete a type that
// is only declared.
HockeyField::HockeyField() = default;
HockeyField::~HockeyField() = default;

bool HockeyField::init(Size size)
{
    if (!ColorLayer::init({40, 159, 229}, size)) return false;
    place(this, Sprite::create(getImagePath("rink.png")), {}, anchor::bottomLeft);
    tenCounted_ = place(this, Sprite::create(getImagePath("balls_list.png")), {}, anchor::bottomLeft);
    // Makes a world before the first update, which steps it without a check.
    setNumber(0);
    scheduleUpdate();
    return true;
}

void HockeyField::setNumber(int number)
{
    for (const Glider& glider : gliders_) glider.puck->removeFromParent();
    // The bodies die with the old world below, so no glider may keep pointing at one.
    gliders_.clear();
    // Set before the lines below and createWalls, which read it through getReadyCounted.
    number_ = number;
    pressedCount_ = 0;
    tenCounted_->setVisible(getReadyCounted() > 0);
    physics_ = std::make_unique<Physics>();
    createWalls();
}

void HockeyField::createWalls()
{
    // Above ten the floor rises to 436, over the ten that lie there counted.
    float bottom = getReadyCounted() > 0 ? kWallAboveTen : kBottomWall;
    const Vec2 corners[] = {{kLeftWall, bottom}, {kLeftWall, kTopWall}, {kRightWall, kTopWall}, {kRightWall, bottom}};
    b2BodyDef still;
    b2Body* walls = physics_->world.CreateBody(&still);
    for (int i = 0; i < 4; ++i) {
        b2EdgeShape edge;
        edge.SetTwoSided(toMetres(corners[i]), toMetres(corners[(i + 1) % 4]));
        b2Fixture* wall = walls->CreateFixture(&edge, 1);
        wall->SetFriction(0.44f);
        wall->SetRestitution(0.1f);
    }
}

// --- Pucks

void HockeyField::createBalls()
{
    constexpr int kScatter = 100;
    constexpr float kSmallerAboveTen = 0.8f;
    auto scatter = [] { return float(randomInt(-kScatter, kScatter - 1)); };
    // Adds just what is missing: 13 launches three pucks, and a second call launches none.
    while (int(gliders_.size()) < number_ - getReadyCounted()) {
        HockeyPuck* puck = place(this, HockeyPuck::create(), getMiddle(this) + Vec2{scatter(), scatter()});
        // Scaled before launch, which takes the disc's radius from the bounding box.
        if (getReadyCounted() > 0) puck->setScale(kSmallerAboveTen);
        puck->setClickListener([this, puck](Widget*) { onPressed(puck); });
        gliders_.push_back({puck, launch(puck)});
        puck->setName("puck" + std::to_string(gliders_.size()));
    }
}

b2Body* HockeyField::launch(const HockeyPuck* puck)
{
    float angle = radians(float(randomInt(0, 359))), speed = float(randomInt(5, 9));
    b2BodyDef motion;
    motion.type = b2_dynamicBody;
    // Has Box2D check the path between two steps, so that a fast puck doesn't jump past another.
    motion.bullet = true;
    motion.position = toMetres(puck->getPosition());
    // 5 to 9 metres a second are 1280 to 2304 points.
    motion.linearVelocity = {std::cos(angle) * speed, std::sin(angle) * speed};
    motion.angularVelocity = pick<float>({-5, -4.5f, -4, 4, 4.5f, 5});
    motion.linearDamping = 0.7f;
    motion.angularDamping = 0.78f;
    b2Body* body = physics_->world.CreateBody(&motion);

    b2CircleShape disc;
    disc.m_radius = puck->getBoundingBox().size.width / 2 / kPointsPerMetre;
    b2Fixture* rim = body->CreateFixture(&disc, 40);
    rim->SetFriction(2);
    rim->SetRestitution(0.8f);
    return body;
}

void HockeyField::update(float)
{
    constexpr int kIterations = 8;
    for (auto [puck, body] : gliders_)
        if (puck->isHighlighted()) body->SetLinearVelocity({0, 0}); // or it would glide away from a slow tap
    // The step is fixed and ignores the frame's own time, so the pucks' pace follows the frame
    // rate.
    physics_->world.Step(1 / 60.f, kIterations, kIterations);
    for (auto [puck, body] : gliders_)
        puck->setPosition(Vec2(body->GetPosition().x, body->GetPosition().y) * kPointsPerMetre);
}

// --- Counting

void HockeyField::onPressed(HockeyPuck* puck)
{
    if (!puck->pressable) return;
    // A number is given once: with 13, the first puck tapped becomes 11, and tapping it again just
    // repeats that.
    if (!puck->isCounted()) puck->count(getReadyCounted() + ++pressedCount_);
    puck->sayNumber();
    if (onPuckPressed) onPuckPressed();
}

HockeyPuck* HockeyField::getFreePuck() const
{
    // Searched from the end, so the puck launched last comes first.
    auto free = std::find_if(gliders_.rbegin(), gliders_.rend(), [](auto& one) { return !one.puck->isCounted(); });
    return free == gliders_.rend() ? nullptr : free->puck;
}

void HockeyField::enableReaction(const Node* only)
{
    // With null no puck matches, and all of them ignore taps.
    for (const Glider& glider : gliders_) glider.puck->pressable = glider.puck == only;
}

} // namespace HalvoGameCommon::Tracing
