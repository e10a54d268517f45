#include "gamekit/tracing/trace_field.h"

#include <gmock/gmock.h>

#include "engine/drawing/image.h"
#include "engine/drawing/render_texture.h"
#include "engine/scene/view.h"
#include "gamekit/earlier/trace_label.h"
#include "gamekit/tracing/trace_field_depot.h"
#include "tests/gamekit/count_sounds.h"
#include "tests/gamekit/tracing/finger_way.h"
#include "tests/ui/screen.h"

using namespace HalvoGameCommon;
using testing::ElementsAre;

class TraceFieldTest : public Screen
{
protected:
    void SetUp() override
    {
        director()->setView(View::create("", {64, 48}, {}, true));
        Screen::SetUp();
    }
    void TearDown() override
    {
        field = nullptr;
        Screen::TearDown();
    }

    // 11 is two straight strokes.
    void show(int number, const std::function<void()>& configure = {})
    {
        if (field) field->removeFromParent();
        told.clear();
        field = TraceField::create();
        field->setContentSize({1200, number > 10 ? 802.f : 1046.f});
        field->debugLayout = false;
        field->style.lineWidth = 80;
        field->knotFilePath = TraceFieldDepot::glyphForNumber(number);
        field->strokeCompletedCallback = [this](auto) { told.push_back("stroke"); };
        field->traceFinishedCallback = [this](auto) { told.push_back("finished"); };
        if (configure) configure();
        put(field.get(), {400, 200});
        frames(1);
    }
    void trace(const std::vector<Vec2>& points)
    {
        press(points[0]);
        for (Vec2 point : points) moveTo(point);
        lift();
        frame();
    }
    void traceStroke() { trace(inFingerSteps(field->getWayAhead())); }
    std::vector<std::string> getEffects() const
    {
        std::vector<std::string> names;
        for (auto& child : field->getChildren())
            if (child->getName().starts_with("fx_")) names.push_back(child->getName());
        return names;
    }
    static Color getPixel(Node* node, Vec2 point)
    {
        auto* canvas = RenderTexture::create(2048, 1536);
        canvas->visitInto(node);
        const uint8_t* pixel = canvas->createImage()->getPixels() + 4 * ((1535 - int(point.y)) * 2048 + int(point.x));
        return {pixel[0], pixel[1], pixel[2]};
    }

    Ref<TraceField> field;
    std::vector<std::string> told;
};

TEST_F(TraceFieldTest, EveryNumeralFollowsAQuickAndShakyFinger)
{
    for (int number = 0; number <= 20; ++number) {
        show(number);
        EXPECT_LE(field->traceString.tightBoundingBox().size.width, 880) << number << " leaves its board";
        for (size_t strokes = field->traceString.at(0).strokes().size(); strokes > 0; --strokes) {
            auto way = inFingerSteps(field->getWayAhead(), 45);
            for (size_t i = 1; i + 1 < way.size(); ++i) way[i] += Vec2(i % 2 ? 15 : -15, i % 3 ? 10 : -20);
            trace(way);
        }
        EXPECT_TRUE(field->traceWorkFinished()) << number << " at " << repr(field->traceIndex);
        EXPECT_TRUE(field->cursor->isVisible()) << number << " has a point without a direction";
    }
}

TEST_F(TraceFieldTest, EachStrokeWantsItsOwnTouch)
{
    show(11);
    auto way = inFingerSteps(field->getWayAhead());
    for (Vec2 point : std::vector(way)) way.push_back(point + Vec2(300, 0));
    trace(way);
    EXPECT_EQ(field->traceIndex, TraceIndex(0, 1, 0));
    traceStroke();
    trace(way);
    EXPECT_THAT(told, ElementsAre("stroke", "finished"));
}

TEST_F(TraceFieldTest, AStrokeIsDoneWhenTheFingerIsLiftedWithTheCursorOnItsEnd)
{
    for (float missing : {160.f, 80.f}) {
        show(6);
        auto way = field->getWayAhead();
        const Vec2 end = way.back();
        while (way.back().distance(end) < missing) way.pop_back();
        trace(inFingerSteps(way));
        EXPECT_EQ(field->traceWorkFinished(), missing < 100);
    }
}

TEST_F(TraceFieldTest, AFingerThatIsOrGetsFarAwayMovesNothing)
{
    show(1);
    auto way = inFingerSteps(field->getWayAhead());
    trace({way[0] + Vec2(260, 0), way[0], way[3]});
    trace({way[0], way[0] + Vec2(400, 0), way[0], way[3]});
    EXPECT_EQ(field->traceIndex, TraceIndex());
}

TEST_F(TraceFieldTest, AHandThatRestsOnItIsInNobodysWay)
{
    show(1);
    Vec2 palm = field->getWayAhead()[0] + Vec2(400, -300);
    press(palm, 1);
    press(field->getWayAhead()[0]);
    for (Vec2 point : inFingerSteps(field->getWayAhead())) {
        moveTo(point);
        moveTo(palm += Vec2(1, 0), 1, 1);
        lift(1);
        press(palm, 1);
    }
    lift();
    EXPECT_THAT(told, ElementsAre("finished"));
}

TEST_F(TraceFieldTest, TheOwnerMayRemoveItFromACallback)
{
    show(1);
    field->traceFinishedCallback = [this](auto) { std::exchange(field, nullptr)->removeFromParent(); };
    traceStroke();
    EXPECT_FALSE(field);
}

