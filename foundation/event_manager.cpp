#include "foundation/event_manager.h"

#include <algorithm>

#include "engine/services/key_value_store.h"
#include "engine/services/value_file.h"
#include "foundation/device_info.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"

static std::string getPath()
{
    return Files::getInstance()->getWritablePath() + "eventmanager";
}

static std::string getSwitch(const std::string& code)
{
    return "event_manager_" + code;
}

EventManager* EventManager::getInstance()
{
    static EventManager manager;
    return &manager;
}

EventManager::EventManager()
{
    read(readValueMap(getPath())["event"].asVector());
}

void EventManager::registerEvent(const Json::Value& list)
{
    Value events{ValueVector()};
    VeskUtil::convertJsonToMap(list, events);
    read(events.asVector());
    writeValueMap({{"event", std::move(events)}}, getPath());
}

void EventManager::read(const ValueVector& list)
{
    events_.clear();
    for (const Value& item : list) {
        ValueMap event = item.asMap();
        events_.push_back({event["code"].asString(), event["locale"].asString(), event["language"].asString(),
                           event["currency"].asString(), event["reference"].asString()});
    }
}

const EventManager::Event* EventManager::get(const std::string& code) const
{
    auto found = std::ranges::find(events_, code, &Event::code);
    return found == events_.end() ? nullptr : &*found;
}

const EventManager::Event* EventManager::getLike(const std::string& part) const
{
    for (const Event& event : events_)
        if (event.code.find(part) != std::string::npos && isEventEnable(event.code)) return &event;
    return nullptr;
}

static bool allows(const std::string& list, const std::string& own)
{
    return list.empty() || list.find(own) != std::string::npos;
}

bool EventManager::isEventEnable(const std::string& code) const
{
    if (!get(code) || !KeyValueStore::getInstance()->getBool(getSwitch(code), true)) return false;
    std::string country = DeviceInfo::getCountry(), language = LanguageManager::getInstance()->getAppLanguageCode(),
                currency = KeyValueStore::getInstance()->getString("currency_code", "none");
    return std::ranges::all_of(events_, [&](const Event& event) {
        return event.code != code ||
               (allows(event.locale, country) && allows(event.language, language) && allows(event.currency, currency));
    });
}

void EventManager::setEventEnable(const std::string& code, bool enable)
{
    KeyValueStore::getInstance()->setBool(getSwitch(code), enable);
}
