#include "foundation/analytics.h"

#include <json/value.h>
#include <vector>

#include "engine/base/log.h"
#include "engine/services/key_value_store.h"
#include "foundation/app_link.h"
#include "foundation/format_text.h"
#include "foundation/vesk_analytics.h"

static const char* const kConsent = "gdpr_data_collecting";
static const char* const kPolicyIsNew = "privacy_policy_check_for_china_202310";
enum Consent { kAgreed = 1, kDeclined = 2 };

static void report(const char* operation, const std::vector<std::string>& lines)
{
    if (!Analytics::isDataCollecting()) return;
    log("=================== (S) %s =====================", operation);
    for (const std::string& line : lines) log(" * %s", line.c_str());
    log("=================== (E) %s =====================", operation);
}

void Analytics::StartSession()
{
    log("=================== StartSession =====================");
}

void Analytics::SetCurrentScreen(const std::string& name, const std::string& screenClass)
{
    report("SetCurrentScreen", {"screen_name * " + name, "screen_class * " + screenClass});
}

void Analytics::SetUserId(const std::string& id)
{
    report("SetUserId", {"user_id * " + id});
}

void Analytics::SetUserProperty(const std::string& name, const std::string& property)
{
    report("SetUserProperty", {"name * " + name, "property * " + property});
}

void Analytics::LogEvent(const std::string& name)
{
    report("LogEvent", {"name * " + name});
}

void Analytics::LogEvent(const std::string& name, const std::string& parameter, const std::string& value)
{
    report("LogEvent", {"name * " + name, "parameter_name * " + parameter, "parameter_value * " + value});
}

void Analytics::LogEvent(const std::string& name, const std::string& parameter, double value)
{
    LogEvent(name, parameter, formatText("%f", value));
}

void Analytics::LogEvent(const std::string& name, const std::string& parameter, int value)
{
    LogEvent(name, parameter, std::to_string(value));
}

void Analytics::LogEvent(const std::string& name, const std::map<std::string, std::string>& parameters,
                         bool sendToServer)
{
    if (!isDataCollecting()) return;
    std::vector<std::string> lines{"name * " + name};
    Json::Value reference;
    for (const auto& [key, value] : parameters) {
        lines.push_back("param (" + key + ") " + value);
        reference[key] = value;
    }
    report("LogEvent", lines);
    if (sendToServer) AppLink::sendEvent(name, reference);
}

bool Analytics::isPolicyAgreed()
{
    return !KeyValueStore::getInstance()->getBool(kPolicyIsNew, true);
}

void Analytics::agreeToPolicy()
{
    KeyValueStore::getInstance()->setBool(kPolicyIsNew, false);
    KeyValueStore::getInstance()->flush();
}

static int getConsent()
{
    return KeyValueStore::getInstance()->getInt(kConsent, kAgreed);
}

static void setConsent(Consent consent)
{
    KeyValueStore::getInstance()->setInt(kConsent, consent);
    KeyValueStore::getInstance()->flush();
}

bool Analytics::isDataCollecting()
{
    return getConsent() == kAgreed;
}

void Analytics::agreeDataCollecting()
{
    setConsent(kAgreed);
}

void Analytics::declineDataCollecting()
{
    setConsent(kDeclined);
    VeskAnalytics::dropAll();
}

bool Analytics::didDataCollectingSet()
{
    return getConsent() > 0;
}
