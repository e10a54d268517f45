#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon::TrainTime
{

std::vector<std::string> getTimeClips(int hour, int minute, const std::string& language); // none for unknown ones

// Says a time in the child's language. Add it to the game.
class SpokenTime : public Node
{
public:
    static SpokenTime* create() { return make<SpokenTime>(); }

    void say(int hour, int minute, std::function<void()> done); // `done` also follows when it can't be said
    void onExitTransitionDidStart() override;

private:
    void finish();

    std::function<void()> done_;
};

} // namespace HalvoGameCommon::TrainTime
