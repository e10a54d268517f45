#pragma once

#include "gamekit/input/hand_write_tensor_flow.h"
#include "gamekit/input/handwriting_pad.h"

namespace HalvoGameCommon
{

// Has the device read the answer, for devices that can.
class HalvoHandwritingNumberPad : public HandwritingPad
{
public:
    static HalvoHandwritingNumberPad* create() { return make<HalvoHandwritingNumberPad>(); }
    bool init() override;

private:
    std::string choose(const HandWriteTensorFlow::Candidates& candidates) const;
};

} // namespace HalvoGameCommon
