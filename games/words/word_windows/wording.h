#pragma once

#include "audio/sentences/localized_sentence_database.h"
#include "audio/sentences/localized_word_database.h"
#include "games/words/word_windows/mcwp_problem.h"

namespace MultipleChoiceWP
{

// Puts problems into the words of one language.
class Wording
{
public:
    explicit Wording(const std::string& language);
    Wording(const Wording&) = delete;

    std::string getQuestion(const Problem& problem) const { return write(problem.question, problem.windows); }
    std::string getDescription(const Problem& problem, size_t window) const;
    std::string getWord(const MQMC_objectInfo& option) const; // "cat" or "cats"

private:
    std::string write(const std::string& sentence, const std::vector<MQMC_objectInfo>& windows) const;

    LocalizedWordDatabase words_;
    LocalizedSentenceDatabase sentences_;
};

// The recorded phrases that make up an English question; none where it has no known shape.
std::vector<std::string> getQuestionClips(const std::string& question);

} // namespace MultipleChoiceWP
