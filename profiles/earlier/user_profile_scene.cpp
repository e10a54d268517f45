#include "profiles/earlier/user_profile_scene.h"

#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "foundation/vesk_font_manager.h"
#include "net/account_manager_cc.h"
#include "profiles/earlier/birth_date_picker.h"
#include "profiles/learning_options.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_edit_box.h"
#include "ui/text/vesk_label.h"
#include "users/sync_manager_cc.h"
#include "users/user_manager_cc.h"

// From the left edge, and down from the top
static constexpr float kLeft = 145, kBirthLeft = 899, kSyncLeft = 1085, kOptionsRight = 1788;
static constexpr float kTitleY = 105, kNameCaptionY = 255, kNameY = 515, kSyncY = 460, kLevelCaptionY = 557,
                       kLevelY = 651, kOptionsCaptionY = 819, kOptionsY = 905;
static constexpr float kFoot = 204;
static constexpr Size kPill{698, 110};
static constexpr Color kOff{204, 202, 200}, kFaint{166, 164, 162}, kRequired{236, 113, 50};

static const VeskFontManager* fonts()
{
    return VeskFontManager::getInstance();
}

Scene* UserProfileScene::createScene()
{
    auto* scene = Scene::create();
    scene->setName("UserProfileScene");
    scene->addChild(make<UserProfileScene>());
    return scene;
}

bool UserProfileScene::init()
{
    setName("UserProfileScene");
    return ProfileEditor::init();
}

// --- The page

void UserProfileScene::initView()
{
    addChild(ColorLayer::create(Color::white));
    place(this, VeskLabel::createLabel(getTitle(), 80, {}, fonts()->getVeskLightFontName(), palette::blue),
          fromTop({kLeft, kTitleY}), anchor::topLeft);
    addName();
    if (AccountManagerCC::getInstance()->isSignedIn()) addSyncBlock();
    addLevel();
    addBirthDate();
    addOptions();
    addFoot();
}

Node* UserProfileScene::addCaption(const std::string& key, Vec2 spot)
{
    return place(this, VeskLabel::createLabel(getAppText(key), 40, {}, fonts()->getVeskRegularFontName(), palette::ink),
                 fromTop(spot), anchor::topLeft);
}

void UserProfileScene::addName()
{
    addCaption("[user]name_title", {kLeft, kNameCaptionY});
    VeskEditBox::Property style;
    style.fontName = fonts()->getVeskRegularFontName();
    style.textColor = style.activeTextColor = style.placeholderColor = palette::ink;
    style.normalImage = "user/user-edit_image_input-box_yellow_normal.png";
    style.textHAlignment = 1;
    nameBox = VeskEditBox::create();
    nameBox->setName("name");
    nameBox->initWithInfo(LanguageManager::getInstance()->defaultUserLocalName(), style);
    if (!draft.name.empty()) nameBox->setString(draft.name);
    place(this, nameBox, fromTop({kLeft, kNameY}), anchor::bottomLeft);
}

void UserProfileScene::addSyncBlock()
{
    constexpr Size kBox{110, 110};
    auto createText = [](const std::string& key, float width, Color color) {
        return VeskLabel::createLabelMultiline(getAccountText(key), 30, {width, 0}, fonts()->getVeskRegularFontName(),
                                               color);
    };
    syncNotice_ = place(this, createText("[user]user_syncing_desc", 560, palette::blue), fromTop({kSyncLeft, kSyncY}),
                        anchor::left);
    addChild(syncOffer_ = Node::create());
    bool bound = UserManagerCC::getInstance()->isSync() && !draft.isNew();
    syncNotice_->setVisible(bound);
    syncOffer_->setVisible(!bound);

    place(syncOffer_, createText("[user]user_sync_desc", 500, kFaint), fromTop({kSyncLeft + 130, kSyncY}),
          anchor::left);
    place(syncOffer_,
          VeskLabel::createLabelToFitWidth(getAppText("[user]user_sync_check"), 40, {660, 80},
                                           fonts()->getVeskRegularFontName(), palette::ink),
          fromTop({kSyncLeft, kNameCaptionY}), anchor::topLeft);
    auto* box = place(syncOffer_, VeskButtonCC::createButton(), fromTop({kSyncLeft, kSyncY}), anchor::left);
    box->setName("sync");
    box->setIgnoreContentAdaptWithSize(false);
    box->setContentSize(kBox);
    auto* square = place(box, ColorLayer::create(kOff, kBox), {0, 0}, anchor::bottomLeft);
    auto* mark = place(box, Sprite::create("user/user-edit_button_check-mark_white.png"), Vec2(kBox) / 2);
    auto tick = [square, mark] {
        square->setColor(palette::yellow);
        mark->setColor(palette::ink);
    };
    if (draft.isSync) tick();
    box->addPressedBlock([this, tick] {
        draft.isSync = true;
        tick();
        if (!draft.isNew()) bindToAccount();
    });
}

