/*
 * Takes one face out of a font collection and lets FreeType open the result as a font of its own.
 * The collection must be where findFont can find it.
 */
#include <gtest/gtest.h>

#include <ft2build.h>
#include FT_FREETYPE_H

#include "art/fonts/font_collection.h"
#include "art/fonts/font_finder.h"
#include "art/workshop/files.h"

using namespace art;

TEST(FontCollection, GivesTheFaceAsAFontOfItsOwn)
{
    std::string collection = readFile(findFont("NotoSansCJK-Bold.ttc"));
    std::string font = singleFont(collection, 2);
    FT_Library library;
    FT_Face face;
    ASSERT_EQ(FT_Init_FreeType(&library), 0);
    // FreeType reads from this memory without copying it, so font must outlive the face, which
    // FT_Done_FreeType releases together with the library.
    ASSERT_EQ(FT_New_Memory_Face(library, (const FT_Byte*)font.data(), (FT_Long)font.size(), 0, &face), 0);
    EXPECT_EQ(face->num_faces, 1);
    EXPECT_STREQ(face->family_name, "Noto Sans CJK SC");
    // Index 0 would mean that the font has no glyph for the character.
    EXPECT_NE(FT_Get_Char_Index(face, 0x6570), 0u);
    FT_Done_FreeType(library);

    EXPECT_THROW(singleFont(collection, 99), std::runtime_error);
    // The first thousand bytes don't hold the whole face, which must be noticed.
    EXPECT_THROW(singleFont(collection.substr(0, 1000), 0), std::runtime_error);
}
