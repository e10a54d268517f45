#include "engine/services/downloader.h"

#include "engine/scene/director.h"
#include "engine/scene/scheduler.h"
#include "tests/engine/services/local_server.h"
#include "tests/engine/services/writable_folder.h"

using namespace engine;

class DownloaderTest : public WritableFolder
{
protected:
    DownloaderTest()
    {
        downloader->onProgress = [this](auto&, int64_t sinceLast, int64_t received, int64_t) {
            sum += sinceLast;
            EXPECT_EQ(sum, received);
        };
        downloader->onSuccess = [this](auto& task) {
            results.push_back("got " + task.identifier);
            EXPECT_TRUE(files->exists(task.storagePath));
        };
        downloader->onError = [this](auto& task, int, auto&) { results.push_back("failed " + task.identifier); };
    }
    void wait()
    {
        while (Downloader::getPendingCount() > 0) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        Director::getInstance()->getScheduler()->runQueued();
    }

    int64_t sum = 0;
    std::vector<std::string> results;
    std::unique_ptr<Downloader> downloader = std::make_unique<Downloader>();
    std::string big = std::string(1000003, 'x');
};

TEST_F(DownloaderTest, AFileIsWholeAtItsSuccess)
{
    LocalServer server([&](auto&) { return LocalServer::answer(big); });
    ASSERT_TRUE(files->writeString("old", writable("bundle_")));
    downloader->download(server.url("bundle_"), writable("bundle_"), "fonts");
    wait();
    EXPECT_EQ(results, std::vector<std::string>{"got fonts"});
    EXPECT_EQ(sum, int64_t(big.size()));
    EXPECT_EQ(files->getString(writable("bundle_")), big);
}

TEST_F(DownloaderTest, AFailureLeavesTheOldFile)
{
    LocalServer server([&](auto& request) {
        if (request.starts_with("GET /missing")) return LocalServer::answer("<html>", "", 404);
        return LocalServer::answer(big).substr(0, 5000); // broken off
    });
    for (auto name : {"missing", "short"}) {
        ASSERT_TRUE(files->writeString("old", writable(name)));
        downloader->download(server.url(name), writable(name), name);
        wait();
        EXPECT_EQ(files->getString(writable(name)), "old");
    }
    downloader->download(server.url("missing"), writable("no/folder"), "folder");
    wait();
    EXPECT_EQ(results, (std::vector<std::string>{"failed missing", "failed short", "failed folder"}));
    EXPECT_EQ(files->listFiles(files->getWritablePath()), (std::vector<std::string>{"missing", "short"}));
}

TEST_F(DownloaderTest, ACallbackMayDeleteItsDownloader)
{
    LocalServer server([&](auto&) { return LocalServer::answer("text"); });
    downloader->onProgress = nullptr; // it counts one file
    downloader->onSuccess = [this](auto&) { downloader.reset(); };
    downloader->download(server.url("a"), writable("a"));
    downloader->download(server.url("b"), writable("b"));
    wait();
    EXPECT_FALSE(downloader);
}
