/*
 * Checks which banners the title scene shows for the announced events and where they lead. Events
 * are registered with the shared event manager, then the app goes home so that the scene is built
 * with them. Pictures come from the test server, and opened addresses are read from the host
 * instead of a browser. The fixture signs in a Korean user, since the choice of banner depends on
 * language and account.
 */
#include <json/value.h>

#include "foundation/event_manager.h"
#include "foundation/language_manager.h"
#include "menus/title_scene3.h"
#include "tests/menus/running_app.h"
#include "tools/play/finger.h"
#include "ui/popups/general_popup_v2.h"

class HomeBannersTest : public RunningApp
{
protected:
    HomeBannersTest()
    {
        signIn();
        LanguageManager::getInstance()->changeLanguage(LanguageManager::getLanguageType("ko"));
        store->setString("currency_code", "KRW");
        driver->getHost().debug = true; // passes the gate
        // A request for a png gets a real picture, so that a download can be shown.
        reply(".png", files->getString("event/202305_vevodad_promotion/banner.png"));
    }
    // The event manager is shared, so the events are taken back for the tests that follow.
    ~HomeBannersTest() override { announce({}); }

    void announce(const std::map<std::string, std::string>& references)
    {
        Json::Value events(Json::arrayValue);
        // The map sorts by code, so events are registered in that order, however a test lists
        // them.
        for (auto& [code, reference] : references) {
            Json::Value& event = events.append(Json::objectValue);
            event["code"] = code;
            event["reference"] = reference;
        }
        EventManager::getInstance()->registerEvent(events);
        goHome();
        driver->wait(2);
    }
    std::string follow(const std::string& banner)
    {
        driver->tap(banner);
        auto& opened = driver->getHost().openedAddresses;
        // Gives the latest address opened so far. If the tap opens none, that is the one from an
        // earlier tap.
        return opened.empty() ? "" : opened.back();
    }

    Files* files = Files::getInstance();
};

TEST_F(HomeBannersTest, ADownloadedPictureShowsFromTheNextVisitOn)
{
    // The left banner takes link@picture, one pair for each language, with spaces allowed around
    // the parts. The right one takes picture^link.
    announce({{"title_left", "https://ko.example @ " + server.url("ko.png") + " ^ https://ja.example@ja.png"},
              {"a_promotion_downloaded", server.url("right.png") + "^https://right.example"},
              {"202305_vevodad_promotion", "https://may.example"}});
    // The first visit only fetches the pictures. They show once the scene is built again.
    EXPECT_FALSE(sees("#leftBanner") || sees("#rightBanner"));
    goHome();
    driver->wait(2);
    EXPECT_EQ(follow("#leftBanner"), "https://ko.example");
    // The downloaded promotion comes before the campaign announced with it.
    EXPECT_EQ(follow("#rightBanner"), "https://right.example");

    signIn("school");
    goHome();
    driver->wait(2);
    EXPECT_FALSE(sees("#leftBanner") || sees("#rightBanner"));
}

TEST_F(HomeBannersTest, BadReferencesLoadAndShowNothing)
{
    // Gives the server an answer that could be told from the children's real data if it were ever
    // stored.
    reply("usermanager", "no children");
    std::string children = files->getString(getUserManagerCCPath());
    // The first two point to a server that would answer but aren't in the form asked for, and the
    // last is empty.
    for (std::string reference :
         {server.url("usermanager") + "^https://a.example", server.url("a.png"), std::string()}) {
        announce({{"promotion_downloaded", reference}, {"title_left", reference}});
        EXPECT_FALSE(sees("#leftBanner") || sees("#rightBanner")) << reference;
    }
    EXPECT_EQ(countRequests("usermanager") + countRequests("a.png"), 0);
    // The children's file must read the same as before, as no download may replace it.
    EXPECT_EQ(files->getString(getUserManagerCCPath()), children);
}

TEST_F(HomeBannersTest, TheNewerCampaignWins)
{
    announce({{"202302_vevodad_promotion", ""}, {"202305_vevodad_promotion", "https://may.example"}});
    // Of the two campaigns, 202305 wins over 202302.
    EXPECT_EQ(follow("#rightBanner"), "https://may.example");
    announce({{"202302_vevodad_promotion", ""}, {"20200529_vesk_english_kr", ""}});
    EXPECT_THAT(follow("#rightBanner"), testing::HasSubstr("/signuptrial?"));
    // The event for the English app has to give way here and bring no banner of its own.
    EXPECT_FALSE(sees("#englishAppBanner"));
}

TEST_F(HomeBannersTest, TheMessengersBannerOpensItsPopup)
{
    driver->openScene("Banner.kakao");
    driver->wait(3);
    driver->tap("#kakaoBanner");
    EXPECT_EQ(Finger::findAll<GeneralPopupV2>(Director::getInstance()->getRunningScene()).size(), 1u);
}

TEST_F(HomeBannersTest, TheEnglishAppsPopupCoversHomeUntilItIsClosed)
{
    announce({{"20200529_vesk_english_cn", ""}});
    driver->tap("#englishAppBanner");
    // The close button comes later than the popup, so at first there is no way out of it.
    EXPECT_FALSE(sees("#close"));
    driver->wait(2.5f);
    EXPECT_THAT(follow("#download"), testing::EndsWith("/cn/download"));
    // The popup has to swallow this tap. The scene asked for at the end would differ if the button
    // had taken it.
    driver->tap(Vec2(100, 1440)); // the parents' button
    driver->tap("#close");
    EXPECT_FALSE(sees("#download"));
    EXPECT_EQ(getScene(), "TitleScene3");
}
