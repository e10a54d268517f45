#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/base/value.h"

// The log of what is done in the app. Events wait here, and in a file across restarts,
// until the server has confirmed them; before the parent has agreed to the privacy policy none
// is sent. While the parent refuses data collection there are none.
class VeskAnalytics
{
public:
    using Provider = std::function<std::string()>;
    enum class NetworkStatus { unknown, online, offline };

    static VeskAnalytics* shared();

    // Once, before the first event. The ids may be "".
    static void initialize(const std::string& bundleIdentifier, const std::string& version,
                           const std::string& installId, Provider accountId, Provider userId);

    // A held event is sent with the next one that isn't.
    static void trackEvent(const std::string& name, bool hold = false);
    static void trackEvent(const std::string& name, const std::map<std::string, std::string>& parameters,
                           bool hold = false);
    static void trackEvent(const std::string& name, const engine::ValueMap& parameters, bool hold = false);

    static void dropAll(); // also from the file

    static std::string checkCSVFormat(const std::string& text); // quoted where it must be

private:
    enum class Transmission { pending, inFlight, delivered };
    struct VeskLog {
        std::string timestamp; // device time
        Transmission transmission = Transmission::pending;
        NetworkStatus network = NetworkStatus::unknown;
        std::string data;
    };

    VeskAnalytics() = default;
    void add(const std::string& line);
    void requestSync(); // the server's clock first, then the events
    void requestSend();
    std::string takeBatch();
    void finishBatch(bool delivered);
    void save(NetworkStatus status);
    void restore();
    void post(const std::string& path, const std::string& body,
              std::function<void(bool succeeded, const std::string& reply)> done) const;

    Provider accountId_, userId_;
    bool sending_ = false, holding_ = false, clockKnown_ = false;
    bool archived_ = false;   // the file holds events
    int64_t clockOffset_ = 0; // server minus device, in seconds
    std::string bundleIdentifier_, version_, installId_;
    std::vector<VeskLog> logs_; // oldest first
};
