/*
 * Feeds rectangles as strokes to a page and checks which of them end up in the same glyph.
 * Grouping goes by how near and how large the strokes are, glyphs are read from left to right, and
 * specks are judged against the rest of the page.
 */
#include "gamekit/input/sketch_page.h"

#include <gmock/gmock.h>

using engine::Rect;
using engine::Stroke;
using testing::ElementsAre;

// Two opposite corners are enough to give the stroke the wanted bounding box.
static Stroke box(float x, float y, float width, float height)
{
    return {{x, y}, {x + width, y + height}};
}

static std::vector<size_t> countStrokes(const SketchPage& page)
{
    std::vector<size_t> counts;
    for (const SketchGlyph& glyph : page.glyphs) counts.push_back(glyph.strokes.size());
    return counts;
}

TEST(SketchPage, PutsNearStrokesTogether)
{
    // The first stroke spans x 100 to 200. A narrow one joins it across a gap of 30 but not 190, a
    // wide one across 60 but not 80, and one with a gap of 150 in y stays apart.
    const struct {
        Stroke stroke;
        std::vector<size_t> counts;
    } cases[] = {
        {box(230, 100, 20, 100), {2}},     {box(390, 100, 20, 100), {1, 1}},  {box(260, 100, 100, 100), {2}},
        {box(280, 100, 100, 100), {1, 1}}, {box(100, 350, 100, 100), {1, 1}},
    };
    for (auto& [stroke, counts] : cases) {
        SketchPage page;
        page.add(box(100, 100, 100, 100));
        page.add(stroke);
        EXPECT_EQ(countStrokes(page), counts) << stroke[0].x;
    }
}

TEST(SketchPage, KeepsAStemWithItsHat)
{
    SketchPage page;
    // The hat ends at y 58 and the stem begins at 150, yet both belong to one glyph with the bar
    // that crosses the stem.
    page.add(box(50, 50, 395, 8));
    page.add(box(386, 150, 20, 450));
    page.add(box(255, 291, 219, 16));
    EXPECT_THAT(countStrokes(page), ElementsAre(3));
}

TEST(SketchPage, GoesFromLeftToRightAndChoosesTheNearest)
{
    SketchPage page;
    page.add(box(500, 0, 50, 100));
    page.add(box(100, 0, 50, 100));
    page.add(box(300, 0, 50, 100));
    page.add(box(390, 0, 20, 100)); // between the last two, nearer to the left one
    EXPECT_THAT(countStrokes(page), ElementsAre(1, 2, 1));
    // The joined glyph reaches from 300 to 390 + 20 = 410, hence the width of 110.
    EXPECT_EQ(page.glyphs[1].getBoundingBox(), Rect(300, 0, 110, 100));
}

TEST(SketchPage, LosesItsSpecksButNoPartOfADigit)
{
    SketchPage page;
    page.add(box(500, 700, 20, 10));
    page.removeSpecks(); // a small 1, for all that is known
    EXPECT_THAT(countStrokes(page), ElementsAre(1));
    page.add(box(100, 0, 60, 200));
    page.add(box(120, 0, 70, 5)); // a 5 and its hat
    page.add(box(120, 220, 0, 20));
    // Beside a digit 200 high, the first stroke and the new one of 0 by 20 both go, while the flat
    // hat stays because it belongs to the digit.
    page.removeSpecks();
    EXPECT_THAT(countStrokes(page), ElementsAre(2));
}
