/*
 * Lays out the server's folder and fills it on demand. ReadOrMake is the common path: it writes a
 * file only if there is none, then reads it back, so a first start and later ones return the same
 * text. AddRules goes further and may replace a file that exists.
 */
#include "backend/store/ServerFolder.h"

#include <filesystem>

#include "ShippedExamples.h"
#include "backend/store/Secrets.h"
#include "engine/crypto/Bytes.h"
#include "engine/storage/Files.h"

namespace Zorvan::Backend {

ServerFolder::ServerFolder(const std::string& path)
    : database(path + "/server.db"), outbox(path + "/outbox.txt"), content(path + "/content.json"),
      rules(path + "/rules.json"), settings(path + "/service.json"), path(path) {
    if (std::filesystem::create_directories(path))
        std::filesystem::permissions(path, std::filesystem::perms::owner_all);
}

void ServerFolder::AddExamples() const {
    ReadOrMake(content, [] { return ShippedContent; });
    AddRules();
}

void ServerFolder::AddRules() const {
    // Folders of the first version have no record, only these rules.
    constexpr std::string_view firstDigest = "e61c04250b1a1f650de2b5b49be48a56865f735661e22886d15713d9e8a8d603";
    // The record holds the digest of the rules that were last copied here, which tells an
    // untouched older copy from an edited one.
    const std::string record = path + "/rules.shipped";
    const std::string shippedDigest =
        std::filesystem::exists(record) ? Files::ReadText(record) : std::string(firstDigest);
    const std::string present = ReadOrMake(rules, [] { return ShippedRules; });
    // Rules that match neither the shipped text nor the recorded digest were edited, so they and
    // the record stay.
    if (present != ShippedRules && HashSecret(present) != shippedDigest) return;
    // The rules are written before the record. If the program stops in between, the next start
    // finds the shipped text and completes the record. In the other order, the old rules would
    // look edited.
    Files::Write(rules, ShippedRules, Files::Readers::OwnerOnly);
    Files::Write(record, HashSecret(ShippedRules), Files::Readers::OwnerOnly);
}

Certificate ServerFolder::LoadRoot() const {
    // Ten years of 365 days and three leap days make 3653.
    constexpr int tenYears = 3653;
    const std::string file = path + "/root.pem";
    const auto make = [] { return Certificate::MakeRoot("Zorvan local server", tenYears).ToPemWithKey(); };
    try {
        return Certificate::FromPemWithKey(ReadOrMake(file, make));
    } catch (const CryptoError& error) {
        throw CryptoError(file + ": " + error.what());
    }
}

// If the file is deleted, a new key is made, and hashes made with the old one no longer match.
std::string ServerFolder::LoadIdentityKey() const { return ReadOrMake(path + "/identity.key", &MakeToken); }

std::string ServerFolder::ReadOrMake(const std::string& file, const std::function<std::string()>& make) {
    if (!std::filesystem::exists(file)) Files::Write(file, make(), Files::Readers::OwnerOnly);
    return Files::ReadText(file);
}

} // namespace Zorvan::Backend
