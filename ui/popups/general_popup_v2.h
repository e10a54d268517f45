#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"
#include "ui/popups/vesk_layer_modal.h"

// Alerts, questions and a few larger messages on top of a screen. The back key closes them.
// Mostly one call is enough; else: create, set what the type reads, draw, add it to a node.
class GeneralPopupV2 : public Node, public VeskLayerModal
{
public:
    enum Type {
        NoInternet = 0,
        KakaoConnectBanner = 3, // this and the next are drawn by the class KakaoConnect
        KakaoConnectPopup = 4,
        ChangeLanguage = 7,
        SwitchClass = 11, // by the class of that name
        Alert = 12,
        Confirm = 13
    };

    // Without a parent on the running scene. `callback`: after OK.
    static void alert(const std::string& message, std::function<void()> callback, Node* parent = nullptr);
    static void confirm(const std::string& message, std::function<void()> callback);
    static void getErrorMessageAndAlert(const std::string& errorCode);

    static GeneralPopupV2* create();
    bool init() override;
    void draw(Type type); // once
    void open();          // slides ChangeLanguage in

    void onEnter() override;
    void onExit() override;
    void backKeyPressed() override;

    std::function<void()> callback;       // after OK
    std::function<void()> secondCallback; // OK of ChangeLanguage, which stays
    std::string message;                  // of Alert and Confirm

protected:
    void addDim(int alpha);

private:
    void leave(); // and run the callback
    void drawNoInternet();
    void drawMessage();
    void drawChangeLanguage();

    Type type_ = NoInternet;
    Node* panel_ = nullptr;
};
