#pragma once

#include <string>

namespace engine
{

class NineSlice;

// Where a widget's picture comes from.
enum class PictureSource { file, sheetFrame };

bool hasPicture(const std::string& name, PictureSource source);
// A missing file is stood in for; a missing frame leaves the slice as it is.
void setPicture(NineSlice& slice, const std::string& name, PictureSource source);

} // namespace engine
