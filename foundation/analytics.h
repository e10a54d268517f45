#pragma once

#include <map>
#include <string>

// Reports of sessions, screens and events on the console, as far as the parent agreed.
class Analytics
{
public:
    static void StartSession();
    static void SetCurrentScreen(const std::string& name, const std::string& screenClass);
    static void SetUserId(const std::string& id);
    static void SetUserProperty(const std::string& name, const std::string& property);
    static void LogEvent(const std::string& name);
    static void LogEvent(const std::string& name, const std::string& parameter, const std::string& value);
    static void LogEvent(const std::string& name, const std::string& parameter, double value);
    static void LogEvent(const std::string& name, const std::string& parameter, int value);
    static void LogEvent(const std::string& name, const std::map<std::string, std::string>& parameters,
                         bool sendToServer);

    // --- The parent's answers. Until the policy is agreed to, on the very first screen, nothing is sent.
    static bool isPolicyAgreed();
    static void agreeToPolicy();
    // The consent to collect data; given until it is refused
    static bool isDataCollecting();
    static void agreeDataCollecting();
    static void declineDataCollecting(); // empties the event log too
    static bool didDataCollectingSet();
};
