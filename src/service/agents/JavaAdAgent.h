#pragma once

#include <string>
#include <vector>

#include "service/agents/AdAgent.h"

namespace DuveRed::Agent {

/// An advert agent that forwards each request to a Java object, with the id and the type of the advert.
class JavaAdAgent : public BaseAdAgent {
    ZORVAN_CLASS(JavaAdAgent, BaseAdAgent)
public:
    AdConfig adConfig; ///< The settings of the advert in the latest request to Java.

    void LinkAgent(Zorvan::JavaRef androidAgent) override;
    void callEntryAdScenario(const std::string& adName) override;
    void callLoadAllAd() override;
    void callLoadAd(const std::string& adName) override;
    void callShowAd(const std::string& adName, Handler onAdComplete, Handler onAdFail, Handler onAdClose) override;
    bool callIsAdReady(const std::string& adName) override;

protected:
    /// Converts the name that the game uses for an advert to the advert's name in the configuration.
    virtual std::string GetPlacementName(const std::string& adName) { return adName; }
    /// Returns the advert settings that are sent to the Java object.
    virtual std::vector<AdConfig> GetPlacements() { return GetConfiguredAds(); }

private:
    template<class Result = void> Result CallFor(const std::string& placementName, const std::string& method);
};

/// The usual advert agent on Android. Ignores callLoadAd if it is called again too soon.
class AndroidAdAgent final : public JavaAdAgent {
    ZORVAN_CLASS(AndroidAdAgent, JavaAdAgent)
public:
    void LinkAgent(Zorvan::JavaRef androidAgent) override;
    void callLoadAd(const std::string& adName) override;
    /// Turns personalised adverts on if the type is "0", and otherwise off.
    void callSetAdPersonalized(const std::string& type) override;
};

/// The advert agent for an app store without personalised adverts.
class GameStoreAdAgent final : public JavaAdAgent {
    ZORVAN_CLASS(GameStoreAdAgent, JavaAdAgent)
};

/// The advert agent for an aggregator, a service that combines several small app stores. Each store has its own
/// adverts, whose names end in "_" and the store's name.
class AggregatorAdAgent final : public JavaAdAgent {
    ZORVAN_CLASS(AggregatorAdAgent, JavaAdAgent)
public:
    /// Returns the name of the app store that the game runs in, or an empty text if the store is unknown.
    const std::string& GetChannelName();
    std::string callGetChannelId();
    /// Sends the type of personalisation to Java as a number. Throws a FormatError if type is not a whole number.
    void callSetAdPersonalized(const std::string& type) override;

protected:
    std::string GetPlacementName(const std::string& adName) override { return adName + "_" + GetChannelName(); }
    std::vector<AdConfig> GetPlacements() override;

private:
    std::string ChannelName;
};

} // namespace DuveRed::Agent
