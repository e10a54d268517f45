#include "foundation/vesk_device_data_cc.h"

#include <json/value.h>

#include "tests/foundation/device.h"

class VeskDeviceDataCCTest : public Device
{
};

TEST_F(VeskDeviceDataCCTest, KeepsWhatNamesTheInstallation)
{
    VeskDeviceDataCC first;
    EXPECT_FALSE(first.installId.empty());
    EXPECT_EQ(first.supportKey.size(), 8u);
    EXPECT_EQ(first.supportKey.find_first_not_of("ACDEFGHJKLMNPQRSTUVWXYZ2345679"), std::string::npos);

    store->reload(); // both are on disk already
    VeskDeviceDataCC second;
    EXPECT_EQ(second.installId, first.installId);
    EXPECT_EQ(second.supportKey, first.supportKey);
    EXPECT_NE(second.deviceId, first.deviceId); // the device has none of its own

    second.migrate("token", "other", "KEY");
    store->reload();
    VeskDeviceDataCC third;
    EXPECT_EQ(third.installId, "other");
    EXPECT_EQ(third.supportKey, "KEY");
    EXPECT_EQ(third.deviceToken, "");
}

TEST_F(VeskDeviceDataCCTest, StaysTheSameInstallationWhenOneOfItsFilesIsDamaged)
{
    std::string id = VeskDeviceDataCC().installId;
    for (std::string file : {"preferences", "installation", "preferences"}) {
        engine::FileWriter::getInstance()->finish();
        ASSERT_TRUE(files->writeString("<plist", writable(file)));
        store->reload();
        EXPECT_EQ(VeskDeviceDataCC().installId, id) << file;
    }
}

TEST_F(VeskDeviceDataCCTest, DescribesTheDevice)
{
    host->country = "Cn";
    host->language = "ko";
    store->setInt("Language", 1);
    VeskDeviceDataCC device;
    setTimeZone("Asia/Kolkata"); // it travels
    EXPECT_TRUE(device.isChinaLocale());
    EXPECT_EQ(device.getPlatformName(), "Android (1)");

    Json::Value json = device.getJson();
    EXPECT_EQ(json.size(), 13u);
    EXPECT_EQ(json["timezoneOffset"].asDouble(), 5.5);
    EXPECT_EQ(json["localeLanguage"], "ko");
    EXPECT_EQ(json["selectedLanguage"], "zh-Hans");
    EXPECT_EQ(json["installId"], device.installId);
}
