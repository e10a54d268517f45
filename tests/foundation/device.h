#pragma once

#include "engine/engine.h"
#include "engine/services/key_value_store.h"
#include "host/test_host.h"
#include "tests/engine/services/writable_folder.h"

// A device for one test: nothing stored, facts to set, and time that the test moves.
class Device : public WritableFolder
{
protected:
    static constexpr int64_t kMorning = 1704103200; // 2024-01-01 10:00:00 UTC

    Device()
    {
        setTimeZone("UTC");
        Clock::getInstance()->simulate(kMorning * 1000000);
        store->reload();
        auto own = std::make_unique<TestHost>();
        host = own.get();
        Host::setInstance(std::move(own));
    }
    ~Device() override
    {
        Director::getInstance()->reset();
        Host::setInstance(nullptr);
        store->removeAll();
        store->reload();
        Clock::getInstance()->useRealTime();
    }

    void setTimeZone(const char* name) { setenv("TZ", name, 1); }
    void setTime(int64_t seconds) { Clock::getInstance()->setWall(seconds * 1000000); }
    void wait(double seconds) { Clock::getInstance()->advance(seconds); }
    void restart() // as far as the stored settings go
    {
        store->flush();
        store->reload();
    }

    TestHost* host;
    KeyValueStore* store = KeyValueStore::getInstance();
};
