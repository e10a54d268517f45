#include "engine/services/zip_reader.h"

#include <vector>
#include <zip.h>

#include "tests/engine/services/writable_folder.h"

using namespace engine;

class ZipReaderTest : public WritableFolder
{
protected:
    std::string makeZip(const std::vector<std::pair<std::string, std::string>>& entries)
    {
        std::string path = writable("archive.zip");
        zip_t* archive = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
        for (auto& [name, content] : entries) {
            if (name.ends_with("/")) {
                zip_dir_add(archive, name.c_str(), 0);
                continue;
            }
            auto index =
                zip_file_add(archive, name.c_str(), zip_source_buffer(archive, content.data(), content.size(), 0), 0);
            zip_set_file_compression(archive, zip_uint64_t(index), ZIP_CM_STORE, 0);
        }
        EXPECT_EQ(zip_close(archive), 0);
        return files->getString(path);
    }
    bool read(const std::string& bytes)
    {
        found.clear();
        return readZip(bytes, [&](auto& name, auto& content) {
            found.emplace_back(name, content);
            return name != "stop";
        });
    }
    std::vector<std::pair<std::string, std::string>> found;
};

TEST_F(ZipReaderTest, VisitsEntriesInTheirOrder)
{
    std::vector<std::pair<std::string, std::string>> entries{
        {"z/", ""}, {"z/별.txt", std::string("a\0b", 3)}, {"a.txt", std::string(200000, 'x')}, {"empty", ""}};
    EXPECT_TRUE(read(makeZip(entries)));
    EXPECT_EQ(found, entries);
    EXPECT_FALSE(read(makeZip({{"stop", "1"}, {"next", "2"}})));
    EXPECT_EQ(found.size(), 1u);
}

TEST_F(ZipReaderTest, SkipsADamagedEntryAndRefusesOtherFiles)
{
    std::string bytes = makeZip({{"bad", "first text"}, {"good", "second text"}});
    bytes[bytes.find("first")] = 'F';
    EXPECT_TRUE(read(bytes));
    ASSERT_EQ(found.size(), 1u);
    EXPECT_EQ(found[0].first, "good");

    EXPECT_FALSE(read(""));
    EXPECT_FALSE(read("<html>not found</html>"));
    EXPECT_FALSE(read(bytes.substr(0, 60)));
}
