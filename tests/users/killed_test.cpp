// The app is killed at any moment of its start and its games, and comes back with all that it had saved.

#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <csignal>
#include <filesystem>
#include <random>

#include "app/davadade_application.h"
#include "engine/services/file_writer.h"
#include "engine/services/files.h"
#include "engine/services/unreadable_files.h"
#include "tests/users/file_operations.h"
#include "tools/play/driver.h"
#include "tools/play/solver.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

// Death tests run first: a process with threads can't be forked safely.
class KilledDeathTest : public testing::Test
{
protected:
    struct Saved {
        std::atomic<int> stars, games;
    };

    KilledDeathTest()
    {
        void* shared = mmap(nullptr, sizeof(Saved), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
        saved = new (shared) Saved{};
        std::filesystem::create_directories(home);
    }
    ~KilledDeathTest() override
    {
        munmap(saved, sizeof(Saved));
        std::filesystem::remove_all(home);
    }

    // Plays until it is killed, or something was lost.
    void live(unsigned seed)
    {
        Driver::Options options{.seed = seed, .home = home, .consented = true};
        Driver driver(std::make_unique<DavaDadeApplication>(), options);
        auto* children = UserManagerCC::getInstance();
        if (saved->games == 0 && !children->getCurrentUserInfo()) children->createDefaultUser();
        for (;;) {
            const UserInfoCC* child = children->getCurrentUserInfo();
            if (!child || child->user.numStars < saved->stars || int(child->ext.gameHistory.size()) < saved->games)
                throw Driver::Failure("progress is lost");
            driver.startGame("Counting", 1);
            driver.getSolver().solveAll();
            driver.goHome();
            engine::FileWriter::getInstance()->finish();
            UserInfoCC stored(children->currentUserId);
            if (int(stored.ext.gameHistory.size()) <= saved->games) throw Driver::Failure("a game isn't kept");
            saved->stars = stored.user.numStars;
            saved->games = int(stored.ext.gameHistory.size());
        }
    }

    std::string home = testing::TempDir() + "davadade-killed-" + std::to_string(getpid());
    Saved* saved;
};

TEST_F(KilledDeathTest, ComesBackWithAllThatItHadSaved)
{
    constexpr int kLives = 10;
    constexpr unsigned kLongestMoment = 400'000; // microseconds
    std::mt19937 random(1);
    for (int life = 1; life <= kLives; ++life) {
        std::fflush(nullptr);
        pid_t process = fork();
        if (process == 0) {
            prctl(PR_SET_PDEATHSIG, SIGKILL);
            try {
                live(unsigned(life));
            } catch (const std::exception& failure) {
                std::fprintf(stderr, "%s\n", failure.what());
            }
            _exit(1);
        }
        ASSERT_GT(process, 0);
        int status = 0, games = saved->games + life % 3;
        while (saved->games < games && waitpid(process, &status, WNOHANG) == 0) usleep(1000);
        ASSERT_GE(saved->games, games) << "life " << life;
        usleep(std::uniform_int_distribution(0u, kLongestMoment)(random));
        kill(process, SIGKILL);
        waitpid(process, &status, 0);
        ASSERT_TRUE(WIFSIGNALED(status)) << "life " << life;
    }
}

TEST(Killed, AtAnyFileOperationOfASessionItLosesNothingThatWasThere)
{
    namespace fs = std::filesystem;
    auto* files = engine::Files::getInstance();
    std::string home = testing::TempDir() + "davadade-session-" + std::to_string(getpid()),
                before = files->getWritablePath();
    std::vector<std::string> remains;
    {
        file_operations::Watch watch([&] {
            remains.push_back(home + "-" + std::to_string(remains.size()) + "/");
            if (fs::exists(home)) fs::copy(home, remains.back(), fs::copy_options::recursive);
        });
        Driver driver(std::make_unique<DavaDadeApplication>(), {.home = home, .consented = true});
        driver.startGame("Counting", 1);
        driver.getSolver().solveAll();
        driver.goHome();
    }
    fs::remove_all(home);

    auto* children = UserManagerCC::getInstance();
    std::string id;
    int stars = 0, games = 0;
    for (const std::string& folder : remains) {
        SCOPED_TRACE(folder);
        files->setWritablePath(folder);
        children->restore();
        EXPECT_TRUE(engine::UnreadableFiles::getInstance()->takeNew().empty());
        const UserInfoCC* child = children->getCurrentUserInfo();
        ASSERT_TRUE(child || id.empty());
        if (child) {
            EXPECT_TRUE(id.empty() || child->id == id);
            EXPECT_GE(child->user.numStars, stars);
            EXPECT_GE(int(child->ext.gameHistory.size()), games);
            id = child->id, stars = child->user.numStars, games = int(child->ext.gameHistory.size());
        }
        engine::FileWriter::getInstance()->finish();
        fs::remove_all(folder);
    }
    EXPECT_EQ(games, 1);
    if (fs::exists(before)) files->setWritablePath(before); // an app's may be gone
    children->restore();
}
