#pragma once

#include <functional>
#include <set>
#include <string>
#include <vector>

#include "menus/home/home_banners.h"
#include "ui/vesk_layer.h"

namespace engine
{
class Skeleton;
}
class SaveStateView;
class VeskShiftButtonCC;

// The home scene: the title, the child's name and GO, and the ways to the parents' area and to
// another language. Every return builds it anew.
class TitleScene3 : public VeskLayer
{
public:
    static Scene* createScene();
    bool init() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;
    void backKeyPressed() override;
    void onResume() override;

    static inline bool _isFirstDrawing = true; // the launch animation is still to be shown
    static inline bool _isLaunchAnimationCompleted = false;

    HomeBanners banners{this};

private:
    // What an account's download may bring up.
    enum class POPUP { quickstartGuide = 0, update = 1, signUpRecommendation = 8, connectKakao = 10 };

    void drawTitle();
    void drawClassroomLabel();
    void checkStatus();
    void showRestScreen();
    void playLaunchAnimation();
    void completeLaunch();

    // home/title_scene3_buttons.cpp
    void drawLanguageButton();
    void drawParentsButton();
    void drawNameButton();
    void drawGoButton();
    void showChild(); // who has come, or gone, meanwhile
    void drawDebugView();

    // home/title_scene3_roads.cpp
    void go();
    void addChildToAccount();
    void chooseStudent();
    void chooseChild();
    void chooseClassroom();
    void openParentsArea(int page, std::function<void()> refused = {});
    void offerLanguage(int type);
    bool checkMigrationProfile(const std::function<void()>& goOn); // true: it has taken the road over
    void finishMigration(const std::vector<std::string>& sentIds, const std::string& processedIds,
                         const std::function<void()>& goOn);
    bool awaitsChildren() const; // those of the account are still to come from the server
    void fetchChildren();

    // home/title_scene3_sync.cpp
    static constexpr char kAccountRefused[] = "CA99"; // has a notice of its own
    void syncAccount(std::function<void(const std::string& error)> done);
    void catchUp();
    void queuePopups(bool downloaded);
    void showAccountRefused();
    void managePopup();

    Skeleton *backSkeleton_ = nullptr, *frontSkeleton_ = nullptr;
    Sprite* classroomLabel_ = nullptr;
    VeskShiftButtonCC *nameButton_ = nullptr, *goButton_ = nullptr;
    SaveStateView* saveState_ = nullptr;
    std::set<POPUP> popupCodes_;
    bool isLaunching_ = false;

    bool isSignedIn_ = false, isUsedInSchool_ = false, isUsedInClassroom_ = false, isSchoolOrClassroom_ = false;
    bool isRemoteAccess_ = false, isDownloadRequired_ = false, isBreakTime_ = false;
    bool hasNoUsers_ = false, wantsSignIn_ = false;
    bool isDownloaded_ = false; // the account, since this scene opened
};
