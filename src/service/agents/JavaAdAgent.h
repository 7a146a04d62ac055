#pragma once

#include <string>
#include <vector>

#include "service/agents/AdAgent.h"

namespace DuveRed::Agent {

/// An advert agent with a Java half, which it tells the id and the type of each placement.
class JavaAdAgent : public BaseAdAgent {
    ZORVAN_CLASS(JavaAdAgent, BaseAdAgent)
public:
    AdConfig adConfig; ///< Holds the placement of the last call.

    void LinkAgent(Zorvan::JavaRef androidAgent) override;
    void callEntryAdScenario(const std::string& adName) override;
    void callLoadAllAd() override;
    void callLoadAd(const std::string& adName) override;
    void callShowAd(const std::string& adName, Handler onAdComplete, Handler onAdFail, Handler onAdClose) override;
    bool callIsAdReady(const std::string& adName) override;

protected:
    /// Returns the name under which the configuration knows one of the game's adverts.
    virtual std::string GetPlacementName(const std::string& adName) { return adName; }
    /// Returns the placements that Java is told about.
    virtual std::vector<AdConfig> GetPlacements() { return GetConfiguredAds(); }

private:
    template<class Result = void> Result CallFor(const std::string& placementName, const std::string& method);
};

/// The usual advert agent. It drops requests to load that come too quickly.
class AndroidAdAgent final : public JavaAdAgent {
    ZORVAN_CLASS(AndroidAdAgent, JavaAdAgent)
public:
    void LinkAgent(Zorvan::JavaRef androidAgent) override;
    void callLoadAd(const std::string& adName) override;
    /// The type "0" turns personalised adverts on, any other turns them off.
    void callSetAdPersonalized(const std::string& type) override;
};

/// Shows the adverts of a game store, which needs no limit and knows no personalisation.
class GameStoreAdAgent final : public JavaAdAgent {
    ZORVAN_CLASS(GameStoreAdAgent, JavaAdAgent)
};

/// Serves a channel that gathers several smaller ones. Each of those has placements of its own, whose names end in "_"
/// and the sub-channel's name.
class AggregatorAdAgent final : public JavaAdAgent {
    ZORVAN_CLASS(AggregatorAdAgent, JavaAdAgent)
public:
    /// Returns the name of the sub-channel that the game runs in; empty while Java names none that is known.
    const std::string& GetChannelName();
    std::string callGetChannelId();
    /// Throws a FormatError if the type is no whole number.
    void callSetAdPersonalized(const std::string& type) override;

protected:
    std::string GetPlacementName(const std::string& adName) override { return adName + "_" + GetChannelName(); }
    std::vector<AdConfig> GetPlacements() override;

private:
    std::string ChannelName;
};

} // namespace DuveRed::Agent
