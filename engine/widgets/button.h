#pragma once

#include "engine/drawing/label.h"
#include "engine/drawing/nine_slice.h"
#include "engine/widgets/picture_source.h"
#include "engine/widgets/widget.h"

namespace engine
{

// A widget with a picture a state and a title. A state without a picture shows
// the normal one. Without any picture its size is the title's.
class Button : public Widget
{
public:
    static Button* create(const std::string& normal = "", const std::string& pressed = "",
                          const std::string& disabled = "", PictureSource source = PictureSource::file);
    bool init() override;
    virtual bool init(const std::string& normal, const std::string& pressed, const std::string& disabled,
                      PictureSource source);

    void loadTextures(const std::string& normal, const std::string& pressed, const std::string& disabled,
                      PictureSource source = PictureSource::file);
    virtual void loadTextureNormal(const std::string& file, PictureSource source = PictureSource::file);
    virtual void loadTexturePressed(const std::string& file, PictureSource source = PictureSource::file);
    virtual void loadTextureDisabled(const std::string& file, PictureSource source = PictureSource::file);

    // On: a set size stretches only the middle, and new pictures leave it alone.
    void setScale9Enabled(bool enabled);
    void setCapInsets(const Rect& insets); // all states

    // While pressed the picture is scaled to 1 + zoom.
    void setZoomScale(float zoom) { zoom_ = zoom; }
    void setShowPressed(bool pressed); // the look without a touch

    void setTitleText(const std::string& text);
    std::string getTitleText() const;
    void setTitleFontName(const std::string& fontName);
    void setTitleFontSize(float size);
    float getTitleFontSize() const;
    void setTitleColor(Color color);
    Color getTitleColor() const;
    void setTitleLabel(Label* label);
    Label* getTitleRenderer(); // made on first use

    // The pictures as nodes, to hang things on that follow the press zoom. Null
    // for a state without one.
    Node* getRendererNormal() const { return pictures_[normal]; }
    Node* getRendererPressed() const { return pictures_[pressed]; }
    Node* getRendererDisabled() const { return pictures_[disabled]; }
    Node* getRenderer() const override { return getRendererNormal(); }
    Size getPictureSize() const override;

    Button();

protected:
    ~Button() override;

    void onPressStateChangedToNormal() override;
    void onPressStateChangedToPressed() override;
    void onPressStateChangedToDisabled() override;
    void onSizeChanged() override;
    void fitPictures() override;
    virtual void updateTitlePlace(); // also after every change of the title

private:
    enum State { normal, pressed, disabled, states };
    void load(State state, const std::string& file, PictureSource source);
    void setInsets(State state, const Rect& insets);
    void show(State state);
    void fitTitle();

    Ref<NineSlice> pictures_[states];
    Rect insets_[states];
    Ref<Label> title_;
    State shown_ = normal;
    float zoom_ = 0;
    bool scale9_ = false;
};

} // namespace engine
