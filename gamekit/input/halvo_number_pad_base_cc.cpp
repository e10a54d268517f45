#include "gamekit/input/halvo_number_pad_base_cc.h"

namespace HalvoGameCommon
{

std::function<HalvoNumberPadBaseCC*(bool)> HalvoNumberPadBaseCC::_numberPadCreator;

} // namespace HalvoGameCommon
