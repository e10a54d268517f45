/*
 * Checks which campaigns count as enabled by their place, language and currency, and that the list
 * outlives the manager that registered it. One manager takes the list, and a second, made
 * afterwards, answers for it.
 */
#include "foundation/event_manager.h"

#include <json/value.h>

#include "foundation/json_text.h"
#include "tests/foundation/device.h"

class EventManagerTest : public Device
{
};

TEST_F(EventManagerTest, ShowsCampaignsWhereTheyBelong)
{
    Json::Value list;
    ASSERT_TRUE(parseJson(R"([
        {"code": "promotion_far", "locale": "KR,JP", "reference": "far"},
        {"code": "promotion_off", "reference": "off"},
        {"code": "promotion_here", "locale": "US", "language": "en,ko", "iOS": false, "reference": "here"},
        {"code": "split", "locale": ""}, {"code": "split", "currency": "EUR"}])",
                          list));
    EventManager().registerEvent(list);

    EventManager events; // the next run
    store->setInt("Language", 0);
    events.setEventEnable("promotion_off", false);
    ASSERT_NE(events.getLike("promotion"), nullptr);
    EXPECT_EQ(events.getLike("promotion")->reference, "here");
    // get() finds an entry by its code even where it is not enabled; getLike() passes over the far
    // and the switched-off one.
    EXPECT_EQ(events.get("promotion_far")->reference, "far");
    EXPECT_FALSE(events.isEventEnable("promotion_far"));
    EXPECT_FALSE(events.isEventEnable("split")); // one of the two is for another currency
    EXPECT_FALSE(events.isEventEnable("unknown"));
    store->setInt("Language", 1);
    EXPECT_EQ(events.getLike("promotion"), nullptr);

    // Registering a null value clears the kept list, also for a new manager.
    events.registerEvent(Json::Value());
    EXPECT_EQ(EventManager().get("split"), nullptr);
}
