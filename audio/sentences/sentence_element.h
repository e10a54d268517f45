#pragma once

#include <memory>
#include <string>
#include <vector>

// A piece of a sentence: plain text, or a slot that waits for words.
struct SentenceElement {
    std::string type;      // of a slot, as the operation that fills it: "NOUN", "NUMBERED_NOUN", ...
    int phaseIndex = 0;    // slots with the same one, above 0, say the same
    std::string property;  // "PROP_SUB", "PROP_OBJ", "PROP_LINK": its part in the sentence; or "PLURAL"
    std::string attribute; // "ATTRIBUTE": takes words that tell more about the noun
    std::string localizedText;
    bool used = false;
};

using SentenceElements = std::vector<std::shared_ptr<SentenceElement>>;
