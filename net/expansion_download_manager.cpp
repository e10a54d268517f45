#include "net/expansion_download_manager.h"

#include <json/value.h>

#include "engine/services/downloader.h"
#include "engine/services/key_value_store.h"
#include "foundation/fields.h"
#include "foundation/json_text.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_device_data_cc.h"
#include "foundation/vesk_util.h"

ExpansionDownloadManager* ExpansionDownloadManager::getInstance()
{
    static ExpansionDownloadManager manager;
    return &manager;
}

void ExpansionDownloadManager::cancel()
{
    *getInstance() = ExpansionDownloadManager();
}

// --- The manifest

bool ExpansionDownloadManager::haveToReadAsset() const
{
    return getAssetVersion() != VeskDeviceDataCC::getInstance()->getVersion();
}

void ExpansionDownloadManager::setAssetVersion()
{
    KeyValueStore::getInstance()->setString("AssetVersion", VeskDeviceDataCC::getInstance()->getVersion());
}

std::string ExpansionDownloadManager::getAssetVersion()
{
    return KeyValueStore::getInstance()->getString("AssetVersion");
}

void ExpansionDownloadManager::getAssetInfo()
{
    Json::Value manifest;
    if (!parseJson(Files::getInstance()->getString("data/asset_info.json"), manifest)) return;
    std::vector<Asset> listed;
    for (const Json::Value& bundle : fields::getArray(manifest, "bundle")) {
        std::string key = fields::getText(bundle, "key");
        const Asset* known = getAssetByKey(key);
        listed.push_back({known ? known->cksumPresent : "", fields::getText(bundle, "cksum"), key,
                          fields::getNumber(bundle, "size")});
    }
    assets = std::move(listed);
    save();
}

// Every look-up of a font comes here.
bool ExpansionDownloadManager::checkDownloadRequired()
{
    if (isSyncing) return true;
    receivedByte_ = totalByte_ = 0;
    downloadQueue_.clear();
    if (assets.empty()) return false;

    const auto* language = LanguageManager::getInstance();
    std::vector<std::string> wanted = {"fonts2112", "exp_fractionpizza"};
    if (language->isJa() || language->isZh()) wanted.push_back("fonts2112_" + language->getAppLanguageCode());
    for (const Asset& asset : findMissing(wanted)) {
        downloadQueue_.push_back(asset.key);
        totalByte_ += asset.size;
    }
    return !downloadQueue_.empty();
}

bool ExpansionDownloadManager::clear()
{
    restore(true);
    save();
    return checkDownloadRequired();
}

// --- Fetching

void ExpansionDownloadManager::selectRegion(std::function<void(bool)> done)
{
    std::vector<std::string> roots = getRegionRoots();
    if (!roots.empty() && VeskDeviceDataCC::getInstance()->localeCountry == "US") remoteResourcePath = roots.front();
    ExpansionBundles::selectRegion(std::move(done));
}

std::string ExpansionDownloadManager::getLocalResourcePath()
{
    return Files::getInstance()->getWritablePath();
}

void ExpansionDownloadManager::sync(Progress progress, Completion completion)
{
    if (isSyncing) return;
    isSyncing = checkDownloadRequired();
    syncRecursive(std::move(progress), std::move(completion));
}

void ExpansionDownloadManager::syncRecursive(Progress progress, Completion completion)
{
    if (downloadQueue_.empty()) return finishRun(true, completion);
    std::string key = downloadQueue_.back();
    downloadQueue_.pop_back();

    downloader_ = std::make_shared<Downloader>();
    downloader_->onProgress = [this, progress](auto&, int64_t bytes, int64_t, int64_t) {
        receivedByte_ += double(bytes);
        progress();
    };
    downloader_->onError = [this, completion](auto&, int, auto&) { finishRun(false, completion); };
    downloader_->onSuccess = [=, this](const Downloader::Task& task) {
        if (!VeskUtil::decompress(task.storagePath)) return finishRun(false, completion);
        if (Asset* asset = getAssetByKey(key)) asset->cksumPresent = asset->cksumRequest;
        save();
        syncRecursive(progress, completion);
    };
    downloader_->download(remoteResourcePath + key + "_", getLocalResourcePath() + key + "_");
}

void ExpansionDownloadManager::finishRun(bool succeeded, const Completion& completion)
{
    receivedByte_ = totalByte_ = 0;
    isSyncing = false;
    downloader_ = nullptr;
    completion(succeeded);
}

static std::string toMegabytes(double bytes)
{
    return VeskUtil::dtos(std::trunc(bytes / 1024 / 1024 * 10) / 10);
}

std::string ExpansionDownloadManager::getReceivedSize() const
{
    return toMegabytes(receivedByte_);
}

std::string ExpansionDownloadManager::getTotalSize() const
{
    return toMegabytes(totalByte_);
}
