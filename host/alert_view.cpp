#include "host/alert_view.h"

static AlertView* getShown()
{
    return dynamic_cast<AlertView*>(Director::getInstance()->getOverlay());
}

std::string AlertView::show(const AlertDialog::Texts& texts, std::function<void(const std::string&, int)> dismissed)
{
    static int count = 0;
    if (!getShown()) Director::getInstance()->setOverlay(make<AlertView>());
    auto& alerts = getShown()->alerts_;
    if (auto same = std::ranges::find(alerts, texts, &Alert::texts); same != alerts.end()) {
        same->dismissed = [first = std::move(same->dismissed), dismissed](const std::string& id, int button) {
            if (first) first(id, button);
            if (dismissed) dismissed(id, button);
        };
        return same->id;
    }
    std::string id = "alert-" + std::to_string(++count);
    auto dialog = AlertDialog::create(texts, [id](int button) { press(id, button); });
    getShown()->addChild(dialog);
    alerts.push_back({id, texts, std::move(dismissed), dialog});
    return id;
}

const std::vector<AlertView::Alert>& AlertView::getAlerts()
{
    static const std::vector<Alert> none;
    auto view = getShown();
    return view ? view->alerts_ : none;
}

void AlertView::press(const std::string& id, int button)
{
    Ref<AlertView> view = getShown();
    if (!view) return;
    auto& alerts = view->alerts_;
    auto found = std::find_if(alerts.begin(), alerts.end(), [&](auto& alert) { return alert.id == id; });
    if (found == alerts.end()) return;
    Alert alert = std::move(*found);
    alerts.erase(found);
    alert.dialog->removeFromParent();
    if (alerts.empty()) Director::getInstance()->setOverlay(nullptr);
    if (!alert.dismissed) return;
    Director::getInstance()->getScheduler()->performOnMainThread(
        [id = alert.id, dismissed = std::move(alert.dismissed), button] { dismissed(id, button); });
}

void AlertView::onExit()
{
    Node::onExit();
    removeAllChildren();
    alerts_.clear();
}
