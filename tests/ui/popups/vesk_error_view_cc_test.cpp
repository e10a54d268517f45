#include "ui/popups/vesk_error_view_cc.h"

#include <set>

#include "host/alert_view.h"
#include "tests/ui/screen.h"

class ErrorViewTest : public Screen
{
};

TEST_F(ErrorViewTest, SaysWhatIsWrongOnOneLine)
{
    setLanguage("en");
    std::map<std::string, std::string> messages;
    for (const char* code : {"CA27", "CA28", "CA29", "CA30", "CA99", ""}) {
        VeskErrorViewCC::showAlertWithErrorCode(code);
        ASSERT_EQ(AlertView::getAlerts().size(), 1u);
        messages[code] = AlertView::getAlerts()[0].texts.message;
        EXPECT_EQ(messages[code].find_first_of("\n%"), std::string::npos) << messages[code];
        AlertView::press(AlertView::getAlerts()[0].id, 0);
        frames(0.1f);
    }
    EXPECT_NE(messages["CA28"].find('6'), std::string::npos);
    EXPECT_EQ(messages["CA28"], messages["CA27"]);
    EXPECT_EQ(messages["CA28"], messages["CA29"]);
    EXPECT_EQ(messages["CA99"], messages[""]);
    EXPECT_EQ((std::set{messages["CA28"], messages["CA30"], messages[""]}).size(), 3u);
}
