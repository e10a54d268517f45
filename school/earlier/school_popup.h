#pragma once

#include "engine/engine.h"

// A whole screen on which a teacher signs in, or finds the way to register a school.
class SchoolPopup : public Node
{
public:
    enum Type { SignIn = 0 };

    static SchoolPopup* create();
    void draw(Type type);

private:
    void drawForm(bool phone);
    void drawInvitation(bool phone);
};
