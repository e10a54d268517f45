#pragma once

#include "engine/drawing/label.h"

namespace engine
{

// A font name is a file, or else a system font. An unusable file gives the system font.
inline void setFont(Label& label, const std::string& name, float size)
{
    if (Label::isSystemFontName(name))
        label.setSystemFont(name, size);
    else if (!label.setFontConfig({name, size}))
        label.setSystemFont("", size);
}

inline Label* createLabel(const std::string& text, const std::string& fontName, float size)
{
    Label* label = Label::createWithSystemFont(text, "", size);
    if (!fontName.empty()) setFont(*label, fontName, size);
    return label;
}

} // namespace engine
