#include "foundation/share_db.h"

#include "foundation/vesk_util.h"
#include "host/host.h"

static const char* const kTick = "TIMER_START_AND_PAUSE";

ShareDB* ShareDB::getInstance()
{
    static ShareDB values;
    return &values;
}

std::string ShareDB::getValue(const std::string& key, const std::string& fallback) const
{
    std::string value = Host::getInstance()->queryShareDB(key, fallback);
    log("ShareDB - getValue - %s - %s", key.c_str(), value.c_str());
    return value;
}

void ShareDB::setValue(const std::string& key, const std::string& value)
{
    Host::getInstance()->replaceShareDB(key, value);
    log("ShareDB - setValue - %s - %s", key.c_str(), value.c_str());
}

int ShareDB::getNumber(const std::string& key) const
{
    return VeskUtil::stoi(getValue(key, "0"));
}

bool ShareDB::isTimerEnabled() const
{
    return getValue("TIMER_TOTAL_TIME", "-1") != "-1";
}

int ShareDB::getTimerTotalTime() const
{
    return getNumber("TIMER_TOTAL_TIME");
}

int ShareDB::getTimerElapsedTime() const
{
    int seconds = 0;
    for (const std::string& app : VeskUtil::split(Host::getInstance()->getTimerElapsedTime(), ','))
        if (!app.empty()) seconds += VeskUtil::stoi(app);
    return seconds;
}

void ShareDB::timerStart()
{
    timerPause();
    if (!isTimerEnabled() || isTimerOver()) return;
    auto tick = [this](float) {
        setTimerElapsedTimeMath(1);
        int left = getTimerTotalTime() - getTimerElapsedTime();
        if (left >= 0) log("timer: %d", left);
    };
    Director::getInstance()->getScheduler()->schedule(tick, this, kTick, 1);
}

void ShareDB::timerPause()
{
    Director::getInstance()->getScheduler()->unschedule(this, kTick);
}

bool ShareDB::withdrawCoin(int amount)
{
    int balance = getCoinBalance();
    if (balance < amount) return false;
    setNumber("COIN_BALANCE", balance - amount);
    setNumber("COIN_WITHDRAW", getCoinWithdraw() + amount);
    return true;
}
