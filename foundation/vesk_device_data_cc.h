#pragma once

#include <json/forwards.h>
#include <string>

// What the server knows of this device.
class VeskDeviceDataCC
{
public:
    static VeskDeviceDataCC* getInstance();
    VeskDeviceDataCC();

    void loadDeviceInfo();
    Json::Value getJson() const;

    std::string getDeviceID() const { return deviceId; }
    void setDeviceID(const std::string& id) { deviceId = id; }
    std::string getBundleIdentifier() const { return bundleIdentifier; }
    std::string getVersion() const { return appVersion; }
    std::string getPlatformName() const { return platform + " (" + platformVersion + ")"; }
    std::string getDeviceDetailName() const;
    std::string getBundleName() const; // which of the product's builds this is
    bool isChinaLocale() const;

    // The key that a parent reads out to the support.
    void generateSupportKey();
    void updateSupportKey(const std::string& key);
    void updateDeviceToken(const std::string& token);
    // Goes on as another installation.
    void migrate(const std::string& deviceToken, const std::string& installId, const std::string& supportKey);

    void updateRatingQualifed(bool qualified) { ratingQualified_ = qualified; }
    bool isRatingQualified() const { return ratingQualified_; }

    std::string installId; // made at the first start and kept
    std::string deviceId, deviceToken, supportKey;
    std::string bundleIdentifier, appVersion, deviceName, platform, platformVersion;
    std::string localeCountry, localeLanguage;

private:
    bool ratingQualified_ = false;
};
