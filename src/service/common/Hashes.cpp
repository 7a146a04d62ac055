/*
 * Turns bytes, texts and files into hash text, and texts into checksums. The text variants pass
 * their bytes to the byte variants. Files take two paths: Utils::MD5 leaves reading to HashFile,
 * while the variants with a hashTime load the whole file through HashFileWith.
 */
#include "service/common/Hashes.h"

#include <filesystem>

#include "engine/core/Text.h"
#include "engine/storage/Files.h"

namespace Quorlimend::Utils {

using namespace Zorvan;

namespace {

template<class ToHash> std::string HashFileWith(const std::string& filePath, ToHash hash) {
    // A folder gives an empty text, like a missing file. An empty file is still hashed.
    return std::filesystem::is_regular_file(filePath) ? hash(Files::ReadBytes(filePath)) : "";
}

} // namespace

std::string MD5::GetHashFromBytes(ByteView originBytes, int hashTime) {
    const std::string digits = ToHex(Zorvan::Hash(HashKind::Md5, originBytes, hashTime));
    // Padding matters if hashTime is 0, since the data itself can be shorter than a hash: the
    // single byte 0xAB becomes 30 zeros and "ab".
    return digits.size() < 32 ? std::string(32 - digits.size(), '0') + digits : digits;
}

std::string MD5::GetHashFromString(const std::string& data, int hashTime) {
    return GetHashFromBytes(AsBytes(data), hashTime);
}

std::string MD5::GetHashFromFile(const std::string& filePath) {
    const auto hash = HashFile(HashKind::Md5, filePath);
    return hash ? ToHex(*hash) : "";
}

std::string MD5::GetBase64HashFromBytes(ByteView bytes, int hashTime, int padLeft) {
    const std::string text = ToBase64(Zorvan::Hash(HashKind::Md5, bytes, hashTime));
    // An MD5 hash has 24 Base64 characters, so a padLeft of 2 leaves 22. The limits make a
    // negative padLeft remove nothing, and keep the unsigned subtraction from wrapping when
    // padLeft exceeds the length.
    return text.substr(0, text.size() - std::min(text.size(), static_cast<std::size_t>(std::max(padLeft, 0))));
}

std::string MD5::GetBase64HashFromString(const std::string& data, int hashTime, int padLeft) {
    return GetBase64HashFromBytes(AsBytes(data), hashTime, padLeft);
}

template<HashKind Kind> std::string SHA<Kind>::GetHashFromFile(const std::string& filePath, int hashTime) {
    return HashFileWith(filePath, [&](ByteView content) { return GetHashFromBytes(content, hashTime); });
}
template class SHA<HashKind::Sha1>;
template class SHA<HashKind::Sha256>;

std::uint32_t StringHash::Hash(const std::string& str) {
    Bytes lowHalves;
    for (std::size_t at = 0; at < str.size();) {
        const char32_t character = NextCodePoint(str, at);
        // In UTF-16, a character above 0xFFFF consists of two units with 10 bits each.
        if (character > 0xFFFF) lowHalves.push_back(static_cast<std::uint8_t>((character - 0x10000) >> 10));
        // The cast keeps the low byte, which is the same in the second UTF-16 unit. U+1F600 thus
        // adds 0x3D and 0x00, while "A" and U+0141 both add 0x41.
        lowHalves.push_back(static_cast<std::uint8_t>(character));
    }
    return Hash(lowHalves);
}

} // namespace Quorlimend::Utils

namespace Quorlimend::Services::Core {

std::string MD5::GetHashFromFile(const std::string& filePath, int hashTime) {
    return Utils::HashFileWith(filePath, [&](Zorvan::ByteView content) { return GetHashFromBytes(content, hashTime); });
}

} // namespace Quorlimend::Services::Core
