#include "net/expansion_download_manager.h"

#include "foundation/app_settings.h"
#include "foundation/vesk_device_data_cc.h"
#include "foundation/vesk_util.h"
#include "net/network_manager_cc.h"

ExpansionDownloadManager* ExpansionDownloadManager::getInstance()
{
    static ExpansionDownloadManager manager;
    return &manager;
}

void ExpansionDownloadManager::selectRegion(std::function<void(bool)> done)
{
    // The first is that of the United States.
    std::vector<std::string> roots = VeskUtil::splitWithMultipleDelim(getAppSetting("download_roots"), " ");
    if (!roots.empty() && VeskDeviceDataCC::getInstance()->localeCountry == "US") remoteResourcePath_ = roots.front();
    if (!remoteResourcePath_.empty()) {
        if (done) done(true);
        return;
    }
    choosing_.push_back(std::move(done));
    if (choosing_.size() > 1) return;
    NetworkManagerCC::getInstance()->getNearestEndpoint(roots, "asset_info.json", "",
                                                        [this](bool found, const std::string& root) {
                                                            if (found) remoteResourcePath_ = root;
                                                            for (auto& waiting : std::exchange(choosing_, {}))
                                                                if (waiting) waiting(found);
                                                        });
}
