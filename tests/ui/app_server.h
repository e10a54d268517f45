#pragma once

#include "engine/engine.h"
#include "engine/services/http.h"
#include "net/network_manager_cc.h"
#include "tests/engine/services/local_server.h"

// The server that the app talks to during a test on a Screen.
class AppServer
{
public:
    explicit AppServer(std::function<std::string(const std::string& request)> answer)
        : server_(
              [answer = std::move(answer)](const std::string& request) { return LocalServer::answer(answer(request)); })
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
        }
    }

private:
    LocalServer server_;
};
