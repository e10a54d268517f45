/*
 * Draws a problem as dots that drop into ten-frames. reset clears the cells and works out for each
 * one whether it holds a dot of the first number, one of the second or none, and addCell builds
 * the tile and lets its content fall. init must have made the clipped layer that both of them
 * fill.
 */
#include "games/drills/falling_blocks/dot_frame.h"

#include "gamekit/play_effect.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::FallingBlocks
{

using namespace Stagecraft;

static constexpr Size kFrameSize{1024, 342};
static constexpr Color kMetal{46, 46, 46};
// Eleven cells by two: five columns for each frame and an empty one between them. A lone frame
// starts at column 3, which leaves three free on either side.
static constexpr Rect kWindow{6, 78, 1012, 184};
static constexpr float kCell = 92, kDrop = 200;
static constexpr int kTen = 10, kMostDots = 20;
static constexpr int kLoneFrameColumn = 3, kSecondFrameColumn = 6;

bool FallingBlocksDotFrame::init()
{
    setContentSize(kFrameSize);
    addChild(ColorLayer::create(kMetal, kFrameSize));
    addSprite(this, "fallingblocks__lights.png", getMiddle(this));
    // Serves as the stencil, so only its shape matters. It hides the dots until they fall into the
    // window.
    auto* window = DrawNode::create();
    window->drawSolidRect({}, kWindow.size, Color::white);
    cells_ = place(this, ClippingNode::create(window), kWindow.origin, anchor::bottomLeft);
    return true;
}

void FallingBlocksDotFrame::reset(const FallingBlocksProblem& problem, int firstColor, int secondColor)
{
    bool adds = problem.op == '+';
    // A difference shows its first number and marks the part taken away: 12 − 4 gives eight plain
    // dots, then four with a minus. More than two frames' worth is cut to 20.
    int dots = std::min(adds ? problem.answer : problem.lhs, kMostDots),
        firstDots = adds ? problem.lhs : problem.answer;
    // Rounds up to whole frames, so 12 dots take 20 cells. A sum of 0 still gets one empty frame.
    int cells = std::max((dots + kTen - 1) / kTen, int(adds)) * kTen;
    auto name = [](int color, const char* shape) { return "fallingblocks__" + std::to_string(color + 1) + shape; };

    cells_->removeAllChildren();
    for (int n = 0; n < cells; ++n) {
        // Fills column by column, two cells each. Cell 13 of two frames lands in column 6 + 1 = 7,
        // upper row.
        int column = (cells == kTen ? kLoneFrameColumn : n / kTen * kSecondFrameColumn) + n % kTen / 2;
        std::string fill = "frame_fill_0" + std::to_string(randomInt(1, 6)) + ".mp3";
        if (n >= dots)
            addCell(column, n % 2, "", fill);
        else if (n < firstDots)
            addCell(column, n % 2, name(firstColor, "_smallcircle.png"), fill);
        else if (adds)
            addCell(column, n % 2, name(secondColor, "_smallcircle.png"), fill);
        else
            addCell(column, n % 2, name(secondColor, "_minusball.png"), "frame_drop.mp3");
    }
}

void FallingBlocksDotFrame::addCell(int column, int row, const std::string& dot, const std::string& sound)
{
    Vec2 middle = Vec2(float(column) + 0.5f, float(row) + 0.5f) * kCell;
    addSprite(cells_, (column + row) % 2 ? "fallingblocks__frame_block01.png" : "fallingblocks__frame_block02.png",
              middle);
    // An empty cell gets a bare node, so the steps below work for it as well.
    Node* icon = dot.empty() ? Node::create() : Sprite::create(getImagePath(dot));
    icon->setName(dot);
    // The higher order keeps a falling dot in front of tiles that are added after it.
    place(cells_, icon, middle + Vec2(0, kDrop), anchor::middle, 1);
    runSteps(icon, {act::delay(0.25f + 0.001f * float(row + randomInt(0, 100))), act::moveTo(0.2f, middle),
                    act::call([sound] { playEffect(sound); })});
}

} // namespace HalvoGameCommon::FallingBlocks
