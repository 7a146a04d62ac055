#pragma once

#include <memory>
#include <string>
#include <vector>

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace Quorlimend::Common {

/// What the service modules must know about the game, such as its name and version. SetConfig installs the only
/// instance at program start. If GetConfig is called before SetConfig, it logs an error and installs an empty
/// configuration.
class CommonConfig {
public:
    CommonConfig() = default;
    virtual ~CommonConfig() = default;
    static void Describe(Zorvan::JsonMembers<CommonConfig>& json);

    /// Returns the name of the app store or channel that this build is made for. The identity check chooses its rules
    /// by this name. The name is also part of the key under which this device's records are stored.
    virtual const std::string& GetChannelName() const { return channelName; }
    virtual void SetChannelName(std::string channleName) { channelName = std::move(channleName); }

    /// If true, the game connects to a login server from GetDefaultLoginIPs. If false, it asks the address service for
    /// a login server.
    virtual bool IsUseDefaultServerIP() const { return isUseDefaultServerIP; }
    /// Sets what IsUseDefaultServerIP returns. The game never calls this.
    virtual void SetUseDefaultServerIP(bool value) { isUseDefaultServerIP = value; }
    /// Addresses of login servers with their ports, such as "10.0.0.1:7000".
    virtual const std::vector<std::string>& GetDefaultLoginIPs() const { return defaultLoginIPs; }
    /// Sets what GetDefaultLoginIPs returns. The game never calls this.
    virtual void SetDefaultLoginIPs(std::vector<std::string> value) { defaultLoginIPs = std::move(value); }

    virtual const std::string& GetGameName() const { return gameName; }
    /// Sets what GetGameName returns. The game never calls this.
    virtual void SetGameName(std::string value) { gameName = std::move(value); }
    virtual const std::string& GetGameVersion() const { return gameVersion; }
    virtual void SetGameVersion(std::string version) { gameVersion = std::move(version); }

    /// If true, http addresses are changed to https, and their port is raised by 10000.
    virtual bool IsUseHttps() const { return useHttps; }
    /// Sets what IsUseHttps returns. The game never calls this.
    virtual void SetUseHttps(bool value) { useHttps = value; }

    static CommonConfig& GetConfig();
    /// Installs the configuration. If one is installed already, replaces it only if force is true, and otherwise logs
    /// an error.
    static void SetConfig(std::shared_ptr<CommonConfig> config, bool force);
    /// Returns a new configuration with empty texts. The game never calls this.
    static std::shared_ptr<CommonConfig> GetDefaultConfig() { return std::make_shared<CommonConfig>(); }

private:
    std::string channelName;
    bool isUseDefaultServerIP = false;
    std::vector<std::string> defaultLoginIPs;
    std::string gameName, gameVersion;
    bool useHttps = false;
};

} // namespace Quorlimend::Common
