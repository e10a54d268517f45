#pragma once

#include "gamekit/speech/speaker_button.h"

namespace DezoRurozir2
{

// The customer's request and the button that reads it, around the node's origin.
class SpeechBubble : public Node
{
public:
    // `note`: for testers, above its corner.
    static SpeechBubble* create(const std::string& sentence, bool breaksAtSpaces, const std::string& note);
    using Node::init;
    bool init(const std::string& sentence, bool breaksAtSpaces, const std::string& note);

    HalvoGameCommon::SpeakerButton* getSpeaker() const { return speaker_; }

private:
    HalvoGameCommon::SpeakerButton* speaker_ = nullptr;
};

} // namespace DezoRurozir2
