#include "net/earlier/expansion_download_manager_v2.h"

ExpansionDownloadManagerV2* ExpansionDownloadManagerV2::getInstance()
{
    static ExpansionDownloadManagerV2 manager;
    return &manager;
}

void ExpansionDownloadManagerV2::sync(const std::function<void(int)>&, const std::function<void(bool)>& completion)
{
    if (isSyncing) return;
    isSyncing = checkDownloadRequired();
    if (!isSyncing) completion(true);
}
