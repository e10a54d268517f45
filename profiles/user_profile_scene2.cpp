#include "profiles/user_profile_scene2.h"

#include "engine/widgets/scroll_view.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "profiles/learning_options.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/buttons/vesk_toggle.h"
#include "ui/palette.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/popups/general_popup_v2.h"
#include "ui/text/vesk_edit_box.h"
#include "ui/text/vesk_label.h"

struct UserProfileScene2::Measures {
    struct {
        float height, titleSize, cancelSize;
    } top;
    struct {
        float height, buttonHeight, titleSize;
    } bottom;
    struct {
        float gap, last, captionSize, captionHeight;
    } sections;
    struct {
        float sectionHeight, fontSize, underline, pencilGap, birthdayScroll;
        const char *image, *pencil;
    } box;
    struct {
        float fontSize, y;
    } sync;
    struct {
        float sectionHeight, height, inset, titleSize;
    } level;
    struct {
        float infoGap, firstRow, gap, rowHeight, fontSize, switchGap;
        const char *off, *on;
    } options;
};

const UserProfileScene2::Measures& UserProfileScene2::getMeasures()
{
    static constexpr Measures compact{
        .top = {227, 88, 48},
        .bottom = {308, 136, 64},
        .sections = {104, 123, 40, 58},
        .box = {196, 64, 9, 25, 260, "user/user-edit_image_input-box1_normal.png", "user/username_pencil_s.png"},
        .sync = {32, 59},
        .level = {200, 118, 6, 48},
        .options = {16, 48, 120, 104, 48, 32, "user/toggle_off_s.png", "user/toggle_on_s.png"}};
    static constexpr Measures wide{
        .top = {251, 104, 64},
        .bottom = {351, 178, 80},
        .sections = {150, 196, 58, 83},
        .box = {280, 92, 13, 38, 344, "user/user-edit_image_input-box2_normal.png", "user/username_pencil_l.png"},
        .sync = {46, 84.5f},
        .level = {286, 169, 8, 69},
        .options = {24, 72, 172, 150, 70, 46, "user/toggle_off_l.png", "user/toggle_on_l.png"}};
    return isNarrowScreen() ? compact : wide;
}

static constexpr float kAboveForm = 64, kBetweenOptionRows = 123;
static constexpr int kLongestName = 14;

static const VeskFontManager* fonts()
{
    return VeskFontManager::getInstance();
}

Scene* UserProfileScene2::createScene()
{
    auto* scene = Scene::create();
    scene->setName("UserProfileScene2");
    scene->addChild(make<UserProfileScene2>());
    return scene;
}

bool UserProfileScene2::init()
{
    setName("UserProfileScene2");
    return ProfileEditor::init();
}

// --- The page

void UserProfileScene2::initView()
{
    margin_ = 0.043f * getContentSize().width;
    columnWidth_ = (getContentSize().width - 3 * margin_) / 2;
    addChild(ColorLayer::create(Color::white));
    createMiddleView();
    createTopView();
    createBottomView();
}

void UserProfileScene2::redraw()
{
    takeBirthday();
    Vec2 scrolled = scrollView_->getInnerContainerPosition();
    ProfileEditor::redraw();
    float top = scrollView_->getContentSize().height - scrollView_->getInnerContainerSize().height;
    scrollView_->setInnerContainerPosition({scrolled.x, std::max(scrolled.y, top)});
}

// Keeps touches from the form that scrolls beneath it.
static Node* createBand(Size size, int opacity)
{
    auto* band = VeskControl::create();
    band->setContentSize(size);
    band->addChild(ColorLayer::create(Color::white.withAlpha(opacity), size));
    return band;
}

void UserProfileScene2::createTopView()
{
    const auto& m = getMeasures().top;
    auto [width, height] = getContentSize();
    Node* band = place(this, createBand({width, m.height}, 255), {0, height}, anchor::topLeft);
    band->addChild(ColorLayer::create(kRule, {width, 4}));
    place(band, VeskLabel::createLabel(getTitle(), m.titleSize, {}, fonts()->getVeskRegularFontName(), palette::blue),
          {margin_, m.height / 2}, anchor::left);

    auto* button = VeskButtonCC::createButton();
    button->setName("cancel");
    button->setTitle(getAppText("[button]CANCEL"), fonts()->getVeskRegularFontName(), m.cancelSize, palette::blue);
    button->addPressedBlock([this] { backKeyPressed(); });
    button->setIgnoreContentAdaptWithSize(false);
    button->setContentSize({button->getContentSize().width + 2 * margin_, m.height}); // room for a finger
    place(band, button, {width, m.height / 2}, anchor::right);
}

