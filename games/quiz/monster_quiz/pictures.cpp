#include "games/quiz/monster_quiz/pictures.h"

#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/problems/bounded_draw.h"
#include "ui/text/vesk_label.h"

namespace MonsterQuiz
{

using HalvoGameCommon::spread;

// A lone row is centred, however short.
static std::vector<Vec2> getPlaces(int count, HalvoGameCommon::Rows rows)
{
    rows.centersShortRow |= count < rows.length;
    return HalvoGameCommon::placeInRows(count, rows);
}

std::string fillIn(std::string text, const Words& values)
{
    for (const auto& value : values) {
        text = LocalizationManager::getKoreanString(text, value);
        if (size_t at = text.find('%'); at != std::string::npos) text.replace(at, 2, value);
    }
    return text;
}

std::string getSignText(const std::string& token)
{
    return token == "x" ? "×" : token == "/" ? "÷" : token == "-" ? "−" : token;
}

std::string drawObject()
{
    Words objects = animalV;
    objects.insert(objects.end(), desertV.begin(), desertV.end());
    return pick(objects);
}

Sprite* createPicture(const std::string& name)
{
    return Sprite::create(artsFolder + name + ".png");
}

Sprite* createPicture(const std::string& name, Size room)
{
    Sprite* picture = createPicture(name);
    Size size = picture->getContentSize();
    picture->setScale(std::min({1.f, room.width / size.width, room.height / size.height}));
    return picture;
}

Node* createStretched(const std::string& name, Size size)
{
    Node* picture = NineSlice::create(artsFolder + name + ".png");
    picture->setContentSize(size);
    return picture;
}

Node* createText(const std::string& text, float size, Color color, Size room)
{
    bool isMathematics = VeskUtil::isNumber(text) || has({"+", "−", "×", "÷", "=", "?", "<", ">", ":"}, text);
    std::string font = VeskFontManager::getInstance()->getVeskRoundFontName(isMathematics);
    return VeskLabel::createLabelToFitWidth(text, size, room, font, color, Align::center);
}

Node* createRow(const std::vector<Node*>& nodes, float gap, float mostWidth)
{
    Node* row = Node::create();
    float x = 0;
    for (Node* node : nodes) {
        float width = node->getBoundingBox().size.width;
        place(row, node, {x + width / 2, 0});
        x += width + gap;
    }
    row->setContentSize({x - gap, 0});
    row->setScale(std::min(1.f, mostWidth / (x - gap)));
    return row;
}

Node* createDots(int count, const std::string& picture)
{
    Node* dots = Node::create();
    for (Vec2 spot : getPlaces(count, {.step = {45, 45}})) place(dots, createPicture(picture), spot);
    return dots;
}

Node* createObject(const std::string& object, float size)
{
    return createPicture("MQMC_" + object, {size, size});
}

Node* createObjects(const std::string& object, int count, const HalvoGameCommon::Rows& rows, float size)
{
    Node* objects = Node::create();
    for (Vec2 spot : getPlaces(count, rows)) place(objects, createObject(object, size), spot);
    return objects;
}

Node* createScattered(const std::string& object, int count, Rect area)
{
    constexpr float kApart = 150;
    Node* objects = Node::create();
    std::vector<Vec2> taken;
    auto draw = [&] { return area.origin + Vec2(randomFloat(0, area.size.width), randomFloat(0, area.size.height)); };
    auto countNear = [&](Vec2 spot) {
        return int(std::ranges::count_if(taken, [&](Vec2 other) {
            return std::abs(other.x - spot.x) < kApart && std::abs(other.y - spot.y) < kApart;
        }));
    };
    for (int i = 0; i < count; ++i) {
        taken.push_back(HalvoGameCommon::drawBounded("MonsterQuiz, scattered objects", draw, countNear));
        place(objects, createObject(object), taken.back());
    }
    return objects;
}

Node* createTenframe(int count, const std::string& object, int plain)
{
    Sprite* frame = createPicture(object.empty() ? "MQMC_ten_frame" : "MQMC_object_box");
    for (int i = 0; i < count; ++i) {
        std::string item = object.empty() ? "circle_particle" : i < plain ? object : object + "_dottedline";
        place(frame, createObject(item),
              {(object.empty() ? 86.f : 96.f) + 157 * float(i % 5), 240 - 156 * float(i / 5)});
    }
    return frame;
}

Node* createTenframes(int count, float gap, const std::string& object)
{
    constexpr Size kFrame{798, 325};
    Node* group = Node::create();
    int frames = (count - 1) / 10 + 1, rows = std::min(frames, 5), columns = (frames + 4) / 5;
    group->setContentSize({(kFrame.width + gap) * float(columns) - gap, (kFrame.height + gap) * float(rows) - gap});
    for (int i = 0; i < frames; ++i)
        place(group, createTenframe(std::min(10, count - 10 * i), object),
              getMiddle(group) +
                  Vec2(spread(i / 5, columns, kFrame.width + gap), -spread(i % 5, rows, kFrame.height + gap)));
    return group;
}

Node* createCounters(const Words& formula, int rowLength, float delay)
{
    Node* counters = Node::create();
    if (formula.size() < 3) return counters;
    int first = toNumber(formula[0]), second = toNumber(formula[2]), index = 0;
    bool takesAway = formula[1] == "-";
    for (Vec2 spot : getPlaces(takesAway ? first : first + second, {.step = {175, 175}, .length = rowLength})) {
        Sprite* disc = place(counters, createPicture("MQ_circle"), spot);
        disc->setColor(index < first ? colorYellow : colorRed);
        if (takesAway && index >= first - second) {
            Sprite* ring = place(counters, createPicture("MQ_circle_dash"), spot);
            ring->setColor(colorRed);
            ring->setVisible(false);
            ring->runAction(act::sequence({act::delay(delay), act::show()}));
            disc->runAction(act::sequence({act::delay(delay), act::hide()}));
        }
        ++index;
    }
    return counters;
}

} // namespace MonsterQuiz
