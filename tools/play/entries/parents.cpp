#include "parents/earlier/parents_scene3.h"
#include "parents/lock_screen_timer.h"
#include "parents/parents_scene4.h"
#include "tools/play/entries.h"

static Node* showResetNotice()
{
    LockScreenTimer::getInstance()->showTimerResetPopup(Director::getInstance()->getRunningScene());
    return nullptr;
}

static const MoreScenes scenes({
    {"ParentsScene3", ParentsScene3::createScene},
    {"ParentsScene4", [] { return ParentsScene4::createScene("", ParentsScene4::Profile); }},
    {"LockScreenTimerResetPopup", showResetNotice},
});
