/*
 * Looks up how long a voice lasts in a JSON table that maps file names to numbers.
 */
#include "audio/earlier/tell_time.h"

#include "foundation/json_text.h"
#include "foundation/language_manager.h"

TellTime* TellTime::getInstance()
{
    static TellTime durations;
    return &durations;
}

void TellTime::refresh()
{
    std::string file = LanguageManager::getInstance()->getBundleFolderName() + "/audiofileinfo.json";
    // A table that can't be read, or isn't an object, is replaced by an empty one, because looking
    // up a key in an array or number would fail.
    if (!parseJson(Files::getInstance()->getString(file), table_) || !table_.isObject()) table_ = Json::objectValue;
}

double TellTime::getDuration(const std::string& path) const
{
    // "voices/one.mp3" is looked up as "one.mp3". Without a slash npos + 1 is 0, which keeps the
    // whole name. An unknown name yields null and so 0.
    const Json::Value& duration = table_[path.substr(path.find_last_of("/\\") + 1)];
    return duration.isNumeric() ? duration.asDouble() : 0;
}
