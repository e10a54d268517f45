#include "engine/animation/skeleton.h"

#include "engine/action/actions.h"
#include "engine/base/log.h"
#include "engine/drawing/image.h"
#include "engine/drawing/renderer.h"
#include "engine/scene/director.h"
#include "engine/scene/scene.h"
#include "engine/scene/view.h"
#include "tests/engine/services/writable_folder.h"

using namespace engine;

namespace
{

// A body of 10 x 20 with a hand of 4 x 4 on an arm to its right.
const char* const kFigure = R"({
    "bones": [
        {"name": "body", "y": 10},
        {"name": "arm", "on": "body", "x": 5, "turn": 90, "scaleX": 2},
        {"name": "hand", "on": "arm", "x": 3}
    ],
    "slots": [{"name": "body", "bone": "body"}, {"name": "hand", "bone": "hand"}],
    "pictures": {"body": {}, "hand": {"region": "square"}},
    "skins": {"blue": {"body": {"region": "square"}}},
    "animations": {
        "jump": {"bones": {"body": {"y": [{"time": 0, "to": 0}, {"time": 1, "to": 100}]}},
                 "events": [{"time": 0.5, "name": "top"}, {"time": 0, "name": "off"}]},
        "slide": {"end": {"time": 2}, "bones": {"body": {"x": [{"time": 0, "to": 0}, {"time": 1, "to": 50}]}}},
        "wave": {"bones": {"arm": {"turn": [{"time": 0, "to": 10}, {"time": 1, "to": 10}]}}},
        "still": {}
    }
})";

class SkeletonTest : public WritableFolder
{
protected:
    void SetUp() override
    {
        pack("figure.json", kFigure);
        pack("figure.atlas", R"({"page": "figure.png", "regions": {"body": [0, 0, 10, 20], "square": [10, 0, 4, 4]}})");
        figure = Skeleton::create("figure.json", "figure.atlas");
        scene->addChild(figure);
        director->runScene(scene);
        director->runFrame(0);
    }
    void TearDown() override { director->reset(); }

    Vec2 whereIs(const char* bone) const
    {
        Skeleton::Bone found;
        EXPECT_TRUE(figure->getBone(bone, found));
        return found.world;
    }
    void run(float seconds) { director->runFrame(seconds); }

    Director* director = Director::getInstance();
    Ref<Scene> scene = Scene::create();
    Ref<Skeleton> figure;
};

} // namespace

TEST_F(SkeletonTest, BonesAndBoxAreRightBeforeAnyFrame)
{
    Skeleton* fresh = Skeleton::create("figure.json", "figure.atlas");
    fresh->setAnimation(0, "jump", true);
    fresh->setPosition(100, 0);
    // The hand's 4 x 4 stand upright, twice as high, with their middle at (5, 16).
    EXPECT_EQ(fresh->getPoseBoundingBox(), Rect(95, 0, 12, 20));
    EXPECT_EQ(fresh->getContentSize(), Size());

    Skeleton::Bone hand;
    ASSERT_TRUE(fresh->getBone("hand", hand));
    EXPECT_EQ(hand.parent, "arm");
    EXPECT_NEAR(hand.world.x, 5, 1e-4);
    EXPECT_NEAR(hand.world.y, 16, 1e-4);
    EXPECT_NEAR(hand.worldRotationX, 90, 1e-4);
    EXPECT_NEAR(hand.worldScaleX, 2, 1e-4);
    EXPECT_NEAR((hand.toSkeleton * Vec2(1, 0)).y, 18, 1e-4);
    EXPECT_FALSE(fresh->getBone("tail", hand));
}

TEST_F(SkeletonTest, PlaysOnceAndRests)
{
    std::vector<std::string> told;
    figure->setCompleteListener([&](auto* entry) { told.push_back(entry->animation + " ends"); });
    auto* entry = figure->setAnimation(0, "jump", false);
    entry->onEvent = [&](auto*, const std::string& event) { told.push_back(event); };
    run(0.25f);
    EXPECT_EQ(whereIs("body"), Vec2(0, 35));
    run(0.5f);
    run(0.5f);
    run(0.5f);
    EXPECT_EQ(whereIs("body"), Vec2(0, 110));
    EXPECT_EQ(told, (std::vector<std::string>{"off", "top", "jump ends"}));
}

