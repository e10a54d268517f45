#pragma once

// Bundles that are downloaded after the app: fonts, sounds and some of the games.
class ExpansionDownloadManager
{
public:
    static ExpansionDownloadManager* getInstance();

    // Every bundle is packaged so far.
    bool checkDownloadRequired() { return false; }
    bool haveToReadAsset() const { return false; }
    void getAssetInfo() {}

private:
    ExpansionDownloadManager() = default;
};
