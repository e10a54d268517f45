/*
 * Reads the project's sources as text and fails where a folder includes a header it must not know.
 * expectIncludes walks through a folder, collects the quoted includes with findAll and puts each
 * pair of file and header to the rule that the test hands in. Paths count from the project's
 * folder, so their first part names the area, and the rules are built on that.
 */
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <regex>
#include <set>

// Who may include whom.
namespace
{

namespace fs = std::filesystem;

// The tests run in the project's folder or in one below it.
fs::path getProject()
{
    // If no folder on the way up holds DEVELOPERS.md, the walk stops at the root of the file
    // system, which has no relative path, and returns that root.
    fs::path folder = fs::current_path();
    while (!fs::exists(folder / "DEVELOPERS.md") && folder.has_relative_path()) folder = folder.parent_path();
    return folder;
}

// Gives the first group of the pattern for each line that matches from its very first character. A
// file that can't be opened gives an empty list, since the first getline fails.
std::vector<std::string> findAll(const fs::path& file, const std::regex& pattern)
{
    std::vector<std::string> found;
    std::ifstream stream(getProject() / file);
    std::smatch match;
    for (std::string line; std::getline(stream, line);)
        if (std::regex_search(line, match, pattern, std::regex_constants::match_continuous)) found.push_back(match[1]);
    return found;
}

void expectIncludes(const char* folder, const std::function<bool(const fs::path& file, const fs::path& header)>& may)
{
    // Includes in angle brackets don't match and so aren't checked.
    const std::regex include(R"re(\s*#\s*include "(.+)")re");
    int count = 0;
    for (auto& entry : fs::recursive_directory_iterator(getProject() / folder)) {
        fs::path file = entry.path().lexically_relative(getProject());
        if (file.extension() != ".h" && file.extension() != ".cpp") continue;
        for (const std::string& header : findAll(file, include)) {
            EXPECT_TRUE(may(file, header)) << file.string() << " must not include " << header;
            ++count;
        }
    }
    // Without this a folder in which no include was found would pass unchecked.
    EXPECT_GT(count, 0);
}

bool liesIn(const fs::path& file, const std::set<std::string>& folders)
{
    // The first part of the path decides: "ui/label.h" lies in "ui". The path must not be empty.
    return folders.contains(file.begin()->string());
}

// Beside their screens the areas keep records and managers, which derive from nothing that is shown.
bool isScreen(const fs::path& header)
{
    // Matches a line that opens a class or struct with a base, unless that base is Object. Its
    // first group is just the word class or struct, as isScreen asks only whether there was a
    // match.
    static const std::regex derived(R"((class|struct) \w+( final)? : (?!(public )?(engine::)?Object\b))");
    return !liesIn(header, {"engine", "host", "foundation", "tables", "audio", "ui", "net", "users", "gamekit", "app",
                            "art"}) &&
           !findAll(header, derived).empty();
}

TEST(IncludesTest, AFloorKnowsNothingAboveIt)
{
    std::set<std::string> below{"host"};
    for (const char* floor : {"engine", "foundation", "tables", "audio", "ui", "net", "users"}) {
        // The floor joins the set before its check, so it may include itself and what was listed
        // before it. The order of the list is the rule: "audio" may use "tables" but not "ui".
        below.insert(floor);
        expectIncludes(floor, [&](auto&, auto& header) { return liesIn(header, below); });
    }
}

TEST(IncludesTest, TheKitReachesTheAppThroughItsController)
{
    expectIncludes("gamekit", [](auto&, auto& header) {
        return liesIn(header, {"engine", "host", "foundation", "ui", "audio", "gamekit"}) ||
               header == "app/halvo_game_controller.h";
    });
}

TEST(IncludesTest, AGameKnowsNoScreenAndNoGameOfAnotherGroup)
{
    // The second part of the path is the group: "games/fair/big_wheel/car.h" gives "fair".
    auto getGroup = [](const fs::path& file) { return *std::next(file.begin()); };
    expectIncludes("games", [&](auto& file, auto& header) {
        return liesIn(header, {"games"}) ? getGroup(header) == getGroup(file) : !isScreen(header);
    });
    // Proves that the pattern still finds a screen; if it matched nothing, the rule above would
    // pass for each header outside the games.
    EXPECT_TRUE(isScreen("menus/title_scene3.h"));
}

TEST(IncludesTest, WhatNoRoadLeadsToStandsApart)
{
    for (const char* area :
         {"foundation", "ui", "audio", "gamekit", "app", "net", "users", "menus", "daily", "rewards", "practice",
          "aipractice", "levelfinder", "thinking", "onboarding", "profiles", "parents", "school", "games"})
        expectIncludes(area, [](auto& file, auto& header) {
            // Files below a folder "earlier" may include what they like, but others may not
            // include them.
            auto liesApart = [](const fs::path& path) { return path.string().find("/earlier/") != std::string::npos; };
            return liesApart(file) || !liesApart(header);
        });
}

} // namespace