TEST_F(SkeletonTest, EveryLoopTellsItsEnd)
{
    int ends = 0, starts = 0;
    auto* entry = figure->setAnimation(0, "jump", true);
    entry->onComplete = [&](auto*) { ++ends; };
    entry->onEvent = [&](auto*, const std::string& event) { starts += event == "off"; };
    for (int i = 0; i < 10; ++i) run(0.25f);
    EXPECT_EQ(ends, 2);
    EXPECT_EQ(starts, 3);
    EXPECT_NEAR(entry->time, 0.5f, 1e-4);
}

TEST_F(SkeletonTest, HigherTrackOverridesOnlyWhatItMoves)
{
    figure->setAnimation(0, "jump", false);
    figure->setAnimation(1, "slide", false);
    run(0.5f);
    EXPECT_EQ(whereIs("body"), Vec2(25, 60));
    figure->clearTrack(1);
    run(0.25f);
    EXPECT_EQ(whereIs("body"), Vec2(25, 85));
    figure->setToSetupPose();
    run(0);
    EXPECT_EQ(whereIs("body"), Vec2(0, 85));
}

TEST_F(SkeletonTest, QueueFollowsTheEnd)
{
    figure->setAnimation(0, "jump", false);
    figure->addAnimation(0, "slide", false);
    figure->addAnimation(0, "wave", true);
    run(0.9f);
    EXPECT_EQ(figure->getCurrent(0)->animation, "jump");
    run(0.2f);
    EXPECT_EQ(figure->getCurrent(0)->animation, "slide");
    run(1);
    EXPECT_EQ(whereIs("body"), Vec2(50, 10));
    run(1.1f);
    EXPECT_EQ(figure->getCurrent(0)->animation, "wave");
    EXPECT_EQ(figure->getCurrent(5), nullptr);
}

TEST_F(SkeletonTest, MixesBetweenListedPairsAndBackToTheLowerTrack)
{
    figure->setMix("jump", "slide", 0.2f);
    figure->setAnimation(0, "jump", false);
    run(1);
    figure->setAnimation(0, "slide", false)->timeScale = 0;
    run(0.05f);
    EXPECT_NEAR(whereIs("body").y, 85, 1e-3);
    run(0.2f);
    EXPECT_EQ(whereIs("body"), Vec2(0, 10));

    figure->setAnimation(1, "jump", false)->time = 1;
    run(0);
    figure->setEmptyAnimation(1, 0.2f);
    run(0.1f);
    EXPECT_NEAR(whereIs("body").y, 60, 1e-3);
    run(0.2f);
    run(0);
    EXPECT_EQ(whereIs("body"), Vec2(0, 10));
    EXPECT_EQ(figure->getCurrent(1), nullptr);
}

TEST_F(SkeletonTest, TimeCanStandStillAndBeSetByHand)
{
    figure->setTimeScale(0);
    auto* entry = figure->setAnimation(0, "jump", false);
    entry->time = 0.5f;
    run(1);
    EXPECT_EQ(whereIs("body"), Vec2(0, 60));
    figure->setTimeScale(1);
    entry->timeScale = 0;
    entry->time = 0.2f;
    run(1);
    EXPECT_NEAR(whereIs("body").y, 30, 1e-4);
}

TEST_F(SkeletonTest, ListenersMayStartTheSameAnimationAndForgetThemselves)
{
    int ends = 0;
    std::function<void(Skeleton::Entry*)> again = [&](auto*) {
        figure->setCompleteListener({});
        ++ends;
        figure->setAnimation(0, "jump", false)->onComplete = again;
    };
    figure->setCompleteListener(again);
    figure->setAnimation(0, "jump", false);
    for (int i = 0; i < 8; ++i) run(0.5f);
    EXPECT_EQ(ends, 4);
}

TEST_F(SkeletonTest, AListenerMayRemoveItsOwnNodeForGood)
{
    bool followed = false;
    auto guard = std::make_shared<int>(0);
    figure->setFrameCallback("label", [&](float) { followed = true; });
    figure->setAnimation(0, "jump", false)->onComplete = [this, guard](auto*) {
        scene->removeAllChildren();
        figure = nullptr;
        Object::releaseAutoreleased();
        EXPECT_GT(guard.use_count(), 1);
    };
    run(2);
    EXPECT_FALSE(followed); // what it would place may be gone too
    run(0);
    EXPECT_EQ(guard.use_count(), 1);
}