void UserProfileScene2::createMiddleView()
{
    const Measures& m = getMeasures();
    Size size{getContentSize().width, getContentSize().height - m.top.height};
    scrollView_ = ScrollView::create();
    scrollView_->setName("form");
    scrollView_->setContentSize(size);
    scrollView_->setScrollBarAutoHide(false);
    addChild(scrollView_);

    std::vector<Node*> sections = {createNameSection(), createBirthdaySection(), createLevelSection(),
                                   createOptionsSection()};
    float height = kAboveForm + 3 * m.sections.gap + m.sections.last + m.bottom.height;
    for (const Node* section : sections) height += section->getContentSize().height;
    scrollView_->setInnerContainerSize({size.width, height});
    float y = scrollView_->getInnerContainerSize().height - kAboveForm;
    for (Node* section : sections) {
        place(scrollView_, section, {margin_, y}, anchor::topLeft);
        y -= section->getContentSize().height + m.sections.gap;
    }
}

void UserProfileScene2::createBottomView()
{
    const auto& m = getMeasures().bottom;
    float width = getContentSize().width;
    Node* band = place(this, createBand({width, m.height}, 229), {0, 0}, anchor::bottomLeft);
    place(band, ColorLayer::create(kRule, {width, 4}), {0, m.height}, anchor::topLeft);

    auto* button = VeskShiftButtonCC::create({width - 2 * margin_, m.buttonHeight}, 6, 10, palette::paper,
                                             palette::blue, palette::blue);
    button->setName("submit");
    button->pressedOpacity = 255;
    button->darkCoverOpacity = 25;
    button->setTitle(getAppText(draft.isNew() ? "[button]CREATE" : "[button]save"), fonts()->getVeskFontName(),
                     m.titleSize, palette::blue);
    button->addPressedCallback([this] { submit(); });
    place(band, button, {width / 2, m.height / 2 + 2});
}

// --- Its sections

Node* UserProfileScene2::createSection(float height) const
{
    auto* section = Node::create();
    section->setContentSize({2 * columnWidth_ + margin_, height});
    return section;
}

void UserProfileScene2::addCaption(Node* section, const std::string& key, float x) const
{
    place(section,
          VeskLabel::createLabel(getAppText(key), getMeasures().sections.captionSize, {},
                                 fonts()->getVeskRegularFontName(), palette::ink),
          {x, section->getContentSize().height}, anchor::topLeft);
}

VeskEditBox* UserProfileScene2::addBox(Node* section, float x, const std::string& placeholder, const std::string& text,
                                       int maxLength, std::function<void(bool)> whenActiveChanges)
{
    const auto& m = getMeasures().box;
    VeskEditBox::Property style;
    style.fontName = fonts()->getVeskSemiBoldFontName();
    style.fontSize = m.fontSize;
    style.textColor = style.activeTextColor = palette::ink;
    style.placeholderColor = palette::hint;
    style.normalImage = m.image;
    style.width = int(0.9f * columnWidth_);
    style.maxLength = maxLength;
    style.textWidthRatio = 1;
    style.manualLabel = true;
    auto* box = VeskEditBox::create();
    box->initWithInfo(placeholder, style);
    if (!text.empty()) box->setString(text);
    place(section, box, {x, m.underline}, anchor::bottomLeft);
    place(section, ColorLayer::create(palette::yellow, {columnWidth_, m.underline}), {x, 0}, anchor::bottomLeft);

    auto* pencil = place(box, Sprite::create(m.pencil), {0, box->getContentSize().height / 2 - 8}, anchor::left);
    auto placePencil = [box, pencil, gap = m.pencilGap](bool active) {
        pencil->setPositionX(box->getStringWidth() + gap);
        pencil->setVisible(!active);
    };
    placePencil(false);
    box->activeCallback = [whenActiveChanges, placePencil](bool active) {
        whenActiveChanges(active);
        placePencil(active);
    };
    return box;
}

Node* UserProfileScene2::createNameSection()
{
    const Measures& m = getMeasures();
    Node* section = createSection(m.box.sectionHeight);
    addCaption(section, "[user]name_title", 0);
    std::string placeholder =
        draft.isNew() ? getAppText("[placeholder]Name") : LanguageManager::getInstance()->defaultUserLocalName();
    std::string name = ProfileDraft::isName(draft.name) ? draft.name : "";
    nameBox = addBox(section, 0, placeholder, name, kLongestName, [this](bool active) {
        if (active) scrollView_->jumpToTop();
    });
    nameBox->setName("name");

    if (AccountManagerCC::getInstance()->isSignedIn() && draft.isSync && !draft.isNew())
        place(section,
              VeskLabel::createLabelMultiline(getAccountText("[user]user_syncing_desc"), m.sync.fontSize,
                                              {columnWidth_, m.box.sectionHeight}, fonts()->getVeskRegularFontName(),
                                              palette::blue),
              {columnWidth_ + margin_, m.sync.y}, anchor::left);
    return section;
}

