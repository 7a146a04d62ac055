#pragma once

#include <string>

namespace Zorvan {
class Data;
}

namespace DuveRed::Config {

/// Reads the distribution's configuration as a JSON tree. Also accepts the file of older versions, abo.bytes. The game
/// never uses this class: see SdkConfigManager. Main thread only.
class GameConfigParse {
public:
    /// Loads the configuration from its file. Logs a warning if there is no file. Throws a DecryptError or a DataError
    /// if the file is damaged.
    static void LoadGameConfig();
    /// Returns the configuration, or null if there is no file. The file is read at the first call.
    static const Zorvan::Data* GetGameConfigJObject();

    /// Whether the distribution asks for consent to the privacy policy. Throws a DataError if the switch is neither
    /// true nor false.
    static bool GetPrivacySwitch();
    static std::string GetDistroId() { return ""; }
    static std::string GetPrivacyGateWay() { return ""; }

    /// Returns the file's text. If a file among the game's assets can't be read, logs an error and returns an empty
    /// text. For any other file, throws a FileError.
    static std::string ReadFile(const std::string& path);
    /// Whether the file can be read and is not empty.
    static bool CheckFileExist(const std::string& path);
    static std::string Decrypt(const std::string& ciphertext);
    static std::string DecryptXor(const std::string& cypherText, const std::string& password);
};

} // namespace DuveRed::Config
