#pragma once

#include <string>
#include <vector>

namespace engine
{

// Packaged and written files. Relative names go through the search paths, in order,
// and can't leave them by "..". Nothing is remembered: a file may appear at any time.
class Files
{
public:
    static Files* getInstance();

    std::string getString(const std::string& file) const; // unchanged bytes; "" when missing
    bool exists(const std::string& file) const;
    std::string getFullPath(const std::string& file) const; // "" when missing
    std::string getFullPathIn(const std::string& folder, const std::string& file) const;

    // "" is the bundle's root; relative paths lie below it.
    void setSearchPaths(std::vector<std::string> paths);
    void addSearchPath(const std::string& path, bool front = false);
    void removeSearchPath(const std::string& path);
    const std::vector<std::string>& getOriginalSearchPaths() const { return paths_; }
    const std::vector<std::string>& getSearchPaths() const { return resolved_; } // absolute, same order

    // Off while probing: then getString() doesn't report a missing packaged file.
    void setReportingMissing(bool on) { reporting_ = on; }
    bool isReportingMissing() const { return reporting_; }

    std::string getBundlePath() const { return bundle_; }     // ends in "/"
    std::string getWritablePath() const { return writable_; } // ends in "/"
    void setBundlePath(std::string path);
    void setWritablePath(std::string path); // created when missing

    // Whole new files: true only when everything is on disk.
    bool writeString(const std::string& text, const std::string& fullPath) const;
    bool createDirectory(const std::string& fullPath) const; // with its parents
    bool removeFile(const std::string& fullPath) const;
    std::vector<std::string> listFiles(const std::string& fullPath) const;
    static std::string getExtension(const std::string& file); // lower case, with its dot

private:
    Files();
    void resolve();

    std::string bundle_, writable_;
    std::vector<std::string> paths_{""}, resolved_;
    bool reporting_ = true;
};

} // namespace engine
