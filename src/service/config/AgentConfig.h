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

// The members of these three enumerations are the class names of agents. Not every one has a class in this game.

ZORVAN_NAMED_ENUM(OstraAccountAgent, AndroidAccountAgent = 0, IOSAccountAgent, EmptyAccountAgent,
                  GooglePlayAccountAgent, AggregatorAccountAgent, ChannelAccountAgent, SteamAccountAgent);
ZORVAN_NAMED_ENUM(OstraAdAgent, AndroidAdAgent = 0, EmptyAdAgent, TradPlusIOSAdAgent, TradPlusGooglePlayAdAgent,
                  ToBidIOSAdAgent, ToBidAndroidAdAgent, ToBidGooglePlayAdAgent, ToBidIOSGlobalAdAgent,
                  AggregatorAdAgent, GameStoreAdAgent, TradPlusAndroidAdAgent);
ZORVAN_NAMED_ENUM(OstraSpecialAgent, AndroidSpecialAgent = 0, EmptySpecialAgent, iOSSpecialAgent,
                  GooglePlaySpecialAgent);

/// The agents on the Java side, whose class names are made from these names. The hundreds tell the channel, and the
/// last digit tells the kind.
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

/// Names the Java counterpart of an agent.
struct AndroidAgentInfo {
    AndroidAgentType androidAgent = AndroidAgentType::None;
    std::string version{};

    static void Describe(Zorvan::JsonMembers<AndroidAgentInfo>& json);
};

/// One place in the game where an advert can be shown.
struct AdConfig {
    AdType adType = AdType::RewardVideo;
    /// The game knows the placement by this name.
    std::string adName{};
    /// The advert network knows it by this id.
    std::string adId{};
    std::string sceneId{};

    static void Describe(Zorvan::JsonMembers<AdConfig>& json);
};

/// Tells the agent hub to create one agent, and what to hand to it.
struct AgentConfig {
    using Params = std::map<std::string, std::string>;

    UniversalSdkType universalType = UniversalSdkType::Unknown;
    std::optional<AndroidAgentInfo> androidAgentInfo;
    std::optional<Params> sdkParams = Params();

    virtual ~AgentConfig() = default;
    /// Returns the class name of the agent.
    virtual std::string GetOstraAgentName() const = 0;
    static void Describe(Zorvan::JsonMembers<AgentConfig>& json);

    /// Returns the Empty of a kind of configuration, and null for any other type.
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

    /// Makes the configuration that stands in when a build lists no agent of this kind.
    static std::shared_ptr<AccountAgentConfig> Empty();
    std::string GetOstraAgentName() const override { return Zorvan::NameOf(ostraAgent); }
    static void Describe(Zorvan::JsonMembers<AccountAgentConfig>& json);
};

/// Configures an agent that shows adverts.
struct AdAgentConfig final : AgentConfig {
    OstraAdAgent ostraAgent = OstraAdAgent::AndroidAdAgent;
    std::vector<AdConfig> ads;

    static std::shared_ptr<AdAgentConfig> Empty();
    std::string GetOstraAgentName() const override { return Zorvan::NameOf(ostraAgent); }
    static void Describe(Zorvan::JsonMembers<AdAgentConfig>& json);
};

/// Configures an agent for whatever else a channel offers.
struct SpecialAgentConfig final : AgentConfig {
    OstraSpecialAgent ostraAgent = OstraSpecialAgent::AndroidSpecialAgent;

    static std::shared_ptr<SpecialAgentConfig> Empty();
    std::string GetOstraAgentName() const override { return Zorvan::NameOf(ostraAgent); }
    static void Describe(Zorvan::JsonMembers<SpecialAgentConfig>& json);
};

} // namespace DuveRed::Config
