#include "ui/text/vesk_text_field_cc.h"

#include "foundation/vesk_font_manager.h"
#include "host/host.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

static constexpr int kCursorZ = 10;

VeskTextFieldCC* VeskTextFieldCC::create(const std::string& placeholder, int fontSize)
{
    auto* field = make<VeskTextFieldCC>();
    field->setFontSize(float(fontSize));
    field->setPlaceHolder(placeholder);
    return field;
}

bool VeskTextFieldCC::init()
{
    setEventListener([this](TextField*, Event event) { handle(event); });
    return TextField::init();
}

void VeskTextFieldCC::addBG(RoundedRect* background)
{
    place(this, background, getMiddle(this), anchor::middle, -1);
}

// --- Cursor

void VeskTextFieldCC::onEnter()
{
    TextField::onEnter();
    float size = getLabel()->getFontSize();
    cursorHalfHeight_ = Label::createWithSystemFont(" ", "", size)->getContentSize().height / 2;
    cursor_ = VeskLabel::createLabel("|", size, {}, VeskFontManager::getInstance()->getVeskLightFontName(),
                                     getLabel()->getTextColor());
    cursor_->setVisible(false);
    cursor_->runAction(act::repeatForever(act::sequence({act::fadeOut(0.5f), act::fadeIn(0.25f)})));
    addChild(cursor_, kCursorZ);
    updateCursor();
}

void VeskTextFieldCC::onExit()
{
    didNotSelectSelf();
    cursor_->removeFromParent();
    cursor_ = nullptr;
    TextField::onExit();
}

void VeskTextFieldCC::onSizeChanged()
{
    TextField::onSizeChanged();
    updateCursor();
}

void VeskTextFieldCC::updateCursor()
{
    if (!cursor_) return;
    auto [width, height] = getContentSize();
    float anchor = getAnchorPoint().y;
    float y = !getString().empty() ? height / 2
              : anchor == 1        ? -cursorHalfHeight_
              : anchor == 0        ? cursorHalfHeight_
                                   : 0;
    cursor_->setPosition(width + 2, y);
}

void VeskTextFieldCC::setTextColor(Color color)
{
    TextField::setTextColor(color);
    setPlaceHolderColor(color.withAlpha(170));
    setCursorColor(color);
}

void VeskTextFieldCC::setCursorColor(Color color)
{
    if (cursor_) cursor_->setTextColor(color);
}

// --- Keyboard

void VeskTextFieldCC::didNotSelectSelf()
{
    detachKeyboard();
}

void VeskTextFieldCC::handle(Event event)
{
    Ref<VeskTextFieldCC> keep(this);
    if (auto listener = eventListener_) listener(this, event);
    if (event != Event::attached && event != Event::detached) return;

    bool attached = event == Event::attached;
    // Off the stage the form may be gone already.
    if (textFieldParent && isRunning()) attached ? textFieldParent->raise(this) : textFieldParent->lower(this);
    if (cursor_) cursor_->setVisible(attached);
    if (attached) {
        savedPlaceholder_ = getPlaceHolder();
        setPlaceHolder("");
    } else {
        setPlaceHolder(savedPlaceholder_);
        exitOnAndroid();
    }
}

void exitOnAndroid()
{
    Host::getInstance()->setFullScreen();
}

// --- Form

VeskTextFieldParent* VeskTextFieldParent::create(Node* form)
{
    return make<VeskTextFieldParent>(form);
}

bool VeskTextFieldParent::init(Node* form)
{
    node_ = form;
    restPosition_ = form->getPosition();
    return true;
}

void VeskTextFieldParent::detachAll()
{
    if (textField_) textField_->didNotSelectSelf();
}

void VeskTextFieldParent::raise(VeskTextFieldCC* field)
{
    constexpr float kHeight = 0.75f; // in the window: above any keyboard
    textField_ = field;
    Vec2 place = field->getParent()->convertToWorldSpace(field->getPosition());
    float way = kHeight * Director::getInstance()->getWinSize().height - place.y;
    slide(node_->getPosition() + Vec2(0, way));
}

void VeskTextFieldParent::lower(const VeskTextFieldCC* field)
{
    if (field == textField_) textField_ = nullptr;
    slide(restPosition_);
}

void VeskTextFieldParent::slide(Vec2 position)
{
    constexpr int kTag = 9995;
    node_->stopActionByTag(kTag);
    Action* way = act::moveTo(0.2f, position);
    way->setTag(kTag);
    node_->runAction(way);
}