TEST_F(SkeletonTest, FollowersSeeThisFramesPoseAndActions)
{
    std::vector<float> heights;
    figure->setFrameCallback("label", [&](float) { heights.push_back(whereIs("body").y + figure->getPositionY()); });
    figure->setAnimation(0, "jump", false);
    figure->runAction(act::moveTo(1, {0, 1000}));
    run(0);
    heights.clear();
    run(0.5f);
    figure->setVisible(false);
    run(0.25f);
    figure->removeFrameCallback("label");
    run(0.1f);
    ASSERT_EQ(heights.size(), 2);
    EXPECT_NEAR(heights[0], 560, 1e-2);
    EXPECT_NEAR(heights[1], 835, 1e-2);
}

TEST_F(SkeletonTest, AnAnimationWithoutKeysLastsASecond)
{
    int ends = 0;
    figure->setAnimation(0, "still", true)->onComplete = [&](auto*) { ++ends; };
    for (int i = 0; i < 12; ++i) run(0.1f);
    EXPECT_EQ(ends, 1);
}

TEST_F(SkeletonTest, UnknownNamesDoNothing)
{
    int ends = 0;
    figure->setAnimation(0, "jump", false);
    figure->setSkin("red");
    figure->setCompleteListener([&](auto*) { ++ends; });
    ASSERT_TRUE(figure->setAnimation(0, "sing", true));
    run(5);
    EXPECT_EQ(ends, 0);
    EXPECT_EQ(whereIs("body"), Vec2(0, 10));
}

TEST_F(SkeletonTest, OneThatNobodyHasDrawnPlaysAnythingForASecond)
{
    forgetMissing();
    EXPECT_EQ(Skeleton::createIfExists("ghost.json", "ghost.atlas"), nullptr);
    pack("broken.json", R"({"slots": [{"name": "a", "bone": "b"}]})");
    EXPECT_EQ(SkeletonData::load("broken.json", "figure.atlas"), nullptr);

    auto* ghost = Skeleton::create("ghost.json", "ghost.atlas");
    scene->addChild(ghost);
    int ends = 0;
    ghost->setAnimation(0, "boo", false)->onComplete = [&](auto*) { ++ends; };
    run(5); // the time that went into building the scene
    run(0.9f);
    EXPECT_EQ(ends, 0);
    run(0.2f);
    EXPECT_EQ(ends, 1);
    std::vector<std::string> missing;
    eachMissing([&](auto& kind, auto& name) { missing.push_back(kind + " " + name); });
    EXPECT_EQ(missing, std::vector<std::string>{"skeleton ghost.json"});
}

TEST_F(SkeletonTest, NodesShareDataThatOutlivesItsFirstOwner)
{
    auto* other = Skeleton::create("figure.json", "figure.atlas");
    EXPECT_EQ(other->getData(), figure->getData());
    Ref<SkeletonData> data = figure->getData();
    EXPECT_FLOAT_EQ(data->getDuration("slide"), 2);
    EXPECT_TRUE(data->hasSkin("blue"));
    other->setAnimation(0, "jump", false);
    run(1);
    EXPECT_EQ(whereIs("body"), Vec2(0, 10));
}

TEST_F(SkeletonTest, DrawsItsSkinInTheTintOfItsParents)
{
    auto* page = Image::create(14, 20);
    std::fill_n(page->getPixels(), 14 * 20 * 4, uint8_t(255));
    ASSERT_TRUE(page->save(files->getBundlePath() + "figure.png"));
    auto view = View::create("", {64, 48}, {}, true);
    ASSERT_TRUE(view);
    director->setView(std::move(view));
    figure->setPosition(20, 10);
    figure->setSkin("blue");
    scene->setColor(Color::red);
    scene->setCascadeColor(true);
    run(0);
    Ref<Image> seen = director->getRenderer()->capture();
    auto red = [&](int x, int y) { return int(seen->getPixels()[4 * ((47 - y) * 64 + x)]); };
    EXPECT_EQ(red(20, 20), 255); // the smaller body
    EXPECT_EQ(red(20, 25), 0);
    EXPECT_EQ(red(25, 26), 255); // the hand has no picture of its own in this skin
    EXPECT_EQ(seen->getPixels()[4 * ((47 - 20) * 64 + 20) + 1], 0);
}
