#include <gtest/gtest.h>

#include "art/pictures/studio.h"
#include "art/workshop/files.h"
#include "tests/art/temporary_folder.h"

using namespace art;
namespace fs = std::filesystem;

namespace
{

class RecipeTest : public testing::Test
{
protected:
    TemporaryFolder _folder;
    fs::path _project = _folder.path;

    void SetUp() override
    {
        fs::path package = _project / "node_modules/@iconify-json/fluent-emoji-flat";
        fs::create_directories(package);
        fs::create_directories(_project / "art/pictures");
        writeFile(package / "icons.json", R"({"icons":{"dot":{"body":"<path fill=\"#f00\" d=\"M8 8h16v16H8z\"/>"}}})");
    }

    Studio studio(const std::string& recipe)
    {
        writeFile(_project / "art/pictures/a.recipe", recipe);
        return Studio(_project);
    }

    Pixels draw(const Studio& studio, const std::string& name)
    {
        for (const PictureRecipe& recipe : studio.recipes())
            if (recipe.name == name) return studio.draw(recipe.layers, recipe.width, recipe.height);
        throw std::runtime_error("no picture " + name);
    }
};

TEST_F(RecipeTest, SaysWhatIsWrongAndWhere)
{
    const std::pair<const char*, const char*> cases[] = {
        {"a.png 10x10 disc\n\nb.png disc", "a.recipe:3: a picture wants its name, its size (120x90) and its layers"},
        {"a.png 10x10", "a.recipe:1: a picture without layers"},
        {"# none\n  disc", "a.recipe:2: this layer belongs to no picture"},
        {"a_{b,c}.png 10x10 disc {red}", "a.recipe:1: {red} has nothing for \"c\""},
        {"a_{b.png 10x10 disc", "a.recipe:1: a brace isn't closed in \"a_{b.png\""},
        {"a.png 10x10 disc\na.png 10x10 disc", "a.recipe:2: a.png is already drawn in art/pictures/a.recipe:1"},
        {"a_{b,c}.png 10x10 disc {red|blue|pink}", "a.recipe:1: {red|blue|pink} has more than the 2 of the name"},
        {"a.gif 10x10 disc", "a.recipe:1: pictures are .png or .jpg, not \"a.gif\""},
        {"a.png 10x10 disk", "there is no shape or drawing \"disk\"; there is disc"},
        {"a.png 10x10 odt", "there is no shape or drawing \"odt\"; there is dot"},
        {"a.png 10x10 text hello", "text wants its words in \"quotes\""},
        {"a.png 10x10 disc rde", "disc doesn't understand \"rde\""},
        {"a.png 10x10 disc line=thin", "disc: line wants a number, not \"thin\""},
    };
    for (const auto& [recipe, message] : cases) {
        try {
            draw(studio(recipe), "a.png");
            ADD_FAILURE() << "accepted: " << recipe;
        } catch (const std::exception& mistake) {
            EXPECT_NE(std::string(mistake.what()).find(message), std::string::npos) << mistake.what();
        }
    }
}

TEST_F(RecipeTest, BracesMakeSeveralPicturesThatDiffer)
{
    Studio all =
        studio("folder x\np{01..03}_{on,off}.png {8x8|9x9|10x10} disc {2:white|white/0}\n\"two words.png\" 8x8 disc");
    ASSERT_EQ(all.recipes().size(), 7u);
    EXPECT_EQ(all.recipes()[6].name, "x/two words.png");
    EXPECT_EQ(all.recipes()[3].name, "x/p02_off.png");
    EXPECT_EQ(all.recipes()[3].width, 9);
    EXPECT_EQ(draw(all, "x/p01_on.png").row(4)[4], 0xFFFFFFFFu);
    EXPECT_EQ(draw(all, "x/p01_off.png").row(4)[4], 0u);
}

TEST_F(RecipeTest, AStarMakesAPictureForEachDrawingOfThatName)
{
    Studio all = studio("card_*.png 8x8 menu-*-big\nmenu-cat-big 8x8 dot\nmenu-cat 8x8 dot\nmenu-dog-big 8x8 dot");
    EXPECT_EQ(draw(all, "card_cat.png").row(4)[4], 0xFFFF0000u);
    EXPECT_NO_THROW(draw(all, "card_dog.png"));
    EXPECT_EQ(all.recipes().size(), 5u);
}

TEST_F(RecipeTest, DrawingsFillTheirBoxAndPicturesCanBeDrawnAgain)
{
    Studio all = studio("a.png 20x20 dot 10x10@5,5\nb.png 40x40 a.png");
    EXPECT_EQ(draw(all, "a.png").row(9)[9], 0xFFFF0000u);
    EXPECT_EQ(draw(all, "a.png").row(10)[10], 0u);
    EXPECT_EQ(draw(all, "b.png").row(19)[19], 0xFFFF0000u);
    EXPECT_EQ(draw(all, "b.png").row(20)[20], 0u);
}

} // namespace
