#include "school/school_form_view.h"

#include "foundation/localization_manager.h"
#include "onboarding/styles.h"
#include "school/looks.h"
#include "ui/buttons/vesk_shift_button_cc.h"

using namespace Onboarding201910;
using school::fontColorMain;

bool SchoolFormView::initForm(Size size, Completion completion)
{
    if (!initPanel(size, 160)) return false;
    completion_ = std::move(completion);
    addCrossLink(this, "common_ui/info_button_close.png", getAppText("[school]close"), {104, 128},
                 [this] { dismiss(true); });
    return true;
}

void SchoolFormView::addHeading(const std::string& titleKey)
{
    addText(this, getAppText(titleKey), styles::line(80, kFormSize.width - 2 * kLeft, fontColorMain), {kLeft, kTitleY},
            anchor::topLeft);
}

VeskTextFieldCC* SchoolFormView::addRow(const std::string& name, const std::string& placeholderKey, float top)
{
    VeskTextFieldCC* field = addField(name, getAppText(placeholderKey), kField, {kLeft, top});
    field->setName(name + "Field");
    return field;
}

void SchoolFormView::addSubmitButton(const std::string& titleKey, const std::string& font, float fontSize, float width,
                                     float top, std::function<void()> tapped)
{
    auto* button =
        VeskShiftButtonCC::create({width, kField.size.height}, 4, 8, Color::white, fontColorMain, fontColorMain);
    button->setName("submit");
    button->setTitle(getAppText(titleKey), font, fontSize, fontColorMain);
    button->addPressedCallback([this, tapped = std::move(tapped)] {
        fields_->detachAll();
        tapped();
    });
    place(this, button, {kButtonX, top}, anchor::topLeft);
}

void SchoolFormView::complete()
{
    if (auto completion = completion_) completion(true);
}
