#include "games/stage/common/stage_spine.h"

#include "foundation/spine_util.h"
#include "games/stage/common/stage_effects.h"

namespace HalvoGameCommon::StageKit
{

StageSpine* StageSpine::create(const std::string& skeleton, const std::string& atlas)
{
    auto* spine = make<StageSpine>();
    spine->createSpine(skeleton, atlas);
    return spine;
}

void StageSpine::createSpine(const std::string& skeleton, const std::string& atlas, Node* parent)
{
    skeletonNode = SpineUtil::createSkeletonAnimation(getImagePath_spine(skeleton), getImagePath_spine(atlas));
    skeletonNode->setEventListener([this](Skeleton::Entry*, const std::string& event) { dispatch(event); });
    (parent ? parent : this)->addChild(skeletonNode);
    setCascadeOpacity(true);
}

// --- Playing

void StageSpine::show_anim_loop(const std::string& name, int track)
{
    removeEventForce();
    skeletonNode->setAnimation(track, name, true);
}

void StageSpine::show_anim_2_loop(const std::string& first, const std::string& loop, Callback loopStarted, int track)
{
    auto startLoop = [=, this] {
        skeletonNode->setAnimation(track, loop, true);
        if (loopStarted) loopStarted();
    };
    show_anim_onFinished(first, startLoop, track);
}

void StageSpine::show_anim_onFinished(const std::string& name, Callback finished, int track)
{
    removeEventForce();
    Skeleton::Entry* entry = skeletonNode->setAnimation(track, name, false);
    if (!finished) return;
    entry->onComplete = [this, finished = std::move(finished)](Skeleton::Entry*) {
        Ref<Node> keep(this);
        finished();
    };
}

void StageSpine::showOnce(const std::string& name, Callback finished)
{
    skeletonNode->setVisible(true);
    show_anim_onFinished(name, [this, finished = std::move(finished)] {
        skeletonNode->setVisible(false);
        if (finished) finished();
    });
}

void StageSpine::showAndRemove(const std::string& name)
{
    show_anim_onFinished(name, [this] { runAction(act::sequence({act::delay(0.01f), act::removeSelf()})); });
}

// --- Events

void StageSpine::addEvent(const std::string& name, Callback callback)
{
    eventCallbacks_.try_emplace(name, std::move(callback));
}

void StageSpine::addRepeatEvent(const std::string& name, Callback callback)
{
    repeatEventCallbacks_.try_emplace(name, std::move(callback));
}

void StageSpine::removeEventForce()
{
    eventCallbacks_.clear();
    repeatEventCallbacks_.clear();
}

// A callback may start another animation, which empties both maps.
void StageSpine::dispatch(const std::string& event)
{
    Ref<Node> keep(this);
    if (auto once = eventCallbacks_.extract(event); once && once.mapped()) once.mapped()();
    auto always = repeatEventCallbacks_.find(event);
    if (always == repeatEventCallbacks_.end()) return;
    if (Callback callback = always->second) callback();
}

// --- Followers

static std::string getFollowerKey(const char* kind, const std::string& name, const Node* node)
{
    return kind + name + " " + std::to_string(uintptr_t(node));
}

void StageSpine::attachNodeToBone(const std::string& name, Node* node, Vec2 offset, Follow follow)
{
    auto followBone = [=, skeleton = skeletonNode, node = Ref<Node>(node)](float) {
        Skeleton::Bone bone;
        if (!skeleton->getBone(name, bone)) return false;
        if (follow.position && node->getParent())
            node->setPosition(convertPoint(skeleton, bone.toSkeleton * offset, node->getParent()));
        if (follow.scale) node->setScale(bone.worldScaleX, bone.worldScaleY);
        if (follow.rotation) node->setRotation(-bone.worldRotationX);
        return true;
    };
    if (followBone(0)) skeletonNode->setFrameCallback(getFollowerKey("bone ", name, node), followBone);
}

void StageSpine::detachNodeFromBone(const std::string& bone, Node* node)
{
    skeletonNode->removeFrameCallback(getFollowerKey("bone ", bone, node));
}

void StageSpine::attachOpacityNodeToSlot(const std::string& slot, Node* node)
{
    auto followSlot = [slot, skeleton = skeletonNode, node = Ref<Node>(node)](float) {
        float alpha = 0;
        if (!skeleton->getSlotAlpha(slot, alpha)) return false;
        node->setOpacity(int(alpha * 255));
        return true;
    };
    if (followSlot(0)) skeletonNode->setFrameCallback(getFollowerKey("slot ", slot, node), followSlot);
}

void StageSpine::detachOpacityNodeToSlot(const std::string& slot, Node* node)
{
    skeletonNode->removeFrameCallback(getFollowerKey("slot ", slot, node));
}

} // namespace HalvoGameCommon::StageKit
