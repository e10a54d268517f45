#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/object.h"

namespace engine
{

struct HttpResponse {
    bool succeeded = false; // any status counts, 404 too
    int status = -1;
    std::string body;
    std::string error;
    std::string type;     // "text/html; charset=utf-8"
    std::string redirect; // where the server sends on, unless that was followed
};

class HttpRequest : public Object
{
public:
    enum class Method { get, post };
    static HttpRequest* create();

    std::string url;
    Method method = Method::get;
    std::vector<std::string> headers; // "Name: value"
    std::string body;
    std::string tag;
    bool followsRedirects = true;
    int seconds = 0;                // for the whole exchange; 0: as long as it moves
    size_t longestReply = 32 << 20; // a whole school's children; what is longer fails
    // On the engine thread, never inside send. Cleared in flight: the reply is dropped.
    std::function<void(HttpRequest*, const HttpResponse&)> onResponse;
    // Drops the reply too. The server gets a moment to finish, then the next request has its turn.
    void abandon();

private:
    friend class HttpClient;
    std::atomic<int64_t> abandonedAt_{0}; // milliseconds; 0: it isn't
};

class HttpClient
{
public:
    static HttpClient* getInstance();

    void send(HttpRequest* request);            // one after the other
    void sendImmediately(HttpRequest* request); // on a thread of its own
    void setConnectTimeout(int seconds);
    void setReadTimeout(int seconds); // while next to nothing moves

    // Requests without a reply yet; at 0 all replies come with the next frame. The
    // network works in real time even when the clock is simulated.
    int getPendingCount() const;

    void shutdown(); // what is under way fails

private:
    HttpClient();
    ~HttpClient();
    struct State;
    std::unique_ptr<State> state_;
};

} // namespace engine
