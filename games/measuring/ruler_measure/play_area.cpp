/*
 * Lays out a ruler, the things to measure and their answer boxes for several kinds of problem.
 * Set-up first makes the ruler and the things without places; then the layout for the problem's
 * type puts them in position and creates the answers. Things are sized from the problem's points
 * per unit, and their start margins are allowed for where they have to line up with the ruler's
 * zero. Once every answer is solved, onAllMeasured is called.
 */
#include "games/measuring/ruler_measure/play_area.h"

#include <algorithm>

#include "gamekit/input/halvo_number_pad_mini.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/measuring/ruler_measure/ruler.h"
#include "games/measuring/ruler_measure/thing_catalogue.h"
#include "ui/place.h"

namespace HalvoGameCommon::RulerMeasure
{

// The ruler can pass over things that lie still, while things that are dragged pass over the
// ruler.
static constexpr int kThingsZ = 5, kRulerZ = 10, kDraggedZ = 15;
static constexpr Size kLargeBox{384, 184}, kSmallBox{352, 152};
static constexpr float kAboveAnswer = 115; // there a standing ruler begins

// Unlike place, this adds nothing: the node must already have its parent.
static void put(Node* node, Vec2 position, Vec2 point)
{
    node->setAnchorPoint(point);
    node->setPosition(position);
}

// --- What is there

bool PlayArea::init(const ProblemStruct& problem, const Setting& setting)
{
    constexpr float kNarrow = 1.4f, kWidest = 2458;
    problem_ = problem;
    setting_ = setting;
    const auto [width, height] = setting.window;
    // A window of 2048 by 1536 has a ratio of 1.33 and gets the small margin, one of 16 to 9 the
    // large.
    margin_ = width / height < kNarrow ? 120 : 200;
    setContentSize({std::min(width, kWidest), height});

    // The window in the area's own coordinates. If it is 2800 wide, the area stops at 2458 and the
    // window begins at -171.
    Rect window{{(getContentSize().width - width) / 2, 0}, setting.window};
    ruler_ = Ruler::create(problem, window);
    addChild(ruler_, kRulerZ);
    for (const Thing& thing : problem.things) addThing(thing, window);
    // The layouts read the ruler's and the things' sizes, so both must exist by now.
    switch (problem.type) {
    case Type::thingAtRuler:
        layAtRuler();
        break;
    case Type::thingsToDrag:
        scatter();
        break;
    case Type::singleLine:
        laySingleLine();
        break;
    case Type::twoThings:
        laySideBySide();
        break;
    default:
        layInRows();
    }
    return true;
}

void PlayArea::addThing(const Thing& thing, Rect window)
{
    ThingLook look = drawLook(thing.id);
    float length = problem_.getPointsPerUnit() * float(thing.length);
    bool isDragged = problem_.type == Type::thingsToDrag;
    // Every thing is a Draggable, but range and onPicking are set just for those meant to be
    // dragged. The picture is its child, and its size is taken over so that boxes and anchors fit.
    auto* node = make<Draggable>();
    node->setContentSize(
        place(node, createThing(look, length, problem_.horizontal), {}, anchor::bottomLeft)->getContentSize());
    node->setName("thing" + std::to_string(things_.size() + 1));
    if (isDragged) keepInSight(node, window);
    addChild(node, isDragged ? kDraggedZ : kThingsZ);
    things_.push_back({node, length, look.startMargin});
}

// It is placed by its lower left corner.
void PlayArea::keepInSight(Draggable* thing, Rect window)
{
    constexpr float kTitleBar = 96;
    const Size size = thing->getContentSize();
    // The range holds for the corner, so the thing's own size is taken off: in a window 2000 wide,
    // a thing 300 wide can go 1700 to the right.
    thing->range = Rect(window.minX(), window.minY(), window.size.width - size.width,
                        window.size.height - kTitleBar - size.height);
    thing->onPicking = [] { return true; };
}

Node* PlayArea::getThing(size_t index) const
{
    return things_[index].node;
}

// The offset from a thing's lower left corner to the point where its measured length begins.
Vec2 PlayArea::getZero(size_t index) const
{
    float margin = things_[index].startMargin;
    return problem_.horizontal ? Vec2(margin, 0) : Vec2(0, margin);
}

// The # stands for the box: inches give "#in.", centimetres "#cm".
std::string PlayArea::getAnswerText(const std::string& unit)
{
    return "#" + unit + (unit == "in" ? "." : "");
}

ProblemSubNode* PlayArea::createAnswer(size_t thing, float width, Size box)
{
    ProblemSubNode::Style style = setting_.style;
    style.buttonSize = box;
    auto* answer = ProblemSubNode::create(width, style);
    answer->addStringWithAnswerBox(getAnswerText(problem_.unit), problem_.things[thing].length, setting_.pad);
    answer->_solvedCallback = [this] {
        // Answers may be solved in any order; the one that completes them reports.
        if (std::ranges::all_of(answers_, &ProblemSubNode::isSolved)) onAllMeasured();
    };
    return answers_.emplace_back(answer);
}

Rect PlayArea::addSingleAnswer()
{
    // A standing single line needs more height, so its answer sits lower.
    float y = problem_.type == Type::singleLine && !problem_.horizontal ? 110 : 190;
    return place(this, createAnswer(0, 1800, kLargeBox), {getMiddle(this).x, y}, anchor::bottom)->getBoundingBox();
}

Label* PlayArea::createName(size_t thing) const
{
    return HalvoGameLabel::create(problem_.things[thing].name, 56, setting_.style.fontName, Color::white);
}

// --- With a fixed ruler

void PlayArea::layAtRuler()
{
    const auto& [thing, length, startMargin] = things_[0];
    const Rect answer = addSingleAnswer();
    if (problem_.horizontal) {
        put(ruler_, {answer.midX(), answer.maxY() + 98}, anchor::bottom);
        // The ruler's zero is its upper left corner here. A thing with a start margin of 25 begins
        // 25 further left, so that its measured part starts exactly at zero.
        Vec2 zero{ruler_->getBoundingBox().minX(), ruler_->getBoundingBox().maxY()};
        put(thing, zero + Vec2(-startMargin, 20), anchor::bottomLeft);
        for (float x : {0.f, length})
            place(this, createEndLine(thing->getContentSize().height + 20), zero + Vec2(x, 10), anchor::right)
                ->setRotation(90);
    } else {
        put(ruler_, {answer.midX() - 204, answer.maxY() + kAboveAnswer}, anchor::bottom);
        // For a standing ruler, zero is the lower right corner, and the thing stands 90 to the
        // right of it.
        Vec2 zero{ruler_->getBoundingBox().maxX(), ruler_->getBoundingBox().minY()};
        put(thing, zero + Vec2(90, -startMargin), anchor::bottomLeft);
        for (float y : {0.f, length})
            place(this, createEndLine(thing->getContentSize().width + 40), zero + Vec2(20, y), anchor::left,
                  y > 0 ? kRulerZ : 0);
    }
}

void PlayArea::scatter()
{
    constexpr float kOffMiddle = 200, kReach = 900, kClear = 50;
    constexpr int kTries = 100;
    const Rect answer = addSingleAnswer();
    const Vec2 middle = getMiddle(this);
    put(ruler_, middle - (problem_.horizontal ? Vec2(0, kOffMiddle) : Vec2(kOffMiddle, 0)), anchor::middle);
    const Rect ruler = ruler_->getBoundingBox();
    // Things are scattered above a lying ruler, or to the right of a standing one and above the
    // answer.
    const Vec2 from = problem_.horizontal ? Vec2(middle.x - kReach, ruler.maxY() + kClear)
                                          : Vec2(ruler.maxX() + kClear, answer.maxY() + kClear);
    const Vec2 to{middle.x + kReach, setting_.questionBottom - kClear};

    // Anew while one hides another
    for (int tries = 0; tries < kTries; ++tries) {
        // After the last try, things stay where they fell, even if some overlap.
        std::vector<Rect> taken;
        bool apart = true;
        for (const Measured& thing : things_) {
            // The furthest corner at which the thing still fits. If it is larger than the space,
            // the maximum below leaves just the near corner to choose.
            Vec2 last = to - thing.node->getContentSize();
            put(thing.node,
                {randomFloat(from.x, std::max(from.x, last.x)), randomFloat(from.y, std::max(from.y, last.y))},
                anchor::bottomLeft);
            Rect box = thing.node->getBoundingBox();
            // Later things are placed even after an overlap, so the last try leaves none without a
            // position.
            apart &= std::ranges::none_of(taken, [&](const Rect& other) { return other.intersects(box); });
            taken.push_back(box);
        }
        if (apart) return;
    }
}

// --- With a ruler to move

float PlayArea::getKeypadEdge() const
{
    // The area is centred in the window, so with widths of 2458 and 2800 the window ends at 2629.
    // A keypad taking 500 then begins at 2129.
    return (getContentSize().width + setting_.window.width) / 2 - setting_.pad->getWidthAside();
}

void PlayArea::hangRuler(float left)
{
    put(ruler_, {left, setting_.questionBottom - 90}, anchor::topLeft);
}

void PlayArea::laySingleLine()
{
    const Rect answer = addSingleAnswer();
    if (problem_.horizontal) {
        hangRuler(margin_);
        return put(getThing(0), {margin_, getMiddle(this).y - 20}, anchor::left);
    }
    const float floor = answer.maxY() + kAboveAnswer;
    const Size ruler = ruler_->getContentSize();
    // Anchored at its top, the ruler is raised by its own height so that it stands on the floor.
    put(ruler_, {answer.midX() + 774 - ruler.width / 2, floor + ruler.height}, anchor::topLeft);
    // Taking off the start margin puts the measured end, not the picture's edge, level with the
    // ruler's foot.
    put(getThing(0), Vec2(answer.midX() - 70, floor) - getZero(0), anchor::bottom);
}

// Each in a column: its name, the thing, its box
void PlayArea::laySideBySide()
{
    constexpr Vec2 kFirst{-620, 90}, kToNext{706, 0}, kToAnswer{10, -485};
    constexpr float kGap = 12, kAnswerWidth = 560, kLongest = 600;
    Vec2 first = getMiddle(this) + kFirst;
    // The columns move left if the second thing, at up to 600 long, would reach under the keypad.
    first.x = std::min(first.x, getKeypadEdge() - kLongest - kToNext.x);
    hangRuler(margin_);
    float tallest = 0;
    for (const Measured& thing : things_) tallest = std::max(tallest, thing.node->getContentSize().height);
    for (size_t i = 0; i < things_.size(); ++i) {
        Vec2 corner = first + kToNext * float(i);
        Rect name = place(this, createName(i), corner + Vec2(kGap, 0), anchor::topLeft)->getBoundingBox();
        // Room is kept for the tallest, so things of different height line up at their feet and
        // not at their tops.
        put(getThing(i), {corner.x, name.minY() - kGap - tallest}, anchor::bottomLeft);
        ProblemSubNode* answer = createAnswer(i, kAnswerWidth, kLargeBox);
        // The offset of the text inside the answer is taken off, so that the text itself starts
        // near the column's edge.
        place(this, answer, corner + kToAnswer - Vec2(answer->getContentNode(0)->getPosition().x, 0), anchor::topLeft);
    }
}

// Where rows begin and end: beside the keypad, where the window is wide enough
std::pair<float, float> PlayArea::findRowEnds() const
{
    constexpr float kLongest = 1770, kEdge = 50; // of a row with its box, and left of it
    const float end = getKeypadEdge(), right = getContentSize().width - margin_;
    // Without room for a full row beside the keypad, rows use the whole width between the margins.
    // With a window of 2732 and a keypad of 600, they end at 1995 and begin at 200.
    if (setting_.window.width - setting_.pad->getWidthAside() < kEdge + kLongest || end > right)
        return {margin_, right};
    return {std::min(margin_, end - kLongest), end};
}

// Each in a row that ends in its box. One begins where the ruler does, the others anywhere.
void PlayArea::layInRows()
{
    constexpr float kRow = 252, kAnswerWidth = 520, kBelowName = 10;
    const auto [left, right] = findRowEnds();
    const float beforeAnswer = problem_.type == Type::threeThings ? 150 : 100;
    hangRuler(left);
    // One thing, drawn at random, starts level with the ruler; the others have to be measured by
    // moving it.
    const size_t aligned = size_t(randomInt(0, int(things_.size()) - 1));
    // The top of the first row. Three rows start at 80, -172 and -424 from the middle, two at -40
    // and -292.
    float y = getMiddle(this).y + (things_.size() == 3 ? 80 : -40);
    for (size_t i = 0; i < things_.size(); ++i, y -= kRow) {
        Node* thing = getThing(i);
        // The name is a child of the thing, so it follows wherever the row puts it.
        Label* name = place(thing, createName(i), {0, thing->getContentSize().height + kBelowName}, anchor::bottomLeft);
        // The free space between a thing and its box. With two things, ends at 200 and 1995 and a
        // length of 600, it is 575; a thing too long for it starts at the left.
        float play = i == aligned ? 0 : std::max(0.f, right - kAnswerWidth - beforeAnswer - things_[i].length - left);
        put(thing, {left + randomFloat() * play, y - name->getContentSize().height + kBelowName}, anchor::topLeft);
        place(this, createAnswer(i, kAnswerWidth, kSmallBox), {right, y}, anchor::topRight);
    }
}

} // namespace HalvoGameCommon::RulerMeasure
