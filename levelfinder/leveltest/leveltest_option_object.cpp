#include "levelfinder/leveltest/leveltest_option_object.h"

#include "audio/play_sound.h"
#include "gamekit/stagecraft.h"
#include "levelfinder/leveltest/leveltest_art.h"

using namespace LevelTest;
namespace Stagecraft = HalvoGameCommon::Stagecraft;

bool leveltest_option_object::init(const std::string& normalFace, const std::string& pressedFace)
{
    face_ = place(this, Sprite::create(getArt(normalFace)), {});
    TouchListener* listener = Stagecraft::addTouchListener(this);
    listener->onTouchBegan = [=, this](Touch* touch) {
        if (!Stagecraft::covers(face_, touch->getLocation()) || !onPressing()) return false;
        playCommonSound("Train_Slotin");
        face_->setTexture(getArt(pressedFace));
        setLocalZOrder(2);
        runAfter(this, 0.15f, onTapped);
        return true;
    };
    listener->onTouchEnded = listener->onTouchCancelled = [=, this](Touch*) {
        if (!onReleased) return;
        face_->setTexture(getArt(normalFace));
        onReleased();
    };
    return true;
}
