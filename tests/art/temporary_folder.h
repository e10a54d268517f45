#pragma once

#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

// An empty folder for one test, gone with it.
class TemporaryFolder
{
public:
    TemporaryFolder()
    {
        std::filesystem::remove_all(path);
        std::filesystem::create_directories(path);
    }
    ~TemporaryFolder() { std::filesystem::remove_all(path); }

    const std::filesystem::path path = testing::TempDir() + "davadade-art-" + std::to_string(getpid());
};
