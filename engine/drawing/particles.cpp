/*
 * Keeps a list of live particles with values drawn from ranges in a property list, and draws them
 * as one batch of quads. create() fills the State once. update() ages, moves and drops particles,
 * then adds those that have fallen due, while draw() mixes the start and finish values of each by
 * its age. Positions count from where the node stood at the particle's birth, so draw() has to
 * make up for how far the node has moved since.
 */
#include "engine/drawing/particles.h"

#include <algorithm>
#include <cmath>
#include <random>
#include <vector>

#include "engine/drawing/renderer.h"
#include "engine/drawing/stand_in.h"
#include "engine/drawing/texture.h"
#include "engine/services/files.h"
#include "engine/services/value_file.h"

namespace engine
{

namespace
{
// Of its own, so that sparks don't change what a game draws by lot.
float anyOf(float middle, float variance)
{
    // Shared by all systems and seeded by default, so each run of the program draws the same
    // sequence.
    static std::minstd_rand generator;
    return middle + variance * std::uniform_real_distribution<float>(-1, 1)(generator);
}

struct Range {
    float middle = 0, variance = 0;
    float pick() const { return anyOf(middle, variance); }
};

struct Shade {
    float channels[4];
};

struct Particle {
    Vec2 source; // the node's position when it began
    Vec2 position, velocity;
    float age = 0, life = 1;
    float size[2], rotation[2];
    Shade color[2];
};

// At t = 0 the first end, at 1 the second: a size from 20 to 4 is 16 at t = 0.25.
float mix(const float (&ends)[2], float t)
{
    return ends[0] + (ends[1] - ends[0]) * t;
}
} // namespace

struct ParticleSystem::State {
    Ref<Texture> texture;
    int most = 0;
    // Below zero there is no end; update() compares it with `elapsed` only from 0 up.
    float duration = -1;
    Vec2 gravity;
    bool additive = false;
    Range life, angle, speed, sourceX, sourceY, size[2], rotation[2], color[2][4];

    bool active = true, autoRemove = false;
    // `due` is how many particles are owed, fractions included, so that slow rates aren't lost
    // between frames.
    float elapsed = 0, due = 0;
    std::vector<Particle> particles;

