#include "net/sync_manager_cc.h"

#include <json/value.h>

#include "net/network_manager_cc.h"

SyncManagerCC* SyncManagerCC::getInstance()
{
    static SyncManagerCC manager;
    return &manager;
}

// Sends no records yet.
void SyncManagerCC::userUpload(Completion completion)
{
    Json::Value request;
    NetworkManagerCC::getInstance()->sendRequest(
        "user/upload", request, [completion = std::move(completion)](bool succeeded, Json::Value& data) {
            if (completion) completion(succeeded, data["errorCode"].asString());
        });
}
