#pragma once

#include <mutex>

#include "tools/localserver/routes/routes.h"
#include "tools/localserver/spoken_texts.h"

namespace localserver
{

// Answers requests, from any thread. Each is one transaction and on the disk before its
// success is told, because a success makes the app forget what it had to send.
class Api
{
public:
    explicit Api(std::filesystem::path storeFile);

    Json::Value answer(const std::string& path, const Json::Value& fields); // "result", and "data" or "errorCode"

    SpokenTexts speech;

private:
    void route(const std::string& path, Exchange& exchange);

    Routes services_ = getServiceRoutes(), routes_;
    std::filesystem::path storeFile_;
    std::mutex storeMutex_;
    std::optional<Store> store_; // opened by the first request that needs it
};

} // namespace localserver
