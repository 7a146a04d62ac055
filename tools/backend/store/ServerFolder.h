#pragma once

#include <functional>
#include <string>

#include "backend/Certificate.h"

namespace Zorvan::Backend {

/// The folder in which the back end keeps everything. Only their owner can read its files.
class ServerFolder {
public:
    const std::string database, outbox, content, rules, settings; ///< These are the paths of its files.

    /// Makes the folder if it is missing, for its owner alone. The rights to one that was there before stay as they
    /// are.
    explicit ServerFolder(const std::string& path);

    /// Copies the shipped content and rules, unless the folder has its own. Rules that the owner has never edited are
    /// replaced by those of this version, which know later holidays.
    void AddExamples() const;
    /// Returns the authority that the game pins; it is made at the first start.
    Certificate LoadRoot() const;
    /// Returns the key with which ID numbers are hashed; it is made at the first start.
    std::string LoadIdentityKey() const;

private:
    std::string path;

    void AddRules() const;
    static std::string ReadOrMake(const std::string& file, const std::function<std::string()>& make);
};

} // namespace Zorvan::Backend
