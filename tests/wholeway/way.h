#pragma once

#include <filesystem>

#include "tests/wholeway/journey.h"

// A child's way through the app by finger, over several launches and devices with one server.
class Way : public testing::Test
{
protected:
    using Texts = std::vector<std::string>;
    using Tally = std::map<std::pair<std::string, std::string>, int>; // by a game's row in the report, and its level

    void SetUp() override { std::filesystem::create_directories(folder); }
    void TearDown() override { std::filesystem::remove_all(folder); }

    // A process of its own, so that only the device's files and the server's outlast it.
    bool launch(const std::string& device, Driver::Options options, const std::function<void()>& way);

    Journey journey(const std::string& name) { return {*driver, name}; }
    void touch(const std::string& what);
    static bool shows(const std::string& what);
    static Texts readTexts(Node* root);
    void goBackTo(const std::string& what);
    void openReport(); // from the home scene, by a parent

    // The daily plan, from a level's map
    void playUnit(const std::string& label);
    void winStop();

    std::filesystem::path folder = testing::TempDir() + "davadade-way-" + std::to_string(getpid());
    Driver* driver = nullptr;
    Tally played; // in the daily plan

private:
    void run(const Driver::Options& options, const std::function<void()>& way);
    void acceptPrizes();
};
