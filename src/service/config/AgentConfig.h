#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "service/config/UniversalSdkType.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace DuveRed::Config {

// The three enumerations below list the class names of native agents. Some of these classes don't exist in this game.

ZORVAN_NAMED_ENUM(OstraAccountAgent, AndroidAccountAgent = 0, IOSAccountAgent, EmptyAccountAgent,
                  GooglePlayAccountAgent, AggregatorAccountAgent, ChannelAccountAgent, SteamAccountAgent);
ZORVAN_NAMED_ENUM(OstraAdAgent, AndroidAdAgent = 0, EmptyAdAgent, TradPlusIOSAdAgent, TradPlusGooglePlayAdAgent,
                  ToBidIOSAdAgent, ToBidAndroidAdAgent, ToBidGooglePlayAdAgent, ToBidIOSGlobalAdAgent,
                  AggregatorAdAgent, GameStoreAdAgent, TradPlusAndroidAdAgent);
ZORVAN_NAMED_ENUM(OstraSpecialAgent, AndroidSpecialAgent = 0, EmptySpecialAgent, iOSSpecialAgent,
                  GooglePlaySpecialAgent);

/// Agents that are written in Java. Each number is the channel's number times 100, plus 1 for accounts, 3 for special
/// features or 4 for adverts.
ZORVAN_NAMED_ENUM(AndroidAgentType, None = 0, IOS = 100, GoogleAccount = 201, GooglePlaySpecial = 203,
                  Channel3Account = 301, Channel3Special = 303, Channel3Ad, Channel4Account = 401,
                  Channel4Special = 403, Channel4Ad, Channel5Account = 501, Channel5Special = 503, Channel5Ad,
                  Channel6Account = 601, Channel6Special = 603, Channel6Ad, Channel7Account = 701,
                  Channel7Special = 703, Channel7Ad, Channel8Account = 801, Channel8Special = 803, Channel8Ad,
                  Channel9 = 900, Channel9Account, Channel9Special = 903, Channel9Ad, Channel10Account = 1001,
                  Channel10Special = 1003, Channel10Ad, Channel11Account = 1101, Channel11Special = 1103, Channel11Ad,
                  Channel12Account = 1201, Channel12Special = 1203, Channel12Ad, Channel13Account = 1301,
                  Channel13Special = 1303, Channel13Ad, Channel14Account = 1401, Channel14Special = 1403, Channel14Ad,
                  Channel15Account = 1501, Channel15Special = 1503, Channel15Ad, Channel16Account = 1601,
                  Channel16Special = 1603, Channel16Ad, Channel17Account = 1701, Channel17Special = 1703, Channel17Ad,
                  Channel18Account = 1801, Channel18Special = 1803, Channel18Ad, Channel19Account = 1901,
                  Channel19Special = 1903, Channel19Ad, Channel20Account = 2001, Channel20Special = 2003, Channel20Ad,
                  Channel21Account = 2101, Channel21Special = 2103, Channel21Ad, Channel22Account = 2201,
                  Channel22Special = 2203, Channel22Ad);

ZORVAN_NAMED_ENUM(AdType, RewardVideo = 0, Interstitial, Banner, Splash);

/// The Java class behind a native agent, and its version.
struct AndroidAgentInfo {
    AndroidAgentType androidAgent = AndroidAgentType::None;
    std::string version{};

    static void Describe(Zorvan::JsonMembers<AndroidAgentInfo>& json);
};

/// One place in the game where an advert can be shown.
struct AdConfig {
    AdType adType = AdType::RewardVideo;
    /// The name by which the game refers to this placement.
    std::string adName{};
    /// The id of this placement in the advert network.
    std::string adId{};
    std::string sceneId{}; ///< Content may set it, but nothing uses it.

    static void Describe(Zorvan::JsonMembers<AdConfig>& json);
};

/// The base of the configurations of native agents. AgentHub creates one agent for each configuration.
struct AgentConfig {
    using Params = std::map<std::string, std::string>;

    UniversalSdkType universalType = UniversalSdkType::Unknown;
    std::optional<AndroidAgentInfo> androidAgentInfo;
    std::optional<Params> sdkParams = Params();

    virtual ~AgentConfig() = default;
    /// Returns the class name of the agent.
    virtual std::string GetOstraAgentName() const = 0;
    static void Describe(Zorvan::JsonMembers<AgentConfig>& json);

    /// Returns T::Empty(), or null if T has no such function. The game never calls this.
    template<class T> static std::shared_ptr<T> GetEmptyConfig() {
        if constexpr (requires { T::Empty(); })
            return T::Empty();
        else
            return nullptr;
    }
};

/// Configures an agent that logs players in.
struct AccountAgentConfig final : AgentConfig {
    OstraAccountAgent ostraAgent = OstraAccountAgent::AndroidAccountAgent;

    /// Returns the configuration that is used if the build lists no account agent.
    static std::shared_ptr<AccountAgentConfig> Empty();
    std::string GetOstraAgentName() const override { return Zorvan::NameOf(ostraAgent); }
    static void Describe(Zorvan::JsonMembers<AccountAgentConfig>& json);
};

/// Configures an agent that shows adverts.
struct AdAgentConfig final : AgentConfig {
    OstraAdAgent ostraAgent = OstraAdAgent::AndroidAdAgent;
    std::vector<AdConfig> ads;

    /// Returns the configuration that is used if the build lists no advert agent.
    static std::shared_ptr<AdAgentConfig> Empty();
    std::string GetOstraAgentName() const override { return Zorvan::NameOf(ostraAgent); }
    static void Describe(Zorvan::JsonMembers<AdAgentConfig>& json);
};

/// Configures a special agent, which gives access to features of an app store such as reviews and updates.
struct SpecialAgentConfig final : AgentConfig {
    OstraSpecialAgent ostraAgent = OstraSpecialAgent::AndroidSpecialAgent;

    /// Returns the configuration that is used if the build lists no special agent.
    static std::shared_ptr<SpecialAgentConfig> Empty();
    std::string GetOstraAgentName() const override { return Zorvan::NameOf(ostraAgent); }
    static void Describe(Zorvan::JsonMembers<SpecialAgentConfig>& json);
};

} // namespace DuveRed::Config
