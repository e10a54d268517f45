#include "profiles/profile_draft.h"

#include "daily/daily_v2_manager.h"
#include "foundation/language_manager.h"
#include "foundation/time_manager_cc.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_time_converter.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "profiles/child_choice.h"
#include "users/sync_manager_cc.h"
#include "users/user_manager_cc.h"

static UserManagerCC* users()
{
    return UserManagerCC::getInstance();
}

ProfileDraft ProfileDraft::load()
{
    if (!users()->getCurrentUserInfo()) users()->chooseNewUser();
    UserInfoCC* child = users()->getCurrentUserInfo();
    ProfileDraft draft;
    draft.child_ = child;
    draft.isNew_ = users()->currentUserId == UserInfoCC::kNewUserId;
    draft.name = child->getScreenName();
    if (child->user.birthYear >= 1900) draft.birthYear = child->user.birthYear;
    if (isBirthMonth(child->user.birthMonth)) draft.birthMonth = child->user.birthMonth;
    draft.level = draft.savedLevel_ = child->user.dailyInfo.dailyLevel;
    draft.options = {child->isUsingDyslexicFont(), child->isUsingNumpad(), child->isLeftHanded(),
                     child->isHelpOptionEnabled(), child->isUsingMetricOnly()};
    draft.isSync = child->isBound() || (draft.isNew_ && AccountManagerCC::getInstance()->isSignedIn());
    return draft;
}

void ProfileDraft::shareBirthday() const
{
    if (isName(child_->getScreenName())) return;
    child_->user.birthYear = birthYear;
    child_->user.birthMonth = birthMonth;
}

void ProfileDraft::reloadLevel()
{
    if (child_) level = child_->user.dailyInfo.dailyLevel;
}

// --- What a form accepts

bool ProfileDraft::isName(const std::string& typed)
{
    return !typed.empty() && typed != UserInfoCC::kDefaultName &&
           typed != LanguageManager::getInstance()->defaultUserLocalName();
}

int ProfileDraft::getCurrentYear()
{
    return VeskUtil::stoi(
        VeskTimeConverter::convert_time_to_custom_format(int64_t(TimeManagerCC::getTimestamp()), "%Y"));
}

// --- Keeping it

void ProfileDraft::save()
{
    if (!child_) return;
    UserRawInfoCC& record = child_->user;
    if (!name.empty()) record.name = isName(name) ? name : UserInfoCC::kDefaultName;
    record.birthYear = birthYear;
    record.birthMonth = birthMonth;
    record.userOptions["isUsingDyslexicFont"] = options.dyslexicFont;
    record.userOptions["isUsingNumpad"] = options.numpad;
    record.userOptions["isLeftHanded"] = options.leftHanded;
    record.userOptions["isHelpOptionEnabled"] = options.help;
    record.userOptions["isUsingMetricOnly"] = options.metricOnly;
    record.isSync = isSync || child_->isBound();
    if (level != savedLevel_) DailyV2Manager::getInstance(child_->id)->setLevel(savedLevel_ = level);
    if (child_ == users()->getCurrentUserInfo()) {
        users()->saveCurrentUserInfo(true);
        return;
    }
    record.needToUpload = record.dailyInfo.needToUpload = true;
    child_->save();
}

void ProfileDraft::saveAndUpload(const std::function<void()>& done)
{
    save();
    useCurrentChildsFont();
    if (!AccountManagerCC::getInstance()->isSignedIn()) return done();
    SyncManagerCC::getInstance()->userUpload();
    if (isSync) return done();
    // "Go" would hand the child over too, but the parent may sign out before.
    auto whenAnswered = [child = child_, done](bool bound, const std::string&) {
        if (bound) child->save();
        done();
    };
    SyncManagerCC::getInstance()->userSync(child_, whenAnswered, done);
}

void ProfileDraft::discard() const
{
    if (isNew_)
        users()->removeNewUser();
    else if (level != savedLevel_)
        DailyV2Manager::getInstance(child_->id)->setLevel(savedLevel_);
    useCurrentChildsFont();
}

// --- A new child

void ProfileDraft::create(const Done& done)
{
    if (users()->checkUserLimit(isSync, !isSync) != 0) return done(Outcome::limitReached, "");
    save();
    if (isSync) logCreation();
    registerChild([draft = *this, done](Outcome outcome, const std::string& error) {
        if (outcome == Outcome::created && !draft.isSync) draft.logCreation();
        done(outcome, error);
    });
}

void ProfileDraft::registerChild(const Done& done) const
{
    constexpr int kNameTaken = 2;
    if (!child_->user.isSync)
        return done(users()->registerUser(child_, false, true) == kNameTaken ? Outcome::nameTaken : Outcome::created,
                    "");
    SyncManagerCC::getInstance()->userCreate(
        child_,
        [child = child_, done](bool succeeded, const std::string& error) {
            if (succeeded) users()->registerUser(child, true, false);
            done(succeeded ? Outcome::created : Outcome::failed, error);
        },
        [done] { done(Outcome::cancelled, ""); });
}

void ProfileDraft::logCreation() const
{
    VeskAnalytics::trackEvent("vmProfileCreateCompelete",
                              ValueMap{{"sync", Value(int(isSync))},
                                       {"level", Value(DailyV2Manager::getLevelName(level))},
                                       {"birthYear", Value(birthYear)},
                                       {"birthmonth", Value(birthMonth)},
                                       {"dyslexic", Value(int(options.dyslexicFont))},
                                       {"keypad", Value(int(options.numpad))},
                                       {"leftHanded", Value(int(options.leftHanded))},
                                       {"help", Value(int(options.help))},
                                       {"metriconly", Value(int(options.metricOnly))}});
}
