#pragma once

namespace localserver
{

// Thrown to fail a request, which then changes nothing. The app has a text for each code.
struct Refusal {
    const char* code;
};

namespace refusal
{
inline constexpr Refusal trouble{"CA00"}; // the server's own, or a request that makes no sense
inline constexpr Refusal noAccount{"CA01"}, emailTaken{"CA04"}, wrongPassword{"CA06"}, hasPassword{"CA08"};
inline constexpr Refusal badEmail{"CA10"}, weakPassword{"CA27"}, badPhone{"CA32"}, phoneTaken{"CA33"},
    wrongCode{"CA38"};
inline constexpr Refusal wrongRemoteCode{"CA21"}, expiredRemoteCode{"CA22"}, wrongClass{"CLS31"}, wrongCartCode{"CC02"};
inline constexpr Refusal foreignChild{"CU01"}, noChild{"CU02"}, tooManyChildren{"CU03"};
inline constexpr Refusal accountRemoved{"CA99"}; // the app signs out and deletes the children
} // namespace refusal

inline void require(bool condition, Refusal otherwise = refusal::trouble)
{
    if (!condition) throw otherwise;
}

} // namespace localserver
