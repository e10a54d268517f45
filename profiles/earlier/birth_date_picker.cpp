#include "profiles/earlier/birth_date_picker.h"

#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "profiles/profile_draft.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label.h"

static constexpr Size kPanel{1536, 1024}, kPill{698, 110};
static constexpr float kMiddle = kPanel.width / 2, kYearY = 612, kMonthY = 362, kArrowReach = 449, kFoot = 210;
static constexpr int kOldest = 30;

BirthDatePicker* BirthDatePicker::create(int year, int month, Picked whenPicked)
{
    return make<BirthDatePicker>(year, month, std::move(whenPicked));
}

bool BirthDatePicker::init(int year, int month, Picked whenPicked)
{
    if (!VeskPopupViewCC::init(nullptr, kPanel)) return false;
    pickerYear_ = year;
    pickerMonth_ = month;
    addChild(RoundedRect::create(kPanel, 140, Color::white));
    place(this,
          VeskLabel::createLabel(getAppText("[user]daily_age_title"), 80, {},
                                 VeskFontManager::getInstance()->getVeskLightFontName(), palette::blue),
          {140, 924}, anchor::topLeft);

    int now = ProfileDraft::getCurrentYear();
    addRow("year", "[myinfo]Year", kYearY, pickerYear_, now - kOldest, now, [](int y) { return std::to_string(y); });
    addRow("month", "[myinfo]Month", kMonthY, pickerMonth_, 1, 12, getMonthName);

    place(this, ColorLayer::create({228, 226, 223}, {kPanel.width - 2, 4}), {1, kFoot}, anchor::topLeft);
    place(this, createFootButton("[button]CANCEL", palette::grey, [this] { dismiss(true); }), {kMiddle - 22, kFoot / 2},
          anchor::right);
    auto pick = [this, whenPicked] {
        whenPicked(pickerYear_, pickerMonth_);
        dismiss(true);
    };
    place(this, createFootButton("[button]OK", palette::blue, pick), {kMiddle + 22, kFoot / 2}, anchor::left);
    return true;
}

void BirthDatePicker::addRow(const std::string& name, const std::string& captionKey, float y, int& value, int least,
                             int most, std::function<std::string(int)> describe)
{
    const auto* fonts = VeskFontManager::getInstance();
    place(this,
          VeskLabel::createLabel(getAppText(captionKey), 40, {}, fonts->getVeskRegularFontName(), {166, 164, 162}),
          {kMiddle, y + kPill.height});
    place(this, RoundedRect::create(kPill, kPill.height / 2, {204, 202, 200}), {kMiddle, y});
    auto* label = place(this, VeskLabel::createLabel(describe(value), 50, {}, fonts->getVeskFontName(), palette::ink),
                        {kMiddle, y});

    for (int step : {-1, 1}) {
        auto* arrow = VeskShiftButtonCC::create({100, 100}, 8, 0, palette::yellow, palette::darkInk, palette::ink);
        arrow->setName(name + (step < 0 ? "-back" : "-on"));
        arrow->setTitle(step < 0 ? "<" : ">", fonts->getVeskExtraBoldFontName(), 100, palette::ink);
        arrow->addPressedCallback([=, &value] {
            if (step < 0 ? value > least : value < most) label->setString(describe(value += step));
        });
        place(this, arrow, {kMiddle + float(step) * kArrowReach, y});
    }
}

std::string BirthDatePicker::getMonthName(int month)
{
    static constexpr const char* kKeys[] = {"JANUARY", "FEBRUARY", "MARCH",     "APRIL",   "MAY",      "JUNE",
                                            "JULY",    "AUGUST",   "SEPTEMBER", "OCTOBER", "NOVEMBER", "DECEMBER"};
    return getAppText(kKeys[month - 1]);
}

VeskShiftButtonCC* BirthDatePicker::createFootButton(const std::string& titleKey, Color color,
                                                     std::function<void()> pressed)
{
    auto* button = VeskShiftButtonCC::create({317, 116}, 4, 8, palette::paper, color, color);
    button->setTitle(getAppText(titleKey), VeskFontManager::getInstance()->getVeskFontName(), 50, color);
    button->addPressedCallback(std::move(pressed));
    return button;
}
