#include <gtest/gtest.h>

#include "art/pictures/pixels.h"
#include "art/workshop/files.h"
#include "art/workshop/workshop.h"
#include "engine/drawing/particles.h"
#include "engine/drawing/sprite_frame.h"
#include "tests/art/temporary_folder.h"
#include "tests/engine/scene/stage.h"

using namespace art;
namespace fs = std::filesystem;

namespace
{

// A project of one recipe
struct LittleProject : SceneStage {
    TemporaryFolder project;
    fs::path folder = project.path, bundle = folder / "bundle";

    std::vector<std::string> make(const std::string& file, const std::string& recipe)
    {
        fs::remove_all(folder);
        write(file, recipe);
        return run().mistakes;
    }

    void write(const std::string& file, const std::string& text) const
    {
        fs::create_directories((folder / file).parent_path());
        writeFile(folder / file, text);
    }

    Workshop::Result run() const
    {
        std::vector<std::unique_ptr<Maker>> makers;
        for (auto& maker : allMakers())
            if (maker->codeFolder() == "art/shots" || maker->codeFolder() == "art/particles")
                makers.push_back(std::make_unique<Borrowed>(*maker));
        return Workshop(folder, bundle).run(makers);
    }

    struct Borrowed : Maker {
        explicit Borrowed(Maker& maker) : maker(maker) {}
        std::string codeFolder() const override { return maker.codeFolder(); }
        std::vector<Job> jobs(const fs::path& project) override { return maker.jobs(project); }
        Maker& maker;
    };
};

const std::string kRisingBlock = "character block\n"
                                 "  part body 10x20 @5,0 pivot=bottom ; panel #ff0000 radius=0\n"
                                 "  look body blue ; panel #0000ff radius=0\n"
                                 "  animation rise 1 ; body y 0=0 1=40 line ; body look blue 0.5-1\n";

} // namespace

TEST_F(LittleProject, FramesFollowTheAnimation)
{
    auto mistakes =
        make("art/skeletons/a.recipe", kRisingBlock + "  shot up/{0..3}.png 40x60 @20,60 of=rise track=body");
    ASSERT_TRUE(mistakes.empty()) << mistakes[0];
    Pixels first = Pixels::fromPng(bundle / "up/0.png"), third = Pixels::fromPng(bundle / "up/2.png");
    EXPECT_EQ(first.row(59)[20], 0xffff0000);
    EXPECT_EQ(first.row(59)[19], 0u);
    EXPECT_EQ(third.row(40)[20], 0u);
    EXPECT_EQ(third.row(39)[20], 0xff0000ff);
    EXPECT_TRUE(readFile(bundle / "up/body.tsv").starts_with("25.0\t60.0\t0.00\n25.0\t50.0"));
}

TEST_F(LittleProject, FiguresFollowThePalette)
{
    make("art/skeletons/a.recipe", kRisingBlock + "  shot block.png 40x60 @20,60");
    EXPECT_EQ(run().made, 0u);
    write("art/pictures/color.cpp", "another blue");
    EXPECT_EQ(run().made, 1u);
}

TEST_F(LittleProject, TheEngineFindsTrimmedFramesOnSheets)
{
    auto mistakes =
        make("art/skeletons/a.recipe", kRisingBlock + "  shot f{0..3}.png 40x60 @20,60 of=rise sheet=up-{a,b}");
    ASSERT_TRUE(mistakes.empty()) << mistakes[0];
    auto* cache = engine::SpriteFrameCache::getInstance();
    ASSERT_TRUE(cache->addSheet(bundle / "up-b.plist"));
    EXPECT_FALSE(cache->find("f1.png"));
    engine::SpriteFrame* last = cache->find("f3.png");
    ASSERT_TRUE(last);
    EXPECT_EQ(last->getRect().size, engine::Size(10, 20));
    EXPECT_EQ(last->getOriginalSize(), engine::Size(40, 60));
    EXPECT_EQ(last->getOffset(), engine::Vec2(5, 10));
    cache->clear();
}

TEST_F(LittleProject, TheEngineReadsParticleFiles)
{
    EXPECT_EQ(make("art/particles/a.particles", "\nrain.plist drop.png lief=2"),
              std::vector<std::string>{"art/particles/a.particles:2: \"lief=2\" isn't understood here"});
    ASSERT_TRUE(make("art/particles/a.particles", "rain.plist drop.png count=5\n  life=2~0.5").empty());
    Pixels(4, 4).save(bundle / "drop.png");
    auto* rain = engine::ParticleSystem::create(bundle / "rain.plist");
    ASSERT_TRUE(rain);
    EXPECT_EQ(rain->getLife(), 2);
}
