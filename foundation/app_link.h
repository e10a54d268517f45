#pragma once

#include <functional>
#include <json/forwards.h>
#include <string>

#include "engine/base/value.h"

// What the lower floors ask of those above them, and tell them. The app answers, in app/app_link.cpp.
class AppLink
{
public:
    static bool isSignedIn();
    static bool isAtSchool(); // a teacher's or a class's device
    static std::string getCurrentUserId();
    static bool showsDebug();
    static bool isDownloadRequired(); // the language's fonts are still to come
    static void languageApplied();

    static std::string getServerAddress();
    static void askServerTime(std::function<void(bool succeeded, Json::Value& data)> done);
    static void sendEvent(const std::string& name, const Json::Value& parameters);

    // Where texts lie as sounds; "": there is no connection.
    static void findSpeechStore(std::function<void(const std::string& address)> done);
    static void speakIntoStore(const std::string& text, const std::string& address, std::function<void(bool)> done);

    static void goHome();   // through black
    static bool isInGame(); // or in its result
    static int getLevelCount(const std::string& gameName);
    // Adds what the areas know of a game that ends to its event.
    static void describeGame(engine::ValueMap& event);

    static void accountLeaves();  // its children may go on elsewhere
    static void accountChanged(); // the children of others leave the device
    static void childSaved();
};
