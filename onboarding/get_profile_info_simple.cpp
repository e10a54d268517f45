#include "onboarding/get_profile_info_simple.h"

#include "app/app_controller.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "onboarding/forms/keyboard_lift.h"
#include "onboarding/level_select_scene.h"
#include "onboarding/styles.h"
#include "profiles/profile_draft.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/phone_scale.h"
#include "ui/popups/general_popup_v2.h"

using namespace Onboarding201910;

namespace
{

struct Measures {
    float fontSize;
    int boxHeight;
    std::array<float, 3> rowY;
    float underlineHeight;
    const char* pencil;
    Vec2 pencilPlace; // from the end of the text
    float nextHeight, nextBorder, nextTextSize;
};
constexpr Measures kNarrow{64, 93, {1005, 784, 562}, 8, "user/username_pencil_s.png", {38, 31}, 136, 6, 64};
constexpr Measures kWide{92, 133, {1110, 792, 474}, 12, "user/username_pencil_l.png", {58, 51}, 178, 8, 80};

constexpr float kMarginShare = 0.043f, kLabelShare = 0.223f, kGapShare = 0.031f; // of the window's width
constexpr float kBoxLift = 12, kUnderlineY = -24, kNextFoot = 88;

const Measures& getMeasures()
{
    return isNarrowScreen() ? kNarrow : kWide;
}

VeskEditBox::Property getBoxStyle(float width)
{
    VeskEditBox::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    style.fontSize = getMeasures().fontSize;
    style.textColor = style.activeTextColor = style.placeholderColor = palette::ink;
    style.normalImage = "spacer.png";
    style.width = int(width);
    style.height = getMeasures().boxHeight;
    style.textWidthRatio = 1;
    style.manualLabel = true;
    return style;
}

} // namespace

Scene* GetProfileInfoSimple::createScene()
{
    auto* scene = Scene::create();
    scene->addChild(make<GetProfileInfoSimple>(), 0, "profileForm");
    return scene;
}

bool GetProfileInfoSimple::init()
{
    if (!VeskLayer::init()) return false;
    Size window = getContentSize();
    addChild(ColorLayer::create(palette::paper, window));
    form_ = Node::create();
    addChild(form_);
    KeyboardLift::addTo(form_);

    addHeading(form_, getAppText("[onboard]user_info"), palette::blue, window.width * (1 - 2 * kMarginShare) - 200, [] {
        AppController::getInstance()->setStartingPlay(false);
        AppController::getInstance()->slideBackToTitle();
    });
    nameBox_ = addRow(0, "name", "[user]name_title", "[placeholder]Name", 14, nullptr);
    birthYearBox_ = addRow(1, "year", "[onboard]user_year", "[onboard]user_year_default", 4, ProfileDraft::isBirthYear);
    birthMonthBox_ =
        addRow(2, "month", "[onboard]user_month", "[onboard]user_month_default", 2, ProfileDraft::isBirthMonth);
    useSmallestScale(labels_);
    nameBox_->setReturnTarget(birthYearBox_);
    birthYearBox_->setReturnTarget(birthMonthBox_);
    addNextButton();
    return true;
}

void GetProfileInfoSimple::onExit()
{
    VeskLayer::onExit();
    AppController::getInstance()->uncache(this, false);
}

VeskEditBox* GetProfileInfoSimple::addRow(int row, const std::string& name, const std::string& labelKey,
                                          const std::string& placeholderKey, int maxLength, bool (*accepts)(int))
{
    const Measures& measures = getMeasures();
    float width = getContentSize().width, y = measures.rowY[size_t(row)];
    labels_.push_back(addText(form_, getAppText(labelKey), styles::line(measures.fontSize, kLabelShare * width),
                              {kMarginShare * width, y}, anchor::left));

    float left = (kMarginShare + kLabelShare + kGapShare) * width;
    auto* box = VeskEditBox::create();
    box->initWithInfo(getAppText(placeholderKey), getBoxStyle(width * (1 - kMarginShare) - left));
    box->setAnchorPoint(anchor::left);
    box->setPosition(left, y + kBoxLift);
    box->setMaxLength(maxLength);
    if (accepts) box->setNumericEnabled();
    form_->addChild(box, 0, name);

    auto* underline = ColorLayer::create(palette::yellow, {box->getContentSize().width, measures.underlineHeight});
    underline->setPositionY(kUnderlineY);
    box->addChild(underline);

    Sprite* pencil = addPicture(box, measures.pencil, {});
    box->activeCallback = [box, pencil, accepts](bool active) {
        if (accepts && !box->getString().empty() && !accepts(VeskUtil::stoi(box->getString()))) box->setString("");
        if (!active) box->setActive(false);
        pencil->setPosition(getMeasures().pencilPlace + Vec2(box->getStringWidth(), 0));
        pencil->setVisible(!active);
    };
    box->activeCallback(false);
    return box;
}

void GetProfileInfoSimple::addNextButton()
{
    const Measures& measures = getMeasures();
    float width = getContentSize().width;
    auto* next = VeskShiftButtonCC::create({width * (1 - 2 * kMarginShare), measures.nextHeight}, measures.nextBorder,
                                           measures.nextBorder, palette::paper, palette::blue, palette::blue);
    next->setTitle(getAppText("[button]next"), VeskFontManager::getInstance()->getVeskSemiBoldFontName(),
                   measures.nextTextSize, palette::blue);
    next->setAnchorPoint(anchor::bottom);
    next->setPosition({width / 2, kNextFoot});
    next->addPressedCallback([this] { submit(); });
    form_->addChild(next, 0, "next");
}

void GetProfileInfoSimple::submit()
{
    TextInput::getInstance()->close(); // the box in use checks its number
    std::string name = nameBox_->getString(), year = birthYearBox_->getString(), month = birthMonthBox_->getString();
    if (!ProfileDraft::isName(name)) return GeneralPopupV2::alert(getAppText("[msg]enter_name"), {});
    if (year.empty() || month.empty()) return GeneralPopupV2::alert(getAppText("[description]dob_empty"), {});

    ProfileDraft draft = ProfileDraft::load();
    draft.name = name;
    draft.birthYear = VeskUtil::stoi(year);
    draft.birthMonth = VeskUtil::stoi(month);
    draft.save();
    AppController::getInstance()->replaceScene(
        [] { return LevelSelectScene::createScene(LevelSelectScene::PlayRoad); });
}
