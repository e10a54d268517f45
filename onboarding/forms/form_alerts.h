#pragma once

#include <json/forwards.h>
#include <string>
#include <vector>

class VeskEditBox;

// How the account forms speak to the parent: by the device's dialog, in the app's language.
void showNotice(const std::string& text);
void showError(const std::string& text); // under the title "Error"

// What a form makes of one of the server's error codes.
struct KnownFailure {
    std::string code;
    std::vector<VeskEditBox*> wrongBoxes;
    std::string textKey = {}; // empty: the code's usual text
};

// Marks the boxes that a failed request's code blames, and says what went wrong.
void reportFailure(const Json::Value& reply, const std::vector<KnownFailure>& known = {});
