/*
 * Turns events into CSV lines, keeps them in logs_ and posts them in batches, their times moved to
 * the server's clock. An event passes through add, requestSync, requestSend and takeBatch; the
 * reply comes back to finishBatch, which settles what was under way and calls save. initialize has
 * to come first, since it sets the ids and either loads the archive or drops it. sending_ lets one
 * batch out at a time.
 */
#include "foundation/vesk_analytics.h"

#include <algorithm>
#include <cstdlib>
#include <sstream>

#include "engine/services/http.h"
#include "engine/services/value_file.h"
#include "foundation/analytics.h"
#include "foundation/app_link.h"
#include "foundation/vesk_util.h"

VeskAnalytics* VeskAnalytics::shared()
{
    static VeskAnalytics analytics;
    return &analytics;
}

void VeskAnalytics::initialize(const std::string& bundleIdentifier, const std::string& version,
                               const std::string& installId, Provider accountId, Provider userId)
{
    VeskAnalytics* self = shared();
    self->bundleIdentifier_ = bundleIdentifier;
    self->version_ = version;
    self->installId_ = installId;
    self->accountId_ = std::move(accountId);
    self->userId_ = std::move(userId);
    self->clockKnown_ = false;
    if (Analytics::isDataCollecting())
        self->restore();
    else
        dropAll();
}

// --- Events

std::string VeskAnalytics::checkCSVFormat(const std::string& text)
{
    // Quotes inside are doubled before the outer pair goes on, or they would end the field: a,"b"
    // becomes "a,""b""".
    if (text.find(',') == std::string::npos) return text;
    std::string quoted = text;
    VeskUtil::replaceAll(quoted, "\"", "\"\"");
    return "\"" + quoted + "\"";
}

void VeskAnalytics::trackEvent(const std::string& name, bool hold)
{
    trackEvent(name, std::map<std::string, std::string>(), hold);
}

void VeskAnalytics::trackEvent(const std::string& name, const ValueMap& parameters, bool hold)
{
    std::map<std::string, std::string> texts;
    for (const auto& [key, value] : parameters) texts[key] = value.asString();
    trackEvent(name, texts, hold);
}

void VeskAnalytics::trackEvent(const std::string& name, const std::map<std::string, std::string>& parameters, bool hold)
{
    if (!Analytics::isDataCollecting()) return;
    VeskAnalytics* self = shared();
    std::string line = checkCSVFormat(name);
    for (const auto& [key, value] : parameters) line += "," + checkCSVFormat(key) + "," + checkCSVFormat(value);
    // The ids are asked for at each event, so a change of account shows in the next line; an empty
    // one is left out. With account 7, event open with page 2 becomes open,page,2,accountId,7.
    std::string accountId = self->accountId_ ? self->accountId_() : "", userId = self->userId_ ? self->userId_() : "";
    if (!accountId.empty()) line += ",accountId," + accountId;
    if (!userId.empty()) line += ",userId," + userId;

    // One flag for the whole log, overwritten by each event. requestSend reads it, perhaps only
    // when the clock's answer arrives, so it is set before requestSync.
    self->holding_ = hold;
    self->add(line);
    if (Analytics::isPolicyAgreed()) self->requestSync();
}

static int64_t getLocalTimestamp()
{
    return int64_t(VeskUtil::getCurrentTimeOfDouble());
}

void VeskAnalytics::add(const std::string& line)
{
    VeskLog log;
    log.timestamp = std::to_string(getLocalTimestamp());
    log.data = line;
    logs_.push_back(std::move(log));
}

// --- Upload

void VeskAnalytics::post(const std::string& path, const std::string& body,
                         std::function<void(bool, const std::string&)> done) const
{
    HttpRequest* request = HttpRequest::create();
    request->url = AppLink::getServerAddress() + path;
    request->method = HttpRequest::Method::post;
    request->body = body;
    request->onResponse = [done = std::move(done)](HttpRequest*, const HttpResponse& response) {
        done(response.succeeded, response.body);
    };
    HttpClient::getInstance()->sendImmediately(request);
}

// Seconds; 0 for any other text, such as an error page that begins with "404".
static int64_t readTime(const std::string& text)
{
    std::istringstream stream(text);
    int64_t time = 0;
    return stream >> time && (stream >> std::ws).eof() ? time : 0;
}

void VeskAnalytics::requestSync()
{
    if (clockKnown_) return requestSend();
    // Each event tracked before the first answer asks again; sending_ then keeps the answers from
    // starting a second batch beside the first.
    post("service/timestamp", "", [this](bool succeeded, const std::string& reply) {
        int64_t serverTime = succeeded ? readTime(reply) : 0;
        // Taken for a time, an error page would discard every event.
        if (serverTime <= 0) return save(NetworkStatus::offline);
        clockOffset_ = serverTime - getLocalTimestamp();
        clockKnown_ = true;
        requestSend();
    });
}