void UserProfileScene::addLevel()
{
    Node* caption = addCaption("[user]daily_level_title", {kLeft, kLevelCaptionY});
    place(caption, VeskLabel::createLabel("*", 40, {}, fonts()->getVeskExtraBoldFontName(), kRequired),
          Vec2(caption->getContentSize()) + Vec2(10, 0), anchor::topLeft);
    place(this, createLevelButton(kPill, 10, 50), fromTop({kLeft, kLevelY}), anchor::topLeft)->addPressedBlock([this] {
        draft.name = nameBox->getString();
        draft.save(); // the level test may register the child
        chooseLevel();
    });
}

void UserProfileScene::addBirthDate()
{
    addCaption("[user]daily_age_title", {kBirthLeft, kLevelCaptionY});
    birthButton_ = place(this, VeskButtonCC::createRoundedButton(kPill, palette::ink, -1),
                         fromTop({kBirthLeft, kLevelY}), anchor::topLeft);
    birthButton_->setName("birthday");
    birthButton_->addInner(10, palette::yellow);
    birthButton_->addPressedBlock([this] {
        BirthDatePicker::create(draft.birthYear, draft.birthMonth, [this](int year, int month) {
            draft.birthYear = year;
            draft.birthMonth = month;
            showBirthDate();
        })->show(this, true);
    });
    showBirthDate();
}

void UserProfileScene::showBirthDate()
{
    birthButton_->setTitle(BirthDatePicker::getMonthName(draft.birthMonth) + "  |  " + std::to_string(draft.birthYear),
                           fonts()->getVeskFontName(), 50, palette::ink);
}

void UserProfileScene::addOptions()
{
    Rect caption = addCaption("Accessibility Options", {kLeft, kOptionsCaptionY})->getBoundingBox();
    place(this, createInfoButton(), {caption.maxX() + 16, caption.midY()}, anchor::left);

    Vec2 cursor{kLeft, kOptionsY};
    for (const LearningOption& option : getOfferedOptions()) {
        Node* button = createOptionBtn(option);
        auto [width, height] = button->getContentSize();
        if (cursor.x + width > kOptionsRight) cursor = {140, cursor.y + height + 46};
        place(this, button, fromTop(cursor), anchor::topLeft);
        cursor.x += width + 30;
    }
}

Node* UserProfileScene::createOptionBtn(const LearningOption& option)
{
    auto* label = VeskLabel::createLabel(getAppText(option.titleKey), 50, {}, fonts()->getVeskFontName(), Color::white);
    Size size{label->getContentSize().width + 140, kPill.height};
    auto* button = VeskButtonCC::createRoundedButton(size, kOff, -1);
    button->setName(option.name);
    auto* lit = place(button, RoundedRect::create(size, size.height / 2, palette::yellow), {0, 0}, anchor::bottomLeft);
    place(button, label, Vec2(size) / 2);

    auto show = [lit, label](bool on) {
        lit->setVisible(on);
        label->setTextColor(on ? palette::ink : Color::white);
    };
    show(draft.options.*option.flag);
    button->addPressedBlock([this, option, show] {
        bool on = !(draft.options.*option.flag);
        show(on);
        setOption(option, on);
    });
    return button;
}

void UserProfileScene::addFoot()
{
    float width = getContentSize().width;
    place(this, ColorLayer::create(kRule, {width - 2, 4}), {1, kFoot}, anchor::topLeft);
    place(this,
          BirthDatePicker::createFootButton(draft.isNew() ? "[button]CREATE" : "[onboard]close", palette::blue,
                                            [this] { submit(); }),
          {width - kLeft, kFoot / 2}, anchor::right)
        ->setName("submit");
    if (draft.isNew())
        place(this, BirthDatePicker::createFootButton("[button]CANCEL", palette::grey, [this] { backKeyPressed(); }),
              {kLeft, kFoot / 2}, anchor::left)
            ->setName("cancel");
}

// --- What it does

// The server can only bind a child that it has been sent.
void UserProfileScene::bindToAccount()
{
    UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    auto refuse = [](const std::string& error) { NativeAlert::show("", error, getAppText("OK")); };
    auto whenBound = [=, editor = Ref<UserProfileScene>(this)](bool succeeded, const std::string& error) {
        if (!succeeded) return refuse(error);
        child->save();
        editor->syncNotice_->setVisible(true);
        editor->syncOffer_->setVisible(false);
    };
    SyncManagerCC::getInstance()->userUpload([=](bool succeeded, const std::string& error) {
        if (!succeeded) return refuse(error);
        SyncManagerCC::getInstance()->userSync(child, whenBound);
    });
}

void UserProfileScene::submit()
{
    auto refuse = [](const std::string& key) {
        NativeAlert::show(getAppText("Error"), getAppText(key), getAppText("[button]OK"));
    };
    if (busy) return;
    draft.name = nameBox->getString();
    if (draft.name.empty()) return refuse("[description]name empty");
    if (draft.level < 1) return refuse("[user]daily_level_select_warning");
    draft.isNew() ? create() : save();
}

void UserProfileScene::cancel()
{
    UserManagerCC::getInstance()->removeNewUser();
    leave();
}
