/*
 * Compares the animation files of the bundle with the lists of what the code asks for, which art
 * reads from the current folder. Skeletons must have the listed animations, skins, bones and
 * events, and editor scenes the listed nodes and animations, with lengths inside the given limits.
 * A further test looks at the skeletons' loops and compares their first pose with their last.
 * Failures name the file and go on to the next entry, so one run shows them all.
 */
#include <gtest/gtest.h>

#include "art/figures/asked_table.h"
#include "engine/animation/scene_file.h"
#include "engine/animation/skeleton_data.h"
#include "engine/services/files.h"

using namespace engine;

// The skeletons of the bundle have all that the app's code asks of them.
TEST(Bundle, SkeletonsHaveWhatTheCodeAsksFor)
{
    for (const auto& asked : art::readAskedSkeletons(".")) {
        Ref<SkeletonData> data = SkeletonData::load(asked.file, asked.atlas);
        if (!data) {
            // Reports and goes on instead of ending the test, as the lines below need the data but
            // the other files can still be checked.
            ADD_FAILURE() << asked.file << " is missing";
            continue;
        }
        const auto& content = data->getContent();
        EXPECT_TRUE(Files::getInstance()->exists(content.pagePath)) << asked.file;
        for (const auto& animation : asked.animations) {
            EXPECT_TRUE(data->hasAnimation(animation.name)) << asked.file << " " << animation.name;
            float length = data->getDuration(animation.name);
            EXPECT_GE(length, animation.shortest) << asked.file << " " << animation.name;
            EXPECT_LE(length, animation.longest) << asked.file << " " << animation.name;
        }
        for (const auto& skin : asked.skins) EXPECT_TRUE(data->hasSkin(skin)) << asked.file << " " << skin;
        // findBone gives an index, and 0 is a valid one; a negative number means that there is no
        // such bone.
        for (const auto& bone : asked.bones) EXPECT_GE(content.findBone(bone), 0) << asked.file << " " << bone;
        for (const auto& event : asked.events) {
            // Events belong to single animations, and it is enough if one of them has the event.
            bool isThere = false;
            for (const auto& [name, animation] : content.animations)
                for (const auto& marked : animation.events) isThere |= marked.name == event;
            EXPECT_TRUE(isThere) << asked.file << " " << event;
        }
    }
}

// A bone whose pictures are all transparent in this pose; a group without pictures isn't hidden.
static bool isHidden(const SkeletonData::Content& content, const Pose& pose, int bone)
{
    bool hasSlot = false;
    for (size_t i = 0; i < content.slots.size(); ++i) {
        if (content.slots[i].bone != bone) continue;
        hasSlot = true;
        // A pose holds the channels of all bones first and those of the slots after them. With 10
        // bones, slot 2 begins at 12 * kChannels. One slot that can be seen settles the answer.
        if (pose[(content.bones.size() + i) * kChannels + kSlotAlpha] > 0) return false;
    }
    return hasSlot;
}

TEST(Bundle, LoopsOfSkeletonsEndAsTheyBegin)
{
    for (const auto& asked : art::readAskedSkeletons(".")) {
        Ref<SkeletonData> data = SkeletonData::load(asked.file, asked.atlas);
        // The test above already reports a missing file.
        if (!data) continue;
        const auto& content = data->getContent();
        for (const auto& [name, animation] : content.animations) {
            // Loops are known by name alone: "idle" anywhere in it or "loop" at its end.
            if (name.find("idle") == std::string::npos && !name.ends_with("loop")) continue;
            // Both poses begin as the setup, and the curves then overwrite the places they move.
            // They must be complete before the comparison, because isHidden looks at the alpha of
            // slots that other curves may move.
            Pose first = content.setup, last = content.setup;
            for (const auto& [place, curve] : animation.curves) {
                first[place] = curve.sample(0);
                last[place] = curve.sample(animation.length);
            }
            for (const auto& [place, curve] : animation.curves) {
                const auto& keys = curve.getKeys();
                if (keys.size() == 2 && keys[0].ease == Ease::line) continue; // rays and stripes that go on and on
                // For a slot's channel this gives a number past the last bone. No slot hangs on
                // such a bone, so isHidden says false and the channel is compared.
                int bone = place / kChannels;
                // A jump doesn't show if the bone is hidden at both ends; hidden at one end isn't
                // enough.
                if (isHidden(content, first, bone) && isHidden(content, last, bone)) continue;
                EXPECT_NEAR(first[place], last[place], 0.02) << asked.file << " " << name;
            }
        }
    }
}

// Follows a path such as "a/b/c" one name at a time: it finds the child "a" and then looks for
// "b/c" below it. Of several children with the same name only the first is followed. Gives null
// when a step is missing.
static const SceneFile::Node* findNode(const SceneFile::Node& root, const std::string& path)
{
    std::string name = path.substr(0, path.find('/'));
    for (const auto& child : root.children)
        if (child.name == name) return name == path ? &child : findNode(child, path.substr(name.size() + 1));
    return nullptr;
}

TEST(Bundle, EditorScenesHaveWhatTheCodeAsksFor)
{
    for (const auto& asked : art::readAskedScenes(".")) {
        auto scene = SceneFile::load(asked.file);
        if (!scene) {
            ADD_FAILURE() << asked.file << " is missing";
            continue;
        }
        for (const auto& node : asked.nodes) EXPECT_TRUE(findNode(scene->root, node)) << asked.file << " " << node;
        for (const auto& animation : asked.animations) {
            auto range = scene->ranges.find(animation.name);
            if (range == scene->ranges.end()) {
                ADD_FAILURE() << asked.file << " " << animation.name;
                continue;
            }
            // Ranges count frames, sixty to the second at speed 1: from 0 to 120 at speed 2 lasts
            // one second.
            float length = float(range->second.to - range->second.from) / 60 / scene->speed;
            EXPECT_GE(length, animation.shortest) << asked.file << " " << animation.name;
            EXPECT_LE(length, animation.longest) << asked.file << " " << animation.name;
        }
    }
}
