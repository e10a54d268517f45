#include "host/external_program.h"

#include <chrono>
#include <filesystem>
#include <optional>
#include <thread>

#include "host/desktop_host.h"
#include "tests/engine/services/writable_folder.h"

// A program in place of the desktop's, which notes what it is called with.
class ExternalProgramTest : public WritableFolder
{
protected:
    void install(const std::string& lastLine)
    {
        std::string program = writable("xdg-open"), notes = writable("notes");
        files->writeString("#!/bin/sh\nprintf '%s|' \"$@\" > " + notes + ".part\nmv " + notes + ".part " + notes +
                               "\n" + lastLine + "\n",
                           program);
        std::filesystem::permissions(program, std::filesystem::perms::owner_all);
        setenv("PATH", (files->getWritablePath() + ":" + path_).c_str(), 1);
    }
    ~ExternalProgramTest() override { setenv("PATH", path_.c_str(), 1); }

    // Frames go on until the program has ended, however long that takes.
    static bool opens(const std::string& address)
    {
        std::optional<bool> failed;
        openOutside(address, [&] { failed = true; });
        for (int frames = 0; !failed && frames < 100; ++frames) {
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
            Director::getInstance()->getScheduler()->update(0.05f);
        }
        return !failed;
    }

    std::string waitForNotes()
    {
        while (!files->exists(writable("notes"))) std::this_thread::sleep_for(std::chrono::milliseconds(5));
        return files->getString(writable("notes"));
    }

private:
    std::string path_ = getenv("PATH");
};

TEST_F(ExternalProgramTest, AnAddressIsOneArgumentWhateverItHolds)
{
    install("");
    std::string address = "https://example.org/a?b=$(touch x)&c='d' \"e\";f";
    DesktopHost().openBrowser(address);
    EXPECT_EQ(waitForNotes(), address + "|");
}

TEST_F(ExternalProgramTest, OpensOnlyWebAndMailAddresses)
{
    install("");
    for (auto address : {"file:///etc/passwd", "--help", "", "https", "javascript:alert(1)"})
        EXPECT_FALSE(opens(address)) << address;
    EXPECT_FALSE(files->exists(writable("notes")));
}

TEST_F(ExternalProgramTest, AMailIsEscaped)
{
    install("");
    DesktopHost().sendEmail("help@example.org", "Is 1 + 1 = 2?", "a&b\nZoë\r\n", "Choose", [] {});
    EXPECT_EQ(waitForNotes(),
              "mailto:help@example.org?subject=Is%201%20%2B%201%20%3D%202%3F&body=a%26b%0D%0AZo%C3%AB%0D%0A|");
}

TEST_F(ExternalProgramTest, FramesGoOnUntilItIsKnownThatNothingOpened)
{
    install("sleep 0.3; exit 3");
    EXPECT_FALSE(opens("mailto:help@example.org"));
    install("sleep 0.3");
    EXPECT_TRUE(opens("mailto:help@example.org"));
}
