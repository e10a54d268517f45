#pragma once

#include "art/pictures/layer.h"
#include "art/pictures/sketch.h"

namespace art
{

// Changes what a layer has drawn since then, as the layer says:
// grey              out of reach
// darker=15         by that many percent
// flat=COLOR        its silhouette, for shadows and stencils
// outline=COLOR     a line around the silhouette, as on a sticker; its width: thick=6
// shadow=COLOR      the silhouette once more beneath, lower by: drop=8
// bitten=150,84     a bite is missing there, and the pale inside shows at its edge
void applyEffects(Layer& layer, Sketch& sketch, size_t since);

} // namespace art
