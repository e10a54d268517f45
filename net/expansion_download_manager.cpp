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
    progress_ = std::move(progress);
    completion_ = std::move(completion);
    if (isSyncing) return;
    isSyncing = checkDownloadRequired();
    fetchNext();
}

void ExpansionDownloadManager::fetchNext()
{
    if (downloadQueue_.empty()) return finishRun(true);
    std::string key = downloadQueue_.back();
    downloadQueue_.pop_back();

    downloader_ = std::make_shared<Downloader>();
    downloader_->onProgress = [this](auto&, int64_t bytes, int64_t, int64_t) {
        receivedByte_ += double(bytes);
        progress_();
    };
    downloader_->onError = [this](auto&, int, auto&) { finishRun(false); };
    downloader_->onSuccess = [this, key](const Downloader::Task& task) {
        if (!VeskUtil::decompress(task.storagePath)) return finishRun(false);
        if (Asset* asset = getAssetByKey(key)) asset->cksumPresent = asset->cksumRequest;
        save();
        fetchNext();
    };
    downloader_->download(remoteResourcePath + key + "_", getLocalResourcePath() + key + "_");
}

void ExpansionDownloadManager::finishRun(bool succeeded)
{
    receivedByte_ = totalByte_ = 0;
    isSyncing = false;
    downloader_ = nullptr;
    progress_ = nullptr;
    std::exchange(completion_, nullptr)(succeeded);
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
