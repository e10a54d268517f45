#include "menus/home/home_banners.h"

#include <regex>

#include "app/app_controller.h"
#include "engine/animation/skeleton.h"
#include "engine/services/http.h"
#include "foundation/app_settings.h"
#include "foundation/browser.h"
#include "foundation/event_manager.h"
#include "foundation/language_manager.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_util.h"
#include "menus/home/english_app_banner.h"
#include "menus/home/kakao_connect.h"
#include "net/account_manager_cc.h"
#include "net/expansion_download_manager.h"
#include "ui/buttons/picture_button.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/popups/parental_gate_view.h"
#include "ui/run_after.h"
#include "ui/skeleton_steps.h"

static constexpr Vec2 kLeftPlace{35, 602}, kRightMargin{35, 184};
static constexpr Vec2 kSlide{700, 0};
static constexpr int kBannerZ = 6;
static const std::string kLauncher202305 = "202305_vevodad_promotion", kLauncher202302 = "202302_vevodad_promotion";

static bool isOn(const std::string& code)
{
    return EventManager::getInstance()->isEventEnable(code);
}

static std::string getReference(const std::string& code)
{
    const auto* event = EventManager::getInstance()->get(code);
    return event ? event->reference : "";
}

// "" when there is no such piece.
static std::string getPiece(const std::string& text, char separator, size_t index)
{
    auto pieces = VeskUtil::splitWithTrim(text, separator);
    return index < pieces.size() ? pieces[index] : "";
}

// Null until it has been downloaded, which this begins.
static Sprite* loadPicture(const std::string& url)
{
    // It will lie among the children's records: no other name may be written.
    static const std::regex kPictureName(R"([\w%+-][\w%+.-]*\.(png|jpe?g))", std::regex::icase);
    std::string name = url.substr(url.find_last_of('/') + 1);
    if (!std::regex_match(name, kPictureName)) return nullptr;
    if (Sprite* picture = Sprite::createIfExists(name)) return picture;

    auto* request = HttpRequest::create();
    request->url = url;
    request->onResponse = [name](HttpRequest*, const HttpResponse& response) {
        auto* files = Files::getInstance();
        if (response.succeeded && response.status == 200)
            files->writeString(response.body, files->getWritablePath() + name);
    };
    HttpClient::getInstance()->setConnectTimeout(5);
    HttpClient::getInstance()->sendImmediately(request);
    return nullptr;
}

void HomeBanners::manageBanner()
{
    const auto* account = AccountManagerCC::getInstance();
    if (!account->isSignedIn() || account->isAtSchool() || account->isRemoteAccess() ||
        ExpansionDownloadManager::getInstance()->checkDownloadRequired())
        return;
    if (!leftCampaignBanner_) drawLeft();
    drawRight();
}

// The reference is "link@picture" in Korean, Japanese and Chinese, with "^" between them.
void HomeBanners::drawLeft()
{
    const auto* app = AppController::getInstance();
    const auto* language = LanguageManager::getInstance();
    if (!isOn("title_left") || !(app->isKRW() || app->isJPY() || app->isCNY())) return;
    if (!language->isKo() && !language->isJa() && !language->isZh()) return;

    std::string variant = getPiece(getReference("title_left"), '^', language->isKo() ? 0 : language->isJa() ? 1 : 2);
    std::string link = getPiece(variant, '@', 0);
    Sprite* picture = link.empty() ? nullptr : loadPicture(getPiece(variant, '@', 1));
    if (!picture) return;
    leftCampaignBanner_ = addBanner(picture, [link] { return link; });
    picture->setName("leftBanner");
    picture->setAnchorPoint(anchor::bottomLeft);
    picture->setPosition(kLeftPlace - kSlide);
}

