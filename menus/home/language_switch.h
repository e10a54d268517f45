#pragma once

#include <functional>

#include "ui/buttons/rounded_button.h"

// Two pills, the family's language and English, of which the app's is lit. A tap asks for the other.
class LanguageSwitch : public RoundedButton
{
public:
    // Null while the app is in English and no other language is known. Languages are LanguageManager's types.
    static LanguageSwitch* create(std::function<void(int wanted)> tapped);
    using RoundedButton::init;
    bool init(std::function<void(int)> tapped);

private:
    void addPill(int language, Rect box, bool lit);
};
