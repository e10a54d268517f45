/*
 * Collects the makers' jobs, stamps each with a hash of everything that decides its result, and
 * compares the stamps with the list of the last run. Jobs that differ are fetched from the shelf
 * or made on several threads, and listed files that no job claims any more are deleted. A mistake
 * found while collecting ends the run before the bundle is touched. The list is written before the
 * work with blank stamps and after it with those of the jobs that succeeded.
 */
#include "art/workshop/workshop.h"

#include <algorithm>
#include <atomic>
#include <mutex>
#include <set>
#include <sstream>
#include <thread>

#include "art/workshop/files.h"
#include "art/workshop/fingerprints.h"
#include "art/workshop/recipe_mistake.h"

namespace fs = std::filesystem;

namespace art
{

Workshop::Workshop(fs::path project, fs::path bundle, Shelf shelf, std::string list)
    : project_(std::move(project)), bundle_(std::move(bundle)), shelf_(std::move(shelf)), list_(std::move(list))
{
}

Workshop::Result Workshop::run(const std::vector<std::unique_ptr<Maker>>& makers)
{
    Result result;
    std::vector<Order> orders = collect(makers, result);
    // Several makers read the same recipes.
    std::sort(result.mistakes.begin(), result.mistakes.end());
    // unique() drops only equal neighbours, hence the sort before it.
    result.mistakes.erase(std::unique(result.mistakes.begin(), result.mistakes.end()), result.mistakes.end());
    if (!result.mistakes.empty()) return result;

    Stamps stamps = readStamps();
    result.removed = removeUnclaimed(orders, stamps);
    // These point into orders, which must stay unchanged until makeAll() is through.
    std::vector<const Order*> due;
    for (const Order& order : orders) {
        // One file that is absent or has another stamp makes the whole job due, as a job makes its
        // files together. A job without files counts as fresh and never runs.
        bool fresh = std::all_of(order.job.files.begin(), order.job.files.end(), [&](const std::string& file) {
            auto stamp = stamps.find(file);
            return stamp != stamps.end() && stamp->second == order.stamp && fs::exists(bundle_ / file);
        });
        if (!fresh) due.push_back(&order);
    }
    // After a removal the list has to be written even with nothing due, or it would still name the
    // removed files.
    if (due.empty() && result.removed == 0) return result;

    // A half-made file must never pass for a finished one, even after an interruption. It stays on the list, or it
    // would outlive its recipe.
    for (const Order* order : due)
        for (const std::string& file : order->job.files) stamps[file] = "";
    fs::create_directories(bundle_);
    writeStamps(stamps);
    makeAll(due, stamps, result);
    writeStamps(stamps);
    return result;
}

std::vector<Workshop::Order> Workshop::collect(const std::vector<std::unique_ptr<Maker>>& makers, Result& result) const
{
    std::vector<Order> orders;
    // Maps each file to the place of the first job that makes it, so that a second claim can name
    // both places.
    std::map<std::string, std::string> claims;
    Fingerprints fingerprints;
    for (const auto& maker : makers) {
        // A maker that throws ends only its own turn. The others are still read, so one run can
        // report the mistakes of several.
        try {
            uint64_t code = fingerprints.ofCode(project_ / maker->codeFolder());
            for (Job& job : maker->jobs(project_)) {
                for (const std::string& file : job.files)
                    if (auto [claim, isNew] = claims.try_emplace(file, job.place); !isNew)
                        result.mistakes.push_back(job.place + ": " + file + " is already made by " + claim->second);
                // The hash runs from the maker's code over the recipe to the inputs, in their
                // order. A change in one of them, or another order of inputs, gives a new stamp.
                uint64_t hash = Fingerprints::ofText(job.recipe, code);
                for (const auto& input : job.inputs)
                    hash = Fingerprints::ofText(std::to_string(fingerprints.ofFile(input)), hash);
                orders.push_back({std::move(job), std::to_string(hash)});
            }
        } catch (const std::exception& mistake) {
            result.mistakes.push_back(mistake.what());
        }
    }
    return orders;
}

size_t Workshop::removeUnclaimed(const std::vector<Order>& orders, Stamps& stamps) const
{
    std::set<std::string> claimed;
    for (const Order& order : orders) claimed.insert(order.job.files.begin(), order.job.files.end());
    // Looks only at this workshop's own list, so files that others put into the bundle are left
    // alone. A file that is already gone still counts as removed.
    return std::erase_if(stamps, [&](const auto& stamp) {
        if (claimed.count(stamp.first)) return false;
        fs::remove(bundle_ / stamp.first);
        return true;
    });
}

// Works through the orders on as many threads as the machine has cores, at least one. The atomic
// counter gives each order to one thread; the mutex guards stamps and result.
void Workshop::makeAll(const std::vector<const Order*>& orders, Stamps& stamps, Result& result) const
{
    std::atomic<size_t> next = 0;
    std::mutex mutex;
    auto work = [&] {
        // With three orders the threads draw 0, 1 and 2, and whoever draws 3 or more is finished.
        for (size_t i; (i = next++) < orders.size();) {
            const auto& [job, stamp] = *orders[i];
            std::string mistake;
            try {
                // Both the shelf's copy and make() need the folders to exist.
                for (const std::string& file : job.files) fs::create_directories((bundle_ / file).parent_path());
                bool isNew = !shelf_.fetch(stamp, job.files, bundle_);
                if (isNew) job.make(bundle_);
                // Checked before keep(), so that an incomplete job doesn't reach the shelf.
                for (const std::string& file : job.files)
                    if (!fs::exists(bundle_ / file)) throw std::runtime_error(file + " was promised, but not made");
                if (isNew) shelf_.keep(stamp, job.files, bundle_);
            } catch (const RecipeMistake& thrown) {
                mistake = thrown.what();
            } catch (const std::exception& thrown) {
                mistake = job.place + ": " + thrown.what();
            }
            // Locked only now, so that the slow work above runs in parallel. A failed job leaves
            // its stamps blank, as run() set them, and so is due again next time.
            std::lock_guard lock(mutex);
            if (!mistake.empty()) {
                result.mistakes.push_back(mistake);
                continue;
            }
            for (const std::string& file : job.files) stamps[file] = stamp;
            result.made += job.files.size();
        }
    };
    std::vector<std::jthread> threads;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) threads.emplace_back(work);
    // Destroying a jthread joins it. Only after this may result be used without the lock.
    threads.clear();
    // Threads finish in varying order; sorting gives the same report each time.
    std::sort(result.mistakes.begin(), result.mistakes.end());
}

fs::path Workshop::stampFile() const
{
    // A bundle "out/app" with the list "stamps" gives "out/app.stamps", beside the bundle.
    return bundle_.string() + "." + list_; // not in what is shipped
}

Workshop::Stamps Workshop::readStamps() const
{
    Stamps stamps;
    if (!fs::exists(stampFile())) return stamps;
    std::istringstream lines(readFile(stampFile()));
    // A line that doesn't have exactly two fields is skipped, and the job of that file is then
    // made anew.
    for (std::string line; std::getline(lines, line);)
        if (auto fields = tabFields(line); fields.size() == 2) stamps[fields[0]] = fields[1];
    return stamps;
}

void Workshop::writeStamps(const Stamps& stamps) const
{
    std::string text;
    for (const auto& [file, stamp] : stamps) text += file + '\t' + stamp + '\n';
    writeFile(stampFile(), text);
}

} // namespace art
