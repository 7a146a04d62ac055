/*
 * Creates a uniquely named folder and deletes it with all its content on destruction, so it has to
 * outlive whatever still uses its files.
 */
#pragma once

#include <filesystem>
#include <string>

#include <unistd.h>

/// An empty folder that is gone after the test.
class TemporaryFolder {
public:
    TemporaryFolder() : path(std::filesystem::temp_directory_path() / "zorvan-test-XXXXXX") {
        // Replaces the six X in place, so path holds the real name afterwards.
        if (!mkdtemp(path.data())) throw std::runtime_error("no temporary folder");
    }
    ~TemporaryFolder() { std::filesystem::remove_all(path); }
    TemporaryFolder(const TemporaryFolder&) = delete;

    const std::string& GetPath() const { return path; }
    std::string operator/(const std::string& name) const { return path + "/" + name; }

private:
    std::string path;
};
