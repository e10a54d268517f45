#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/animation/curve.h"
#include "engine/animation/skeleton.h"
#include "engine/drawing/texture.h"

namespace engine
{

struct Atlas;

// Every number that animations move, side by side: five a bone, then five a slot.
using Pose = std::vector<float>;
enum BoneChannel { kBoneX, kBoneY, kBoneTurn, kBoneScaleX, kBoneScaleY };
enum SlotChannel { kSlotRed, kSlotGreen, kSlotBlue, kSlotAlpha, kSlotPicture };
constexpr int kChannels = 5;
constexpr float kNoPicture = -1;

struct SkeletonData::Content {
    struct Bone {
        std::string name;
        int parent = -1; // comes before its children
    };
    // A place on a bone that shows one picture at a time. Drawn in this order.
    struct Slot {
        std::string name;
        int bone = 0;
        bool glow = false; // adds its light to what lies beneath
    };
    struct Piece {
        Rect region;   // of the page
        Affine toBone; // from the piece's middle
    };
    using Skin = std::map<int, Piece>; // by picture number

    struct Event {
        float time = 0;
        std::string name;
    };
    struct Animation {
        std::string name;
        float length = 0;
        std::vector<std::pair<int, Curve>> curves; // by place in the pose
        std::vector<Event> events;                 // in order
    };

    std::vector<Bone> bones;
    std::vector<Slot> slots;
    std::vector<std::string> pictures;
    Skin defaultSkin;
    std::map<std::string, Skin> skins;
    std::map<std::string, Animation> animations;
    Pose setup;

    // Stands in for a skeleton that isn't there: it knows every animation.
    bool standIn = false;
    std::string pagePath;

    int findBone(const std::string& name) const; // -1 when missing
    int findSlot(const std::string& name) const;
    const Animation* findAnimation(const std::string& name) const;
    const Piece* findPiece(const Skin* skin, int picture) const;
    int boneChannel(int bone, BoneChannel channel) const { return bone * kChannels + channel; }
    int slotChannel(int slot, SlotChannel channel) const { return (int(bones.size()) + slot) * kChannels + channel; }
    std::vector<Affine> placeBones(const Pose& pose) const; // each from its own space to the skeleton's

    // Throws json::Error.
    static Content parse(const std::string& text, const Atlas& atlas);
};

} // namespace engine