// What is tracked while a batch is out, or exceeds its limit, waits for the next event, since
// finishBatch starts no new batch. An empty batch must return before sending_ is set: no reply
// would come to clear it.
void VeskAnalytics::requestSend()
{
    if (holding_ || sending_) return;
    std::string batch = takeBatch();
    if (batch.empty()) return;
    sending_ = true;
    std::string body = "bundleIdentifier=" + VeskUtil::urlEncode(bundleIdentifier_) + "&platform=android" +
                       "&version=" + VeskUtil::urlEncode(version_) + "&installId=" + VeskUtil::urlEncode(installId_) +
                       "&data=" + VeskUtil::urlEncode(batch);
    post("service/logUpload", body, [this](bool succeeded, const std::string& reply) {
        // A successful request isn't enough: without "true" in the reply the batch goes again.
        finishBatch(succeeded && reply.find("true") != std::string::npos);
    });
}

std::string VeskAnalytics::takeBatch()
{
    constexpr int kMostLines = 100;
    constexpr int64_t kYear = 365 * 24 * 3600;
    std::string batch;
    int lines = 0;
    for (VeskLog& log : logs_) {
        // By a clock that is this wrong nobody could tell when it was.
        if (std::abs(clockOffset_) > kYear) log.transmission = Transmission::delivered;
        if (log.transmission == Transmission::delivered) continue;
        // Counted before it is marked, so the 101st line stays pending for a later batch.
        if (++lines > kMostLines) break;
        log.transmission = Transmission::inFlight;
        // Device time 940 with an offset of 60 goes out as 1000,1,open. The second field is 0 only
        // for events marked offline.
        batch += std::to_string(readTime(log.timestamp) + clockOffset_) +
                 (log.network == NetworkStatus::offline ? ",0," : ",1,") + log.data + "\n";
    }
    return batch;
}

// A failed batch returns to pending and goes out again with a later one. The states must be
// settled before save, which leaves out delivered entries.
void VeskAnalytics::finishBatch(bool delivered)
{
    for (VeskLog& log : logs_)
        if (log.transmission == Transmission::inFlight)
            log.transmission = delivered ? Transmission::delivered : Transmission::pending;
    save(delivered ? NetworkStatus::online : NetworkStatus::offline);
    sending_ = false;
}

// --- Archive

static std::string getArchivePath()
{
    return Files::getInstance()->getWritablePath() + "VeskLogArchive";
}

void VeskAnalytics::dropAll()
{
    shared()->logs_.clear();
    shared()->archived_ = false;
    Files::getInstance()->removeFile(getArchivePath());
}

void VeskAnalytics::save(NetworkStatus status)
{
    constexpr size_t kMost = 2999;
    if (logs_.empty()) return; // dropped while a request was under way
    for (VeskLog& log : logs_)
        if (log.network == NetworkStatus::unknown) log.network = status;
    // Not at every event, unless the next run would send again what the server has now.
    if (logs_.size() % 5 != 0 && !(archived_ && status == NetworkStatus::online)) return;

    ValueVector entries;
    // Looks at the newest 2999, delivered ones included. The min keeps the unsigned difference
    // from wrapping: 3005 entries start at index 6, 10 entries at 0.
    for (size_t i = logs_.size() - std::min(logs_.size(), kMost); i < logs_.size(); ++i) {
        const VeskLog& log = logs_[i];
        if (log.transmission == Transmission::delivered) continue;
        entries.emplace_back(ValueMap{{"transmissionStatus", Value(int(log.transmission))},
                                      {"networkStatus", Value(int(log.network))},
                                      {"data", Value(log.data)},
                                      {"timestamp", Value(log.timestamp)}});
    }
    bool any = !entries.empty();
    // Captures archived_ as it was, because the new value is set right after the write; if this
    // runs, a file that held events still counts as holding them.
    auto keepOld = [this, before = archived_] { archived_ = archived_ || before; };
    writeValueMap({{"VeskLogV", Value(std::move(entries))}}, getArchivePath(), keepOld);
    archived_ = any;
}

// Each entry on its own, so that damage to the file costs only what it hit.
static std::vector<ValueMap> readEntries(const std::string& archive)
{
    static const std::string kStart = "<dict>", kEnd = "</dict>";
    std::vector<ValueMap> entries;
    // Each end is paired with the nearest start before it, which cuts out an entry without the map
    // around the list. end moves on before the check, or a stray end would be found forever.
    for (size_t end = 0; (end = archive.find(kEnd, end)) != std::string::npos;) {
        size_t start = archive.rfind(kStart, end);
        end += kEnd.size();
        if (start == std::string::npos) continue;
        ValueMap entry = parseValueMap("<plist>" + archive.substr(start, end - start) + "</plist>");
        if (entry.contains("data")) entries.push_back(std::move(entry));
    }
    return entries;
}

// The stored transmission state isn't read: everything comes back as pending, so what was in
// flight when the run ended is sent again.
void VeskAnalytics::restore()
{
    if (!Files::getInstance()->exists(getArchivePath())) return;
    logs_.clear();
    for (ValueMap& entry : readEntries(Files::getInstance()->getString(getArchivePath()))) {
        VeskLog& log = logs_.emplace_back();
        log.timestamp = entry["timestamp"].asString();
        log.network = NetworkStatus(entry["networkStatus"].asInt());
        log.data = entry["data"].asString();
    }
    // Lets the next confirmed batch rewrite the file whatever the number of events, so that
    // delivered ones don't return at the next start.
    archived_ = !logs_.empty();
}
