/*
 * Shows a scene from an editor file and plays its timeline on the scene's root. Each play stops
 * the one before and loads the timeline afresh. If the scene fails to load, an empty node becomes
 * the root, so the other methods need no check for null.
 */
#include "gamekit/figures/editor_figure.h"

#include "engine/animation/editor_scene.h"
#include "gamekit/simple_util.h"
#include "ui/run_after.h"

namespace HalvoGameCommon
{

bool EditorFigure::init(const std::string& file)
{
    file_ = file;
    root_ = EditorScene::load(file);
    if (!root_) root_ = Node::create();
    setCascadeOpacity(true);
    addChild(root_);
    return true;
}

Node* EditorFigure::getPart(const std::string& way) const
{
    Node* part = root_;
    for (const std::string& name : SimpleUtil::splitWithTrim(way, '/')) {
        // A missing part is reported and then added, so the caller gets a node and the next
        // request finds it.
        if (!part->getChildByName(name)) {
            reportMissing("part", file_ + ": " + way);
            part->addChild(Node::create(), 0, name);
        }
        part = part->getChildByName(name);
    }
    return part;
}

void EditorFigure::run(const std::function<void(Timeline*)>& choose)
{
    stop();
    Timeline* timeline = Timeline::load(file_);
    if (!timeline) return;
    choose(timeline);
    root_->runAction(timeline);
}

void EditorFigure::play(const std::string& animation, std::function<void()> ended)
{
    run([&](Timeline* timeline) { timeline->play(animation, false); });
    // The end is timed by length, not told by the timeline; without a timeline the delay is 0
    // seconds.
    if (ended) runAfter(root_, getSeconds(animation), std::move(ended));
}

void EditorFigure::loop(const std::string& animation)
{
    run([&](Timeline* timeline) { timeline->play(animation, true); });
}

void EditorFigure::playFrames(int from, int to)
{
    run([&](Timeline* timeline) { timeline->playFrames(from, to, false); });
}

void EditorFigure::stop()
{
    root_->stopAllActions();
}

float EditorFigure::getSeconds(const std::string& animation) const
{
    Timeline* timeline = Timeline::load(file_);
    if (!timeline) return 0;
    // Counts 60 frames a second times the speed: 90 frames at speed 1.5 last 90 / 90 = 1 second.
    return float(timeline->getEndFrame(animation) - timeline->getStartFrame(animation)) / (60 * timeline->getSpeed());
}

} // namespace HalvoGameCommon
