#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "art/workshop/maker.h"
#include "art/workshop/shelf.h"

namespace art
{

// Brings a bundle up to date with the recipes.
class Workshop
{
public:
    // Several may work on one bundle, each with a list of its own of what it has made.
    Workshop(std::filesystem::path project, std::filesystem::path bundle, Shelf shelf = Shelf(),
             std::string list = "stamps");

    struct Result {
        size_t made = 0, removed = 0;
        std::vector<std::string> mistakes;
    };
    Result run(const std::vector<std::unique_ptr<Maker>>& makers);

private:
    struct Order {
        Job job;
        std::string stamp;
    };
    using Stamps = std::map<std::string, std::string>; // a bundle file and what it was made from

    std::vector<Order> collect(const std::vector<std::unique_ptr<Maker>>& makers, Result& result) const;
    size_t removeUnclaimed(const std::vector<Order>& orders, Stamps& stamps) const;
    void makeAll(const std::vector<const Order*>& orders, Stamps& stamps, Result& result) const;
    std::filesystem::path stampFile() const;
    Stamps readStamps() const;
    void writeStamps(const Stamps& stamps) const;

    std::filesystem::path project_, bundle_;
    Shelf shelf_;
    std::string list_;
};

} // namespace art
