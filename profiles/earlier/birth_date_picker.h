#pragma once

#include <functional>
#include <string>

#include "ui/popups/vesk_popup_view_cc.h"

class VeskShiftButtonCC;

// A year and a month, each stepped by two arrows.
class BirthDatePicker : public VeskPopupViewCC
{
public:
    using Picked = std::function<void(int year, int month)>;

    static BirthDatePicker* create(int year, int month, Picked whenPicked);
    bool init(int year, int month, Picked whenPicked);

    static std::string getMonthName(int month); // from 1
    // As those at the foot of the first editor.
    static VeskShiftButtonCC* createFootButton(const std::string& titleKey, Color color, std::function<void()> pressed);

private:
    // The arrows don't lead out of the range; a value that lies outside can come in.
    void addRow(const std::string& name, const std::string& captionKey, float y, int& value, int least, int most,
                std::function<std::string(int)> describe);

    int pickerYear_ = 0, pickerMonth_ = 0;
};
