#pragma once

#include <vector>

#include "net/school_manager_cc.h"
#include "school/school_list.h"

// The teachers of a school's device: chooses one, adds and removes them.
class ManageCartView : public SchoolList
{
public:
    static Scene* createScene();
    static ManageCartView* create() { return make<ManageCartView>(); }
    bool init() override;
    void backKeyPressed() override { goHome(); }

private:
    Node* createCartButton(const Cart& cart);
    void addCart();
    void chooseCart(const Cart& cart);
    void askToRemove(const Cart& cart);

    std::vector<Node*> removeMarks_; // while they show, a tap removes
};
