#pragma once

#include <cstdint>
#include <set>

// Says that a part of a record has changed since the server last accepted it. It is used like
// a bool, but each marking has a number of its own, so that an upload that succeeds clears
// only what it carried.
class UploadMark
{
public:
    using Changes = std::set<uint64_t>;

    UploadMark(bool marked = false) : change_(marked ? ++lastChange_ : 0) {}
    operator bool() const { return change_ != 0; }

    void carry(Changes& upload) const
    {
        if (change_) upload.insert(change_);
    }
    bool isCarriedBy(const Changes& upload) const { return upload.contains(change_); }

private:
    static inline uint64_t lastChange_ = 0;
    uint64_t change_;
};
