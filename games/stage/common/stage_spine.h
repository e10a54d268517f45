#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/animation/skeleton.h"
#include "engine/engine.h"

namespace HalvoGameCommon::StageKit
{

// A skeleton of the game's "spine" folder, which fades with this node.
class StageSpine : public Node
{
public:
    using Callback = std::function<void()>;
    struct Follow {
        bool position = true, scale = false, rotation = false;
    };

    static StageSpine* create(const std::string& skeleton, const std::string& atlas);
    // For derived classes, once. The skeleton hangs on `parent`, or on this node.
    void createSpine(const std::string& skeleton, const std::string& atlas, Node* parent = nullptr);

    // --- Each replaces what its track plays, whose callback then never runs, and forgets the events.
    void show_anim_loop(const std::string& name, int track = 0);
    void show_anim_2_loop(const std::string& first, const std::string& loop, Callback loopStarted = {}, int track = 0);
    void show_anim_onFinished(const std::string& name, Callback finished = {}, int track = 0);
    void showOnce(const std::string& name, Callback finished = {}); // visible just while it plays
    void showAndRemove(const std::string& name);                    // this node goes at its end

    // --- After starting the animation. Of two callbacks for a name the first one stays.
    void addEvent(const std::string& name, Callback callback); // its next occurrence only
    void addRepeatEvent(const std::string& name, Callback callback);
    void removeEventForce();

    // --- Now and in every frame. Nothing happens for a name that the skeleton lacks.
    void attachNodeToBone(const std::string& bone, Node* node, Vec2 offset, Follow follow);
    void detachNodeFromBone(const std::string& bone, Node* node);
    void attachOpacityNodeToSlot(const std::string& slot, Node* node);
    void detachOpacityNodeToSlot(const std::string& slot, Node* node);

    Skeleton* skeletonNode = nullptr;

private:
    void dispatch(const std::string& event);

    std::map<std::string, Callback> eventCallbacks_, repeatEventCallbacks_;
};

} // namespace HalvoGameCommon::StageKit
