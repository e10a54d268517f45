#include "gamekit/guides/drag_hint.h"

#include "tests/engine/widgets/stage.h"

using namespace HalvoGameCommon;
using DragHintTest = engine::Stage;

TEST_F(DragHintTest, AHandShowsTheWayUntilTheNextTouch)
{
    auto* piece = engine::Node::create();
    scene->addChild(piece);
    DragHint::Way way;
    auto* hint = DragHint::create([&] { return way; });
    scene->addChild(hint);
    auto isShown = [&] { return hint->getChildByName("hand") != nullptr; };
    frames(6);
    EXPECT_FALSE(isShown()); // nothing to drag

    way = {piece, piece};
    frames(5);
    ASSERT_TRUE(isShown());
    tap({500, 500});
    frames(1);
    EXPECT_FALSE(isShown());
    frames(4.5f);
    EXPECT_TRUE(isShown());
    frames(3);
    EXPECT_FALSE(isShown()); // once is enough for a while
}
