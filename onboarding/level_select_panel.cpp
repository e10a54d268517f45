#include "onboarding/level_select_panel.h"

#include "app/app_controller.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "onboarding/styles.h"
#include "ui/text/fitted_text.h"

namespace Onboarding201910
{

static constexpr Vec2 kPill{322.5f, 75}, kCheckedNote{119, 809}, kDescription{77, 459};
static constexpr Size kDescriptionRoom{490, 310};

static std::string getKey(const std::string& level, const std::string& text)
{
    return "[user]level_" + level + "_" + text;
}

LevelSelectPanel* LevelSelectPanel::create(const std::string& level)
{
    return make<LevelSelectPanel>(level);
}

bool LevelSelectPanel::init(const std::string& level)
{
    if (!Node::init()) return false;
    level_ = level;
    setName("level-" + level);
    normalLook_ = addLook(false);
    checkedLook_ = addLook(true);
    setContentSize(normalLook_->getContentSize());
    setChecked(false);

    VeskLabelV2::Property style = styles::text(48);
    style.lineSpacing = 1.33f;
    style.size.width = kDescriptionRoom.width;
    std::string description = getAppText(getKey(level, "detail"));
    place(this, createFittedText(description, style, kDescriptionRoom), kDescription, anchor::topLeft);
    listen(false);
    return true;
}

Node* LevelSelectPanel::addLook(bool checked)
{
    std::string ending = checked ? "-selected.png" : "-normal.png";
    std::string letter = VeskUtil::convertFirstLetterToUppercase(level_);
    Sprite* card = addPicture(this, getPicture("button-level-" + level_ + ending), {}, {0, 0});
    Sprite* pill = addPicture(card, getPicture("button-level-confirm" + ending), kPill);

    std::string title = AppController::getInstance()->haveToApplyChinaPolicy202110()
                            ? fillText(getAppText("[user]level_value"), {letter})
                            : getAppText(getKey(level_, "desc"));
    VeskLabelV2::Property style = styles::line(50, 479, checked ? Color::white : palette::blue);
    style.fontName = VeskFontManager::getInstance()->getVeskExtraBoldFontName();
    addText(pill, title, style, getMiddle(pill) + Vec2(0, checked ? 2 : 5));
    if (checked)
        addText(card, fillText(getAppText("user_daily_level_selected"), {letter}),
                styles::line(50, 440, {215, 238, 110}), kCheckedNote, anchor::left);
    return card;
}

void LevelSelectPanel::setChecked(bool checked)
{
    normalLook_->setVisible(!checked);
    checkedLook_->setVisible(checked);
}

} // namespace Onboarding201910
