#pragma once

#include <functional>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon
{

class SpeakerButton;

// Says numbers of any length: by their clips as far as those go, else as speech. Nobody waits for speech that
// hasn't been fetched.
class NumberVoice : public Node
{
public:
    bool init() override;

    void prepare(const std::vector<int>& numbers);
    void say(int number, std::function<void()> done = {});

private:
    SpeakerButton* speaker_ = nullptr;
};

} // namespace HalvoGameCommon
