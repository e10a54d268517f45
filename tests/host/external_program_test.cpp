#include "host/external_program.h"

#include <chrono>
#include <filesystem>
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
        EXPECT_FALSE(openOutside(address, 1)) << address;
    EXPECT_FALSE(files->exists(writable("notes")));
}

TEST_F(ExternalProgramTest, AMailIsEscapedAndReportsWhetherAProgramOpened)
{
    install("exit 0");
    EXPECT_TRUE(DesktopHost().sendEmail("help@example.org", "Is 1 + 1 = 2?", "a&b\nZoë\r\n", "Choose"));
    EXPECT_EQ(waitForNotes(),
              "mailto:help@example.org?subject=Is%201%20%2B%201%20%3D%202%3F&body=a%26b%0D%0AZo%C3%AB%0D%0A|");
    install("exit 3");
    EXPECT_FALSE(DesktopHost().sendEmail("help@example.org", "", "", ""));
}
