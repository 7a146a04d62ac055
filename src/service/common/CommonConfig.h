#pragma once

#include <memory>
#include <string>
#include <vector>

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace Quorlimend::Common {

/// What every service module has to know of the game. The program installs one for the whole process at its start;
/// reading it before that installs an empty one, with an error in the log.
class CommonConfig {
public:
    CommonConfig() = default;
    virtual ~CommonConfig() = default;
    static void Describe(Zorvan::JsonMembers<CommonConfig>& json);

    /// The distribution channel. It selects the rules for the verification of names and is part of the device's id.
    virtual const std::string& GetChannelName() const { return channelName; }
    virtual void SetChannelName(std::string channleName) { channelName = std::move(channleName); }

    /// Log in at one of the fixed servers instead of asking for one.
    virtual bool IsUseDefaultServerIP() const { return isUseDefaultServerIP; }
    virtual void SetUseDefaultServerIP(bool value) { isUseDefaultServerIP = value; }
    /// Addresses with their ports: "10.0.0.1:7000".
    virtual const std::vector<std::string>& GetDefaultLoginIPs() const { return defaultLoginIPs; }
    virtual void SetDefaultLoginIPs(std::vector<std::string> value) { defaultLoginIPs = std::move(value); }

    virtual const std::string& GetGameName() const { return gameName; }
    virtual void SetGameName(std::string value) { gameName = std::move(value); }
    virtual const std::string& GetGameVersion() const { return gameVersion; }
    virtual void SetGameVersion(std::string version) { gameVersion = std::move(version); }

    /// Turns http addresses into https ones, with the port raised by 10000.
    virtual bool IsUseHttps() const { return useHttps; }
    virtual void SetUseHttps(bool value) { useHttps = value; }

    static CommonConfig& GetConfig();
    /// A second configuration is refused, with an error in the log, unless it is forced.
    static void SetConfig(std::shared_ptr<CommonConfig> config, bool force);
    /// A new one with empty texts.
    static std::shared_ptr<CommonConfig> GetDefaultConfig() { return std::make_shared<CommonConfig>(); }

private:
    std::string channelName;
    bool isUseDefaultServerIP = false;
    std::vector<std::string> defaultLoginIPs;
    std::string gameName, gameVersion;
    bool useHttps = false;
};

} // namespace Quorlimend::Common
