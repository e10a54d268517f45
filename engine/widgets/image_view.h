#pragma once

#include "engine/drawing/nine_slice.h"
#include "engine/widgets/button.h"

namespace engine
{

// A picture as a widget; touches are off until asked for.
class ImageView : public Widget
{
public:
    static ImageView* create(const std::string& file = "", PictureSource source = PictureSource::file);
    bool init(const std::string& file, PictureSource source);

    void loadTexture(const std::string& file, PictureSource source = PictureSource::file);
    void setTextureRect(const Rect& rect);
    void setScale9Enabled(bool enabled);
    void setCapInsets(const Rect& insets);
    void setIgnoreContentAdaptWithSize(bool followPicture) override;
    Size getPictureSize() const override;
    Node* getRenderer() const { return picture_; }

protected:
    void onSizeChanged() override;

private:
    Ref<NineSlice> picture_;
    bool scale9_ = false;
};

} // namespace engine
