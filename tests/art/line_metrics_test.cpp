#include <gtest/gtest.h>

#include <ft2build.h>
#include FT_FREETYPE_H

#include "art/fonts/font_finder.h"
#include "art/fonts/line_metrics.h"
#include "art/workshop/files.h"

using namespace art;

TEST(LineMetrics, LineReachesAsFarAsSaid)
{
    std::string font = withLine(readFile(findFont("Quicksand-Bold.ttf")), 0.9, 0.4);
    FT_Library library;
    FT_Face face;
    ASSERT_EQ(FT_Init_FreeType(&library), 0);
    ASSERT_EQ(FT_New_Memory_Face(library, (const FT_Byte*)font.data(), (FT_Long)font.size(), 0, &face), 0);
    EXPECT_EQ(face->ascender * 10, face->units_per_EM * 9);
    EXPECT_EQ(face->descender * 10, face->units_per_EM * -4);
    FT_Done_FreeType(library);
}
