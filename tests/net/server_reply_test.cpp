#include "net/server_reply.h"

#include <gtest/gtest.h>

#include "engine/services/digest.h"
#include "engine/services/http.h"
#include "foundation/json_text.h"

TEST(ServerReplyTest, TellsWhatBecameOfARequest)
{
    setenv("DAVADADE_DOWNLOAD_CHECK", "123456789012345678901234", 1);
    std::string records = R"({"result":true,"data":{"user":[]}})";
    std::string digest = engine::md5(records + "123456789012345678901234");
    struct {
        const char* path;
        int status; // -1: no answer
        std::string body;
        bool succeeded;
        const char* data;
    } cases[] = {
        {"a", 200, R"({"result":true,"data":{"b":1}})", true, R"({"b":1,"errorCode":null})"},
        {"a", 500, R"(/* why */ {"result":false,"errorCode":"CA01"})", false, R"({"errorCode":"CA01"})"},
        {"a", 200, R"({"data":{"b":1}})", false, R"({"b":1,"errorCode":null})"},
        {"a", 200, R"({"result":"yes","data":[1]})", false, R"({"errorCode":null})"},
        {"a", 200, "<html>", false, R"({"errorCode":"R200"})"},
        {"a", 404, "[1]", false, R"({"errorCode":"R404"})"},
        {"a", -1, "", false, R"({"errorCode":"Internet Connection Failed"})"},
        {"user/download", 200, digest + records, true, R"({"errorCode":null,"user":[]})"},
        {"user/download", 200, digest + records + " ", false, R"({"errorCode":"IC00"})"},
        {"user/download", 200, std::string(32, '0') + records, false, R"({"errorCode":"IC00"})"},
        {"user/download", 200, "short", false, R"({"errorCode":"IC00"})"},
        {"user/download", 200, R"({"result":false,"errorCode":"CA02"})", false, R"({"errorCode":"CA02"})"},
        {"user/upload", 200, digest + records, false, R"({"errorCode":"R200"})"},
    };
    for (auto& c : cases) {
        HttpResponse response;
        response.succeeded = c.status > 0;
        response.status = c.status;
        response.body = c.body;
        ServerReply reply = ServerReply::read(c.path, response);
        EXPECT_EQ(reply.succeeded, c.succeeded) << c.body;
        EXPECT_EQ(writeJson(reply.data), std::string(c.data) + "\n") << c.body;
    }
    unsetenv("DAVADADE_DOWNLOAD_CHECK");
}