Node* UserProfileScene2::createBirthdaySection()
{
    Node* section = createSection(getMeasures().box.sectionHeight);
    if (!yearBox_) hasYear_ = hasMonth_ = ProfileDraft::isName(draft.name);
    auto addNumberBox = [&](float x, const std::string& captionKey, const std::string& placeholderKey, int digits,
                            const std::string& text) {
        addCaption(section, captionKey, x);
        auto* box = addBox(section, x, getAppText(placeholderKey), text, digits, [this](bool active) {
            if (active) showBirthdayAboveKeyboard();
            takeBirthday();
        });
        box->setNumericEnabled();
        return box;
    };
    yearBox_ = addNumberBox(0, "[onboard]user_year", "[onboard]user_year_default", 4,
                            hasYear_ ? std::to_string(draft.birthYear) : "");
    monthBox_ = addNumberBox(columnWidth_ + margin_, "[onboard]user_month", "[onboard]user_month_default", 2,
                             hasMonth_ ? std::to_string(draft.birthMonth) : "");
    yearBox_->setName("year");
    monthBox_->setName("month");
    nameBox->setReturnTarget(yearBox_);
    yearBox_->setReturnTarget(monthBox_);
    return section;
}

Node* UserProfileScene2::createLevelSection()
{
    const auto& m = getMeasures().level;
    Node* section = createSection(m.sectionHeight);
    addCaption(section, "[user]daily_level_title", 0);
    auto* button = createLevelButton({section->getContentSize().width, m.height}, m.inset, m.titleSize);
    button->addPressedBlock([this] { chooseLevel(); });
    place(section, button, {0, 0}, anchor::bottomLeft);
    return section;
}

Node* UserProfileScene2::createToggleBtn(const LearningOption& option)
{
    const auto& m = getMeasures().options;
    auto* row = Node::create();
    auto* label =
        VeskLabel::createLabel(getAppText(option.titleKey), m.fontSize, {}, fonts()->getVeskFontName(), palette::ink);
    place(row, label, {0, m.rowHeight / 2}, anchor::left);

    VeskToggle::Property style;
    style.offImage = m.off;
    style.onImage = m.on;
    auto* toggle = VeskToggle::create();
    toggle->setName(option.name);
    toggle->drawWithProperty(style, [this, option](bool on) { setOption(option, on); });
    toggle->setStatus(draft.options.*option.flag);
    float x = label->getContentSize().width + m.switchGap;
    place(row, toggle, {x, m.rowHeight / 2}, anchor::left);
    row->setContentSize({x + toggle->getContentSize().width, m.rowHeight});
    return row;
}

Node* UserProfileScene2::createOptionsSection()
{
    const Measures& m = getMeasures();
    Node* section = createSection(0);
    float width = section->getContentSize().width;
    auto* heading = VeskLabel::createLabel(getAppText("Accessibility Options"), m.sections.captionSize, {},
                                           fonts()->getVeskRegularFontName(), palette::ink);
    place(section, heading, {0, 0}, anchor::topLeft);
    place(section, createInfoButton(),
          {heading->getContentSize().width + m.options.infoGap, -heading->getContentSize().height / 2}, anchor::left);

    Vec2 spot{0, -m.options.firstRow - m.sections.captionHeight};
    for (const LearningOption& option : getOfferedOptions()) {
        Node* row = createToggleBtn(option);
        if (spot.x + row->getContentSize().width > width) spot = {0, spot.y - m.options.rowHeight - kBetweenOptionRows};
        place(section, row, spot, anchor::topLeft);
        spot.x += row->getContentSize().width + m.options.gap;
    }

    float height = m.options.rowHeight - spot.y;
    section->setContentSize({width, height});
    for (auto& child : section->getChildren()) child->setPosition(child->getPosition() + Vec2(0, height));
    return section;
}

// --- Filling it in

void UserProfileScene2::showBirthdayAboveKeyboard()
{
    float top = scrollView_->getContentSize().height - scrollView_->getInnerContainerSize().height;
    scrollView_->stopAutoScroll();
    scrollView_->setInnerContainerPosition({0, top + getMeasures().box.birthdayScroll - 30});
}

static bool takeNumber(VeskEditBox* box, bool (*fits)(int), int& number)
{
    if (box->getString().empty()) return false;
    if (int typed = VeskUtil::stoi(box->getString()); fits(typed)) {
        number = typed;
        return true;
    }
    box->setString("");
    box->setActive(false);
    return false;
}

void UserProfileScene2::takeBirthday()
{
    hasYear_ = takeNumber(yearBox_, ProfileDraft::isBirthYear, draft.birthYear);
    hasMonth_ = takeNumber(monthBox_, ProfileDraft::isBirthMonth, draft.birthMonth);
}

void UserProfileScene2::submit()
{
    if (busy) return;
    draft.name = nameBox->getString();
    takeBirthday();
    if (!ProfileDraft::isName(draft.name)) return GeneralPopupV2::alert(getAppText("[msg]enter_name"), {});
    if (!hasYear_ || !hasMonth_) return GeneralPopupV2::alert(getAppText("[description]dob_empty"), {});
    if (draft.level < 1) return GeneralPopupV2::alert(getAppText("[user]daily_level_select_warning"), {});
    draft.isNew() ? create() : save();
}

void UserProfileScene2::cancel()
{
    draft.discard();
    leave();
}
