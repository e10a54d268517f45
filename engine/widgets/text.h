#pragma once

#include "engine/drawing/label.h"
#include "engine/widgets/widget.h"

namespace engine
{

// A label as a widget; its size is the drawn text's, at once.
class Text : public Widget
{
public:
    static Text* create(const std::string& text = "", const std::string& fontName = "", float fontSize = 20);
    bool init() override;
    virtual bool init(const std::string& text, const std::string& fontName, float fontSize);

    void setString(const std::string& text);
    const std::string& getString() const { return label_->getString(); }
    void setFontSize(float size);
    float getFontSize() const { return label_->getFontSize(); }
    void setTextColor(Color color) { label_->setTextColor(color); }
    Color getTextColor() const { return label_->getTextColor(); }
    bool hasSystemFont() const { return label_->hasSystemFont(); }
    Label* getLabel() const { return label_; }
    Node* getRenderer() const override { return label_; }
    Size getPictureSize() const override { return label_->getContentSize(); }

protected:
    void fitPictures() override;

private:
    Ref<Label> label_;
};

} // namespace engine
