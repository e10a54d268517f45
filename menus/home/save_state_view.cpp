#include "menus/home/save_state_view.h"

#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "net/network_manager_cc.h"
#include "ui/buttons/picture_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/popups/general_popup.h"
#include "ui/text/line_label.h"
#include "users/sync_manager_cc.h"

using SyncStatus = NetworkManagerCC::SyncStatus;

bool SaveStateView::init()
{
    auto* cloud = Sprite::create("title/save-disable-btn.png");
    setContentSize(cloud->getContentSize());
    place(this, cloud, getMiddle(this));
    return true;
}

void SaveStateView::showSyncStatus(bool downloaded)
{
    auto* network = NetworkManagerCC::getInstance();
    removeChildByName("saveFailed");
    if (network->getSyncStatus() == SyncStatus::confirmed) {
        network->setSyncStatus(SyncStatus::none);
        showSavedBar();
    } else if (network->getSyncStatus() == SyncStatus::sent && !downloaded) {
        showWarning();
    }
}

void SaveStateView::showWarning()
{
    auto* icon = place(this, Sprite::create("title/save-fail-btn.png"), getMiddle(this));
    icon->setName("saveFailed");
    icon->addChild(createTouchArea(icon->getContentSize(), [this] { retry(); }));
}

void SaveStateView::retry()
{
    NetworkManagerCC::getInstance()->setSyncStatus(SyncStatus::sent);
    SyncManagerCC::getInstance()->userDownload([self = Ref<SaveStateView>(this)](bool succeeded, const std::string&) {
        if (!self->isRunning()) return;
        if (succeeded) return self->showSyncStatus(true);
        auto* popup = GeneralPopup::create(nullptr);
        popup->setState(GeneralPopup::NoInternet);
        popup->show(nullptr, true);
    });
}

void SaveStateView::showSavedBar()
{
    constexpr float kHeight = 164, kAbove = 50, kWay = kHeight + kAbove;
    constexpr int kBarZ = 5;
    auto [width, top] = getParent()->getContentSize();
    Vec2 start(width / 2, top + kAbove);
    auto* bar = place(getParent(), ColorLayer::create({155, 224, 180}, {width, kHeight}), start, anchor::bottom, kBarZ);
    bar->setName("savedBar");
    bar->addChild(createTouchArea(bar->getContentSize(), [bar] { bar->runAction(act::moveBy(0.2f, {0, kWay})); }));

    auto* icon = Sprite::create("title/save-icon.png");
    auto* text = createLineLabel(getAppText("[notice]server_save_complete"), 56, palette::ink, 0,
                                 VeskFontManager::getInstance()->getVeskSemiBoldFontName());
    float x = (width - (icon->getContentSize().width + 35 + text->getContentSize().width)) / 2 + 29;
    place(bar, icon, {x, kHeight / 2});
    place(bar, text, {x + 64, kHeight / 2}, anchor::left);

    bar->runAction(act::sequence({act::delay(1), act::moveTo(0.5f, start - Vec2(0, kWay)), act::delay(3),
                                  act::moveTo(0.5f, start + Vec2(0, kWay))}));
}
