#include "profiles/profile_editor.h"

#include "app/app_controller.h"
#include "daily/course_text.h"
#include "engine/services/key_value_store.h"
#include "foundation/analytics.h"
#include "foundation/format_text.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "foundation/vesk_font_manager.h"
#include "net/account_manager_cc.h"
#include "onboarding/level_select_scene.h"
#include "profiles/learning_options.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/palette.h"
#include "ui/run_after.h"
#include "ui/text/vesk_edit_box.h"

bool ProfileEditor::init()
{
    if (!VeskLayer::init()) return false;
    draft = ProfileDraft::load();
    if (draft.isNew()) draft.name.clear();
    if (!LanguageManager::getInstance()->isEnglish()) draft.options.metricOnly = true;
    VeskFontManager::getInstance()->setDyslexic(draft.options.dyslexicFont);
    initView();
    return true;
}

void ProfileEditor::onEnter()
{
    VeskLayer::onEnter();
    Analytics::SetCurrentScreen(getName(), getName());
    busy = false;
    draft.reloadLevel();
    updateLevelDesc();
    showUserDuplicatedMsgIfError();
}

void ProfileEditor::redraw()
{
    draft.name = nameBox->getString();
    removeAllChildren();
    initView();
}

void ProfileEditor::backKeyPressed()
{
    if (!busy) cancel();
}

// --- Pieces of the form

std::string ProfileEditor::getTitle() const
{
    return getAppText(draft.isNew() ? "Create Profile" : "[user]edit_title");
}

std::string ProfileEditor::getAccountText(const std::string& key)
{
    const auto* account = AccountManagerCC::getInstance();
    return fillText(getAppText(key), {account->isSocialAccount() ? account->getAccountId() : account->getShownName()});
}

VeskButtonCC* ProfileEditor::createLevelButton(Size size, float inset, float fontSize)
{
    levelButton_ = VeskButtonCC::createRoundedButton(size, palette::ink, -1);
    levelButton_->setName("level");
    levelButton_->addInner(inset, palette::yellow);
    levelFontSize_ = fontSize;
    updateLevelDesc();
    return levelButton_;
}

void ProfileEditor::updateLevelDesc()
{
    levelButton_->setTitle(getCourseText(draft.level), VeskFontManager::getInstance()->getVeskFontName(),
                           levelFontSize_, palette::ink, 40);
}

VeskButtonCC* ProfileEditor::createInfoButton()
{
    auto* button = VeskButtonCC::createImageButton("menu_ui/common_button_FYI.png");
    button->setName("info");
    button->addPressedBlock([this] { showOptionsInfo(this); });
    return button;
}

void ProfileEditor::setOption(const LearningOption& option, bool on)
{
    draft.options.*option.flag = on;
    if (option.flag != &ProfileDraft::Options::dyslexicFont) return;
    VeskFontManager::getInstance()->setDyslexic(on);
    runAction(act::call([this] { redraw(); })); // once the switch has let go of the finger
}

// --- Where it leads

static void showNameTaken()
{
    NativeAlert::show(getAppText("Warning"), getAppText("[warning]duplecate user name"), getAppText("[button]OK"));
}

// The level test has tried to register the new child.
void ProfileEditor::showUserDuplicatedMsgIfError()
{
    auto* store = KeyValueStore::getInstance();
    if (!store->getBool("USER_DUPLICATED")) return;
    store->setBool("USER_DUPLICATED", false);
    runAfter(this, 1, showNameTaken);
}

void ProfileEditor::chooseLevel()
{
    constexpr int kFromProfile = 1;
    draft.shareBirthday();
    Scene* choice = Onboarding201910::LevelSelectScene::createScene(kFromProfile);
    if (!choice) return;
    busy = true;
    AppController::getInstance()->handleSlideInScene(choice);
}

void ProfileEditor::save()
{
    busy = true;
    draft.saveAndUpload([editor = Ref<ProfileEditor>(this)] {
        if (editor->isRunning()) editor->leave();
    });
}

void ProfileEditor::create()
{
    using Outcome = ProfileDraft::Outcome;
    busy = true;
    draft.create([editor = Ref<ProfileEditor>(this)](Outcome outcome, const std::string& error) {
        editor->busy = false;
        if (outcome == Outcome::nameTaken) showNameTaken();
        if (outcome == Outcome::failed) NativeAlert::show("", error, getAppText("OK"));
        if (outcome == Outcome::created && editor->isRunning()) editor->leave();
    });
}

void ProfileEditor::leave()
{
    busy = true;
    AppController::getInstance()->handleSlideOutScene(true);
}
