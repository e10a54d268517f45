#pragma once

#include "ui/vesk_control.h"

namespace HalvoGameCommon
{
using ::VeskControl;
}
