/*
 * Declares the layer that shows the school's carts as a list and lets the user choose, add or
 * remove one.
 */
#pragma once

#include <string>
#include <vector>

#include "net/school_manager_cc.h"
#include "ui/vesk_layer.h"

// The teachers of a school's device: chooses one, adds and removes them.
class ManageCartView : public VeskLayer
{
public:
    static Scene* createScene();
    static ManageCartView* create() { return make<ManageCartView>(); }
    bool init() override;
    void backKeyPressed() override;

private:
    void addList(float top, float bottom);
    void addBarButton(const std::string& name, const std::string& titleKey, float x, Vec2 point,
                      std::function<void()> tapped);
    void chooseCart(const Cart& cart);
    void askToRemove(const Cart& cart);

    // The crosses, one for each row; addList fills it, and the remove button switches them all.
    std::vector<Node*> removeMarks_;
};
