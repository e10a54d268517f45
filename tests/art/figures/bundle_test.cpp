#include <gtest/gtest.h>

#include "art/figures/asked_table.h"
#include "engine/animation/skeleton_data.h"
#include "engine/services/files.h"

using namespace engine;

// The skeletons of the bundle have all that the app's code asks of them.
TEST(Bundle, SkeletonsHaveWhatTheCodeAsksFor)
{
    for (const auto& asked : art::readAskedSkeletons("art/skeletons/asked.tsv")) {
        Ref<SkeletonData> data = SkeletonData::load(asked.file, asked.atlas);
        if (!data) {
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
        for (const auto& bone : asked.bones) EXPECT_GE(content.findBone(bone), 0) << asked.file << " " << bone;
        for (const auto& event : asked.events) {
            bool isThere = false;
            for (const auto& [name, animation] : content.animations)
                for (const auto& marked : animation.events) isThere |= marked.name == event;
            EXPECT_TRUE(isThere) << asked.file << " " << event;
        }
    }
}
