#include "net/expansion_bundles.h"

#include "engine/services/value_file.h"
#include "foundation/app_settings.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"
#include "net/network_manager_cc.h"

static std::string getStatePath()
{
    return Files::getInstance()->getWritablePath() + "expansion_download_manager";
}

void ExpansionBundles::restore(bool reset)
{
    ValueMap stored = readValueMap(getStatePath());
    if (stored.empty()) return;
    assets.clear();
    for (Value& value : stored["bundle"].asVector()) {
        ValueMap& entry = value.asMap();
        assets.push_back({reset ? "" : entry["cksumPresent"].asString(), entry["cksumRequest"].asString(),
                          entry["key"].asString(), entry["size"].asDouble()});
    }
}

void ExpansionBundles::save() const
{
    ValueVector bundles;
    for (const Asset& asset : assets)
        bundles.emplace_back(ValueMap{{"cksumPresent", Value(asset.cksumPresent)},
                                      {"cksumRequest", Value(asset.cksumRequest)},
                                      {"key", Value(asset.key)},
                                      {"size", Value(asset.size)}});
    writeValueMap({{"bundle", Value(bundles)}}, getStatePath());
}

ExpansionBundles::Asset* ExpansionBundles::getAssetByKey(const std::string& key)
{
    auto found = std::ranges::find(assets, key, &Asset::key);
    return found == assets.end() ? nullptr : &*found;
}

std::vector<ExpansionBundles::Asset> ExpansionBundles::findMissing(std::vector<std::string> wanted) const
{
    wanted.insert(wanted.end(), {"sounds_multiplication_table_" + LanguageManager::getInstance()->getAppLanguageCode(),
                                 "exp_DezoRurozir", "exp_DaysAndWeeks", "exp_LineMatching", "exp_Vazozirizu",
                                 "exp_MoneyGame", "exp_Matrix"});
    std::vector<Asset> missing;
    for (const Asset& asset : assets)
        if (asset.cksumPresent != asset.cksumRequest && VeskUtil::vectorIn(wanted, asset.key)) missing.push_back(asset);
    return missing;
}

// --- Regions

std::vector<std::string> ExpansionBundles::getRegionRoots()
{
    return VeskUtil::splitWithMultipleDelim(getAppSetting("download_roots"), " ");
}

void ExpansionBundles::selectRegion(std::function<void(bool)> done)
{
    if (!remoteResourcePath.empty()) {
        if (done) done(true);
        return;
    }
    choosing_.push_back(std::move(done));
    if (choosing_.size() > 1) return;
    NetworkManagerCC::getInstance()->getNearestEndpoint(getRegionRoots(), "asset_info.json", "",
                                                        [this](bool found, const std::string& root) {
                                                            if (found) remoteResourcePath = root;
                                                            for (auto& waiting : std::exchange(choosing_, {}))
                                                                if (waiting) waiting(found);
                                                        });
}
