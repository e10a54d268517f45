#pragma once

#include <gmock/gmock.h>
#include <json/writer.h>

#include "foundation/json_text.h"
#include "tools/localserver/api.h"

// Requests straight to the server, written as JSON in which ' stands for ".
class Served : public testing::Test
{
protected:
    static Json::Value json(std::string text)
    {
        std::ranges::replace(text, '\'', '"');
        Json::Value value;
        EXPECT_TRUE(parseJson(text, value)) << text;
        return value;
    }

    // "ok" or the error code. Carries the ids of `account` and `install` wherever requests have them.
    std::string ask(const std::string& path, const std::string& members = "")
    {
        Json::Value fields = json("{" + members + "}");
        for (const char* id : {"accountId", "groupId"})
            if (!fields.isMember(id)) fields["device"][id] = fields[id] = account[id];
        fields["installId"] = install;
        fields["device"]["deviceName"] = "tablet " + install;
        Json::Value reply = api->answer(path, fields);
        data = reply["data"];
        return reply["result"].asBool() ? "ok" : reply["errorCode"].asString();
    }
    void signIn(const std::string& path, const std::string& members)
    {
        EXPECT_EQ(ask(path, members), "ok") << path;
        account = data;
    }
    void signUpFamily(const std::string& name) { signIn("account/signinGoogle", "'googleId':'google_" + name + "'"); }

    // The account's children, as "Ada,Ben".
    std::string downloadNames()
    {
        EXPECT_EQ(ask("user/download"), "ok");
        std::string names;
        for (const Json::Value& child : data["user"]) names += (names.empty() ? "" : ",") + child["name"].asString();
        return names;
    }

    std::optional<localserver::Api> api{""};
    std::string install = "a";
    Json::Value account, data;
};
