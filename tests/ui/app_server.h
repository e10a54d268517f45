#pragma once

#include <mutex>

#include "engine/engine.h"
#include "engine/services/http.h"
#include "net/network_manager_cc.h"
#include "tests/engine/services/local_server.h"

// The server that the app talks to during a test on a Screen.
class AppServer
{
public:
    // Answers one request at a time.
    explicit AppServer(std::function<std::string(const std::string& request)> answer)
        : server_([this, answer = std::move(answer)](const std::string& request) {
              std::lock_guard lock(mutex_);
              return LocalServer::answer(answer(request));
          })
    {
        NetworkManagerCC::getInstance()->setServerAddress(server_.url(""));
    }
    ~AppServer() { settle(); }

    // Until all is answered; a reply may bring the next request about.
    static void settle()
    {
        for (int quiet = 0; quiet < 2; ++quiet) {
            while (HttpClient::getInstance()->getPendingCount() > 0) {
                std::this_thread::sleep_for(std::chrono::milliseconds(2));
                quiet = 0;
            }
            Director::getInstance()->getScheduler()->runQueued();
            if (HttpClient::getInstance()->getPendingCount() > 0) quiet = -1;
        }
    }

private:
    std::mutex mutex_;
    LocalServer server_;
};
