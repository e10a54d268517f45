#pragma once

#include <functional>
#include <string>

class UserInfoCC;

// The current child as a form holds it: nothing reaches the record before save(), and no other child's, whoever is
// current by then.
class ProfileDraft
{
public:
    struct Options {
        bool dyslexicFont = false, numpad = false, leftHanded = false, help = true, metricOnly = true;
    };
    enum class Outcome { created, limitReached, nameTaken, failed, cancelled };
    using Done = std::function<void(Outcome outcome, const std::string& error)>; // the error is a text to show

    // Without a current child it begins a new one. Who is signed in makes new children in the account.
    static ProfileDraft load();

    // --- What a form accepts
    static bool isName(const std::string& typed); // neither empty nor what a child without one is called
    static bool isBirthYear(int year) { return year >= 2000 && year <= getCurrentYear(); }
    static bool isBirthMonth(int month) { return month >= 1 && month <= 12; }
    static int getCurrentYear();

    bool isNew() const { return isNew_; }
    void shareBirthday() const; // with the level choice, which proposes a level by it to who has no name yet
    void reloadLevel();         // the level choice writes straight into the record

    void save(); // into the record and its files, marked for upload
    // And to the server at once, if somebody is signed in. The account takes a child that isn't in it yet, if it can.
    void saveAndUpload(const std::function<void()>& done);
    // Saves a new child and registers it, if there is room; the user manager says when there is none.
    void create(const Done& done);
    // Forgets a new child, or takes back a level that was chosen meanwhile. The font follows.
    void discard() const;

    // Registers a new child as its record stands: on the server first if it is to be synced.
    void registerChild(const Done& done) const;

    std::string name; // as screens show it
    int birthYear = 2000, birthMonth = 1;
    int level = 0; // 0: none chosen yet
    Options options;
    bool isSync = false;

private:
    void logCreation() const;

    UserInfoCC* child_ = nullptr;
    bool isNew_ = false;
    int savedLevel_ = 0;
};
