#include <zip.h>

#include "foundation/vesk_util.h"
#include "tests/engine/services/writable_folder.h"

class VeskUtilArchiveTest : public WritableFolder
{
protected:
    VeskUtilArchiveTest()
    {
        zip_t* archive = zip_open(path.c_str(), ZIP_CREATE, nullptr);
        for (const char* name : {"__MACOSX/._x.DS_Store", "/outside.txt", "../outside.txt", "a/../../outside.txt",
                                 "a/b.txt", "new/folder/c.txt", "preferences", "./userinfo_1"})
            zip_file_add(archive, name, zip_source_buffer(archive, "text", 4, 0), 0);
        zip_dir_add(archive, "empty", 0);
        EXPECT_EQ(zip_close(archive), 0);
    }
    std::string path = writable("pack.zip");
};

TEST_F(VeskUtilArchiveTest, UnpacksIntoTheWritableFolderOnly)
{
    files->writeString("own", writable("preferences"));
    EXPECT_TRUE(VeskUtil::decompress(path));
    EXPECT_EQ(files->getString(writable("preferences")), "own");
    EXPECT_EQ(files->getString(writable("a/b.txt")), "text");
    EXPECT_EQ(files->getString(writable("new/folder/c.txt")), "text");
    EXPECT_EQ(files->listFiles(files->getWritablePath()),
              (std::vector<std::string>{"a", "empty", "new", "preferences"}));
    EXPECT_FALSE(files->exists(writable("../outside.txt")));
}

TEST_F(VeskUtilArchiveTest, TellsWhenItFailed)
{
    files->writeString("a file where a folder must be", writable("a"));
    EXPECT_FALSE(VeskUtil::decompress(path));
    EXPECT_EQ(files->getString(writable("new/folder/c.txt")), "text");
    EXPECT_FALSE(files->exists(path));

    files->writeString("<html>not found</html>", path);
    EXPECT_FALSE(VeskUtil::decompress(path));
    EXPECT_TRUE(files->exists(path));
    EXPECT_FALSE(VeskUtil::decompress(writable("missing.zip")));
}
