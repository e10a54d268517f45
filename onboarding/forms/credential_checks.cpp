#include "onboarding/forms/credential_checks.h"

#include <random>

#include "foundation/native_alert.h"
#include "foundation/vesk_util.h"

std::string checkEmail(const std::string& address)
{
    return VeskUtil::emailCheck(address) ? "" : "[description]warningwrongemail";
}

std::string checkEmailRepeat(const std::string& address, const std::string& repeat)
{
    return address == repeat ? "" : "[msg]emails do not match";
}

std::string checkPassword(const std::string& password)
{
    constexpr size_t kLeastBytes = 4;
    return password.size() >= kLeastBytes ? "" : "[msg]password too short";
}

std::string checkPasswordRepeat(const std::string& password, const std::string& repeat)
{
    return password == repeat ? "" : "[msg]passwords do not match";
}

bool passesChecks(std::initializer_list<std::string> faults)
{
    for (const std::string& fault : faults) {
        if (fault.empty()) continue;
        NativeAlert::showError(fault);
        return false;
    }
    return true;
}

std::string generatePassword()
{
    constexpr std::string_view kAlphabet = "ABCDEFGHJKLMNPQRSTUVWXYZ2345679";
    constexpr size_t kLength = 16;
    std::random_device entropy; // the games' generator can be seeded, and so foretold
    std::uniform_int_distribution<size_t> place(0, kAlphabet.size() - 1);
    std::string password = "P1";
    while (password.size() < kLength) password += kAlphabet[place(entropy)];
    return password;
}
