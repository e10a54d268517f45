#include "tools/localserver/answers.h"

#include <functional>
#include <map>

#include "engine/base/clock.h"
#include "tools/localserver/spoken_texts.h"

namespace
{

struct Exchange {
    const Json::Value& fields; // what the app sent
    Json::Value& data;         // what it gets; the account and the time are there already
    SpokenTexts& speech;
};

bool fail(const Exchange&)
{
    return false;
}

// The requests that more than an account is the answer to, a line each. True: it succeeds.
const std::map<std::string, std::function<bool(const Exchange&)>> kAnswers = {
    {"tts/synthesize",
     [](const Exchange& it) {
         return it.speech.speak(it.fields["text"].asString(), it.fields["languageCode"].asString());
     }},
    {"user/download", fail}, // there are no records, and none would hide the children on the device
};

std::string formatTime(std::time_t now)
{
    std::tm parts;
    char text[15];
    std::strftime(text, sizeof text, "%Y%m%d%H%M%S", gmtime_r(&now, &parts));
    return text;
}

} // namespace

std::time_t getTime()
{
    return engine::Clock::getInstance()->getMicroseconds() / 1000000;
}

Json::Value answerRequest(const std::string& path, const Json::Value& fields, SpokenTexts& speech)
{
    Json::Value reply, &data = reply["data"];
    data["accountId"] = "1";
    data["groupId"] = "1";
    data["connected"] = true;
    data["time"] = formatTime(getTime());
    auto answer = kAnswers.find(path);
    reply["result"] = answer == kAnswers.end() || answer->second({fields, data, speech});
    return reply;
}
