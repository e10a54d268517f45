#pragma once

#include <string>

#include "profiles/profile_draft.h"
#include "ui/vesk_layer.h"

struct LearningOption;
class VeskButtonCC;
class VeskEditBox;

// What both forms for the current child do, whatever they look like. They are slid in, and slide
// out by themselves.
class ProfileEditor : public VeskLayer
{
public:
    bool init() override;
    void onEnter() override;
    void backKeyPressed() override;

protected:
    static constexpr Color kRule{228, 226, 223};

    virtual void initView() = 0;
    virtual void redraw(); // in another font; the draft stays
    virtual void cancel() = 0;

    std::string getTitle() const;
    static std::string getAccountText(const std::string& key); // with the account's name in it
    VeskButtonCC* createLevelButton(Size size, float inset, float fontSize);
    VeskButtonCC* createInfoButton();
    void setOption(const LearningOption& option, bool on); // may redraw

    void chooseLevel();
    void save();
    void create();
    void leave();

    ProfileDraft draft;
    VeskEditBox* nameBox = nullptr;
    bool busy = false; // waiting for the server, or on its way out

private:
    void updateLevelDesc();
    void showUserDuplicatedMsgIfError();

    VeskButtonCC* levelButton_ = nullptr;
    float levelFontSize_ = 0;
};
