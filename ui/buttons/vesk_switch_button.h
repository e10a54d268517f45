#pragma once

#include <functional>
#include <string>

#include "engine/drawing/label.h"
#include "engine/widgets/picture_source.h"
#include "engine/widgets/widget.h"

// Flips whenever it is touched, wherever the finger goes then, unless it scrolls a list.
class VeskSwitchButton : public Widget
{
public:
    enum EventType { OFF = 0, ON = 1 };

    static VeskSwitchButton* create(const std::string& offImage, const std::string& onImage,
                                    PictureSource source = PictureSource::file);
    using Widget::init;
    bool init(const std::string& offImage, const std::string& onImage, PictureSource source);

    void loadTextures(const std::string& offImage, const std::string& onImage,
                      PictureSource source = PictureSource::file);
    void loadNormalTexture(const std::string& image, PictureSource source = PictureSource::file);
    void loadSelectedTexture(const std::string& image, PictureSource source = PictureSource::file);

    void setSelected(bool selected); // tells nobody
    bool isSelected() const { return selected_; }
    void addEventListener(std::function<void(VeskSwitchButton*, EventType)> listener);
    void dispatchSelectChangedEvent(bool selected);

    void setTitle(const std::string& offTitle, const std::string& onTitle, float fontSize, Size box,
                  const std::string& fontName, Color offColor, Color onColor);
    void setTitleOffset(Vec2 offOffset, Vec2 onOffset); // from the middle
    void updateTitleLocation();

    Size getPictureSize() const override;
    Node* getRenderer() const override { return pictures_[OFF]; }

protected:
    void createPictures() override;
    void fitPictures() override;
    void onTouchEnded(Touch* touch) override;

private:
    void load(EventType state, const std::string& image, PictureSource source);
    void showState();

    struct Title {
        std::string text;
        Color color;
        Vec2 offset;
    };

    NineSlice* pictures_[2] = {};
    Title titles_[2];
    std::string fontName_;
    float fontSize_ = 0;
    Size titleBox_;
    Ref<Label> title_;
    bool selected_ = false;
    std::function<void(VeskSwitchButton*, EventType)> listener_;
};
