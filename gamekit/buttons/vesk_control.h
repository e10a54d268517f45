#pragma once

#include "ui/buttons/vesk_control.h"

namespace HalvoGameCommon
{
using ::VeskControl;
}
