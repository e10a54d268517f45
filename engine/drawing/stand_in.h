#pragma once

#include <string>

namespace engine
{

class Texture;

// The picture, or what stands in for one that nobody has drawn yet: a pale rounded
// box, for shadows and effects an invisible one. Null for "".
Texture* loadPicture(const std::string& file);

} // namespace engine
