#pragma once

#include <memory>

#include "net/expansion_bundles.h"

namespace engine
{
class Downloader;
}

// Fonts, sounds and games that "data/asset_info.json" names are fetched after the app, and
// unpacked into the writable folder.
class ExpansionDownloadManager : public ExpansionBundles
{
public:
    using Progress = std::function<void()>;
    using Completion = std::function<void(bool succeeded)>;

    static ExpansionDownloadManager* getInstance();
    static void cancel(); // starts anew from what is stored

    // --- The manifest
    bool haveToReadAsset() const;
    void getAssetInfo(); // a bundle whose tag has changed is missing again
    static void setAssetVersion();
    static std::string getAssetVersion();

    bool checkDownloadRequired(); // and counts the bytes, unless they are on their way
    bool clear();                 // forgets what was unpacked; gives the same

    // --- Fetching
    void selectRegion(std::function<void(bool)> done); // devices in the United States don't ask
    // One bundle after the other, up to the first that fails. A run that is under way goes on, and tells whoever
    // has asked last: the screen that began it may have been left.
    void sync(Progress progress, Completion completion);
    static std::string getLocalResourcePath();

    int getReceivedBytePercentage() const { return totalByte_ > 0 ? int(receivedByte_ / totalByte_ * 100) : 0; }
    std::string getReceivedSize() const; // megabytes, "11.7"
    std::string getTotalSize() const;

private:
    ExpansionDownloadManager() = default;
    void fetchNext();
    void finishRun(bool succeeded);

    std::vector<std::string> downloadQueue_; // worked off from the end
    double receivedByte_ = 0, totalByte_ = 0;
    std::shared_ptr<engine::Downloader> downloader_;
    Progress progress_;
    Completion completion_;
};
