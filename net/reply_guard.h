#pragma once

#include <memory>
#include <utility>

// Drops the replies that come when nobody waits for them any more. A screen keeps one as a
// member, and calls forget() when it turns a page or leaves the stage:
//     network->accountRequestPin(email, replies_.guard([this](bool succeeded, Json::Value& data) { ... }));
class ReplyGuard
{
public:
    ReplyGuard() = default;
    ReplyGuard(const ReplyGuard&) = delete;
    ReplyGuard& operator=(const ReplyGuard&) = delete;

    void forget() { waiting_ = std::make_shared<bool>(); } // all that was asked so far

    template <class Handler>
    auto guard(Handler handler) const
    {
        return [waiting = std::weak_ptr(waiting_), handler = std::move(handler)](auto&&... reply) {
            if (!waiting.expired()) handler(std::forward<decltype(reply)>(reply)...);
        };
    }

private:
    std::shared_ptr<bool> waiting_ = std::make_shared<bool>();
};
