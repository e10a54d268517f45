#pragma once

#include "audio/sentences/localized_sentence_database.h"
#include "audio/sentences/localized_word_database.h"
#include "games/grocery/first_version/stage.h"
#include "games/grocery/first_version/word_databases.h"

namespace DezoRurozir
{

struct Request {
    std::string sentence;             // in the app's language
    std::vector<std::string> phrases; // of which the English voice is put together
};

// Puts a stage into the customer's words. A language without sentences gets the English ones.
class RequestWriter
{
public:
    explicit RequestWriter(const std::string& language);
    RequestWriter(const RequestWriter&) = delete;

    Request write(const Stage& stage, const Level& level) const;

private:
    struct Expansion;
    std::string writeSentence(const Expansion& expansion) const;

    std::string language_;
    DezoRurozirWordObjectDatabase words_;
    DezoRurozirSentenceTypeDatabase templates_;
    LocalizedWordDatabase localizedWords_;
    LocalizedSentenceDatabase sentences_;
};

} // namespace DezoRurozir
