#include "school/class_selector.h"

#include "engine/drawing/nine_slice.h"
#include "foundation/localization_manager.h"
#include "onboarding/styles.h"
#include "profiles/chooser_grid.h"
#include "school/looks.h"
#include "ui/buttons/picture_button.h"
#include "ui/text/escape_braces.h"

using namespace Onboarding201910;

struct ClassSelector::Measures {
    float height, panelHeight, fontSize;
    float arrowRoom, listMargin, rowHeight;
    Vec2 arrowInset;
};

const ClassSelector::Measures& ClassSelector::getMeasures() const
{
    static constexpr Measures small{136, 574, 64, 125, 14, 109, {52, 44}}, large{176, 708, 80, 190, 20, 136, {72, 60}};
    return large_ ? large : small;
}

ClassSelector* ClassSelector::create(bool large, float width)
{
    return make<ClassSelector>(large, width);
}

static Node* createBox(const std::string& picture, Size size)
{
    auto* box = NineSlice::createCentered(picture);
    box->setContentSize(size);
    return box;
}

bool ClassSelector::init(bool large, float width)
{
    large_ = large;
    const Measures& m = getMeasures();
    Size size{width, m.height};
    setContentSize(size);

    closed_ = place(this, createBox(school::getBoxStyle(large, width).normalImage, size), size, anchor::topRight);
    addArrow(closed_, "down");
    showName(getAppText("[newclass]login_list_selectclass"), palette::hint);
    closed_->addChild(createTouchArea(size, [this] { setOpen(list_ != nullptr); }), 0, "openClasses");

    std::string ground = large ? "classroom/input-select-bg-l.png" : "classroom/input-select-bg-s.png";
    panel_ = place(this, createBox(ground, {width, m.panelHeight}), size, anchor::topRight);
    panel_->addChild(createTouchArea(panel_->getContentSize())); // the form lies below
    addArrow(panel_, "up");
    place(panel_, createTouchArea({m.arrowRoom, m.height}, [this] { setOpen(false); }), panel_->getContentSize(),
          anchor::topRight)
        ->setName("closeClasses");
    setOpen(false);
    return true;
}

void ClassSelector::addArrow(Node* box, const std::string& direction)
{
    addPicture(box, "classroom/icon-arrow-" + direction + (large_ ? "-l.png" : "-s.png"),
               Vec2(box->getContentSize()) - getMeasures().arrowInset, anchor::topRight);
}

void ClassSelector::setClasses(const std::vector<ClassroomManager::Classroom>& classes)
{
    if (classes.empty()) return;
    const Measures& m = getMeasures();
    float width = getContentSize().width;
    Size row{width - m.arrowRoom, m.rowHeight};

    std::vector<Node*> rows;
    for (const auto& classroom : classes) {
        auto* button = VeskPushButton::create();
        button->drawWithBlank(
            row, [this, classroom](auto) { choose(classroom); }, false);
        addText(button, escapeBraces(classroom.name), styles::line(m.fontSize, row.width - m.arrowRoom),
                {width / 2, row.height / 2});
        rows.push_back(button);
    }
    panel_->removeChild(list_);
    list_ = ChooserGrid::create({row.width, m.panelHeight - 2 * m.listMargin}, {1, {}, row}, rows);
    place(panel_, list_, {0, m.listMargin}, anchor::bottomLeft);
    choose(classes.front());
}

void ClassSelector::showName(const std::string& name, Color color)
{
    const Measures& m = getMeasures();
    closed_->removeChild(name_);
    name_ = addText(closed_, name, styles::line(m.fontSize, getContentSize().width - 2 * m.arrowRoom, color),
                    getMiddle(closed_));
}

void ClassSelector::choose(const ClassroomManager::Classroom& classroom)
{
    classCode_ = classroom.code;
    showName(escapeBraces(classroom.name), school::fontColorMain);
    setOpen(false);
}

void ClassSelector::setOpen(bool open)
{
    closed_->setVisible(!open);
    panel_->setVisible(open);
}
