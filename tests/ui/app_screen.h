#pragma once

#include "tests/ui/screen.h"
#include "tools/play/stage_view.h"
#include "ui/vesk_layer.h"

// A screen with a base layer that counts what reaches it.
class AppScreen : public Screen
{
protected:
    struct Base : VeskLayer {
        void backKeyPressed() override { ++backKeys; }
        void onResume() override { ++resumes; }
        int backKeys = 0, resumes = 0;
    };

    void SetUp() override
    {
        Screen::SetUp();
        layer = make<Base>();
        scene->addChild(layer);
    }
    void TearDown() override
    {
        layer = nullptr;
        Screen::TearDown();
    }

    // A text or "#name" that can be seen; null otherwise.
    static Node* find(const std::string& what)
    {
        std::string reason;
        return StageView().find(what, reason);
    }
    void touch(const std::string& what)
    {
        Node* node = find(what);
        ASSERT_TRUE(node) << what;
        tap(StageView::getPointOf(node));
        frames(0.3f);
    }

    bool isBlocked() // a button in the scene's corner
    {
        bool reached = false;
        auto* listener = TouchListener::create();
        listener->onTouchBegan = [&](Touch*) { return reached = true; };
        director()->getEventDispatcher()->addListener(listener, layer);
        tap({5, 5});
        director()->getEventDispatcher()->removeListener(listener);
        return !reached;
    }
    static void pressBack() { director()->getEventDispatcher()->dispatchKeyReleased(Key::back); }
    static void comeToForeground()
    {
        director()->getEventDispatcher()->dispatchCustomEvent("event_come_to_foreground");
    }

    Ref<Base> layer;
};
