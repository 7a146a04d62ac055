#pragma once

#include <string>

namespace Zorvan {
class Data;
}

namespace DuveRed::Config {

/// Reads the distribution's configuration as a plain JSON tree, for the privacy consent. Unlike SdkConfigManager it
/// also accepts the file of the earlier layout. Main thread only.
class GameConfigParse {
public:
    /// Logs a warning when there is no file. Throws a DecryptError or a DataError for a damaged one.
    static void LoadGameConfig();
    /// Loads the tree while there is none. Returns null when there is no file.
    static const Zorvan::Data* GetGameConfigJObject();

    /// Whether the distribution asks for consent. Throws a DataError for a switch that is neither true nor false.
    static bool GetPrivacySwitch();
    static std::string GetDistroId() { return ""; }
    static std::string GetPrivacyGateWay() { return ""; }

    /// A file of the game's assets that cannot be read is logged and reads as empty; any other throws a FileError.
    static std::string ReadFile(const std::string& path);
    /// Whether the file can be read and is not empty.
    static bool CheckFileExist(const std::string& path);
    static std::string Decrypt(const std::string& ciphertext);
    static std::string DecryptXor(const std::string& cypherText, const std::string& password);
};

} // namespace DuveRed::Config
