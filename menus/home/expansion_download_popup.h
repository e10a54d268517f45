#pragma once

#include <functional>
#include <string>

#include "ui/popups/vesk_popup_view_cc.h"

class MessagePanel;

// Asks for the missing bundles and shows them coming. The back key doesn't close it.
class ExpansionDownloadPopup : public VeskPopupViewCC
{
public:
    enum State {
        AskDownload = 0,
        RegionFailed = 1,
        Downloading = 2,
        Completed = 3,
        Information = 4,
        ConfirmRedownload = 5,
        DownloadFailed = 6
    };

    static ExpansionDownloadPopup* create(Node* parent);
    bool init(Node* parent);
    void setState(State state); // draws it anew
    void backKeyPressed() override {}

    std::function<void()> onFinished; // when it has closed after a download

private:
    void showPanel(Size size);
    void showNotice(const std::string& titleKey);
    void addButton(const std::string& titleKey, bool confirms, float x, float width, std::function<void()> whenTapped);

    void drawAskDownload();
    void drawFailure();
    void drawConfirmRedownload();
    void drawDownloading();
    void drawCompleted();
    void drawNothingMissing();
    void drawInformation();

    void start();
    void showProgress();
    void finish();

    MessagePanel* panel_ = nullptr;
    Label* progressLabel_ = nullptr;
    Node* progressBar_ = nullptr;
    bool isBusy_ = false; // a region is being chosen
};
