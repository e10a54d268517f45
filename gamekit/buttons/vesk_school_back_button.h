#pragma once

#include <functional>
#include <string>

#include "engine/widgets/button.h"

namespace HalvoGameCommon
{

// Leaves a kit game, by a tap or the device's back key.
class VeskSchoolBackButton : public Button
{
public:
    static VeskSchoolBackButton* create(const std::string& image = ""); // _buttonImage
    static VeskSchoolBackButton* createQenHomeBack();
    using Button::init;
    bool init(const std::string& normalImage, const std::string& pressedImage);

    // Asked at every tap and for every released key; false keeps the game.
    void setGoBackCheck(std::function<bool()> check) { canGoBack_ = std::move(check); }
    void setBackListener(std::function<void()> listener) { onBack_ = std::move(listener); }

    void onKeyReleased(Key key);
    void onTouched(Widget* sender, TouchEvent event);
    void popGameScene();
    void onEnter() override;

    static std::string _buttonImage, _buttonSound, _buttonNormalQenHomeBack, _buttonPressQenHomeBack;

private:
    void goBack();

    static bool _didFinish; // one of them has gone back; entering a scene clears it
    Ref<KeyListener> keys_;
    std::function<bool()> canGoBack_;
    std::function<void()> onBack_;
};

} // namespace HalvoGameCommon
