/*
 * Turns requests for adverts by name into Java calls that carry the advert's id and type. The name
 * goes through GetPlacementName once, then CallFor looks up the settings, keeps them in adConfig
 * and makes the call. Linking must come first, because it stores the Java object and sends it the
 * list of placements.
 */
#include "service/agents/JavaAdAgent.h"

#include <charconv>
#include <optional>

#include "engine/core/Describe.h"
#include "engine/storage/JsonShape.h"
#include "service/common/JsonUtil.h"
#include "service/common/ThrottleUtils.h"

namespace DuveRed::Agent {

using Util::JsonUtil;
using Util::ThrottleUtils;

ZORVAN_REGISTER(AndroidAdAgent, GameStoreAdAgent, AggregatorAdAgent);

namespace {

constexpr const char* LoadAdTag = "LoadAd";

struct AggregatorChannel {
    int number;
    const char* name;
};
constexpr AggregatorChannel AggregatorChannels[] = {{1, "Amber"}, {2, "Basalt"}, {3, "Cobalt"}, {23, "Willow"}};

// Accepts the text only if the number fills it after trimming: "23" gives 23, while "23a", an
// empty text or an overflowing number gives nullopt.
std::optional<int> ParseInteger(std::string_view text) {
    text = Zorvan::Trim(text);
    int number = 0;
    const char* const end = text.data() + text.size();
    const auto [read, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc() || read != end) return std::nullopt;
    return number;
}

} // namespace

// Expects a name that GetPlacementName has already converted. A second conversion would add an
// aggregator's suffix twice.
template<class Result> Result JavaAdAgent::CallFor(const std::string& placementName, const std::string& method) {
    adConfig = GetAdByName(placementName);
    return Call<Result>(method, adConfig.adId, Zorvan::NameOf(adConfig.adType));
}

void JavaAdAgent::LinkAgent(Zorvan::JavaRef androidAgent) {
    BaseAdAgent::LinkAgent(std::move(androidAgent));
    // Needs the link made above, since Call reaches Java through it, and so does the aggregator's
    // GetPlacements.
    Call("callSyncAdConfigs", JsonUtil::ToJson(GetPlacements()));
}

void JavaAdAgent::callEntryAdScenario(const std::string& adName) {
    CallFor(GetPlacementName(adName), "callEntryAdScenario");
}

void JavaAdAgent::callLoadAllAd() { Call("callLoadAllAd", JsonUtil::ToJson(GetPlacements())); }

void JavaAdAgent::callLoadAd(const std::string& adName) { CallFor(GetPlacementName(adName), "callLoadAd"); }

void JavaAdAgent::callShowAd(const std::string& adName, Handler onAdComplete, Handler onAdFail, Handler onAdClose) {
    const std::string name = GetPlacementName(adName);
    // The base class gets the handlers before Java is asked to show the advert.
    BaseAdAgent::callShowAd(name, std::move(onAdComplete), std::move(onAdFail), std::move(onAdClose));
    CallFor(name, "callShowAd");
}

bool JavaAdAgent::callIsAdReady(const std::string& adName) {
    return CallFor<bool>(GetPlacementName(adName), "callIsAdReady");
}

void AndroidAdAgent::LinkAgent(Zorvan::JavaRef androidAgent) {
    ThrottleUtils::AddThrottleMethod(
        {.Tag = LoadAdTag, .DetectTimes = 1000, .LimitCounts = 1, .LockTimes = 100, .BaseLockTime = 100});
    JavaAdAgent::LinkAgent(std::move(androidAgent));
}

void AndroidAdAgent::callLoadAd(const std::string& adName) {
    // A refused request is dropped, not queued. callLoadAllAd doesn't pass this check.
    if (ThrottleUtils::CanExecute(LoadAdTag)) JavaAdAgent::callLoadAd(adName);
}

void AndroidAdAgent::callSetAdPersonalized(const std::string& type) { Call("callSetAdPersonalized", type == "0"); }

// Caches only a known name. The id "3" gives "Cobalt"; an id outside the table leaves the text
// empty, so the next call asks Java again.
const std::string& AggregatorAdAgent::GetChannelName() {
    if (!ChannelName.empty()) return ChannelName;
    const std::optional<int> number = ParseInteger(callGetChannelId());
    for (const AggregatorChannel& channel : AggregatorChannels)
        if (channel.number == number) ChannelName = channel.name;
    return ChannelName;
}

std::string AggregatorAdAgent::callGetChannelId() { return Call<std::string>("callGetChannelId"); }

void AggregatorAdAgent::callSetAdPersonalized(const std::string& type) {
    const std::optional<int> number = ParseInteger(type);
    if (!number) throw Zorvan::FormatError("the type of personalisation, \"" + type + "\", is no whole number");
    Call("callSetAdPersonalized", *number);
}

std::vector<AdConfig> AggregatorAdAgent::GetPlacements() {
    // For "Amber" this keeps names such as "x_Amber". While the store is unknown, the suffix is
    // just "_", so only names that end in an underscore remain.
    const std::string suffix = "_" + GetChannelName();
    std::vector<AdConfig> placements = GetConfiguredAds();
    std::erase_if(placements, [&](const AdConfig& ad) { return !ad.adName.ends_with(suffix); });
    return placements;
}

} // namespace DuveRed::Agent
