#include "ui/rounded_rect.h"

#include "engine/drawing/render_texture.h"
#include "tests/engine/drawing/canvas.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/pie_progress_view.h"

// A rectangle of 40 x 30 in the window's corner.
class RoundedRectTest : public engine::Canvas
{
protected:
    static constexpr Size kSize{40, 30};

    // Which corners are painted: top left, top right, bottom left, bottom right.
    std::string getCorners(Node* node)
    {
        show(node);
        std::string corners;
        for (auto [x, y] : {std::pair(0, 29), {39, 29}, {0, 0}, {39, 0}}) corners += at(x, y).r > 200 ? '#' : '.';
        return corners;
    }
};

TEST_F(RoundedRectTest, Corners)
{
    EXPECT_EQ(getCorners(RoundedRect::create(kSize, 10, Color::red)), "....");
    for (Color middle : {at(20, 15), at(0, 15), at(39, 15), at(20, 0), at(20, 29)}) EXPECT_GT(middle.r, 200);
    for (float radius : {0.f, -5.f}) EXPECT_EQ(getCorners(RoundedRect::create(kSize, radius, Color::red)), "####");

    const char* filled[] = {"#...", ".#..", "..#.", "...#"};
    for (int corner = 0; corner < 4; ++corner) {
        auto* rect = RoundedRect::create(kSize, 10, Color::red);
        rect->fillCorner(RoundedRect::Corner(corner));
        EXPECT_EQ(getCorners(rect), filled[corner]);
        EXPECT_EQ(getCorners(rect->renderSprite()), filled[corner]);
        EXPECT_EQ(getCorners(rect->renderTexture()), filled[corner]);
    }
}

TEST_F(RoundedRectTest, Modes)
{
    Color half = Color::red.withAlpha(128);
    for (auto [mode, red] : {std::pair(RoundedRect::sprites, 255),
                             {RoundedRect::scale9Sprite, 128},
                             {RoundedRect::shader, 128},
                             {RoundedRect::drawNode, 0}}) {
        show(RoundedRect::create(kSize, 10, half, mode));
        EXPECT_NEAR(at(20, 15).r, red, 1) << mode;
        show(RoundedRectUI::create(kSize, 10, half, mode));
        EXPECT_NEAR(at(20, 15).r, red, 1) << mode;
    }
}

TEST_F(RoundedRectTest, ClipsToItsShape)
{
    ClippingNode* clipping = RoundedRect::createClippingNode(kSize, 10);
    clipping->addChild(ColorLayer::create(Color::red, {60, 40}));
    EXPECT_EQ(getCorners(clipping), "....");
    EXPECT_EQ(at(20, 15), Color::red);
    EXPECT_EQ(at(50, 15), Color::black);
}

TEST_F(RoundedRectTest, RingFillsClockwise)
{
    auto isFull = [this](float progress) {
        show(PieProgressView::create({40, 40}, 8, progress, Color::blue, Color::red));
        std::string quarters;
        for (auto [x, y] : {std::pair(32, 32), {32, 7}, {7, 7}, {7, 32}}) quarters += at(x, y).r > 200 ? '#' : '.';
        return quarters;
    };
    EXPECT_EQ(isFull(-1), "....");
    EXPECT_EQ(isFull(0.25f), "#...");
    EXPECT_EQ(isFull(0.75f), "###.");
    EXPECT_EQ(isFull(1.5f), "####");
}

TEST(PieProgressView, SamplesCurves)
{
    std::vector<Vec2> points(5, {-1, -1});
    appendCubicBezier(1, points, {0, 0}, {0, 4}, {4, 4}, {4, 0}, 4);
    EXPECT_EQ(points[0], Vec2(-1, -1));
    EXPECT_EQ(points[1], Vec2(0, 0));
    EXPECT_EQ(points[3], Vec2(2, 3));
    EXPECT_EQ(points[4], Vec2(3.375f, 2.25f));
}

TEST_F(RoundedRectTest, OfAFadedButtonOnlyTheFaceIsSeen)
{
    auto* button = VeskShiftButtonCC::create(kSize, 2, 4, Color::red, Color::white, Color::white);
    button->setPosition(20, 15);
    for (int opacity : {255, 76}) {
        button->setEnabled(opacity == 255);
        show(button);
        EXPECT_NEAR(at(20, 17).r, opacity, 1);
        EXPECT_EQ(at(20, 17).g, 0);
    }
}
