#pragma once

#include <functional>
#include <string>
#include <vector>

// What both download managers know: the bundles as they were last stored, and where they come from.
class ExpansionBundles
{
public:
    struct Asset {
        std::string cksumPresent, cksumRequest; // version tags; the first is empty until it was unpacked
        std::string key;
        double size = 0; // of the archive
    };

    void restore(bool reset); // `reset`: as if none had been unpacked
    Asset* getAssetByKey(const std::string& key);

    // Chooses the region to load from, once: the first to answer. False when none does.
    void selectRegion(std::function<void(bool)> done);
    std::string getRemoteResourcePath() const { return remoteResourcePath; } // ends in "/"

protected:
    ExpansionBundles() { restore(false); }
    void save() const;
    static std::vector<std::string> getRegionRoots(); // that of the United States first
    // In the list's order. The games' bundles and the language's sounds are always wanted.
    std::vector<Asset> findMissing(std::vector<std::string> alsoWanted) const;

    std::vector<Asset> assets;
    std::string remoteResourcePath;
    bool isSyncing = false;

private:
    std::vector<std::function<void(bool)>> choosing_; // who waits for the region
};
