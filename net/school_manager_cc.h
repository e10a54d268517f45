#pragma once

#include <cstdint>
#include <string>
#include <vector>

// A teacher who is entered on a school's device.
struct Cart {
    std::string name, email;
};

// The carts of a school's device, and the ten minutes of a student's turn.
class SchoolManagerCC
{
public:
    static SchoolManagerCC* getInstance();

    // --- Carts, told apart by their exact address. Every change is stored.
    bool add(const std::string& email, const std::string& name); // false: it is there already
    bool delete_(std::string email);
    bool empty(); // removes all
    std::vector<Cart> getCarts() const { return carts_; }
    std::string getName(const std::string& email) const;

    bool restore(); // whether anything was stored
    void save() const;

    // --- The turn
    void startTimer();
    std::string getCurrentSecond(); // what is left, as "08:59"; the first look starts it

private:
    SchoolManagerCC() { restore(); }

    std::vector<Cart> carts_;
    int64_t timerStart_ = 0; // seconds since 1970
};
