#pragma once

#include <functional>
#include <string>
#include <vector>

#include "host/alert_dialog.h"

// The open alerts, drawn over all scenes; the newest is on top.
class AlertView : public engine::Node
{
public:
    struct Alert {
        std::string id;
        AlertDialog::Texts texts;
        std::function<void(const std::string& id, int button)> dismissed;
        engine::Ref<AlertDialog> dialog;
    };

    // Returns the alert's id. One that says the same as an open one joins it.
    static std::string show(const AlertDialog::Texts& texts,
                            std::function<void(const std::string& id, int button)> dismissed);
    static const std::vector<Alert>& getAlerts();
    // As a finger on the button would.
    static void press(const std::string& id, int button);

    void onExit() override;

private:
    std::vector<Alert> alerts_;
};
