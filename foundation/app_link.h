#pragma once

#include <functional>
#include <json/forwards.h>
#include <string>

// All that the foundation asks of what stands above it, and tells it. The app answers, in app/app_link.cpp.
class AppLink
{
public:
    static bool isSignedIn();
    static std::string getCurrentUserId();
    static bool showsDebug();
    static bool isDownloadRequired(); // the language's fonts are still to come
    static void languageApplied();

    static std::string getServerAddress();
    static void askServerTime(std::function<void(bool succeeded, Json::Value& data)> done);
    static void sendEvent(const std::string& name, const Json::Value& parameters);
};
