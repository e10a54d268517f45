#pragma once

#include <json/value.h>
#include <vector>

namespace localserver
{

// What becomes of a member of a child's record when several installs send it.
enum class Merge {
    members,  // an object whose members have their own rules
    count,    // each install tells its own total
    greatest, // for flags: set by any
    mask,     // a text of 0 and 1; a 1 stays
    newest,   // goes with the "lastTimestamp" beside it
    capture,  // a monster's date: of the first capture, and until then of the last try
    choice,   // is sent changed or not, so it counts only where that install has changed it
    progress, // a choice; the greater one where two installs have changed it. On a later "path" it begins again
};

struct Rule {
    const char* name; // null: any, for the entries of a map
    Merge merge;
    bool (Json::Value::*isKind)() const;
    std::vector<Rule> members;

    const Rule* find(const std::string& member) const; // null: it isn't kept
};

const Rule& getRecordRule();

} // namespace localserver
