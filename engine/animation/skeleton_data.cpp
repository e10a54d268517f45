#include "engine/animation/skeleton_data.h"

#include <algorithm>
#include <filesystem>

#include "engine/animation/atlas.h"
#include "engine/animation/json_reader.h"
#include "engine/base/log.h"
#include "engine/services/files.h"

namespace engine
{

namespace
{

using Content = SkeletonData::Content;

template <class T>
int indexByName(const std::vector<T>& items, const std::string& name)
{
    auto found = std::find_if(items.begin(), items.end(), [&](const T& item) { return item.name == name; });
    return found == items.end() ? -1 : int(found - items.begin());
}

Affine placeInParent(const float* bone)
{
    float cosine = std::cos(radians(bone[kBoneTurn])), sine = std::sin(radians(bone[kBoneTurn]));
    return {cosine * bone[kBoneScaleX],
            sine * bone[kBoneScaleX],
            -sine * bone[kBoneScaleY],
            cosine * bone[kBoneScaleY],
            bone[kBoneX],
            bone[kBoneY]};
}

std::string folderOf(const std::string& path)
{
    return path.substr(0, path.find_last_of('/') + 1);
}

// Data that somebody still shows, by file names and times of change.
std::map<std::string, SkeletonData*>& loaded()
{
    static auto* data = new std::map<std::string, SkeletonData*>;
    return *data;
}

std::string stamp(const std::string& path)
{
    std::error_code error;
    auto changed = std::filesystem::last_write_time(path, error).time_since_epoch().count();
    return path + "@" + std::to_string(changed);
}

} // namespace

int Content::findBone(const std::string& name) const
{
    return indexByName(bones, name);
}

int Content::findSlot(const std::string& name) const
{
    return indexByName(slots, name);
}

const Content::Animation* Content::findAnimation(const std::string& name) const
{
    static const Animation oneSecond{"", 1, {}, {}};
    auto found = animations.find(name);
    if (found != animations.end()) return &found->second;
    return standIn ? &oneSecond : nullptr;
}

const Content::Piece* Content::findPiece(const Skin* skin, int picture) const
{
    for (const Skin* place : {skin, &defaultSkin}) {
        if (!place) continue;
        auto found = place->find(picture);
        if (found != place->end()) return &found->second;
    }
    return nullptr;
}

std::vector<Affine> Content::placeBones(const Pose& pose) const
{
    std::vector<Affine> places;
    places.reserve(bones.size());
    for (size_t i = 0; i < bones.size(); ++i) {
        Affine inParent = placeInParent(&pose[i * kChannels]);
        places.push_back(bones[i].parent < 0 ? inParent : places[bones[i].parent] * inParent);
    }
    return places;
}

SkeletonData* SkeletonData::load(const std::string& jsonFile, const std::string& atlasFile)
{
    auto* files = Files::getInstance();
    std::string jsonPath = files->getFullPath(jsonFile), atlasPath = files->getFullPath(atlasFile);
    if (jsonPath.empty() || atlasPath.empty()) {
        reportMissing("skeleton", jsonPath.empty() ? jsonFile : atlasFile);
        return nullptr;
    }
    std::string key = stamp(jsonPath) + "|" + stamp(atlasPath);
    auto known = loaded().find(key);
    if (known != loaded().end()) return known->second;

    try {
        Atlas atlas = Atlas::parse(files->getString(atlasPath));
        auto content = std::make_unique<Content>(Content::parse(files->getString(jsonPath), atlas));
        content->pagePath = folderOf(atlasPath) + atlas.page;
        auto* data = new SkeletonData(std::move(content));
        data->key_ = key;
        loaded()[key] = data;
        data->autorelease();
        return data;
    } catch (const json::Error& error) {
        log("%s or its atlas is broken: %s", jsonPath.c_str(), error.what());
        return nullptr;
    }
}

SkeletonData* SkeletonData::loadOrStandIn(const std::string& jsonFile, const std::string& atlasFile)
{
    if (SkeletonData* data = load(jsonFile, atlasFile)) return data;
    auto content = std::make_unique<Content>();
    content->standIn = true;
    auto* data = new SkeletonData(std::move(content));
    data->autorelease();
    return data;
}

SkeletonData::SkeletonData(std::unique_ptr<Content> content) : content_(std::move(content)) {}

SkeletonData::~SkeletonData()
{
    loaded().erase(key_);
}

Texture* SkeletonData::getPage() const
{
    return TextureCache::getInstance()->load(content_->pagePath);
}

bool SkeletonData::hasAnimation(const std::string& name) const
{
    return content_->findAnimation(name);
}

float SkeletonData::getDuration(const std::string& animation) const
{
    const auto* found = content_->findAnimation(animation);
    return found ? found->length : 0;
}

bool SkeletonData::hasSkin(const std::string& name) const
{
    return content_->skins.count(name) > 0;
}

std::vector<std::string> SkeletonData::getAnimationNames() const
{
    std::vector<std::string> names;
    for (const auto& [name, animation] : content_->animations) names.push_back(name);
    return names;
}

} // namespace engine
