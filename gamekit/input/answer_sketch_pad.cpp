#include "gamekit/input/answer_sketch_pad.h"

#include "foundation/localization_manager.h"
#include "gamekit/halvo_font_manager.h"
#include "gamekit/halvo_game_label.h"
#include "gamekit/input/stroke_field.h"

using namespace HalvoGameCommon;

bool AnswerSketchPad::init()
{
    constexpr Color kBlue{35, 126, 186};
    field_ = StrokeField::create(kFieldSize);
    field_->onStrokeBegan = [this] { beginStroke(); };
    field_->onStrokeEnded = [this] { endStroke(); };
    field_->onRead = [this](const std::string& number) { showReading(number); };

    auto* done = HalvoGameLabel::create(LocalizationManager::getInstance()->getStringForKey("Done"), 120,
                                        HalvoFontManager::getInstance()->getHalvoBoldFont(), kBlue, {540, 200});
    return initWithField(field_, done);
}

void AnswerSketchPad::clearField()
{
    field_->clear();
}

void AnswerSketchPad::setFieldEnabled(bool enabled)
{
    field_->setEnabled(enabled);
}
