/*
 * Joins a field that reads strokes to the handwriting pad: what the field reads goes to
 * showReading, and the base gets the field together with a translated "Done" label.
 */
#include "gamekit/input/answer_sketch_pad.h"

#include "foundation/localization_manager.h"
#include "gamekit/input/stroke_field.h"
#include "gamekit/text/halvo_font_manager.h"
#include "gamekit/text/halvo_game_label.h"

using namespace HalvoGameCommon;

bool AnswerSketchPad::init()
{
    constexpr Color kBlue{35, 126, 186};
    auto* field = StrokeField::create(kFieldSize);
    // Set before the field is handed over, so that no reading can meet an empty callback.
    field->onRead = [this](const std::string& number) { showReading(number); };
    auto* done = HalvoGameLabel::create(LocalizationManager::getInstance()->getStringForKey("Done"), 120,
                                        HalvoFontManager::getInstance()->getHalvoBoldFont(), kBlue, {540, 200});
    return initWithField(field, done);
}
