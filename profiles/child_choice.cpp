#include "profiles/child_choice.h"

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_device_data_cc.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_time_converter.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "net/school_manager_cc.h"
#include "users/user_manager_cc.h"

std::vector<UserInfoCC*> getChildrenToChoose()
{
    std::vector<UserInfoCC*> children = UserManagerCC::getInstance()->getUserInfoList();
    if (AccountManagerCC::getInstance()->isUsedInSchool())
        std::erase_if(children, [](const UserInfoCC* child) { return !child->isBound(); });
    return children;
}

static bool hasPlayedHere(const UserInfoCC* child)
{
    return child->user.lastPlayInstallId == VeskDeviceDataCC::getInstance()->installId;
}

bool isChosen(const UserInfoCC* child)
{
    if (child != UserManagerCC::getInstance()->getCurrentUserInfo()) return false;
    return !AccountManagerCC::getInstance()->isUsedInSchool() || hasPlayedHere(child);
}

void makeChildCurrent(const std::string& userId)
{
    AppController::getInstance()->cummulateNonPlayingSeconds();
    UserManagerCC::getInstance()->chooseCurrentUserId(userId);
    useCurrentChildsFont();
}

void useCurrentChildsFont()
{
    VeskFontManager::getInstance()->setDyslexic(UserManagerCC::getInstance()->isUsingDyslexicFont());
}

void playAsChild(const std::string& userId)
{
    GameSoundManager::shared()->playGeneralSelectEffect();
    makeChildCurrent(userId);
    if (AccountManagerCC::getInstance()->isUsedInSchool()) SchoolManagerCC::getInstance()->startTimer();
    AppController::getInstance()->startPlay();
}

std::string getLastDeviceInfo(const UserInfoCC* child)
{
    constexpr int64_t kDay = 24 * 60 * 60;
    const UserRawInfoCC& record = child->user;
    bool here = record.lastPlayDeviceName.empty() || hasPlayedHere(child);
    std::string device = here ? getAppText("[user]this_device") : record.lastPlayDeviceName;
    if (record.lastPlayTimestamp.empty()) return device;

    int64_t ago =
        UserManagerCC::serverTime() - VeskTimeConverter::convert_GMT_timestamp_to_time(record.lastPlayTimestamp);
    if (ago <= kDay) return fillText(getAppText("[user]latest_device_today"), {device});
    std::string line = getAppText("[user]latest_device_day");
    VeskUtil::replaceAll(line, "(1)", std::to_string(ago / kDay));
    VeskUtil::replaceAll(line, "(2)", device);
    return line;
}
