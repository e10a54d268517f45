#pragma once

#include "ui/rounded_rect.h"

namespace HalvoGameCommon
{
using ::RoundedRect;
}
