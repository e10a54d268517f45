/*
 * Puts a translucent panel on screen with one row for each fill setting: a label between a minus
 * and a plus button. The buttons write straight through pointers into the caller's FillSettings,
 * so cups that share the object take up a new value at their next timer or pour. The settings must
 * outlive the panel.
 */
#include "games/stage/fraction_drinks/fill_settings_panel.h"

#include <algorithm>

#include "engine/widgets/button.h"
#include "gamekit/text/halvo_game_label.h"

namespace HalvoGameCommon::FractionDrinks
{

static constexpr Size kSize{400, 400};
static constexpr float kRowHeight = 100, kButtonInset = 50;

struct Setting {
    const char* key;
    float* value;
    float least, most, step;
};

static void addRow(Node* panel, Setting setting, float y)
{
    Label* label = place(panel, HalvoGameLabel::create("", 30, "", Color::white), {kSize.width / 2, y});
    auto change = [setting, label](float by) {
        // A zero step leaves the value alone, so building a row just shows what is stored, even
        // outside the range. A press clamps: 0.1 less 0.1 gives 0, and the next press stays there.
        if (by != 0) *setting.value = std::clamp(*setting.value + by, setting.least, setting.most);
        char text[64];
        std::snprintf(text, sizeof text, "%s\n%.1f", setting.key, *setting.value);
        label->setString(text);
    };
    change(0);
    place(panel, createTextButton("-", 100, [=] { change(-setting.step); }), {kButtonInset, y});
    place(panel, createTextButton("+", 100, [=] { change(setting.step); }), {kSize.width - kButtonInset, y});
}

Node* createFillSettingsPanel(FillSettings* settings)
{
    Node* panel = ColorLayer::create(Color::black.withAlpha(48), kSize);
    // Starts half a row above the panel because y is lowered before use: 450 becomes 350, 250,
    // 150, then 50.
    float y = kSize.height + kRowHeight / 2;
    for (Setting setting : {Setting{"startDelay", &settings->startDelay, 0, 10, 0.1f},
                            {"fillTimer", &settings->fillTimer, 0.1f, 10, 0.1f},
                            {"fillPercentage", &settings->fillPercentage, 1, 100, 1},
                            {"nextDelay", &settings->nextDelay, 0, 10, 0.1f}})
        addRow(panel, setting, y -= kRowHeight);
    return panel;
}

} // namespace HalvoGameCommon::FractionDrinks
