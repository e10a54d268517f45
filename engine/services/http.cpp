/*
 * Performs HTTP requests on background threads and brings the replies back to the engine thread.
 * send() queues a job for a single worker, which takes them in order, while sendImmediately()
 * gives its job a thread of its own; both end in run(), which does the transfer and posts the
 * callback to the scheduler. A Job holds the request, the transfer and the response together, so
 * that they last until the callback is through. shutdown() cancels what runs, waits for the
 * threads and leaves the client ready for new requests.
 */
#include "engine/services/http.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <future>
#include <mutex>
#include <thread>

#include "engine/scene/director.h"
#include "engine/scene/scheduler.h"
#include "engine/services/transfer.h"

namespace engine
{

namespace
{

std::atomic<int> pending{0};

// Made and destroyed on the engine thread: a request's count isn't for other threads.
struct Job {
    Ref<HttpRequest> request;
    Transfer transfer;
    HttpResponse response;
    InFlight inFlight{pending};
};

void run(std::shared_ptr<Job> job)
{
    HttpResponse& response = job->response;
    // The limit is checked after appending, so the body may pass it by one piece; the transfer
    // then fails and the body is cleared below.
    job->transfer.onBytes = [&response, longest = job->request->longestReply](std::string_view bytes, int64_t) {
        response.body += bytes;
        return response.body.size() <= longest;
    };
    auto result = job->transfer.run();
    response.status = result.status;
    response.error = result.error;
    response.type = result.type;
    response.redirect = result.redirect;
    response.succeeded = result.status > 0;
    if (!response.succeeded) response.body.clear();
    // Taken out of the job, so that the count falls when this function ends, after the reply is
    // posted. Left in the job, it would fall only once the callback had run.
    InFlight untilHandedOver = std::move(job->inFlight);
    // The job moves along, so that its last reference goes on the engine thread.
    Director::getInstance()->getScheduler()->performOnMainThread([job = std::move(job)] {
        auto answer = job->request->onResponse; // may be replaced while it runs
        if (answer) answer(job->request, job->response);
    });
}

} // namespace

HttpRequest* HttpRequest::create()
{
    auto request = new HttpRequest;
    request->autorelease();
    return request;
}

static int64_t getMilliseconds()
{
    return std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::steady_clock::now().time_since_epoch())
        .count();
}

void HttpRequest::abandon()
{
    onResponse = nullptr;
    // Together with kGrace: abandoned at 10000, the transfer may go on until 12000 and is stopped
    // at the next check after that.
    abandonedAt_ = getMilliseconds();
}

struct HttpClient::State {
    int connectTimeout = 30, readTimeout = 60;
    // Atomic because transfers read it through isCancelled without the mutex.
    std::atomic<bool> ending{false};

    std::mutex mutex;
    std::condition_variable wake;
    std::deque<std::shared_ptr<Job>> queue;
    std::thread worker;
    std::vector<std::future<void>> immediate;

    std::shared_ptr<Job> makeJob(HttpRequest* request) const
    {
        constexpr int64_t kGrace = 2000; // milliseconds
        // The bare pointer holds because the job that keeps this function also keeps a reference
        // to the request.
        auto isCancelled = [this, request] {
            int64_t abandonedAt = request->abandonedAt_;
            return ending || (abandonedAt && getMilliseconds() - abandonedAt > kGrace);
        };
        auto job = std::make_shared<Job>();
        job->request = request;
        // Everything is copied now: timeouts or request fields changed later don't touch a job
        // already made.
        job->transfer = {.url = request->url,
                         .post = request->method == HttpRequest::Method::post,
                         .headers = request->headers,
                         .body = request->body,
                         .connectTimeout = connectTimeout,
                         .readTimeout = readTimeout,
                         .wholeTimeout = request->seconds,
                         .followsRedirects = request->followsRedirects,
                         .isCancelled = isCancelled,
                         .onBytes = {}};
        return job;
    }

    void work()
    {
        for (;;) {
            std::unique_lock lock(mutex);
            wake.wait(lock, [this] { return ending || !queue.empty(); });
            // Looked at before the queue, so that jobs still waiting aren't started during a
            // shutdown.
            if (ending) return;
            auto job = std::move(queue.front());
            queue.pop_front();
            // Without this, send() would block the engine thread for a whole transfer.
            lock.unlock();
            run(std::move(job));
        }
    }
};

HttpClient* HttpClient::getInstance()
{
    static HttpClient client;
    return &client;
}

HttpClient::HttpClient() : state_(std::make_unique<State>())
{
    Director::getInstance(); // outlives the workers, which answer through it
}

HttpClient::~HttpClient()
{
    shutdown();
}

void HttpClient::send(HttpRequest* request)
{
    auto job = state_->makeJob(request);
    {
        std::lock_guard lock(state_->mutex);
        state_->queue.push_back(std::move(job));
    }
    // Also starts a new worker after a shutdown, as a joined thread isn't joinable.
    if (!state_->worker.joinable()) state_->worker = std::thread([this] { state_->work(); });
    state_->wake.notify_one();
}

void HttpClient::sendImmediately(HttpRequest* request)
{
    auto& threads = state_->immediate;
    // Destroying a future from std::async waits for its thread, so only finished ones are dropped
    // here.
    std::erase_if(threads, [](auto& t) { return t.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
    threads.push_back(std::async(std::launch::async, run, state_->makeJob(request)));
}

void HttpClient::setConnectTimeout(int seconds)
{
    state_->connectTimeout = seconds;
}

void HttpClient::setReadTimeout(int seconds)
{
    state_->readTimeout = seconds;
}

int HttpClient::getPendingCount() const
{
    return pending;
}

void HttpClient::shutdown()
{
    {
        // Under the mutex, or the worker could miss the wake-up between its check and its sleep.
        std::lock_guard lock(state_->mutex);
        state_->ending = true;
    }
    state_->wake.notify_one();
    if (state_->worker.joinable()) state_->worker.join();
    state_->immediate.clear(); // waits for them
    // These were never started: they get no reply, but their end lowers the pending count.
    state_->queue.clear();
    // Only now, when no thread is left that has to see it.
    state_->ending = false;
}

} // namespace engine
