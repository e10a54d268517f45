/*
 * Keeps both ends of a link in step, so that destroying either side leaves no pointer to it in the
 * other.
 */
#include "ui/popups/vesk_layer_modal.h"

VeskLayerModal::~VeskLayerModal()
{
    removeChildModal();
    leaveParentModal();
}

void VeskLayerModal::setChildModal(VeskLayerModal* child)
{
    if (child == childModal) return;
    if (childModal) childModal->parentModal = nullptr;
    childModal = child;
    if (!child) return;
    // Otherwise the former parent would still send its back key to this child.
    child->leaveParentModal();
    child->parentModal = this;
}

void VeskLayerModal::leaveParentModal()
{
    if (parentModal) parentModal->removeChildModal();
}

void VeskLayerModal::onKeyReleased()
{
    (childModal ? childModal : this)->backKeyPressed();
}
