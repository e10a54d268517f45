#pragma once

#include <json/value.h>
#include <string>

namespace engine
{
struct HttpResponse;
}

// What the server says to a request. The data always has an "errorCode".
struct ServerReply {
    bool succeeded = false;
    Json::Value data{Json::objectValue};

    static ServerReply read(const std::string& path, const engine::HttpResponse& response);
};
