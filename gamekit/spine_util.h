#pragma once

#include "foundation/spine_util.h"

namespace HalvoGameCommon
{
using ::SpineUtil;
}
