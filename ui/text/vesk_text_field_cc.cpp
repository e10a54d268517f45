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
    cursorHalfHeight = Label::createWithSystemFont(" ", "", size)->getContentSize().height / 2;
    cursor = VeskLabel::createLabel("|", size, {}, VeskFontManager::getInstance()->getVeskLightFontName(),
                                    getLabel()->getTextColor());
    cursor->setVisible(false);
    cursor->runAction(act::repeatForever(act::sequence({act::fadeOut(0.5f), act::fadeIn(0.25f)})));
    addChild(cursor, kCursorZ);
    updateCursor();
}

void VeskTextFieldCC::onExit()
{
    didNotSelectSelf();
    cursor->removeFromParent();
    cursor = nullptr;
    TextField::onExit();
}

void VeskTextFieldCC::onSizeChanged()
{
    TextField::onSizeChanged();
    updateCursor();
}

void VeskTextFieldCC::updateCursor()
{
    if (!cursor) return;
    auto [width, height] = getContentSize();
    float anchor = getAnchorPoint().y;
    float y = !getString().empty() ? height / 2 : anchor == 1 ? -cursorHalfHeight : anchor == 0 ? cursorHalfHeight : 0;
    cursor->setPosition(width + 2, y);
}

void VeskTextFieldCC::setTextColor(Color color)
{
    TextField::setTextColor(color);
    setPlaceHolderColor(color.withAlpha(170));
    setCursorColor(color);
}

void VeskTextFieldCC::setCursorColor(Color color)
{
    if (cursor) cursor->setTextColor(color);
}

// --- Keyboard

void VeskTextFieldCC::didNotSelectSelf()
{
    detachKeyboard();
}

void VeskTextFieldCC::handle(Event event)
{
    Ref<VeskTextFieldCC> keep(this);
    if (auto listener = eventListener) listener(this, event);
    if (event != Event::attached && event != Event::detached) return;

    bool attached = event == Event::attached;
    // Off the stage the form may be gone already.
    if (textFieldParent && isRunning()) attached ? textFieldParent->raise(this) : textFieldParent->lower(this);
    if (cursor) cursor->setVisible(attached);
    if (attached) {
        savedPlaceholder = getPlaceHolder();
        setPlaceHolder("");
    } else {
        setPlaceHolder(savedPlaceholder);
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
    node = form;
    restPosition = form->getPosition();
    return true;
}

void VeskTextFieldParent::detachAll()
{
    if (textField) textField->didNotSelectSelf();
}

void VeskTextFieldParent::raise(VeskTextFieldCC* field)
{
    constexpr float kHeight = 0.75f; // in the window: above any keyboard
    textField = field;
    Vec2 place = field->getParent()->convertToWorldSpace(field->getPosition());
    float way = kHeight * Director::getInstance()->getWinSize().height - place.y;
    slide(node->getPosition() + Vec2(0, way));
}

void VeskTextFieldParent::lower(const VeskTextFieldCC* field)
{
    if (field == textField) textField = nullptr;
    slide(restPosition);
}

void VeskTextFieldParent::slide(Vec2 position)
{
    constexpr int kTag = 9995;
    node->stopActionByTag(kTag);
    Action* way = act::moveTo(0.2f, position);
    way->setTag(kTag);
    node->runAction(way);
}
