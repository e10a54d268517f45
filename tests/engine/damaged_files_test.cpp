/*
 * Loads fonts, pictures, scenes and skeletons from damaged copies of packaged files and draws
 * whatever still loads. The fixture writes 32 damaged copies into a folder of its own, hands each
 * path to a loader given by the test, and shows the node that comes back. A loader may return
 * null, which counts as a proper refusal.
 */
#include <filesystem>
#include <fstream>
#include <random>

#include "engine/animation/editor_scene.h"
#include "engine/animation/skeleton.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/services/files.h"
#include "tests/engine/drawing/canvas.h"

using namespace engine;

class DamagedFiles : public Canvas
{
protected:
    // Shows what is left of packaged files that were cut off or have a few wrong bytes.
    void eachOf(const std::string& file, const std::function<Node*(const std::string& path)>& load)
    {
        std::string whole = Files::getInstance()->getString(file);
        ASSERT_FALSE(whole.empty()) << file;
        // Seeded by default, so a run damages the files in the same way as the one before.
        std::minstd_rand dice;
        int shown = 0;
        for (int i = 0; i < 32; ++i) {
            std::string bytes = whole;
            // Copies 0, 4, 8 and so on are cut to a random length, perhaps to nothing; the others
            // keep their length and get one to three bytes overwritten, two for i = 6. The loop
            // below does not run for cut copies, so it never divides by an empty size.
            if (i % 4 == 0) bytes.resize(dice() % bytes.size());
            for (int k = i % 4; k > 0; --k) bytes[dice() % bytes.size()] = char(dice());
            std::string path = folder + "/" + std::to_string(i) + Files::getExtension(file);
            std::ofstream(path, std::ios::binary) << bytes;
            if (Node* node = load(path)) {
                show(node);
                ++shown;
            }
            std::filesystem::remove(path);
        }
        // Without one copy that still loads, the test would pass without drawing anything.
        EXPECT_GT(shown, 0) << file;
    }

    void SetUp() override
    {
        Canvas::SetUp();
        std::filesystem::create_directories(folder);
    }
    void TearDown() override
    {
        Canvas::TearDown();
        std::filesystem::remove_all(folder);
    }

    // The random number keeps test runs that share a temporary folder apart.
    std::string folder = testing::TempDir() + "damaged-" + std::to_string(std::random_device()());
};

TEST_F(DamagedFiles, DoNoHarm)
{
    eachOf("fonts/halvoroundednumber.ttf", [](auto& path) { return Label::createWithFile("1234567890", path, 30); });
    eachOf("games/ferriswheel/main_day_sky_bg_1662.jpg", [](auto& path) { return Sprite::createIfExists(path); });
    eachOf("games/dizedavezod/bubble.csb", [](auto& path) {
        Ref<Timeline> timeline = Timeline::load(path);
        Node* node = EditorScene::load(path);
        if (!node || !timeline) return node;
        timeline->start(node);
        timeline->playAll(false);
        timeline->step(0.3f);
        timeline->stop();
        return node;
    });
    eachOf("Menu/thinking/star_popup.json", [](auto& path) -> Node* {
        auto* skeleton = Skeleton::createIfExists(path, "Menu/thinking/think_star.atlas");
        if (!skeleton) return nullptr;
        // Only the skeleton's json is damaged, the atlas is whole. Whatever animations survive are
        // played for 0.7 seconds, so that bad keys are met too.
        for (auto& name : skeleton->getData()->getAnimationNames()) {
            skeleton->setAnimation(0, name, true);
            skeleton->update(0.7f);
        }
        return skeleton;
    });
}
