#pragma once

#include "menus/titlebar.h"

// Above a practice. As above any other game so far.
class ChallengeTitlebar : public Titlebar
{
};
