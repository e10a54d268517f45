/*
 * Builds a small project in a temporary folder, runs the workshop with all its makers and compares
 * the files made with the places where the app looks for them. The project has one game,
 * big_wheel, in the group fair, and a common folder beside it.
 */
#include "art/workshop/game_folders.h"

#include <gmock/gmock.h>

#include "art/workshop/files.h"
#include "art/workshop/workshop.h"
#include "tests/art/temporary_folder.h"

using namespace art;
namespace fs = std::filesystem;

TEST(GameFolders, TheirFilesGoWhereTheCodeAsks)
{
    TemporaryFolder folder;
    const fs::path& project = folder.path;
    const char* drawing = R"(<svg viewBox="0 0 9 9"><rect width="9" height="9"/></svg>)";
    // Each pair is a file and its text, kept as short as the makers accept. The picture recipe
    // uses two drawings called car: big_wheel/car is the game's own and fair/car comes from the
    // group's common folder.
    const std::pair<const char*, const char*> files[] = {
        {"bundle/fonts.tsv", ""},
        {"games/fair/big_wheel/levels.tsv", "1"},
        {"games/fair/big_wheel/settings.tsv", ""},
        {"games/fair/big_wheel/asked_skeletons.tsv", ""},
        {"games/fair/big_wheel/bundle/Game/Wheel/stages.csv", "1"},
        {"games/fair/big_wheel/drawings/car.svg", drawing},
        {"games/fair/common/drawings/car.svg", drawing},
        {"games/fair/big_wheel/pictures.recipe", "folder Game\ncar.png 9x9 big_wheel/car ; fair/car"},
        {"games/fair/big_wheel/skeletons.recipe", "folder Game\nskeleton ride\n    part car 9x9; big_wheel/car"},
        {"games/fair/big_wheel/scenes.recipe", "folder Game\nscene gate\n    node post"},
        {"games/fair/common/effects.sounds", "in Game/\nding.mp3 = marimba C5"},
    };
    for (auto [file, text] : files) {
        fs::create_directories((project / file).parent_path());
        writeFile(project / file, text);
    }

    // Checked before the list of files, so that a mistake in a recipe shows its message and not
    // just a missing file.
    EXPECT_THAT(Workshop(project, project / "made").run(allMakers()).mistakes, testing::IsEmpty());
    std::vector<std::string> made;
    for (const fs::path& file : filesBelow(project / "made"))
        if (file.filename() != ".stamps") made.push_back(file.lexically_relative(project / "made"));
    // Tables go to games/bigwheel, without the group and the underscore, and what lies in a game's
    // bundle folder keeps its path below it. The recipes name the folder Game themselves, and one
    // skeleton makes three files. The order is free, but a file too many fails as well as one too
    // few.
    EXPECT_THAT(made, testing::UnorderedElementsAre("games/bigwheel/levels.tsv", "games/bigwheel/settings.tsv",
                                                    "data/halvogamelist.tsv", "Game/Wheel/stages.csv", "Game/car.png",
                                                    "Game/ride.json", "Game/ride.atlas", "Game/ride.png",
                                                    "Game/gate.csb", "Game/ding.mp3"));
}
