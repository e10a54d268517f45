#pragma once

#include <string>

// The app's own settings in the key-value store, each with its default.
class AppKVSManager
{
public:
    enum class Env { development, release };
    static Env getEnviroment(); // of this build

    // --- The last sign-in
    static void setLastSignInEnviroment(Env environment);
    static Env getLastSignInEnviroment();
    static void setAccountTypeLastSignIn(const std::string& type); // in this build's environment
    static std::string getAccountTypeLastSignIn();
    static void setCurrentAppleID(const std::string& id);
    static std::string getCurrentAppleID();
    static void setCurrentPhoneNumber(const std::string& number);
    static std::string getCurrentPhoneNumber();
    static void setEnableAutoSignOff(bool on);
    static void setTimestamp(double seconds); // no new code by SMS before it
    static double getTimestamp();

    // --- The device
    static void setGoogleDeviceID(const std::string& id);
    static std::string getGoogleDeviceID();
    static void setLastExitTimeS(const std::string& seconds);
    static std::string getLastExitTimeS();
    static void setLanguageType(int type); // 0 is not stored
    static int getLanguageType();
    static void setABT202305(const std::string& group);
    static std::string getABT202305();

    // --- Guides and gates
    static bool haveToShowQuickstartGuide() { return false; }
    static void sawQuickstartGuide();
    static void setParentalGateHardEnabled(bool on);
    static bool isParentalGateHardEnabled();

    // --- Play
    static int setDailyDoneForToday(const std::string& date); // counts up
    static void setDailyLevelTemporary(int level);            // of the current child
    static int getDailyLevelTemporary();

    // --- For developers
    static void setDebugEnabled(bool on);
    static bool isDebugEnabled(); // only while a parent is signed in
    static void setAutomatedTestingEnabled(bool on);
    static bool isAutomatedTestingEnabled(); // only in debug mode
    static bool isInspector();               // deletes accounts without a code; off unless stored
};
