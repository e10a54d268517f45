#include "levelfinder/leveltest/build_board.h"

#include "foundation/vesk_util.h"
#include "gamekit/figures/places.h"
#include "levelfinder/leveltest/leveltest_art.h"
#include "levelfinder/leveltest/leveltest_option_object.h"
#include "levelfinder/leveltest/question_area.h"
#include "ui/place.h"

namespace LevelTest
{

using HalvoGameCommon::placeInRows;

static constexpr float kAroundBox = 27;

// --- The box

void BuildBoard::showMainView()
{
    box_ = place(this, Sprite::create(getArt("big_box")),
                 {getMiddle(this).x, getContentSize().height - area->band - kAroundBox}, anchor::top);
    setConfirmButton(box_->getBoundingBox().origin.y / 2, [this] {
        return std::ranges::all_of(units_, [](const Unit& unit) { return unit.shown == unit.target; });
    });
    if (problem.mains.empty()) return;
    int target = VeskUtil::stoi(problem.correctAnswer);
    problem.mains[0].displayTarget == "image" ? layOutImages(target) : layOutDots(target);
}

void BuildBoard::layOutImages(int target)
{
    Unit& ones = units_[0];
    ones.target = target;
    Size size = getArtSize(problem.mains[0].name);
    float scale = std::min(1.f, box_->getContentSize().width / (10 * size.width + 90));
    int inRow = target < 10 ? 5 : 10;
    Vec2 step = Vec2(size) * scale + Vec2(10, target < 10 ? 10 : 20);
    for (Vec2 spot : placeInRows(2 * inRow, {.step = step, .length = inRow})) {
        ones.blocks.push_back(place(box_, createImage(problem.mains[0]), getMiddle(box_) + spot));
        ones.blocks.back()->setScale(scale);
    }
    show(ones, problem.mains[0].numberValue);
}

void BuildBoard::layOutDots(int target)
{
    auto& [ones, tens] = units_;
    tens.target = target / 10;
    ones.target = target % 10;
    float scale = std::min(1.f, box_->getContentSize().width / (3 * kTenBox.width + 10));
    for (Vec2 spot : placeInRows(10, {.step = Vec2(kTenBox) * scale + Vec2(5, 10), .length = 3})) {
        tens.blocks.push_back(place(box_, createTenBox(), getMiddle(box_) + spot));
        tens.blocks.back()->setScale(scale);
    }
    show(tens, problem.mains[0].numberValue / 10);
    if (ones.target == 0 || problem.mains.size() < 2) return;

    Vec2 first = tens.blocks.back()->getPosition() - Vec2(scale * kTenBox.width / 2, 90);
    for (int i = 0; i < 10; ++i)
        ones.blocks.push_back(place(box_, createDot(), first + Vec2(55 * float(i), 0), anchor::left));
    show(ones, problem.mains[1].numberValue);
}

void BuildBoard::show(Unit& unit, int count)
{
    unit.shown = std::clamp(count, 0, int(unit.blocks.size()));
    for (size_t i = 0; i < unit.blocks.size(); ++i) unit.blocks[i]->setVisible(int(i) < unit.shown);
}

// --- The buttons

static Node* createIcon(const leveltest_object_info& option)
{
    if (option.name == "dot") return option.displayTarget == "dot_10" ? createTenBox() : createDot();
    Node* image = createImage(option);
    if (option.size != "Custom") image->setScale(75 / image->getContentSize().height);
    return image;
}

void BuildBoard::showOptionView()
{
    constexpr float kGap = 31, kForConfirm = 223;
    float top = box_->getBoundingBox().origin.y - kAroundBox, step = 0;
    std::vector<Node*> icons;
    for (const leveltest_object_info& option : problem.options)
        step = std::max(step, icons.emplace_back(createIcon(option))->getBoundingBox().size.width + kGap);

    for (int i = 0, count = int(icons.size()); i < count; ++i) {
        float x = getMiddle(this).x + (count > 1 ? HalvoGameCommon::spread(i, count, step) - kForConfirm / 2 : 0);
        bool tens = problem.options[size_t(i)].displayTarget == "dot_10";
        place(this, icons[size_t(i)], {x, top / 2});
        addButton(true, tens, {x, top - 61});
        addButton(false, tens, {x, 63.6f});
    }
}

void BuildBoard::addButton(bool adds, bool tens, Vec2 spot)
{
    std::string kind = adds ? "add" : "remove";
    auto* button = place(this, make<leveltest_option_object>(kind + "_button", kind + "_button_touch"), spot);
    button->getFace()->setName(kind + (tens ? " tens" : " ones"));
    button->onPressing = [this] { return !isAnswered() && !std::exchange(optionSelected_, true); };
    button->onReleased = [this] { optionSelected_ = false; };
    button->onTapped = [=, this] {
        if (isAnswered()) return;
        show(units_[tens], units_[tens].shown + (adds ? 1 : -1));
        setConfirmEnabled(units_[0].shown + units_[1].shown > 0);
    };
}

} // namespace LevelTest
