#pragma once

#include "engine/drawing/nine_slice.h"
#include "engine/widgets/picture_source.h"
#include "engine/widgets/widget.h"

namespace engine
{

// A picture as a widget; touches are off until asked for.
class ImageView : public Widget
{
public:
    static ImageView* create(const std::string& file = "", PictureSource source = PictureSource::file);
    bool init() override;
    bool init(const std::string& file, PictureSource source);

    void loadTexture(const std::string& file, PictureSource source = PictureSource::file);
    // The part of the picture file that shows, until another one is loaded.
    void setTextureRect(const Rect& rect);
    // On: a set size stretches only the middle, and new pictures leave it alone.
    void setScale9Enabled(bool enabled);
    void setCapInsets(const Rect& insets);
    Size getPictureSize() const override;
    Node* getRenderer() const override { return picture_; }

protected:
    void fitPictures() override;

private:
    std::string file_;
    Ref<NineSlice> picture_;
    Rect insets_;
    bool scale9_ = false;
};

} // namespace engine
