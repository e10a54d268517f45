#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

namespace engine
{
class Skeleton;
}
class VeskEditBox;

// Alerts, questions and a few larger messages on top of a screen, whose back key still works.
// Mostly one call is enough; else: create, set what the type reads, draw, add it to a node.
class GeneralPopupV2 : public Node
{
public:
    enum Type {
        NoInternet = 0,
        KakaoConnectBanner = 3,
        KakaoConnectPopup = 4,
        ChangeLanguage = 7,
        SwitchClass = 11,
        Alert = 12,
        Confirm = 13
    };

    // Without a parent on the running scene. `callback`: after OK.
    static void alert(const std::string& message, std::function<void()> callback, Node* parent = nullptr);
    static void confirm(const std::string& message, std::function<void()> callback);
    static void getErrorMessageAndAlert(const std::string& errorCode);

    static GeneralPopupV2* create();
    void draw(Type type); // once
    void open();          // slides ChangeLanguage in
    void close();         // plays KakaoConnectBanner out

    std::function<void()> callback;       // after OK, or after the class was switched
    std::function<void()> secondCallback; // OK of ChangeLanguage, which stays
    std::string message;                  // of Alert and Confirm
    std::string reference;                // where a KakaoConnect type was opened
    std::string classId, classCode;       // of SwitchClass

private:
    void addDim(int alpha);
    void leave(); // and run the callback
    void drawNoInternet();
    void drawMessage();
    void drawChangeLanguage();
    void drawKakaoConnectBanner();
    void drawKakaoConnectPopup();
    void connectKakao(const std::string& event);
    void drawSwitchClass();
    void switchClass();
    void loadProfiles(const std::string& accountId);

    Type type = NoInternet;
    Node* panel = nullptr;
    Skeleton* skeleton = nullptr;
    VeskEditBox* pinEditBox = nullptr;
    bool waiting = false; // for the server
};
