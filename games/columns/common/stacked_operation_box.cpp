/*
 * Draws a row of digit cells from four stretched frames, one label for each digit and dashed lines
 * between the cells. After init, the state picks the frames that show, the colour picks an entry
 * of one table, and typed digits rewrite the labels already there; appendZeros is what adds more.
 * Each label sits in a holder node: popping and resizing scale the holder, while text, opacity and
 * visibility are set on the label.
 */
#include "games/columns/common/stacked_operation_box.h"

#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/columns/common/column_effects.h"

namespace HalvoGameCommon::StackedOperation
{

// Indexed by BoxColor: yellow, pink, green, purple. Each entry lists background, border, separator
// and pale.
static constexpr StackedOperationBox::ColorInfo kColors[] = {
    {{247, 197, 89}, {248, 153, 83}, {208, 140, 68}, {213, 228, 217}},
    {{252, 146, 197}, {233, 106, 166}, {214, 90, 148}, {214, 218, 239}},
    {{23, 206, 207}, {48, 166, 167}, {43, 151, 152}, {169, 230, 241}},
    {{107, 125, 233}, {76, 95, 210}, {66, 82, 180}, {185, 214, 246}},
};
static constexpr float kMargin = 6, kFontSize = 200, kLift = 10; // the font's digits stand low

BoxColor getColumnColor(int column)
{
    // Yellow is skipped: column 0 is pink, 1 is green and 2 is purple. Columns must stay within 0
    // to 2, as 3 would index past kColors.
    return BoxColor(column + 1);
}

// --- Building

StackedOperationBox* StackedOperationBox::create(const std::string& number, BoxColor color, bool single)
{
    return make<StackedOperationBox>(number, color, single);
}

bool StackedOperationBox::init(const std::string& number, BoxColor color, bool single)
{
    // "12" gives two cells, 472 wide, or with single one cell of 236 that holds both digits.
    size_t cells = single ? 1 : number.size();
    setContentSize({kCell * float(cells), kCell});
    setCascadeOpacity(true);
    background_ = addFrame("box_bg.png", kMargin);
    border_ = addFrame("box_border.png", kMargin);
    focusFrame_ = addFrame("box_focus.png", 0);
    glow_ = addFrame("box_focus_glow.png", 0);

    if (single)
        addDigit(number, getContentSize());
    else
        for (char digit : number) addDigit({digit});
    // Starts at 1 because lines stand between cells: three cells get two lines and one cell gets
    // none.
    for (size_t i = 1; i < cells; ++i) {
        separators_.push_back(createDashedLine(kCell, kCell - 3, 10));
        separators_.back()->setPositionX(kCell * float(i));
        addChild(separators_.back());
    }
    // These two come last because they work on the frames and separators made above.
    setDashLineVisible(false);
    setBoxColor(color);
    return true;
}

NineSlice* StackedOperationBox::addFrame(const std::string& picture, float margin)
{
    auto* frame = NineSlice::createCentered(getImagePath(picture));
    frame->setAnchorPoint({0, 0});
    frame->setPosition(margin, margin);
    // The margin comes off both sides: 6 leaves a height of 224 out of 236.
    frame->setContentSize({getContentSize().width - 2 * margin, kCell - 2 * margin});
    addChild(frame);
    return frame;
}

Label* StackedOperationBox::addDigit(const std::string& text, Size box)
{
    auto* holder = Node::create();
    holder->setCascadeOpacity(true);
    // The count of labels is the index of the new cell, so this must run before the push_back. The
    // second digit is centred at 236 * 1.5 = 354.
    holder->setPosition(kCell * (float(labels_.size()) + 0.5f), kCell / 2);
    addChild(holder);
    labels_.push_back(HalvoGameLabel::create(text, kFontSize, ParamManager::getInstance()->fontPath, kInk, box));
    labels_.back()->setPositionY(kLift);
    holder->addChild(labels_.back());
    return labels_.back();
}

// --- Frames

void StackedOperationBox::setBoxState(BoxState state)
{
    background_->setVisible(state != BoxState::hidden);
    // The tint is taken from the current colour on each call. setBoxColor paints the full
    // background shade, so a pale box needs its state set again after a colour change.
    background_->setColor(state == BoxState::pale ? getColors().pale : getColors().background);
    border_->setVisible(state == BoxState::focused);
    focusFrame_->setVisible(state == BoxState::focused);
    glow_->setVisible(state == BoxState::glowing);
}

void StackedOperationBox::setBoxColor(BoxColor color)
{
    color_ = color;
    background_->setColor(getColors().background);
    border_->setColor(getColors().border);
    glow_->setColor(getColors().border);
    for (Node* separator : separators_) separator->setColor(getColors().separator);
}

const StackedOperationBox::ColorInfo& StackedOperationBox::getColors() const
{
    return kColors[size_t(color_)];
}

void StackedOperationBox::setPulsing(bool on)
{
    // Ends a pulse that is already running, so that two never tint at once. It may stop halfway,
    // hence the colour is put back as well.
    background_->stopAllActions();
    background_->setColor(getColors().background);
    if (!on) return;
    background_->runAction(
        act::repeatForever(act::sequence({ease::sineIn(act::tintTo(0.4f, getColors().border)),
                                          ease::sineOut(act::tintTo(0.4f, getColors().background))})));
}

void StackedOperationBox::setDashLineVisible(bool visible)
{
    for (Node* separator : separators_) separator->setVisible(visible);
}

// --- Digits

void StackedOperationBox::setDigits(const std::string& digits)
{
    // Cells past the end of the text are hidden as well as emptied, and text past the last cell is
    // dropped. With two labels, "7" shows 7 and an empty cell.
    for (size_t i = 0; i < labels_.size(); ++i) {
        labels_[i]->setString(i < digits.size() ? digits.substr(i, 1) : "");
        labels_[i]->setVisible(i < digits.size());
    }
}

std::string StackedOperationBox::getShownDigits() const
{
    std::string digits;
    // Hidden labels are passed over even if they still hold text, as after setLabelVisible(false).
    for (Label* label : labels_)
        if (label->isVisible()) digits += label->getString();
    return digits;
}

void StackedOperationBox::setLabelVisible(bool visible, int opacity)
{
    for (Label* label : labels_) {
        label->setVisible(visible);
        label->setOpacity(opacity);
    }
}

void StackedOperationBox::setTextColor(Color color)
{
    for (Label* label : labels_) label->setTextColor(color);
}

void StackedOperationBox::popDigits()
{
    // The holders end at scale 1, which fits a box whose cells have the full size.
    for (Label* label : labels_)
        label->getParent()->runAction(act::sequence(
            {ease::sineOut(act::scaleTo(0.12f, 1.2f)), act::delay(0.5f), ease::sineOut(act::scaleTo(0.12f, 1))}));
}

// --- Size

void StackedOperationBox::setBoxSize(float cell)
{
    setContentSize({cell, cell});
    // A frame's position is its margin, so twice that comes off: a cell of 166 gives 154 for the
    // background and 166 for the focus frame.
    for (Node* frame : {background_, border_, focusFrame_, glow_})
        frame->setContentSize(Size(Vec2(cell, cell) - frame->getPosition() * 2));
    Node* holder = labels_.front()->getParent();
    holder->setPosition(cell / 2, cell / 2);
    holder->setScale(cell / kCell);
}

void StackedOperationBox::scaleAnimation(float cell, float duration)
{
    // Measured from kCell, so the box must have its full size at the start. Going to 166 takes 70
    // off each frame and moves it by 35 both ways, which holds the middle in place.
    Vec2 less(kCell - cell, kCell - cell);
    for (Node* frame : {background_, border_, focusFrame_, glow_})
        frame->runAction(ease::sineOut(act::spawn(
            {act::resizeTo(duration, Size(Vec2(frame->getContentSize()) - less)), act::moveBy(duration, less / 2)})));
    labels_.front()->getParent()->runAction(ease::sineOut(act::scaleTo(duration, cell / kCell)));
}

void StackedOperationBox::appendZeros(int count, std::function<void()> done)
{
    constexpr float kPerCell = 0.25f;
    // addDigit puts each zero in the next cell to the right. They start to fade in at 0.15 s, 0.4
    // s and so on.
    for (int i = 0; i < count; ++i) {
        Label* zero = addDigit("0");
        zero->setOpacity(0);
        zero->runAction(act::sequence({act::delay(0.15f + kPerCell * float(i)), ease::sineOut(act::fadeIn(0.1f))}));
    }
    // Two zeros take 0.5 s, and the last is fully in just as the frames stop growing. The content
    // size stays as it was, and done follows 0.2 s later.
    float duration = kPerCell * float(count);
    for (Node* frame : {background_, border_, focusFrame_, glow_})
        frame->runAction(ease::sineOut(
            act::resizeTo(duration, Size(Vec2(frame->getContentSize()) + Vec2(kCell * float(count), 0)))));
    runAfter(this, duration + 0.2f, std::move(done));
}

} // namespace HalvoGameCommon::StackedOperation
