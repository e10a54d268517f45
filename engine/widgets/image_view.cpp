#include "engine/widgets/image_view.h"

namespace engine
{

ImageView* ImageView::create(const std::string& file, PictureSource source)
{
    return make<ImageView>(file, source);
}

bool ImageView::init()
{
    return init("", PictureSource::file);
}

bool ImageView::init(const std::string& file, PictureSource source)
{
    if (!Widget::init()) return false;
    picture_ = NineSlice::create();
    addInternalChild(picture_, kPictureZ);
    loadTexture(file, source);
    return true;
}

void ImageView::loadTexture(const std::string& file, PictureSource source)
{
    if (file.empty()) return;
    file_ = source == PictureSource::file ? file : "";
    setPicture(*picture_, file, source);
    updateContentSize();
    fitPictures();
}

void ImageView::setTextureRect(const Rect& rect)
{
    if (file_.empty()) return;
    picture_->setPicture(file_, {}, rect);
    updateContentSize();
    fitPictures();
}

void ImageView::setScale9Enabled(bool enabled)
{
    if (scale9_ == enabled) return;
    scale9_ = enabled;
    setIgnoreContentAdaptWithSize(!enabled);
    fitPictures();
}

void ImageView::setCapInsets(const Rect& insets)
{
    insets_ = insets;
    fitPictures();
}

Size ImageView::getPictureSize() const
{
    Size size = picture_->getOriginalSize();
    return size == Size() ? getContentSize() : size;
}

void ImageView::fitPictures()
{
    if (!picture_) return;
    picture_->setInsets(scale9_ ? insets_ : Rect(Vec2(), picture_->getOriginalSize()));
    picture_->setContentSize(getContentSize());
    picture_->setPosition(Vec2(getContentSize()) / 2);
}

} // namespace engine
