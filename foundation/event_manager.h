#pragma once

#include <json/forwards.h>
#include <string>
#include <vector>

#include "engine/base/value.h"

// The campaigns that the server announces: banners and notices for some countries,
// languages and currencies. An empty list of those is for all.
class EventManager
{
public:
    struct Event {
        std::string code, locale, language, currency;
        std::string reference; // links and pictures, as the campaign's own screen reads them
    };

    static EventManager* getInstance();
    EventManager();

    void registerEvent(const Json::Value& list); // in place of those before
    const Event* get(const std::string& code) const;
    const Event* getLike(const std::string& part) const; // the first enabled one whose code holds the text
    bool isEventEnable(const std::string& code) const;
    void setEventEnable(const std::string& code, bool enable);

private:
    void read(const engine::ValueVector& list);

    std::vector<Event> events_;
};
