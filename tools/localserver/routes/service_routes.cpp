#include <ctime>

#include "tools/localserver/routes/routes.h"
#include "tools/localserver/spoken_texts.h"

namespace localserver
{

static void tellTime(Exchange& it)
{
    std::time_t now = getTime();
    std::tm parts;
    char text[15];
    std::strftime(text, sizeof text, "%Y%m%d%H%M%S", gmtime_r(&now, &parts));
    it.data["time"] = text;
}

Routes getServiceRoutes()
{
    return {
        {"service/time", tellTime},
        {"service/logUpload", succeed},
        {"service/logExtra", succeed},
        {"service/logError", succeed},
        {"service/logAction", succeed},
        {"tts/synthesize", [](Exchange& it) { require(it.speech.speak(it.get("text"), it.get("languageCode"))); }},
    };
}

} // namespace localserver
