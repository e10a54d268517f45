#include "engine/services/files.h"

#include "engine/base/log.h"
#include "tests/engine/services/writable_folder.h"

using namespace engine;

class FilesTest : public WritableFolder
{
};

TEST_F(FilesTest, TheFirstSearchPathThatHasANameWins)
{
    pack("voice/one.txt", "packaged");
    pack("two.txt", "root");
    ASSERT_TRUE(files->writeString("written", writable("one.txt")));
    files->setSearchPaths({"", "voice", files->getWritablePath()});
    EXPECT_EQ(files->getString("one.txt"), "packaged");
    EXPECT_EQ(files->getFullPath("two.txt"), files->getBundlePath() + "two.txt");
    EXPECT_EQ(files->getFullPathIn("voice", "one.txt"), files->getBundlePath() + "voice/one.txt");
    EXPECT_EQ(files->getFullPathIn("voice", "two.txt"), "");

    files->addSearchPath(files->getWritablePath(), true);
    EXPECT_EQ(files->getString("one.txt"), "written");
    files->removeSearchPath(files->getWritablePath());
    EXPECT_EQ(files->getOriginalSearchPaths(), (std::vector<std::string>{"", "voice", files->getWritablePath()}));
    EXPECT_EQ(files->getSearchPaths()[1], files->getBundlePath() + "voice/");
    EXPECT_EQ(files->getString("one.txt"), "packaged");
}

TEST_F(FilesTest, AMissingFileIsEmptyUntilItAppears)
{
    forgetMissing();
    std::vector<std::string> missing;
    files->setReportingMissing(false);
    EXPECT_EQ(files->getString("later.txt"), "");
    files->setReportingMissing(true);
    EXPECT_EQ(files->getString("never.txt"), "");
    eachMissing([&](auto&, auto& name) { missing.push_back(name); });
    EXPECT_EQ(missing, std::vector<std::string>{"never.txt"});

    pack("later.txt", "here");
    EXPECT_EQ(files->getString("later.txt"), "here");
    EXPECT_FALSE(files->exists(""));
    EXPECT_FALSE(files->exists("."));
}

TEST_F(FilesTest, ANameStaysInsideItsSearchPath)
{
    pack("inside/a.txt", "a");
    pack("b.txt", "b");
    files->setSearchPaths({"inside"});
    EXPECT_EQ(files->getString("gone/../a.txt"), "a");
    EXPECT_EQ(files->getString("../b.txt"), "");
    EXPECT_EQ(files->getString("x/../../b.txt"), "");
    EXPECT_EQ(files->getFullPathIn(files->getBundlePath() + "inside", "../b.txt"), "");
}

TEST_F(FilesTest, WritesWholeFilesOrNone)
{
    std::string bytes("a\0\r\n\xff", 5), path = writable("data");
    EXPECT_TRUE(files->writeString("a much longer text", path));
    EXPECT_TRUE(files->writeString(bytes, path));
    EXPECT_EQ(files->getString(path), bytes);

    EXPECT_FALSE(files->writeString("x", writable("no/folder")));
    EXPECT_TRUE(files->createDirectory(writable("a/b/")));
    EXPECT_FALSE(files->writeString("x", writable("a")));
    EXPECT_EQ(files->listFiles(files->getWritablePath()), (std::vector<std::string>{"a", "data"}));

    EXPECT_TRUE(files->removeFile(path));
    EXPECT_FALSE(files->removeFile(path));
}

TEST_F(FilesTest, ExtensionsAreLowerCaseWithTheirDot)
{
    EXPECT_EQ(Files::getExtension("Sounds.d/Star.MP3"), ".mp3");
    EXPECT_EQ(Files::getExtension("Sounds.d/Star"), "");
}

TEST(FilesAtTheStart, CloseTheAppsFolderToOtherUsers)
{
    namespace fs = std::filesystem;
    GTEST_FLAG_SET(death_test_style, "threadsafe"); // a process of its own
    EXPECT_EXIT(
        {
            fs::path data = fs::path(testing::TempDir()) / ("davadade-data-" + std::to_string(getpid()));
            fs::create_directories(data / "davadade");
            setenv("XDG_DATA_HOME", data.c_str(), 1);
            Files::getInstance();
            bool isClosed = fs::status(data / "davadade").permissions() == fs::perms::owner_all;
            fs::remove_all(data);
            _exit(isClosed ? 0 : 1);
        },
        testing::ExitedWithCode(0), "");
}
