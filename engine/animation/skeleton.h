#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/node.h"

namespace engine
{

class Texture;

// A parsed skeleton with its atlas; shared by all nodes that show it.
class SkeletonData : public Object
{
public:
    // Found through the search paths; null, with a line in the log, when a file
    // is missing or broken. Files that are still shown somewhere aren't parsed again.
    static SkeletonData* load(const std::string& jsonFile, const std::string& atlasFile);
    // Never null: a skeleton that nobody has drawn yet is empty, but plays every
    // animation, for a second, so that nothing waits for it for ever.
    static SkeletonData* loadOrStandIn(const std::string& jsonFile, const std::string& atlasFile);

    bool hasAnimation(const std::string& name) const;
    float getDuration(const std::string& animation) const; // 0 when missing
    bool hasSkin(const std::string& name) const;
    std::vector<std::string> getAnimationNames() const;

    struct Content; // skeleton_data.h
    const Content& getContent() const { return *content_; }
    Texture* getPage() const; // null when missing

protected:
    ~SkeletonData() override;

private:
    explicit SkeletonData(std::unique_ptr<Content> content);

    std::unique_ptr<Content> content_;
    std::string key_;
};

// A character that moves by bones. Its content size is (0, 0): the position is
// the skeleton's origin.
class Skeleton : public Node
{
public:
    // One animation being played on a track. Stays usable after it was replaced.
    class Entry : public Object
    {
    public:
        std::string animation;
        int track = 0;
        bool loop = false;
        float time = 0;      // may be set; loops wrap it
        float timeScale = 1; // 0: the pose follows `time` as the code sets it
        float end = 0;       // the animation's length
        // Completion also fires at the end of every loop.
        std::function<void(Entry*)> onComplete;
        std::function<void(Entry*, const std::string& event)> onEvent;
    };

    static Skeleton* create(SkeletonData* data); // null without data
    // Never null; see SkeletonData::loadOrStandIn.
    static Skeleton* create(const std::string& jsonFile, const std::string& atlasFile);
    // For callers that do something else when there is no such skeleton: null then.
    static Skeleton* createIfExists(const std::string& jsonFile, const std::string& atlasFile);

    // Replaces what the track plays, from the start. A missing animation gives an
    // entry that shows nothing and never completes.
    Entry* setAnimation(int track, const std::string& name, bool loop);
    // Starts when what the track plays and what waits there has played through,
    // `delay` seconds later.
    Entry* addAnimation(int track, const std::string& name, bool loop, float delay = 0);
    // Blends the track back to those beneath it.
    Entry* setEmptyAnimation(int track, float mixSeconds);
    Entry* getCurrent(int track) const;
    void clearTrack(int track); // the pose stays
    void clearTracks();
    void setMix(const std::string& from, const std::string& to, float seconds);
    void setTimeScale(float scale) { timeScale_ = scale; }

    void setSkin(const std::string& name); // "": the default one
    void setToSetupPose();
    // False when there is no such slot.
    bool getSlotAlpha(const std::string& slot, float& alpha) const;

    // For all entries; an empty function clears it.
    void setCompleteListener(std::function<void(Entry*)> listener) { onComplete_ = std::move(listener); }
    void setEventListener(std::function<void(Entry*, const std::string&)> listener) { onEvent_ = std::move(listener); }

    struct Bone {
        std::string name, parent;
        float rotation = 0; // local, degrees counter-clockwise
        Vec2 world;         // from the skeleton's origin
        float worldScaleX = 1, worldScaleY = 1;
        float worldRotationX = 0; // of its x axis
        Affine toSkeleton;        // from the bone's own space
    };
    // False when there is no such bone.
    bool getBone(const std::string& name, Bone& bone) const;

    // Runs each frame after the pose has moved: what follows a bone belongs here.
    // The same key replaces the callback.
    void setFrameCallback(const std::string& key, std::function<void(float)> callback);
    void removeFrameCallback(const std::string& key);

    // Around what the present pose draws, in the parent's coordinates.
    Rect getPoseBoundingBox() const;
    SkeletonData* getData() const { return data_; }

    void onEnter() override;
    void cleanup() override;
    void update(float seconds) override;
    void draw(Renderer& renderer, const Affine& nodeToWorld) override;

    Skeleton();
    bool init(SkeletonData* data);

protected:
    ~Skeleton() override;

private:
    struct State;

    void tell(Entry* entry, const std::string& event);

    std::unique_ptr<State> state_;
    Ref<SkeletonData> data_;
    float timeScale_ = 1;
    std::function<void(Entry*)> onComplete_;
    std::function<void(Entry*, const std::string&)> onEvent_;
};

} // namespace engine
