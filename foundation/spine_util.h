#pragma once

#include <map>
#include <string>

#include "engine/animation/skeleton.h"
#include "engine/engine.h"

// Skeletons stay loaded from screen to screen. At a change of scene all are marked; what
// the next screen doesn't ask for again, and no running game protects, goes.
class SpineUtil
{
public:
    // Never null; see Skeleton::create.
    static Skeleton* createSkeletonAnimation(const std::string& skeletonFile, const std::string& atlasFile,
                                             float scale = 1);

    static void addCache(const std::string& skeletonFile, const std::string& atlasFile);
    static SkeletonData* findCache(const std::string& skeletonFile); // null when not loaded
    static void removeCache(const std::string& skeletonFile);
    static void prepareToRemoveCacheAll();
    static void prepareToProtectedCacheAll();
    static void clearProtectedCache();
    static void removeCacheAll(); // the marked ones

    // The node goes and turns with the bone; for good when the duration is below 0.1 s.
    static void runActionNodeWithBone(Skeleton* skeleton, const std::string& bone, Node* node, Vec2 offset,
                                      float duration, bool followScale);

    // Seconds by animation.
    static std::map<std::string, float> getActionDuration(const std::string& skeletonFile);
};
