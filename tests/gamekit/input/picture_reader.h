/*
 * Holds picture requests back until a test answers them, so a test can look at the state between
 * asking and the reply.
 */
#pragma once

#include "engine/scene/view.h"
#include "host/test_host.h"

// A device that reads pictures as the test tells it to, when the test tells it to.
struct PictureReader : TestHost {
    int ready = 1;
    std::vector<std::string> pictures;
    std::vector<std::function<void(const std::string&)>> askers;

    void initPictureReader(const std::string&, const std::string&, bool, int, std::function<void(int)> done) override
    {
        done(ready);
    }
    void readPicture(const std::string& path, int, int, std::function<void(const std::string&)> done) override
    {
        pictures.push_back(path);
        askers.push_back(std::move(done));
    }
    // The list is emptied before the callback runs, so a callback that asks again starts a new
    // list. Just the oldest asker hears the result, and at(0) throws when nobody asked.
    void answer(const std::string& result) { std::exchange(askers, {}).at(0)(result); }

    // The plain pointer stays usable after the move because the object itself stays where it is,
    // now owned by Host.
    static PictureReader* install()
    {
        auto own = std::make_unique<PictureReader>();
        auto* reader = own.get();
        Host::setInstance(std::move(own));
        engine::Director::getInstance()->setView(engine::View::create("", {2048, 1536}, {}, true));
        return reader;
    }
};
