/*
 * Checks the cache of skeleton data, nodes that follow a bone, and the reading of animation
 * lengths. The cache is cleared in two steps: prepareToRemoveCacheAll() marks what is there,
 * showing a skeleton again takes its mark off, and removeCacheAll() drops what is still marked. It
 * outlives a test, so the destructor empties it.
 */
#include "foundation/spine_util.h"

#include "tests/foundation/device.h"

class SpineUtilTest : public Device
{
protected:
    SpineUtilTest()
    {
        for (const char* name : {"a", "b", "c"}) {
            pack(std::string(name) + ".json", kSkeleton);
            pack(std::string(name) + ".atlas", R"({"page": "page.png", "regions": {}})");
        }
        Director::getInstance()->runScene(scene);
        frame();
    }
    ~SpineUtilTest() override
    {
        // The protection goes first, or protected data would outlast the two steps after it.
        SpineUtil::clearProtectedCache();
        SpineUtil::prepareToRemoveCacheAll();
        SpineUtil::removeCacheAll();
    }

    Skeleton* show(const std::string& name)
    {
        return SpineUtil::createSkeletonAnimation(name + ".json", name + ".atlas");
    }
    std::string getCached() const
    {
        std::string names;
        for (const char* name : {"a", "b", "c"})
            if (SpineUtil::findCache(std::string(name) + ".json")) names += name;
        return names;
    }
    void frame(float seconds = 0) { Director::getInstance()->runFrame(seconds); }

    // The last key of "wave" is at 1.25, later than its event at 0.5, and "still" has no keys,
    // which gives the lengths 1.25 and 0.
    static constexpr char kSkeleton[] = R"({
        "bones": [{"name": "arm", "x": 5, "turn": 30}, {"name": "hand", "on": "arm", "x": 10, "turn": 60, "scaleX": 2}],
        "animations": {"wave": {"bones": {"arm": {"y": [{"time": 0, "to": 0}, {"time": 1.25, "to": 9}]}},
                                "events": [{"time": 0.5, "name": "hello"}]},
                       "still": {}}})";
    Ref<Scene> scene = Scene::create();
};

TEST_F(SpineUtilTest, KeepsWhatTheNextScreenShowsAgain)
{
    Skeleton *first = show("a"), *second = show("a");
    EXPECT_NE(first, second);
    EXPECT_EQ(first->getData(), second->getData());
    show("b"), show("c");

    SpineUtil::prepareToRemoveCacheAll();
    show("b");
    EXPECT_EQ(getCached(), "abc");
    SpineUtil::removeCacheAll();
    EXPECT_EQ(getCached(), "b");
    SpineUtil::removeCacheAll(); // nothing is marked any more
    EXPECT_EQ(getCached(), "b");
}

TEST_F(SpineUtilTest, AGameProtectsWhatTheMenuShows)
{
    show("a");
    SpineUtil::prepareToProtectedCacheAll();
    show("b");
    // Two rounds, since the first must not use up the protection. b was shown after the protecting
    // call and goes.
    for (int change = 0; change < 2; ++change) {
        SpineUtil::prepareToRemoveCacheAll();
        SpineUtil::removeCacheAll();
        EXPECT_EQ(getCached(), "a");
    }
    SpineUtil::clearProtectedCache();
    SpineUtil::prepareToRemoveCacheAll();
    SpineUtil::removeCacheAll();
    EXPECT_EQ(getCached(), "");
}

TEST_F(SpineUtilTest, ANodeFollowsABone)
{
    Skeleton* skeleton = show("a");
    scene->addChild(skeleton);
    Node* star = Node::create();
    star->setVisible(false);
    skeleton->addChild(star);
    // There is no bone of this name, and the call must not disturb the one after it.
    SpineUtil::runActionNodeWithBone(skeleton, "tail", star, {}, 0, false);
    SpineUtil::runActionNodeWithBone(skeleton, "hand", star, {1, 2}, 2, true);
    frame();
    EXPECT_TRUE(star->isVisible());
    // The hand lies 10 along the arm, which starts at 5 and is turned by 30 degrees: x is 5 + 8.66
    // + 1 = 14.66 and y is 5 + 2 = 7. The offset is not turned with the bone.
    EXPECT_NEAR(star->getPositionX(), 5 + 10 * std::cos(radians(30)) + 1, 0.01);
    EXPECT_NEAR(star->getPositionY(), 10 * std::sin(radians(30)) + 2, 0.01);
    // The turns of 30 and 60 add up to 90; a node's rotation runs the other way, so it is
    // negative.
    EXPECT_NEAR(star->getRotation(), -90, 0.01);
    EXPECT_NEAR(star->getScaleX(), 2, 0.01);

    // Five frames of half a second pass the 2 seconds given above, so the position set next must
    // stay.
    for (int i = 0; i < 5; ++i) frame(0.5f);
    star->setPosition(0, 0);
    frame();
    EXPECT_EQ(star->getPosition(), Vec2());
}

TEST_F(SpineUtilTest, ReadsHowLongAnimationsAre)
{
    EXPECT_EQ(SpineUtil::getActionDuration("a.json"), (std::map<std::string, float>{{"still", 0}, {"wave", 1.25f}}));
    pack("broken.json", R"({"animations": ["wave"]})");
    EXPECT_TRUE(SpineUtil::getActionDuration("broken.json").empty());
    EXPECT_TRUE(SpineUtil::getActionDuration("missing.json").empty());
}
