#include "menus/home/expansion_download_popup.h"

#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "net/expansion_download_manager.h"
#include "ui/place.h"
#include "ui/popups/message_panel.h"
#include "ui/run_after.h"
#include "ui/text/fitted_text.h"
#include "ui/text/vesk_label.h"
#include "users/sync_manager_cc.h"

static constexpr Size kNotice{1054, 820}, kShort{1054, 544}, kWide{1364, 670};
static constexpr float kMiddle = kNotice.width / 2, kButtonY = 133, kButtonHeight = 116;
static constexpr Vec2 kBarCorner{82, 178};
static constexpr Size kBar{890, 70};

static ExpansionDownloadManager* downloads()
{
    return ExpansionDownloadManager::getInstance();
}

// Lines end at "\n" only, and shrink to the width.
static VeskLabelV2::Property getStyle(float fontSize, float width = 880, int alignment = 1)
{
    VeskLabelV2::Property style = MessagePanel::getMessageStyle(fontSize, 1.45f, width);
    style.shrinkToFit = true;
    style.alignment = alignment;
    return style;
}

ExpansionDownloadPopup* ExpansionDownloadPopup::create(Node* parent)
{
    return make<ExpansionDownloadPopup>(parent);
}

bool ExpansionDownloadPopup::init(Node* parent)
{
    if (!VeskPopupViewCC::init(parent, Director::getInstance()->getWinSize())) return false;
    setName("ExpansionDownloadPopup");
    showPanel(kNotice);
    return true;
}

void ExpansionDownloadPopup::setState(State state)
{
    isBusy_ = false;
    switch (state) {
    case AskDownload:
        return drawAskDownload();
    case RegionFailed:
    case DownloadFailed:
        return drawFailure();
    case Downloading:
        return drawDownloading();
    case Completed:
        return drawCompleted();
    case Information:
        return drawInformation();
    case ConfirmRedownload:
        return drawConfirmRedownload();
    }
}

// --- The pages

void ExpansionDownloadPopup::showPanel(Size size)
{
    if (panel_) panel_->removeFromParent();
    progressBar_ = progressLabel_ = nullptr;
    addChild(panel_ = MessagePanel::create(size));
}

void ExpansionDownloadPopup::showNotice(const std::string& titleKey)
{
    showPanel(kNotice);
    panel_->addWarningSign();
    panel_->addText(getAppText(titleKey), getStyle(54), {kMiddle, 473});
    panel_->addRule();
}

void ExpansionDownloadPopup::addButton(const std::string& titleKey, bool confirms, float x, float width,
                                       std::function<void()> whenTapped)
{
    auto* button =
        panel_->addButton(titleKey, confirms ? MessagePanel::getConfirmStyle() : MessagePanel::getCancelStyle(),
                          {x, kButtonY}, std::move(whenTapped));
    button->setPreferedSize({width, kButtonHeight});
    button->setName(confirms ? "ok" : "cancel");
}

void ExpansionDownloadPopup::drawAskDownload()
{
    showNotice("data_download_desc_01");
    downloads()->checkDownloadRequired();
    std::string size = downloads()->getTotalSize() + "MB";
    panel_->addText(size, getStyle(54), {kMiddle, 375});
    panel_->addText(getAppText("data_download_tip_02"), getStyle(32), {kMiddle, 292});
    addButton("[button]OK", true, kMiddle, 340, [this] { start(); });
}

void ExpansionDownloadPopup::drawFailure()
{
    showNotice("data_download_fail");
    panel_->addText(getAppText("notice_device_check"), getStyle(44), {kMiddle, 338});
    addButton("[button]OK", true, kMiddle, 471, [this] { setState(AskDownload); });
}

void ExpansionDownloadPopup::drawConfirmRedownload()
{
    showNotice("data_download_desc_02");
    panel_->addText(getAppText("data_download_tip_03"), getStyle(44), {kMiddle, 338});
    addButton("[button]CANCEL", false, 332, 340, [this] { dismiss(true); });
    addButton("[button]OK", true, 723, 340,
              [this] { downloads()->clear() ? setState(AskDownload) : drawNothingMissing(); });
}

