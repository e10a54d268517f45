#include "ui/popups/modal_around.h"

#include "engine/scene/node.h"
#include "ui/popups/vesk_layer_modal.h"

VeskLayerModal* findModalAround(engine::Node* node)
{
    for (; node; node = node->getParent())
        if (auto* modal = dynamic_cast<VeskLayerModal*>(node)) return modal;
    return nullptr;
}
