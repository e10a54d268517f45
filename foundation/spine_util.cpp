#include "foundation/spine_util.h"

#include <algorithm>
#include <json/value.h>
#include <set>

#include "foundation/json_text.h"

namespace
{

// Never destroyed: the engine that the skeletons need may be gone by then.
auto& cache = *new std::map<std::string, Ref<SkeletonData>>;
std::set<std::string> marked, guarded, requested;

std::set<std::string> getCachedNames()
{
    std::set<std::string> names;
    for (const auto& [name, data] : cache) names.insert(name);
    return names;
}

float getLatestTime(const Json::Value& json)
{
    float latest = 0;
    for (auto member = json.begin(); member != json.end(); ++member) {
        bool isTime = json.isObject() && member.name() == "time" && member->isNumeric();
        latest = std::max(latest, isTime ? member->asFloat() : getLatestTime(*member));
    }
    return latest;
}

} // namespace

Skeleton* SpineUtil::createSkeletonAnimation(const std::string& skeletonFile, const std::string& atlasFile, float scale)
{
    addCache(skeletonFile, atlasFile);
    requested.insert(skeletonFile);
    Skeleton* skeleton = Skeleton::create(findCache(skeletonFile));
    skeleton->setScale(scale);
    return skeleton;
}

void SpineUtil::addCache(const std::string& skeletonFile, const std::string& atlasFile)
{
    Ref<SkeletonData>& data = cache[skeletonFile];
    if (!data) data = SkeletonData::loadOrStandIn(skeletonFile, atlasFile);
}

SkeletonData* SpineUtil::findCache(const std::string& skeletonFile)
{
    auto found = cache.find(skeletonFile);
    return found == cache.end() ? nullptr : found->second.get();
}

void SpineUtil::removeCache(const std::string& skeletonFile)
{
    cache.erase(skeletonFile);
}

void SpineUtil::prepareToRemoveCacheAll()
{
    marked.merge(getCachedNames());
    requested.clear();
}

void SpineUtil::prepareToProtectedCacheAll()
{
    guarded.merge(getCachedNames());
}

void SpineUtil::clearProtectedCache()
{
    guarded.clear();
}

void SpineUtil::removeCacheAll()
{
    for (const std::string& name : marked)
        if (!guarded.contains(name) && !requested.contains(name)) removeCache(name);
    marked.clear();
}

void SpineUtil::runActionNodeWithBone(Skeleton* skeleton, const std::string& boneName, Node* node, Vec2 offset,
                                      float duration, bool followScale)
{
    Skeleton::Bone bone;
    if (!skeleton->getBone(boneName, bone)) return;

    std::string key = node->getName() + "_action_" + boneName;
    skeleton->setFrameCallback(key, [=, node = Ref<Node>(node)](float) {
        Skeleton::Bone bone;
        skeleton->getBone(boneName, bone);
        node->setVisible(true);
        node->setPosition(offset + bone.world);
        if (followScale) node->setScale(bone.worldScaleX, bone.worldScaleY);
        node->setRotation(-bone.worldRotationX);
    });
    if (duration < 0.1f) return;
    node->runAction(act::sequence({act::delay(duration), act::call([=, skeleton = Ref<Skeleton>(skeleton)] {
                                       skeleton->removeFrameCallback(key);
                                   })}));
}

std::map<std::string, float> SpineUtil::getActionDuration(const std::string& skeletonFile)
{
    Json::Value skeleton;
    std::map<std::string, float> durations;
    if (!parseJson(Files::getInstance()->getString(skeletonFile), skeleton) || !skeleton.isObject()) return durations;
    const Json::Value& animations = skeleton["animations"];
    for (const std::string& name : animations.isObject() ? animations.getMemberNames() : Json::Value::Members())
        durations[name] = getLatestTime(animations[name]);
    return durations;
}
