#include "net/server_reply.h"

#include "engine/services/digest.h"
#include "engine/services/http.h"
#include "foundation/app_settings.h"
#include "foundation/json_text.h"

static ServerReply fail(const std::string& errorCode)
{
    ServerReply reply;
    reply.data["errorCode"] = errorCode;
    return reply;
}

// Children's records come with a digest before them, unless the server has nothing but an
// error to tell.
static bool takeChecked(std::string& body)
{
    constexpr size_t kDigest = 32;
    if (body.substr(0, kDigest).find('{') != std::string::npos) return true;
    std::string digest = body.substr(0, kDigest);
    body.erase(0, kDigest);
    return digest == engine::md5(body + getAppSetting("download_check"));
}

static bool isTrue(const Json::Value& value)
{
    return value.isConvertibleTo(Json::booleanValue) && value.asBool();
}

ServerReply ServerReply::read(const std::string& path, const engine::HttpResponse& response)
{
    if (!response.succeeded) return fail("Internet Connection Failed");
    std::string body = response.body;
    if (path == "user/download" && !takeChecked(body)) return fail("IC00");

    Json::Value root;
    if (!parseJson(body, root) || !root.isObject()) return fail("R" + std::to_string(response.status));
    ServerReply reply{isTrue(root["result"]), root["data"]};
    if (!reply.data.isObject()) reply.data = Json::objectValue;
    reply.data["errorCode"] = root["errorCode"];
    return reply;
}
