#pragma once

#include <json/value.h>
#include <string>

namespace localserver
{

struct Install {
    std::string id, deviceName;
};

// A child as all installs together know it. The app merges nothing: it sends what has changed
// and overwrites its own with what it gets. Works on the JSON that the store keeps.
class ChildRecord
{
public:
    explicit ChildRecord(Json::Value& stored) : stored_(stored) {}

    void merge(const Json::Value& upload, const Install& from); // again and again to the same end
    Json::Value offerTo(const Install& install);                // whole, with counts as "here" and "others"

    Json::Value getProfile() const; // the name and the last play
    int getCourse() const;          // from 1; 0: none yet
    bool isKnownTo(const Install& install) const;
    bool isUntouched() const; // the child that every new install begins with

private:
    void acknowledge(const Json::Value& upload, Json::Value& install);

    // "record": merged, with counts by install
    // "installs": for each the "choices" that it holds, and the "offers" that it may have taken since
    Json::Value& stored_;
};

} // namespace localserver