TEST_F(TraceFieldTest, WithoutAGlyphThereIsNothingToTouch)
{
    show(99, [this] { field->effects.effectAnimationFile = "none"; });
    trace({{1000, 600}, {1000, 500}});
    EXPECT_FALSE(field->cursor->isVisible());
    EXPECT_TRUE(told.empty());
}

TEST_F(TraceFieldTest, ThePartsHaveTheirColours)
{
    show(11, [this] { field->cursorNormalScale = 0.1f; });
    auto way = inFingerSteps(field->getWayAhead());
    trace({way.begin(), way.begin() + 9});
    EXPECT_EQ(getPixel(field, way[2]), Color(247, 244, 242));
    EXPECT_EQ(getPixel(field, way[15]), Color(161, 90, 50));
    EXPECT_EQ(getPixel(field, way[9] + Vec2(300, 0)), Color(125, 63, 34));
}

TEST_F(TraceFieldTest, ABrushStampsEachPointOnce)
{
    show(1, [this] {
        field->style.lineStyles = {
            {TraceLineStyle::Type::CurrentTraced, 80, Color::red, TraceFieldDepot::cursorFilename()}};
    });
    auto way = inFingerSteps(field->getWayAhead());
    trace({way.begin(), way.begin() + 9});
    frames(0.5f);
    Node* batch = field->glyphNodes[0]->getChildByName("4_80");
    EXPECT_EQ(batch->getChildrenCount(), int(field->traceIndex.pointIndex) - 1);
}

TEST_F(TraceFieldTest, ItTracesByItselfAndPausesBetweenStrokes)
{
    show(11);
    field->completeTracing(1200, 0.5f);
    for (int i = 0; i < 100 && field->traceIndex.strokeIndex == 0; ++i) frame();
    frames(0.4f);
    EXPECT_LE(field->traceIndex.pointIndex, 1u);
    frames(0.8f);
    EXPECT_EQ(told.back(), "finished");
}

TEST_F(TraceFieldTest, EffectsAtQuartersOrAfterStrokesOrAtSteps)
{
    auto showWithEffects = [this] { show(11, [this] { field->effects.effectAnimationFile = "none"; }); };
    showWithEffects();
    traceStroke();
    EXPECT_THAT(getEffects(), ElementsAre("fx_1", "fx_2"));
    traceStroke();
    EXPECT_THAT(getEffects(), ElementsAre("fx_4"));

    showWithEffects();
    field->effects.milestoneEffects = true;
    traceStroke();
    frames(0.2f);
    EXPECT_THAT(getEffects(), ElementsAre("fx_1"));

    showWithEffects();
    field->effects.setEffectForEachStroke(45, true); // of some 100 points: 90 is too near the end
    traceStroke();
    EXPECT_THAT(getEffects(), ElementsAre("fx_each_1", "fx_each_0"));
    frames(1.2f);
    EXPECT_TRUE(getEffects().empty());
}

TEST_F(TraceFieldTest, AWideStringScrollsToItsGlyphButNotBeyondItsEnds)
{
    auto* view = make<TraceScrollView>();
    view->setContentSize({1200, 600});
    view->style.fitByHeight = true;
    view->string.glyphSpacing = 0;
    TraceGlyph glyph;
    glyph.refreshBoundingBox({0, 0, 600, 400});
    for (int i = 0; i < 5; ++i) view->string.appendGlyph(glyph);
    view->string.refreshBoundingBox();
    put(view, {});
    for (auto [number, x] : {std::pair(0, 123.9f), {2, -900}, {4, -1923.9f}}) {
        view->traceIndex = {size_t(number), 0, 0};
        frames(0.2f);
        EXPECT_FALSE(view->scrollFinished);
        frames(0.2f);
        EXPECT_LT(view->getInnerContainerPosition().distance({x, 100}), 0.01f) << number;
    }
}

TEST_F(TraceFieldTest, ALabelShowsAGlyphWithAStrokeInAnotherColour)
{
    auto* label = TraceLabel::createWithFile(TraceFieldDepot::glyphForNumber(11), 20, {400, 400}, Color::blue);
    EXPECT_NEAR(label->getContentSize().height, 400, 0.01);
    label->alterStrokeColor(1, Color::red);
    label->alterStrokeColor(7, Color::green);
    EXPECT_EQ(getPixel(label, {20, 200}), Color::blue);
    EXPECT_EQ(getPixel(label, {label->getContentSize().width - 20, 200}), Color::red);
}

TEST_F(TraceFieldTest, AFingerLiftedWhileItIsShutHasLetGo)
{
    show(1);
    press(field->getWayAhead()[0]);
    field->touchEnabled = false;
    lift();
    field->touchEnabled = true;
    traceStroke();
    EXPECT_THAT(told, ElementsAre("finished"));
}

TEST_F(TraceFieldTest, TheGuideSoundsUntilATouchAndThePencilUntilItLeaves)
{
    show(1, [this] {
        field->customCursorFile = "no such picture.png";
        field->guideEnabled = true;
        field->guideSoundName = TraceFieldDepot::soundForTrace();
    });
    EXPECT_GT(field->cursor->getContentSize().width, 0);
    frames(3.9f);
    EXPECT_EQ(countSounds(), 0);
    frames(0.2f);
    EXPECT_EQ(countSounds(), 1);
    auto way = field->getWayAhead();
    press(way[0]);
    EXPECT_EQ(countSounds(), 0);
    moveTo(way[5]);
    EXPECT_EQ(countSounds(), 1);
    field->removeFromParent();
    EXPECT_EQ(countSounds(), 0);
}
