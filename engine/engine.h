#pragma once

// Everything that a screen or a game draws, moves and listens with. Widgets for
// forms, skeletons, physics and services have headers of their own.

#include "engine/action/actions.h"
#include "engine/base/clock.h"
#include "engine/base/color.h"
#include "engine/base/geometry.h"
#include "engine/base/log.h"
#include "engine/base/object.h"
#include "engine/drawing/clipping_node.h"
#include "engine/drawing/draw_node.h"
#include "engine/drawing/label.h"
#include "engine/drawing/nine_slice.h"
#include "engine/drawing/sprite.h"
#include "engine/scene/director.h"
#include "engine/scene/events.h"
#include "engine/scene/layer.h"
#include "engine/scene/node.h"
#include "engine/scene/scene.h"
#include "engine/scene/scheduler.h"
#include "engine/services/files.h"
#include "engine/services/random.h"

// The app speaks the engine's words as its own.
using namespace engine; // NOLINT
