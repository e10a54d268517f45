#pragma once

#include "net/expansion_bundles.h"

// A second look at the bundles that ExpansionDownloadManager has stored, with other wishes.
// It fetches nothing.
class ExpansionDownloadManagerV2 : public ExpansionBundles
{
public:
    static ExpansionDownloadManagerV2* getInstance();

    bool checkDownloadRequired() const { return !findMissing({"fonts2108"}).empty(); }
    // Succeeds when nothing is missing. Otherwise this run and all later ones never end.
    void sync(const std::function<void(int)>& progress, const std::function<void(bool)>& completion);

private:
    ExpansionDownloadManagerV2() = default;
};