    void read(const ValueMap& list, const std::string& folder);
    Particle emit(Vec2 source) const;
};

void ParticleSystem::State::read(const ValueMap& list, const std::string& folder)
{
    // A missing key yields an empty Value instead of an error, so a list may leave keys out.
    auto value = [&](const std::string& key) {
        auto found = list.find(key);
        return found == list.end() ? Value() : found->second;
    };
    // The spread is the same to both sides, so a variance's sign means nothing and is dropped.
    auto range = [&](const std::string& key) {
        return Range{value(key).asFloat(), std::abs(value(key + "Variance").asFloat())};
    };
    std::string picture = value("textureFileName").asString();
    // A picture beside the list goes before one of the same name in the search paths.
    texture = loadPicture(Files::getInstance()->exists(folder + picture) ? folder + picture : picture);
    most = std::clamp(value("maxParticles").asInt(), 0, 10000);
    // Read only when it is there, as an absent one must leave the endless -1 in place.
    if (list.contains("duration")) duration = value("duration").asFloat();
    gravity = {value("gravityx").asFloat(), value("gravityy").asFloat()};
    additive = value("additive").asBool();
    life = range("particleLifespan");
    angle = range("angle");
    speed = range("speed");
    sourceX = range("sourcePositionx");
    sourceY = range("sourcePositiony");
    const char* phases[] = {"start", "finish"};
    const char* channels[] = {"Red", "Green", "Blue", "Alpha"};
    // Builds keys such as "startParticleSize" and "finishColorAlpha". Rotation alone has its phase
    // at the end of the key, and "End" for "finish".
    for (int phase = 0; phase < 2; ++phase) {
        size[phase] = range(phases[phase] + std::string("ParticleSize"));
        rotation[phase] = range(phase == 0 ? "rotationStart" : "rotationEnd");
        for (int i = 0; i < 4; ++i) color[phase][i] = range(phases[phase] + std::string("Color") + channels[i]);
    }
}

Particle ParticleSystem::State::emit(Vec2 source) const
{
    Particle p;
    p.source = source;
    p.position = {sourceX.pick(), sourceY.pick()};
    float direction = radians(angle.pick());
    p.velocity = Vec2(std::cos(direction), std::sin(direction)) * speed.pick();
    // Above zero, because draw() divides the age by it.
    p.life = std::max(0.01f, life.pick());
    for (int phase = 0; phase < 2; ++phase) {
        p.size[phase] = std::max(0.f, size[phase].pick());
        p.rotation[phase] = rotation[phase].pick();
        // The variance may carry a channel past either end. Clamped here, every mixture of the two
        // phases stays within 0 to 1 as well.
        for (int i = 0; i < 4; ++i) p.color[phase].channels[i] = std::clamp(color[phase][i].pick(), 0.f, 1.f);
    }
    return p;
}

ParticleSystem::ParticleSystem() : state_(std::make_unique<State>())
{
    setAnchorPoint({0.5f, 0.5f});
}

ParticleSystem::~ParticleSystem() = default;

ParticleSystem* ParticleSystem::create(const std::string& plist)
{
    ValueMap list = readValueMap(plist);
    if (list.empty()) return nullptr;
    auto* system = make<ParticleSystem>();
    // The folder keeps its slash: "fx/spark.plist" gives "fx/". Without a slash, rfind's npos + 1
    // wraps to 0 and the folder is empty.
    system->state_->read(list, plist.substr(0, plist.rfind('/') + 1));
    return system;
}

void ParticleSystem::start()
{
    state_->active = true;
    state_->elapsed = state_->due = 0;
    state_->particles.clear();
}

void ParticleSystem::stop()
{
    state_->active = false;
}

bool ParticleSystem::isActive() const
{
    return state_->active;
}

float ParticleSystem::getLife() const
{
    return state_->life.middle;
}

void ParticleSystem::setAutoRemove(bool remove)
{
    state_->autoRemove = remove;
}

void ParticleSystem::onEnter()
{
    Node::onEnter();
    scheduleUpdate();
}

void ParticleSystem::update(float seconds)
{
    State& s = *state_;
    // The speed changes before the place, so gravity already counts in the same step.
    for (Particle& p : s.particles) {
        p.age += seconds;
        p.velocity += s.gravity * seconds;
        p.position += p.velocity * seconds;
    }
    // Before new ones are added, so that the dead free their places in this very frame, and draw()
    // meets no age beyond a life.
    std::erase_if(s.particles, [](const Particle& p) { return p.age >= p.life; });

    if (s.active) {
        // Enough a second to replace those that die: 100 at most with a life of 2 seconds makes 50
        // a second, 5 in a frame of 0.1. The cap keeps a long frame from running the loop more
        // than most + 1 times. What is due while the list is full is dropped, not saved up for a
        // burst.
        s.due = std::min(s.due + seconds * float(s.most) / std::max(0.01f, s.life.middle), float(s.most + 1));
        for (; s.due >= 1; --s.due)
            if (int(s.particles.size()) < s.most) s.particles.push_back(s.emit(getPosition()));
        s.elapsed += seconds;
        // A duration of 0 thus still gets one round of particles before it stops.
        if (s.duration >= 0 && s.elapsed >= s.duration) stop();
    } else if (s.particles.empty() && s.autoRemove) {
        // Last of all, since removal may release this object. It comes at the earliest one update
        // after the stop.
        removeFromParent();
    }
}

void ParticleSystem::draw(Renderer& renderer, const Affine& nodeToWorld)
{
    // Turns a distance in the parent's space into the node's own, hence no translation. With a
    // scale of 2 and the node moved from x = 100 to 130, the source lies -30 away, -15 in own
    // points; nodeToWorld doubles that again and the particle stays where it was.
    Affine toOwn = getNodeToParentTransform().inverse();
    toOwn.tx = toOwn.ty = 0;
    Color tint = getShownColor();
    const int tints[] = {tint.r, tint.g, tint.b, tint.a};
    std::vector<Vertex> vertices;
    for (const Particle& p : state_->particles) {
        float t = p.age / p.life;
        int shade[4];
        for (int i = 0; i < 4; ++i)
            shade[i] = int(mix({p.color[0].channels[i], p.color[1].channels[i]}, t) * float(tints[i]) + 0.5f);
        Vertex corner = Vertex::at(0, 0, 0, 0, {shade[0], shade[1], shade[2], shade[3]});
        Vec2 center = p.position + toOwn * (p.source - getPosition());
        // Negative because the list counts clockwise while the sine and cosine below turn
        // counter-clockwise.
        float half = mix(p.size, t) / 2, turn = radians(-mix(p.rotation, t));
        // Two vectors at right angles, each half a side long; the corners are their sums and
        // differences.
        Vec2 across(std::cos(turn) * half, std::sin(turn) * half), up(-across.y, across.x);
        for (auto [x, y] : {Vec2(-1, -1), Vec2(1, -1), Vec2(1, 1), Vec2(-1, 1)}) {
            Vec2 point = center + across * x + up * y;
            corner.x = point.x;
            corner.y = point.y;
            corner.u = (x + 1) / 2;
            // Texture rows count from the top, so the upper corners, y = 1, get v = 0.
            corner.v = (1 - y) / 2;
            vertices.push_back(corner);
        }
    }
    renderer.quads(vertices, nodeToWorld, state_->texture, state_->additive ? Blend::additive : Blend::normal);
}

} // namespace engine
