#pragma once

// Whatever can be shown over something else on the screen. The links lead the back key to
// what lies on top; they own nothing and end with either side.
class VeskLayerModal
{
public:
    // A thing has one child: a second one takes the place of the first.
    void setChildModal(VeskLayerModal* child);
    void removeChildModal() { setChildModal(nullptr); }
    void leaveParentModal();

    void onKeyReleased(); // a back key, for the child if there is one
    virtual void backKeyPressed() = 0;

protected:
    VeskLayerModal() = default;
    VeskLayerModal(const VeskLayerModal&) = delete;
    VeskLayerModal& operator=(const VeskLayerModal&) = delete;
    ~VeskLayerModal();

    VeskLayerModal* parentModal = nullptr;
    VeskLayerModal* childModal = nullptr;
};