void HomeBanners::drawRight()
{
    bool korean = LanguageManager::getInstance()->isKo();
    if (const auto* campaign = EventManager::getInstance()->getLike("promotion_downloaded")) {
        std::string link = getPiece(campaign->reference, '^', 1); // after the picture
        if (rightCampaignBanner_ || link.empty()) return;
        if (Sprite* picture = loadPicture(getPiece(campaign->reference, '^', 0)))
            rightCampaignBanner_ = addRightBanner(picture, [link] { return link; });
    } else if (korean && isOn(kLauncher202305)) {
        if (launcherBanner202305_) return;
        launcherBanner202305_ = addRightBanner(Sprite::create("event/" + kLauncher202305 + "/banner.png"),
                                               [] { return getReference(kLauncher202305); });
    } else if (korean && isOn(kLauncher202302)) {
        if (launcherBanner202302_) return;
        launcherBanner202302_ = addRightBanner(Sprite::create("event/" + kLauncher202302 + "/banner.png"), [] {
            return getAppSetting("launcher_site") + "/signuptrial?utm_source=app_math&utm_medium=title_right_banner"
                                                    "&utm_campaign=veskqen&utm_content=10day_free_trial";
        });
    } else if (!englishAppBanner_ && EnglishAppBanner::isDue()) {
        Vec2 margin(25, isBelowLanguageSwitch ? 174 : 25);
        englishAppBanner_ = place(home_, EnglishAppBanner::create(home_), Vec2(home_->getContentSize()) - margin,
                                  anchor::topRight, kBannerZ);
    }
}

Sprite* HomeBanners::addBanner(Sprite* picture, std::function<std::string()> getLink)
{
    picture->addChild(createTouchArea(picture->getContentSize(), [home = home_, getLink = std::move(getLink)] {
        ParentalGateView::create()->showWithCompletionBlock(home, [getLink](bool passed) {
            if (passed && !getLink().empty()) Browser::openBrowser(getLink());
        });
    }));
    home_->addChild(picture, kBannerZ);
    return picture;
}

Sprite* HomeBanners::addRightBanner(Sprite* picture, std::function<std::string()> getLink)
{
    picture->setName("rightBanner");
    picture->setAnchorPoint(anchor::topRight);
    picture->setPosition(Vec2(home_->getContentSize()) - kRightMargin + kSlide);
    if (isNarrowScreen()) picture->setScale(0.9f);
    return addBanner(picture, std::move(getLink));
}

void HomeBanners::drawBannerConnectKakao()
{
    if (kakaoConnectBanner_) return;
    const std::string kFiles = "event/20220525_kakao_connect/banner_icon_kakao";
    auto* banner = kakaoConnectBanner_ = SpineUtil::createSkeletonAnimation(kFiles + ".json", kFiles + ".atlas");
    place(home_, banner, Vec2(home_->getContentSize()) - Vec2(207, 436), anchor::middle, kBannerZ);
    banner->setAnimation(0, "disable", false);

    auto* area = createTouchArea({320, 505}, [home = home_] {
        VeskAnalytics::trackEvent("vmEventKakaoLinkBanner");
        home->addChild(KakaoConnect::create(KakaoConnect::KakaoConnectBanner, "titleBanner"));
    });
    area->setName("kakaoBanner");
    area->pressBeganBlock = [banner] { banner->runAction(act::scaleTo(0.2f, 0.85f)); };
    area->pressEndedBlock = [banner] { banner->runAction(act::scaleTo(0.2f, 1)); };
    place(banner, area, {0, 0});
}

void HomeBanners::show(bool atLaunch)
{
    constexpr float kRightDelay = 1.5f, kSeconds = 0.5f;
    if (leftCampaignBanner_)
        leftCampaignBanner_->runAction(
            act::sequence({act::delay(atLaunch ? 1.7f : 0.1f), act::moveTo(kSeconds, kLeftPlace)}));

    Sprite* right = launcherBanner202305_   ? launcherBanner202305_
                    : launcherBanner202302_ ? launcherBanner202302_
                                            : rightCampaignBanner_;
    if (Skeleton* banner = kakaoConnectBanner_) {
        runAfter(banner, kRightDelay, [banner] { playThenLoop(banner, 0, "enable", "idle"); });
    } else if (right) {
        right->runAction(act::sequence(
            {act::delay(kRightDelay), act::moveTo(kSeconds, Vec2(home_->getContentSize()) - kRightMargin)}));
    } else if (englishAppBanner_) {
        englishAppBanner_->show();
    }
}
