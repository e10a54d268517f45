#pragma once

#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

#include "engine/services/file_writer.h"
#include "engine/services/files.h"

// An empty writable folder and bundle for one test.
class WritableFolder : public testing::Test
{
protected:
    WritableFolder()
    {
        std::string root = testing::TempDir() + "davadade-" + std::to_string(getpid()) + "/";
        std::filesystem::remove_all(root);
        files->createDirectory(root + "bundle");
        files->setBundlePath(root + "bundle");
        files->setWritablePath(root + "written");
        files->setSearchPaths({""});
    }
    ~WritableFolder() override
    {
        engine::FileWriter::getInstance()->finish();
        std::filesystem::remove_all(std::filesystem::path(files->getWritablePath()).parent_path().parent_path());
        files->setBundlePath(bundleBefore_);
        if (std::filesystem::exists(writableBefore_)) files->setWritablePath(writableBefore_); // an app's may be gone
        files->setSearchPaths(pathsBefore_);
    }

    void useBuiltBundle() { files->setBundlePath(bundleBefore_); }
    std::string writable(const std::string& name) const { return files->getWritablePath() + name; }
    void pack(const std::string& name, const std::string& content)
    {
        std::string path = files->getBundlePath() + name;
        files->createDirectory(std::filesystem::path(path).parent_path());
        ASSERT_TRUE(files->writeString(content, path));
    }

    engine::Files* files = engine::Files::getInstance();

private:
    std::string bundleBefore_ = files->getBundlePath(), writableBefore_ = files->getWritablePath();
    std::vector<std::string> pathsBefore_ = files->getOriginalSearchPaths();
};
