/*
 * Fills in the base sketch's hooks: the picture is the canvas itself and not a copy, the reader
 * mode is 1 and the file name stays the same.
 */
#pragma once

#include "gamekit/input/halvo_handwriting_sketch.h"

namespace HalvoGameCommon::HInput
{

// Shows the device the canvas as it is.
class HInput_handwriting_sketch : public HalvoHandwritingSketch
{
public:
    static HInput_handwriting_sketch* create(const Property& look) { return make<HInput_handwriting_sketch>(look); }

protected:
    RenderTexture* takePicture() override { return canvas_; }
    int getReaderMode() const override { return 1; }
    std::string getPictureFile() const override { return "saveWrite.jpg"; }
};

} // namespace HalvoGameCommon::HInput
