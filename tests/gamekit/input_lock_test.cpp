/*
 * Checks that locking one node silences the listeners below it and leaves its neighbours alone.
 * Each listener adds its name when a touch ends, so the text shows who heard it and in which
 * order, the front one first.
 */
#include "gamekit/input_lock.h"

#include "tests/engine/widgets/stage.h"

using namespace HalvoGameCommon;

class InputLockTest : public engine::Stage
{
protected:
    // Touches at or above top are refused, so "behind " hears the tap at y 50 but none at 500.
    Node* addListener(Node* parent, const char* name, float top)
    {
        auto* node = Node::create();
        auto* listener = TouchListener::create();
        listener->onTouchBegan = [top](Touch* touch) { return touch->getLocation().y < top; };
        listener->onTouchEnded = [this, name](Touch*) { heard += name; };
        Director::getInstance()->getEventDispatcher()->addListener(listener, node);
        parent->addChild(node);
        return node;
    }
    std::string heard;
};

TEST_F(InputLockTest, LocksTheGameAloneAndEndsWithIt)
{
    addListener(scene, "behind ", 100);
    Node* game = addListener(scene, "game ", 2000);
    addListener(scene, "bar ", 2000);

    press({500, 500});
    // The touch began before the lock, so the game still gets its end.
    setInputLocked(game, true);
    // Locks don't add up: the single unlock below is enough.
    setInputLocked(game, true);
    lift();
    EXPECT_EQ(std::exchange(heard, ""), "bar game ");

    // A listener added during the lock is silent too.
    addListener(game, "late ", 2000);
    tap({500, 500});
    EXPECT_EQ(std::exchange(heard, ""), "bar ");

    setInputLocked(game, false);
    tap({500, 500});
    EXPECT_EQ(std::exchange(heard, ""), "bar late game ");

    setInputLocked(game, true);
    // Taking the locked game away must leave the others working.
    game->removeFromParent();
    tap({500, 50});
    EXPECT_EQ(heard, "bar behind ");
}
