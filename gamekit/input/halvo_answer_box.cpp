/*
 * Builds the box from up to three pictures and two labels, and keeps them in step with text, focus
 * and size. Changes of any of these end in refresh, which decides whether "?" shows and where the
 * cursor stands. The colours at rest are kept in look_, where the wrong-answer animation finds
 * them again. The labels are made in init and used unchecked afterwards, while the pictures may be
 * absent.
 */
#include "gamekit/input/halvo_answer_box.h"

#include "engine/base/utf8.h"
#include "gamekit/text/halvo_font_manager.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/palette.h"
#include "ui/place.h"

namespace HalvoGameCommon
{

static void tint(Node* picture, Color color)
{
    // An empty picture name in the look leaves that part null.
    if (!picture) return;
    picture->setColor(color);
    picture->setOpacity(color.a);
}

// --- Building

HalvoAnswerBox* HalvoAnswerBox::create(const Property& look, Size size)
{
    auto* box = make<HalvoAnswerBox>(look);
    // The parts are placed in setContentSize, so without a size here the caller still has to call
    // it.
    if (size != Size()) box->setContentSize(size);
    return box;
}

bool HalvoAnswerBox::init(const Property& look)
{
    look_ = look;
    if (look_.fontName.empty()) look_.fontName = HalvoFontManager::getInstance()->getHalvoRoundedNumberFont();
    setCascadeOpacity(true);
    auto add = [this](auto* node, Color color) {
        tint(node, color);
        node->setAnchorPoint(anchor::middle);
        node->setCascadeOpacity(true);
        addChild(node);
        return node;
    };
    // The order of adding is the order of drawing: ground, frame, cursor, then the texts.
    if (!look_.backgroundImage.empty())
        background_ = add(NineSlice::create(look_.backgroundImage), look_.backgroundColor);
    if (!look_.frameImage.empty()) frame_ = add(NineSlice::create(look_.frameImage), look_.frameColor);
    if (!look_.cursorImage.empty()) cursor_ = add(Sprite::create(look_.cursorImage), look_.cursorColor);
    auto write = [&](const std::string& text, Color color) {
        // White as the node's colour leaves the text colour as it is.
        return add(HalvoGameLabel::create(text, look_.fontSize, look_.fontName, color), Color::white);
    };
    placeholder_ = write("?", look_.placeholderColor);
    label_ = write("", look_.labelColor);
    // Hides the cursor until the box gets the focus.
    setFocus(false);

    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) {
        Rect area({}, getContentSize());
        // Refusing the touch lets it go on to whatever else listens. A box without a frame picture
        // takes no taps.
        if (!enabled_ || !frame_ || !area.contains(convertToNodeSpace(touch->getLocation()))) return false;
        // A copy, as the callback may set another _onTap while it runs.
        if (auto callback = _onTap)
            callback();
        else
            setFocus(true);
        return true;
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

void HalvoAnswerBox::setContentSize(Size size)
{
    Node::setContentSize(size);
    if (frame_) frame_->setContentSize(size);
    // The inset counts on both sides: a box of 200 by 100 with inset 10 has a ground of 180 by 80.
    if (background_) background_->setContentSize({size.width - 2 * look_.inset, size.height - 2 * look_.inset});
    for (Node* part : {static_cast<Node*>(frame_), static_cast<Node*>(background_), static_cast<Node*>(placeholder_),
                       static_cast<Node*>(label_)})
        if (part) part->setPosition(Vec2(size) / 2);
    refresh();
}

// --- Text

void HalvoAnswerBox::refresh()
{
    label_->setString(text_);
    placeholder_->setVisible(!focused_ && text_.empty());
    if (!cursor_) return;
    // The label is centred, so half its width leads to its right end: a text 120 wide with inset
    // 10 puts the cursor 70 right of the middle. Without text it stands in the middle.
    float afterText = text_.empty() ? 0 : label_->getContentSize().width / 2 + look_.inset;
    cursor_->setPosition(label_->getPosition() + Vec2(afterText, 0));
}

std::string HalvoAnswerBox::setAnswerString(const std::string& text)
{
    // Counts characters, not bytes, and refuses the whole text instead of cutting it: with a limit
    // of 3, "1234" leaves "123" in place.
    if (_maxLength > 0 && int(toUtf32(text).size()) > _maxLength) return text_;
    text_ = text;
    refresh();
    return text_;
}

void HalvoAnswerBox::setFocus(bool focus)
{
    focused_ = focus;
    refresh();
    if (!cursor_) return;
    // Otherwise a second call with focus would start another blinking on top of the first.
    cursor_->stopAllActions();
    cursor_->setVisible(focus);
    if (!focus) return;
    cursor_->setOpacity(0);
    cursor_->runAction(
        act::repeatForever(act::sequence({act::fadeIn(0.1f), act::delay(0.4f), act::fadeOut(0.1f), act::delay(0.4f)})));
}

void HalvoAnswerBox::animIncorrect()
{
    constexpr Color kOrange = palette::orange;
    label_->setTextColor(kOrange);
    if (frame_) frame_->setColor(kOrange);
    // Runs after the shake, 0.18 seconds later; until then getAnswerString still gives the wrong
    // answer.
    auto restore = [this] {
        label_->setTextColor(look_.labelColor);
        if (frame_) frame_->setColor(look_.frameColor);
        text_.clear();
        refresh();
    };
    // The moves add up to zero (10 - 20 + 20 - 10), so the box ends where it began.
    runAction(act::sequence({act::moveBy(0.03f, {10, 0}), act::moveBy(0.06f, {-20, 0}), act::moveBy(0.06f, {20, 0}),
                             act::moveBy(0.03f, {-10, 0}), act::call(restore)}));
}

// --- Look

void HalvoAnswerBox::setEnabled(bool enabled, Color frameColor)
{
    enabled_ = enabled;
    setFrameColor(frameColor);
}

void HalvoAnswerBox::setFrameColor(Color color)
{
    // Kept as well as shown, or animIncorrect would bring back the former colour.
    look_.frameColor = color;
    tint(frame_, color);
}

void HalvoAnswerBox::setBackgroundColor(Color color)
{
    look_.backgroundColor = color;
    tint(background_, color);
}

void HalvoAnswerBox::setLabelColor(Color color)
{
    look_.labelColor = color;
    label_->setTextColor(color);
}

} // namespace HalvoGameCommon
