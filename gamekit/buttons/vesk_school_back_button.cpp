#include "gamekit/buttons/vesk_school_back_button.h"

#include "app/halvo_game_controller.h"
#include "audio/halvo_game_sound_manager.h"
#include "engine/engine.h"

namespace HalvoGameCommon
{

std::string VeskSchoolBackButton::_buttonImage = "Menu/menu_ui/common_topbar_button_back_ingame_normal.png";
std::string VeskSchoolBackButton::_buttonSound = "Sounds/Vesk_MenuBack.mp3";
std::string VeskSchoolBackButton::_buttonNormalQenHomeBack = "main/common/controls/commonbtn_home_normal.png";
std::string VeskSchoolBackButton::_buttonPressQenHomeBack = "main/common/controls/commonbtn_home_tap.png";
bool VeskSchoolBackButton::_didFinish = false;

VeskSchoolBackButton* VeskSchoolBackButton::create(const std::string& image)
{
    return make<VeskSchoolBackButton>(image.empty() ? _buttonImage : image, "");
}

VeskSchoolBackButton* VeskSchoolBackButton::createQenHomeBack()
{
    return make<VeskSchoolBackButton>(_buttonNormalQenHomeBack, _buttonPressQenHomeBack);
}

bool VeskSchoolBackButton::init(const std::string& normalImage, const std::string& pressedImage)
{
    if (!Button::init(normalImage, pressedImage, "", PictureSource::file)) return false;
    setZoomScale(0.1f);
    setName("#back");
    setTouchEventListener([this](Widget* sender, TouchEvent event) { onTouched(sender, event); });
    keys_ = KeyListener::create();
    keys_->onKeyReleased = [this](Key key) { onKeyReleased(key); };
    Director::getInstance()->getEventDispatcher()->addListener(keys_, this);
    return true;
}

void VeskSchoolBackButton::onEnter()
{
    Button::onEnter();
    _didFinish = false;
}

void VeskSchoolBackButton::onKeyReleased(Key key)
{
    if (!isTouchEnabled()) return;
    bool allowed = !canGoBack_ || canGoBack_();
    if (allowed && key == Key::back && !HalvoGameController::getInstance()->completed) goBack();
}

void VeskSchoolBackButton::onTouched(Widget*, TouchEvent event)
{
    if (event == TouchEvent::ended && isTouchEnabled() && (!canGoBack_ || canGoBack_())) goBack();
}

void VeskSchoolBackButton::goBack()
{
    if (_didFinish) return;
    Ref<VeskSchoolBackButton> keep(this);
    auto listener = onBack_;
    if (listener) listener();
    popGameScene();
}

void VeskSchoolBackButton::popGameScene()
{
    if (_didFinish) return;
    _didFinish = true;
    HalvoGameSoundManager::getInstance()->playEffectSound(_buttonSound);
    HalvoGameController::getInstance()->handleGameQuit();
}

} // namespace HalvoGameCommon
