#include "engine/animation/timeline.h"

#include <cmath>
#include <vector>

#include "engine/animation/scene_file.h"
#include "engine/animation/scene_mark.h"
#include "engine/scene/node.h"

namespace engine
{

namespace
{

Node* findMarked(Node* node, const std::string& id)
{
    auto* mark = dynamic_cast<SceneMark*>(node);
    if (mark && mark->sceneId == id) return node;
    for (const auto& child : node->getChildren()) {
        if (Node* found = findMarked(child, id)) return found;
    }
    return nullptr;
}

void write(Node* node, SceneChannel channel, float value)
{
    switch (channel) {
    case SceneChannel::x:
        return node->setPositionX(value);
    case SceneChannel::y:
        return node->setPositionY(value);
    case SceneChannel::turn:
        return node->setRotation(value);
    case SceneChannel::scaleX:
        return node->setScaleX(value);
    case SceneChannel::scaleY:
        return node->setScaleY(value);
    case SceneChannel::opacity:
        return node->setOpacity(int(value));
    case SceneChannel::visible:
        return node->setVisible(value >= 0.5f);
    }
}

} // namespace

struct Timeline::State {
    struct Moved {
        Ref<Node> node; // null: the target, which holds the timeline
        const SceneFile::Move* move;
    };

    std::shared_ptr<const SceneFile> file;
    std::vector<Moved> moved; // while it runs
    SceneFile::Range range;
    float frame = 0, speed = 1;
    bool loop = false, playing = false, written = true;

    void play(SceneFile::Range frames, bool looping)
    {
        range = frames;
        frame = float(frames.from);
        loop = looping;
        playing = true;
    }

    void show(Node* target) const
    {
        for (const auto& [node, move] : moved)
            write(node ? node.get() : target, move->channel, move->curve.sample(frame));
    }

    void advance(float seconds)
    {
        frame += seconds * 60 * speed;
        if (frame < float(range.to)) return;
        float length = float(range.to - range.from);
        playing = loop && length > 0;
        frame = playing ? float(range.from) + std::fmod(frame - float(range.from), length) : float(range.to);
    }
};

Timeline::Timeline() : state_(std::make_unique<State>()) {}
Timeline::~Timeline() = default;

Timeline* Timeline::load(const std::string& name)
{
    auto file = SceneFile::load(name);
    if (!file) return nullptr;
    auto* timeline = new Timeline;
    timeline->state_->speed = file->speed;
    timeline->state_->file = std::move(file);
    timeline->autorelease();
    return timeline;
}

void Timeline::play(const std::string& animation, bool loop)
{
    if (hasAnimation(animation)) state_->play(state_->file->ranges.at(animation), loop);
}

void Timeline::playFrames(int from, int to, bool loop)
{
    state_->play({from, to}, loop);
}

void Timeline::showFrame(int frame)
{
    state_->frame = float(frame);
    state_->playing = state_->written = false;
}

bool Timeline::hasAnimation(const std::string& animation) const
{
    return state_->file && state_->file->ranges.count(animation) > 0;
}

int Timeline::getStartFrame(const std::string& animation) const
{
    return hasAnimation(animation) ? state_->file->ranges.at(animation).from : 0;
}

int Timeline::getEndFrame(const std::string& animation) const
{
    return hasAnimation(animation) ? state_->file->ranges.at(animation).to : 0;
}

int Timeline::getLastFrame() const
{
    return state_->file ? state_->file->frames : 0;
}

float Timeline::getSpeed() const
{
    return state_->speed;
}

void Timeline::setSpeed(float speed)
{
    state_->speed = speed;
}

void Timeline::start(Node* target)
{
    Action::start(target);
    state_->moved.clear();
    state_->written = false;
    if (!state_->file) return;
    for (const auto& move : state_->file->moves) {
        if (Node* node = findMarked(target, move.id)) state_->moved.push_back({node == target ? nullptr : node, &move});
    }
    state_->show(target); // or a frame would be drawn before it
}

float Timeline::step(float seconds)
{
    constexpr float kRunning = -1;
    if (!state_->playing && state_->written) return kRunning;
    if (state_->playing) state_->advance(seconds);
    state_->written = true;
    state_->show(getTarget());
    return kRunning;
}

void Timeline::stop()
{
    state_->moved.clear();
    Action::stop();
}

Action* Timeline::clone() const
{
    auto* copy = new Timeline;
    *copy->state_ = *state_;
    copy->state_->moved.clear();
    copy->setTag(getTag());
    copy->autorelease();
    return copy;
}

} // namespace engine
