#pragma once

namespace engine
{

// Drops the pictures and frames that nothing shows any more: in the next frame, when a scene that is being left has let
// go of its own.
void removeUnusedPictures();

} // namespace engine
