#include <gtest/gtest.h>

#include <sstream>

#include "art/pictures/name_choice.h"
#include "art/workshop/files.h"

using namespace art;
namespace fs = std::filesystem;

static std::string pngSize(const fs::path& file)
{
    std::string head = readFile(file).substr(16, 8);
    auto number = [&](int at) { return std::to_string((uint8_t)head.at(at + 2) << 8 | (uint8_t)head.at(at + 3)); };
    return number(0) + "x" + number(4);
}

// Screens place things by their pictures' sizes: those on a child's way into the first games must all be there.
TEST(MainRoad, HasItsPicturesInTheirSizes)
{
    fs::path bundle = fs::read_symlink("/proc/self/exe").parent_path() / "bundle";
    std::istringstream lines(readFile("tests/art/main_road_pictures.txt"));
    int count = 0;
    for (std::string pattern, size; lines >> pattern >> size;)
        for (const NameChoice& choice : NameChoice::expand(pattern)) {
            ++count;
            fs::path file = bundle / choice.name();
            if (!fs::exists(file)) {
                ADD_FAILURE() << choice.name() << " is missing";
            } else if (file.extension() == ".png") {
                EXPECT_EQ(pngSize(file), size) << choice.name();
            }
        }
    EXPECT_GT(count, 500);
}

// Some graphics chips hold no larger ones, and show nothing in their place.
TEST(Pictures, NoneIsTooLargeForASmallComputer)
{
    constexpr int kLargest = 4096;
    fs::path bundle = fs::read_symlink("/proc/self/exe").parent_path() / "bundle";
    for (const auto& file : fs::recursive_directory_iterator(bundle)) {
        if (file.path().extension() != ".png") continue;
        int width = 0, height = 0;
        std::sscanf(pngSize(file).c_str(), "%dx%d", &width, &height);
        EXPECT_LE(std::max(width, height), kLargest) << file.path();
    }
}
