#include "engine/widgets/slider.h"

#include <algorithm>
#include <cmath>

namespace engine
{

Slider* Slider::create()
{
    return make<Slider>();
}

bool Slider::init()
{
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    return true;
}

// --- Pictures

void Slider::load(Ref<NineSlice>& part, const std::string& file, int z)
{
    if (!part) {
        part = NineSlice::create();
        addInternalChild(part, z);
    }
    part->setPicture(file);
    updateContentSize();
    fitPictures();
}

void Slider::loadBarTexture(const std::string& file)
{
    load(bar_, file, kPictureZ - 1);
}

void Slider::loadProgressBarTexture(const std::string& file)
{
    progressFile_ = file;
    load(progress_, file, kPictureZ);
}

void Slider::loadKnobTexture(const std::string& file)
{
    load(knob_, file, kPictureZ + 1);
}

void Slider::setScale9Enabled(bool enabled)
{
    scale9_ = enabled;
    setIgnoreContentAdaptWithSize(!enabled);
    fitPictures();
}

Size Slider::getPictureSize() const
{
    return bar_ ? bar_->getOriginalSize() : getContentSize();
}

// The progress picture is stretched as a whole, or else shown up to the value.
void Slider::fitPictures()
{
    auto [width, height] = getContentSize();
    float part = maximum_ > 0 ? float(value_) / float(maximum_) : 0;
    if (bar_) {
        if (!scale9_) bar_->setInsets({Vec2(), bar_->getOriginalSize()});
        bar_->setContentSize({width, height});
        bar_->setPosition(width / 2, height / 2);
    }
    if (progress_) {
        if (!scale9_) {
            progress_->setPicture(progressFile_);
            Size whole = progress_->getOriginalSize();
            Rect shown(0, 0, std::max(1.f, std::round(whole.width * part)), whole.height);
            progress_->setPicture(progressFile_, {Vec2(), shown.size}, shown);
        }
        progress_->setVisible(value_ > 0);
        progress_->setAnchorPoint({0, 0.5f});
        progress_->setContentSize({width * part, height});
        progress_->setPosition(0, height / 2);
    }
    if (knob_) knob_->setPosition(width * part, height / 2);
}

// --- The value

void Slider::setMaxPercent(int maximum)
{
    maximum_ = maximum;
    setPercent(value_);
}

void Slider::setPercent(int value)
{
    value_ = std::clamp(value, 0, std::max(0, maximum_));
    fitPictures();
}

void Slider::send(Event event)
{
    Ref<Slider> keep(this);
    if (auto listener = onEvent_) listener(this, event);
}

bool Slider::hitTest(Vec2 worldPoint) const
{
    return knob_ && knob_->getBoundingBox().contains(convertToNodeSpace(worldPoint));
}

bool Slider::onTouchBegan(Touch* touch)
{
    if (!Widget::onTouchBegan(touch)) return false;
    grip_ = knob_->getPositionX() - convertToNodeSpace(touch->getLocation()).x;
    send(Event::knobTouched);
    return true;
}

void Slider::onTouchMoved(Touch* touch)
{
    Widget::onTouchMoved(touch);
    float x = convertToNodeSpace(touch->getLocation()).x + grip_;
    int before = value_;
    if (getContentSize().width > 0) setPercent(int(std::lround(x / getContentSize().width * float(maximum_))));
    if (value_ != before) send(Event::valueChanged);
}

} // namespace engine
