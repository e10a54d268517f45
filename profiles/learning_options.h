#pragma once

#include <string>
#include <vector>

#include "profiles/profile_draft.h"

class VeskLayer;

struct LearningOption {
    std::string name, titleKey; // the name is its switch's
    bool ProfileDraft::Options::*flag;
};

// Those that make sense in the app's language, in the order of the forms.
std::vector<LearningOption> getOfferedOptions();
// The popup that explains them.
void showOptionsInfo(VeskLayer* screen);