// What the app was packed with can't be downloaded again.
void ExpansionDownloadPopup::drawNothingMissing()
{
    showPanel(kShort);
    panel_->addText(getAppText("data_download_nothing"), getStyle(54), {kMiddle, 340});
    addButton("[button]OK", true, kMiddle, 340, [this] { dismiss(true); });
}

void ExpansionDownloadPopup::drawDownloading()
{
    const char* frame = "menu_ui/image-loading-bar-frame.png";
    showPanel(kShort);
    panel_->addText(getAppText("data_download_downloading"), getStyle(54), {kMiddle, 394});
    progressLabel_ = VeskLabel::createLabel("0 / 0MB", 32, {}, VeskFontManager::getInstance()->getVeskRegularFontName(),
                                            palette::blue, Align::right);
    place(panel_, progressLabel_, {kBarCorner.x + kBar.width, 139}, anchor::right);
    place(panel_, ColorLayer::create(palette::ink, kBar), kBarCorner, anchor::bottomLeft);
    progressBar_ = place(panel_, ColorLayer::create({249, 207, 73}, {1, kBar.height}), kBarCorner, anchor::bottomLeft);
    progressBar_->setName("progress");
    place(panel_, Sprite::create(frame), kBarCorner, anchor::bottomLeft);
    place(panel_, Sprite::create(frame), kBarCorner + Vec2(kBar.width, 0), anchor::bottomRight)->setFlippedX(true);

    Ref<ExpansionDownloadPopup> popup(this);
    downloads()->sync([popup] { popup->showProgress(); },
                      [popup](bool succeeded) {
                          if (popup->isRunning()) popup->setState(succeeded ? Completed : DownloadFailed);
                      });
}

void ExpansionDownloadPopup::drawCompleted()
{
    showPanel(kShort);
    panel_->addText(getAppText("[download]Download Completed!"), getStyle(80), {kMiddle, 272});
    auto leave = [popup = Ref<ExpansionDownloadPopup>(this)] {
        if (!popup->isRunning()) return;
        runAfter(popup, 0.7f, [self = popup.get()] { self->finish(); });
    };
    SyncManagerCC::getInstance()->userDownload([leave](bool, const std::string&) { leave(); }, leave);
}

void ExpansionDownloadPopup::drawInformation()
{
    constexpr float kLeft = 104, kCloseY = 124.5f;
    showPanel(kWide);
    place(panel_, Sprite::create("menu_ui/image-info-icon.png"), {127, 564});
    place(panel_, createFittedText(getAppText("data_download_title"), getStyle(80)), {kLeft, 474}, anchor::left);
    std::string tips = getAppText("data_download_tip_01") + "\n" + getAppText("data_download_tip_02");
    place(panel_, createFittedText(tips, getStyle(44, 1139, 0)), {kLeft, 339}, anchor::left);
    place(panel_, ColorLayer::create(palette::blue, {1164, 2}), {100, 197}, anchor::bottomLeft);
    addCloseLink(panel_, "[parents]close", {kLeft, kCloseY});
}

// --- The run

void ExpansionDownloadPopup::start()
{
    if (std::exchange(isBusy_, true)) return;
    downloads()->selectRegion([popup = Ref<ExpansionDownloadPopup>(this)](bool found) {
        if (popup->isRunning()) popup->setState(found ? Downloading : RegionFailed);
    });
}

void ExpansionDownloadPopup::showProgress()
{
    if (!progressBar_) return;
    int percent = std::min(downloads()->getReceivedBytePercentage(), 100);
    progressBar_->setScaleX(float(percent * int(kBar.width) / 100));
    progressLabel_->setString(downloads()->getReceivedSize() + " / " + downloads()->getTotalSize() + "MB");
}

void ExpansionDownloadPopup::finish()
{
    Ref<ExpansionDownloadPopup> keep(this);
    dismiss(false);
    if (auto finished = std::exchange(onFinished, nullptr)) finished();
}
