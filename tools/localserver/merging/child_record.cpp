#include "tools/localserver/merging/child_record.h"

#include <algorithm>
#include <climits>
#include <utility>

#include "tools/localserver/fields.h"
#include "tools/localserver/merging/record_rules.h"

namespace localserver
{

// A reply may never arrive, and the app leaves a child with unsent changes as it is. So an offer
// is numbered in this member, which the app only keeps and sends back.
static constexpr char kOfferNumber[] = "medalMigrationCount";
static constexpr Json::ArrayIndex kOffersKept = 8;

static Json::Value uniteMasks(std::string first, std::string second)
{
    if (first.size() < second.size()) first.swap(second);
    for (size_t i = 0; i < second.size(); ++i)
        if (second[i] == '1') first[i] = '1';
    return first;
}

// Both are of one kind, or the first is null.
static const Json::Value& getGreater(const Json::Value& kept, const Json::Value& sent)
{
    return kept < sent ? sent : kept;
}

// The install has held one value, or null if it never told or got one, and now sends another or the same.
static Json::Value choose(const Rule& rule, const Json::Value& kept, const Json::Value& held, const Json::Value& sent)
{
    bool isBlank = sent.isInt() ? sent.asInt() <= 0 : sent == "";
    bool isChanged = held.isNull() ? !isBlank : held != sent;
    if (!isChanged && !kept.isNull()) return kept;
    return rule.merge == Merge::progress && held != kept ? getGreater(kept, sent) : sent;
}

static Json::Value dateCapture(const Json::Value& kept, const Json::Value& sent)
{
    const Json::Value &keptDate = kept["dateCaptured"], &sentDate = sent["dateCaptured"];
    bool wasCaptured = kept["isCaptured"] == true, isCaptured = sent["isCaptured"] == true;
    if (wasCaptured != isCaptured) return isCaptured ? sentDate : keptDate;
    return isCaptured ? std::min(keptDate, sentDate) : getGreater(keptDate, sentDate);
}

// Choices are named by their paths: "/dailyInfo/dailyLevel".
static void mergeObject(const Rule& objectRule, const std::string& path, Json::Value& object, const Json::Value& upload,
                        const std::string& installId, Json::Value& choices)
{
    bool isNewest = getText(upload, "lastTimestamp") >= getText(object, "lastTimestamp");
    int pathsAhead = upload.isMember("path") ? getInt(upload, "path") - getInt(object, "path") : 0;
    for (const std::string& name : upload.getMemberNames()) {
        const Rule* rule = objectRule.find(name);
        if (!rule) continue;
        const Json::Value& sent = getMember(upload, name, rule->isKind);
        if (sent.isNull()) continue;

        Json::Value& kept = object[name];
        switch (rule->merge) {
        case Merge::members:
            mergeObject(*rule, path + "/" + name, kept, sent, installId, choices);
            break;
        case Merge::count:
            kept[installId] = sent;
            break;
        case Merge::greatest:
            kept = getGreater(kept, sent);
            break;
        case Merge::mask:
            kept = uniteMasks(kept.asString(), sent.asString());
            break;
        case Merge::newest:
            if (isNewest || kept.isNull()) kept = sent;
            break;
        case Merge::capture:
            kept = dateCapture(object, upload);
            break; // its name comes before "isCaptured"
        case Merge::choice:
        case Merge::progress:
            Json::Value held = std::exchange(choices[path + "/" + name], sent);
            if (pathsAhead >= 0) kept = pathsAhead > 0 ? sent : choose(*rule, kept, held, sent);
            break;
        }
    }
}

static Json::Value splitCount(const Rule& rule, const Json::Value& byInstall, const std::string& installId)
{
    double here = 0, others = 0;
    for (const std::string& id : byInstall.getMemberNames())
        (id == installId ? here : others) += byInstall[id].asDouble();
    auto write = [&rule](double count) {
        bool whole = rule.isKind == &Json::Value::isInt;
        return whole ? Json::Value(int(std::clamp<double>(count, INT_MIN, INT_MAX))) : Json::Value(count);
    };
    Json::Value count;
    count["here"] = write(here);
    count["others"] = write(others);
    return count;
}

static Json::Value describeObject(const Rule& objectRule, const std::string& path, const Json::Value& object,
                                  const std::string& installId, Json::Value& choices)
{
    Json::Value described = object;
    for (const std::string& name : object.getMemberNames()) {
        const Rule* rule = objectRule.find(name);
        if (!rule) continue;
        if (rule->merge == Merge::members)
            described[name] = describeObject(*rule, path + "/" + name, object[name], installId, choices);
        else if (rule->merge == Merge::count)
            described[name] = splitCount(*rule, object[name], installId);
        else if (rule->merge == Merge::choice || rule->merge == Merge::progress)
            choices[path + "/" + name] = object[name];
    }
    return described;
}

void ChildRecord::merge(const Json::Value& upload, const Install& from)
{
    Json::Value &record = stored_["record"], &install = stored_["installs"][from.id];
    acknowledge(upload, install);
    mergeObject(getRecordRule(), "", record, upload, from.id, install["choices"]);

    std::string played = getText(upload, "lastPlayTimestamp");
    if (played <= getText(record, "lastPlayTimestamp")) return;
    record["lastPlayTimestamp"] = played;
    record["lastPlayInstallId"] = from.id;
    record["lastPlayDeviceName"] = from.deviceName;
}

void ChildRecord::acknowledge(const Json::Value& upload, Json::Value& install)
{
    int taken = getInt(upload, kOfferNumber);
    Json::Value later;
    for (const Json::Value& offer : install["offers"]) {
        if (offer["number"].asInt() == taken) install["choices"] = offer["choices"];
        if (offer["number"].asInt() > taken) later.append(offer);
    }
    install["offers"] = later;
}

Json::Value ChildRecord::offerTo(const Install& install)
{
    Json::Value offer, &offers = stored_["installs"][install.id]["offers"];
    Json::Value described = describeObject(getRecordRule(), "", stored_["record"], install.id, offer["choices"]);
    if (offers.empty() || offers[offers.size() - 1]["choices"] != offer["choices"]) {
        offer["number"] = stored_["offerCount"] = stored_["offerCount"].asInt() + 1;
        if (Json::Value oldest; offers.size() == kOffersKept) offers.removeIndex(0, &oldest);
        offers.append(offer);
    }
    described[kOfferNumber] = offers[offers.size() - 1]["number"];
    return described;
}

Json::Value ChildRecord::getProfile() const
{
    Json::Value profile;
    for (const char* name : {"name", "lastPlayTimestamp", "lastPlayDeviceName", "lastPlayInstallId"})
        profile[name] = std::as_const(stored_)["record"][name].asString();
    return profile;
}

bool ChildRecord::isKnownTo(const Install& install) const
{
    return std::as_const(stored_)["installs"].isMember(install.id);
}

int ChildRecord::getCourse() const
{
    return stored_["record"]["dailyInfo"]["dailyLevel"].asInt();
}

bool ChildRecord::isUntouched() const
{
    const Json::Value& record = std::as_const(stored_)["record"];
    for (const char* name : {"playingTime", "numStars", "numKeys"})
        for (const Json::Value& count : record[name])
            if (count.asDouble() != 0) return false;
    return record["name"] == "Your Name" && record["dailyInfo"]["dailyLevel"].asInt() == 0;
}

} // namespace localserver
