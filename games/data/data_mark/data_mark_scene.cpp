#include "games/data/data_mark/data_mark_scene.h"

#include <algorithm>

#include "app/halvo_game_controller.h"
#include "engine/widgets/button.h"
#include "gamekit/kit_game.h"
#include "gamekit/simple_util.h"
#include "games/data/data_mark/data_mark_problems.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::DataMark
{

static const KitGame<DataMarkScene> dataMark("DataMark");

static constexpr Color kInk{41, 40, 39}, kHighlight{36, 155, 191};
static constexpr float kTop = 261; // of table, board and questions, below the window's
static constexpr float kRow = 80;

// --- Set-up

bool DataMarkScene::init()
{
    if (!ChartScene::init({.background = {247, 197, 23},
                           .title = kInk,
                           .solved = {237, 174, 0},
                           .ruledOut = {217, 158, 0},
                           .sideImage = "data_image_bg_yellow.png",
                           .buttonImage = "data_button_general",
                           .panelTop = kTop,
                           .questionGap = 56,
                           .choiceGap = 14}))
        return false;
    loadBank("datamark.bank");
    return true;
}

size_t DataMarkScene::loadProblems()
{
    problems_ = drawProblems(getLevel());
    return problems_.size();
}

// --- A problem

void DataMarkScene::setProblem()
{
    constexpr Vec2 kConfirmInset{-64, 78};
    fields_.clear();
    stepButtons_.clear();
    addHalves();
    addTable();
    addLines();
    confirm_ = addButton(sideHalf_, "confirm", "done", Vec2(sideHalf_->getContentSize().width, 0) + kConfirmInset,
                         [this] { confirm(); });
    confirm_->setAnchorPoint(anchor::bottomRight);
}

void DataMarkScene::addTable()
{
    constexpr float kBelowTitle = 36, kFirstRow = 43, kBesideNumbers = 24;
    const size_t columns = getProblem().graphItems.size();
    const bool narrow = columns >= 4;
    const float first = narrow ? -291 : -253, step = narrow ? 196 : 253;

    auto* picture = Sprite::create(getImagePath(narrow ? "data_image_4x10_yellow.png" : "data_image_3x10_yellow.png"));
    Rect table = place(tableHalf_, picture, {getMiddle(tableHalf_).x, getContentSize().height - kTop}, anchor::top)
                     ->getBoundingBox();
    addTitle({table.midX(), table.maxY() + kBelowTitle});
    const float base = table.minY() + kFirstRow;
    for (int row = 0; row < getProblem().rowCount; ++row)
        place(tableHalf_, write(std::to_string(row + 1), 48, kInk),
              {table.minX() - kBesideNumbers, base + kRow * float(row)}, anchor::right);
    for (size_t i = 0; i < columns; ++i) addColumn({table.midX() + first + step * float(i), base}, narrow);
}

void DataMarkScene::addColumn(Vec2 firstDot, bool narrow)
{
    constexpr Vec2 kAdd{0, -151}, kIcon{0, -270}, kSubtract{0, -390};
    const size_t column = fields_.size();
    TableField& field = fields_.emplace_back();
    for (int row = 0; row < getProblem().rowCount; ++row) {
        auto* dot = Sprite::create(getImagePath("data_image_dot_black.png"));
        dot->setVisible(false);
        field.dots.push_back(place(tableHalf_, dot, firstDot + Vec2(0, kRow * float(row))));
    }
    auto addStep = [&](const std::string& name, Vec2 offset, int change) {
        stepButtons_.push_back(addButton(tableHalf_, (narrow ? "s" : "") + name, name + std::to_string(column + 1),
                                         firstDot + offset, [this, column, change] { mark(column, change); }));
        stepButtons_.back()->setLeastTouchSize({0, getLeastTouchSize().height});
    };
    addStep("add", kAdd, 1);
    addStep("subtract", kSubtract, -1);
    addIcon(column, firstDot + kIcon, anchor::middle); // last: the buttons are touched beside their pictures, too
}

void DataMarkScene::addLines()
{
    constexpr float kPadding = 56, kTextTop = 1210, kTextHeight = 880, kGap = 30, kSize = 60, kSpare = 0.98f;
    auto* picture = Sprite::create(getImagePath("data_image_writable-bg_yellow.png"));
    Rect board = place(sideHalf_, picture, {getMiddle(sideHalf_).x, getContentSize().height - kTop}, anchor::top)
                     ->getBoundingBox();
    Node* text = place(sideHalf_, Node::create(), {board.minX() + kPadding, kTextTop});

    auto lines = SimpleUtil::split(HalvoGameController::getInstance()->getStringForKey(getProblem().questionText), '#');
    auto links = SimpleUtil::split(getProblem().lineColumns, '/');
    links.resize(lines.size());
    const float width = board.size.width - 2 * kPadding;
    float height = 0, size = kSize * getPhoneScale({2048, 1}); // larger on a phone, unless that made a line wrap
    for (const std::string& line : lines)
        size = std::min(size, kSize * kSpare * width / write(line, kSize, kInk)->getContentSize().width);
    for (size_t i = 0; i < lines.size(); ++i) {
        Label* line = place(text, write(lines[i], std::max(size, kSize), kInk, width), {0, -height}, anchor::topLeft);
        height += line->getContentSize().height + kGap;
        for (char digit : links[i])
            if (auto column = size_t(digit - '1'); column < fields_.size()) fields_[column].lines.push_back(line);
    }
    if (height > kTextHeight) text->setScale(kTextHeight / height);
}

Button* DataMarkScene::addButton(Node* half, const std::string& picture, const std::string& name, Vec2 position,
                                 std::function<void()> press)
{
    std::string file = getImagePath("data_button_" + picture);
    auto* button = Button::create(file + "_normal.png", file + "_touch.png", file + "_disabled.png");
    button->setName(name);
    button->setClickListener([press = std::move(press)](Widget*) { press(); });
    return place(half, button, position);
}

// --- Marking

bool DataMarkScene::isTableLocked() const
{
    return !confirm_->isTouchEnabled();
}

void DataMarkScene::mark(size_t column, int change)
{
    if (isTableLocked()) return;
    TableField& field = fields_[column];
    field.count = std::clamp(field.count + change, 0, getProblem().rowCount);
    playEffect("sfx_crayonupdown.mp3");
    for (size_t i = 0; i < field.dots.size(); ++i) field.dots[i]->setVisible(int(i) < field.count);
    for (Label* line : field.lines) {
        line->stopAllActions();
        line->setTextColor(kHighlight);
        runAfter(line, 0.3f, [line] { line->setTextColor(kInk); });
    }
}

void DataMarkScene::confirm()
{
    playEffect("sfx_confirmbutton.mp3");
    if (!std::ranges::equal(fields_, getProblem().graphItems, {}, &TableField::count, &GraphItem::count))
        return wrongShakeEffect();
    confirm_->setTouchEnabled(false);
    runAfter(root_, 0.5f, [this] {
        for (Button* button : stepButtons_) button->setEnabled(false);
        showNextProblems();
    });
}

void DataMarkScene::wrongShakeEffect()
{
    constexpr Color kRed{255, 0, 0, 64};
    constexpr float kSway = 50;
    Node* screen = Director::getInstance()->getRunningScene();
    auto* red = ColorLayer::create(kRed, {getContentSize().width + 2 * kSway, getContentSize().height});
    red->setName("wrong");
    place(screen, red, {-kSway, 0}, anchor::bottomLeft);
    screen->runAction(act::sequence(
        {ease::out(act::moveBy(0.06f, {kSway, 0}), 2), ease::inOut(act::moveBy(0.12f, {-2 * kSway, 0}), 2),
         ease::out(act::moveBy(0.06f, {kSway, 0}), 2), act::call([red] { red->removeFromParent(); })}));
}

} // namespace HalvoGameCommon::DataMark
