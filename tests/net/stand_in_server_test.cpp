#include "tools/localserver/stand_in_server.h"

#include <json/value.h>

#include "audio/speech_store.h"
#include "engine/services/audio_engine.h"
#include "foundation/json_text.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_device_data_cc.h"
#include "foundation/vesk_time_converter.h"
#include "foundation/vesk_util.h"
#include "net/network_manager_cc.h"
#include "tests/foundation/device.h"
#include "tests/ui/app_server.h"

class StandInServerTest : public Device
{
protected:
    StandInServerTest()
    {
        VeskDeviceDataCC::getInstance()->installId = "tablet";
        server.serve();
        server.offer();
        network->setServerAddress(server.getAddress());
    }
    ~StandInServerTest() override
    {
        network->setServerAddress("");
        unsetenv("DAVADADE_API_ROOT");
        unsetenv("DAVADADE_DOWNLOAD_ROOTS");
    }

    bool ask(const std::string& path, Json::Value request = {})
    {
        bool succeeded = false;
        network->sendRequest(path, request, [&](bool result, Json::Value& reply) {
            succeeded = result;
            data = reply;
        });
        AppServer::settle();
        return succeeded;
    }

    StandInServer server;
    Json::Value data;
    NetworkManagerCC* network = NetworkManagerCC::getInstance();
};

TEST_F(StandInServerTest, TakesLongRequestsButNotEndlessOnes)
{
    Json::Value request;
    request["padding"] = std::string(100000, '"');
    EXPECT_TRUE(ask("user/download", request)) << data["errorCode"].asString();
    request["padding"] = std::string(2000000, '"');
    EXPECT_FALSE(ask("user/upload", request));
}

TEST_F(StandInServerTest, AWebPageCantSpeakForTheApp)
{
    Json::Value kim;
    kim["email"] = "kim@home.example", kim["password"] = "the page's";
    int status = 0;
    HttpRequest* request = HttpRequest::create();
    request->url = server.getAddress() + "account/signup";
    request->method = HttpRequest::Method::post;
    request->headers = {"Origin: https://page.example"};
    request->body = "text=" + VeskUtil::urlEncode(writeJson(kim));
    request->onResponse = [&status](HttpRequest*, const HttpResponse& response) { status = response.status; };
    HttpClient::getInstance()->send(request);
    AppServer::settle();
    EXPECT_EQ(status, 403);
    EXPECT_TRUE(server.ask("account/signup", kim)["result"].asBool()) << "the address is still free";
}

TEST_F(StandInServerTest, TellsTheTimeAndIsFoundByIt)
{
    EXPECT_TRUE(ask("service/time"));
    EXPECT_EQ(VeskTimeConverter::convert_GMT_yyyyMMddHHmmss_to_time(data["time"].asString()), kMorning);

    std::string nearest;
    network->getNearestEndpoint({server.getAddress()}, "service/time", "\"result\":true",
                                [&](bool, const std::string& root) { nearest = root; });
    AppServer::settle();
    EXPECT_EQ(nearest, server.getAddress());
}

TEST_F(StandInServerTest, SpeaksEveryLanguage)
{
    auto* store = SpeechStore::getInstance();
    std::string seven = "<speak><say-as interpret-as=\"cardinal\">17</say-as></speak>";
    std::pair<int, const char*> texts[] = {{0, "How many cats & dogs do you see?"},
                                           {1, "一共有多少只猫？"},
                                           {4, "Wie viele Katzen siehst du?"},
                                           {8, "고양이가 12 마리 있어요."},
                                           {9, "ねこが 12ひき います。"}};
    for (auto [language, text] : texts) {
        LanguageManager::getInstance()->applyLanguage(language);
        for (const std::string& spoken : {std::string(text), seven}) {
            bool loaded = false;
            store->load(spoken, true, [&](bool there) { loaded = there; });
            AppServer::settle();
            EXPECT_TRUE(loaded) << spoken;
            int id = AudioEngine::getInstance()->play(store->getPath(spoken));
            EXPECT_GT(AudioEngine::getInstance()->getDuration(id), 0.3f) << spoken;
        }
    }
}
