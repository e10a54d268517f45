#pragma once

#include <functional>
#include <string>
#include <vector>

// Bundles that are downloaded after the app: fonts, sounds and some of the games.
class ExpansionDownloadManager
{
public:
    static ExpansionDownloadManager* getInstance();

    // Chooses the region to load from, once: the first to answer. False when none does.
    void selectRegion(std::function<void(bool)> done);
    std::string getRemoteResourcePath() const { return remoteResourcePath_; } // ends in "/"

    // Every bundle is packaged so far.
    bool checkDownloadRequired() { return false; }
    bool haveToReadAsset() const { return false; }
    void getAssetInfo() {}

private:
    ExpansionDownloadManager() = default;

    std::string remoteResourcePath_;
    std::vector<std::function<void(bool)>> choosing_; // who waits for the region
};
