#include "ui/jot_plane.h"

#include "engine/widgets/button.h"
#include "tests/ui/screen.h"

class JotPlaneTest : public Screen
{
protected:
    struct Pad : JotPlane {
        int playSound() override
        {
            playing = true;
            return 7;
        }
        void stopSound(int id) override { playing = id != 7; }
        bool playing = false;
    };

    void SetUp() override
    {
        Screen::SetUp();
        pad = put(make<Pad>(), {0, 0});
    }

    void draw(Vec2 from, Vec2 to)
    {
        press(from);
        moveTo(to);
        lift();
    }
    int countStrokes() const
    {
        return int(std::ranges::count_if(pad->getChildren(), [](auto& c) { return dynamic_cast<DrawNode*>(c.get()); }));
    }
    void choose(int button) // 0 wipes all, 1 is the eraser, 2 the pencil
    {
        for (auto& child : pad->getChildren())
            if (dynamic_cast<Button*>(child.get()) && button-- == 0) return tap(child->getBoundingBox().center());
    }

    Pad* pad = nullptr;
};

TEST_F(JotPlaneTest, TheEraserTakesWhatItPasses)
{
    struct {
        Vec2 from, to; // the eraser's way
        int left;
    } cases[] = {
        {{500, 100}, {500, 300}, 2},  // across the first
        {{200, 200}, {800, 200}, 2},  // along it
        {{400, 255}, {600, 255}, 2},  // beside it
        {{400, 265}, {600, 265}, 3},  // too far beside it
        {{500, 600}, {500, 330}, 3},  // not as far as it
        {{600, 150}, {540, 1100}, 0}, // across all
        {{900, 100}, {950, 900}, 3},
    };
    for (auto& way : cases) {
        pad->clear();
        draw({300, 200}, {700, 200});
        draw({500, 700}, {540, 740});
        draw({300, 900}, {800, 1000});
        ASSERT_EQ(countStrokes(), 3);
        choose(1);
        choose(1);
        draw(way.from, way.to);
        EXPECT_EQ(countStrokes(), way.left) << way.from << way.to;
        choose(2);
        draw(way.from, way.to);
        EXPECT_EQ(countStrokes(), way.left + 1);
    }
    choose(1);
    choose(0);
    EXPECT_EQ(countStrokes(), 0);
    draw({300, 200}, {700, 200}); // with the pencil again
    EXPECT_EQ(countStrokes(), 1);
}

TEST_F(JotPlaneTest, DrawsAndSoundsOnlyWithinItsArea)
{
    tap({500, 500});
    draw({500, 1230}, {500, 900});
    EXPECT_EQ(countStrokes(), 0);
    draw({500, 500}, {502, 500});
    EXPECT_EQ(countStrokes(), 1);
    pad->clear();
    press({500, 1000});
    moveTo({500, 1210});
    EXPECT_FALSE(pad->playing);
    moveTo({500, 1100});
    EXPECT_EQ(countStrokes(), 1);
    EXPECT_TRUE(pad->playing);
    Ref<Pad> keep(pad);
    pad->removeFromParent();
    EXPECT_FALSE(pad->playing);
}

TEST_F(JotPlaneTest, LeavesItsStrokesOnAPage)
{
    Node* page = put(Node::create(), {0, 0});
    draw({300, 200}, {700, 200});
    pad->leaveStrokesOn(page);
    EXPECT_EQ(countStrokes(), 0);
    EXPECT_EQ(page->getChildren().size(), 1u);
    draw({300, 200}, {700, 200});
    pad->clear();
    EXPECT_EQ(page->getChildren().size(), 1u);
}
