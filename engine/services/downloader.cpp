#include "engine/services/downloader.h"

#include <atomic>
#include <future>
#include <vector>

#include "engine/scene/director.h"
#include "engine/scene/scheduler.h"
#include "engine/services/partial_file.h"
#include "engine/services/transfer.h"

namespace engine
{

static std::atomic<int> pending{0};

// What a downloader's threads share with it. It may go before they have noticed.
struct Downloader::State {
    Downloader* owner; // engine thread only; null when it is gone
    std::atomic<bool> cancelled{false};

    // Calls the owner on the engine thread. The callback may delete it.
    static void report(const std::shared_ptr<State>& state, std::function<void(Downloader*)> call)
    {
        Director::getInstance()->getScheduler()->performOnMainThread([state, call = std::move(call)] {
            if (state->owner) call(state->owner);
        });
    }
};

// One file on its way, on a thread of its own.
struct Downloader::Download {
    static constexpr int64_t kReportEvery = 64 << 10; // bytes

    std::shared_ptr<State> state;
    Task task;
    int64_t received = 0, reported = 0, expected = 0;
    InFlight inFlight{pending};

    static void run(std::shared_ptr<Download> self)
    {
        auto result = self->fetch();
        InFlight untilHandedOver = std::move(self->inFlight);
        auto state = self->state;
        State::report(state, [self = std::move(self), result](Downloader* owner) {
            if (result.error.empty()) {
                if (auto done = owner->onSuccess) done(self->task);
            } else if (auto failed = owner->onError)
                failed(self->task, result.status, result.error);
        });
    }

    Transfer::Result fetch()
    {
        PartialFile file(task.storagePath);
        Transfer transfer;
        transfer.url = task.url;
        transfer.isCancelled = [this] { return bool(state->cancelled); };
        transfer.onBytes = [&](std::string_view bytes, int64_t length) {
            received += int64_t(bytes.size());
            expected = length;
            if (received - reported >= kReportEvery) reportProgress();
            return file.write(bytes);
        };
        auto result = transfer.run();
        if (!result.error.empty()) return result;
        if (result.status < 200 || result.status > 299)
            result.error = "status " + std::to_string(result.status);
        else if (!file.finish())
            result.error = "can't write " + task.storagePath;
        else if (received > reported)
            reportProgress();
        return result;
    }

    void reportProgress()
    {
        State::report(state, [task = task, since = received - reported, received = received,
                              expected = expected](Downloader* owner) {
            if (auto progress = owner->onProgress) progress(task, since, received, expected);
        });
        reported = received;
    }
};

// Waits at the end of the process for the threads that are left.
struct Downloader::Threads {
    std::vector<std::pair<std::shared_ptr<State>, std::future<void>>> running;

    ~Threads()
    {
        for (auto& [state, thread] : running) state->cancelled = true;
    }
    void start(std::shared_ptr<Download> download)
    {
        std::erase_if(running,
                      [](auto& r) { return r.second.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
        auto state = download->state;
        running.emplace_back(state, std::async(std::launch::async, Download::run, std::move(download)));
    }
};

Downloader::Downloader() : state_(std::make_shared<State>())
{
    state_->owner = this;
}

Downloader::~Downloader()
{
    state_->owner = nullptr;
    state_->cancelled = true;
}

void Downloader::download(const std::string& url, const std::string& storagePath, const std::string& identifier)
{
    Director::getInstance(); // outlives the threads, which answer through it
    static Threads threads;
    threads.start(std::make_shared<Download>(state_, Task{url, storagePath, identifier}));
}

int Downloader::getPendingCount()
{
    return pending;
}

} // namespace engine
