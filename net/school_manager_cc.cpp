#include "net/school_manager_cc.h"

#include <cstdio>

#include "engine/base/clock.h"
#include "engine/services/value_file.h"
#include "foundation/record_file.h"

static constexpr int64_t kTurnSeconds = 600;

SchoolManagerCC* SchoolManagerCC::getInstance()
{
    static SchoolManagerCC manager;
    return &manager;
}

// --- Carts

bool SchoolManagerCC::add(const std::string& email, const std::string& name)
{
    if (std::ranges::count(carts_, email, &Cart::email) > 0) return false;
    carts_.push_back({name, email});
    save();
    return true;
}

bool SchoolManagerCC::delete_(std::string email)
{
    if (auto found = std::ranges::find(carts_, email, &Cart::email); found != carts_.end()) carts_.erase(found);
    save();
    return true;
}

bool SchoolManagerCC::empty()
{
    carts_.clear();
    save();
    return true;
}

std::string SchoolManagerCC::getName(const std::string& email) const
{
    auto found = std::ranges::find(carts_, email, &Cart::email);
    return found == carts_.end() ? "" : found->name;
}

static std::string getPath()
{
    return Files::getInstance()->getWritablePath() + "cartmanager";
}

bool SchoolManagerCC::restore()
{
    carts_.clear();
    ValueMap stored = readValueMap(getPath());
    if (stored.empty()) return false;
    for (Value& entry : stored["carts"].asVector()) {
        ValueMap& cart = entry.asMap();
        carts_.push_back({cart["name"].asString(), cart["email"].asString()});
    }
    return true;
}

void SchoolManagerCC::save() const
{
    ValueVector carts;
    for (const Cart& cart : carts_)
        carts.emplace_back(ValueMap{{"name", Value(cart.name)}, {"email", Value(cart.email)}});
    writeRecordFile({{"carts", Value(carts)}}, getPath(), "Saving account data filed");
}

// --- The turn

static int64_t getNow()
{
    return Clock::getInstance()->getMicroseconds() / 1000000;
}

void SchoolManagerCC::startTimer()
{
    timerStart_ = getNow();
}

std::string SchoolManagerCC::getCurrentSecond()
{
    if (timerStart_ == 0) startTimer();
    int left = int(std::max<int64_t>(kTurnSeconds - (getNow() - timerStart_), 0));
    char text[32];
    std::snprintf(text, sizeof text, "%02d:%02d", left / 60, left % 60);
    return text;
}
