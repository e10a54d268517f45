#include "net/expansion_download_manager.h"

ExpansionDownloadManager* ExpansionDownloadManager::getInstance()
{
    static ExpansionDownloadManager manager;
    return &manager;
}
