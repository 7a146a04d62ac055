#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "service/agents/SdkAgent.h"

namespace DuveRed::Agent {

using Config::AdAgentConfig;
using Config::AdConfig;

/// The base class of agents that load and show adverts. The game's configuration lists the adverts by name. The game
/// never shows an advert.
class BaseAdAgent : public SdkAgent {
    ZORVAN_CLASS(BaseAdAgent, SdkAgent)
public:
    using Handler = std::function<void()>;
    using Handlers = std::map<std::string, Handler>;

    /// The handlers that run when an advert is shown, is closed, fails, is completed or is clicked. The key is the name
    /// of the advert. Each handler runs at most once.
    Handlers OnAdShow, OnAdClose, OnAdFail, OnAdComplete, OnAdClick;
    std::string curAdName; ///< The advert that was shown last. Messages from Java refer to this advert.

    /// Returns the agent's configuration, or null if it isn't an AdAgentConfig.
    const AdAgentConfig* GetAdAgentConfig() const;
    /// Returns the settings of the advert with this name. Ignores spaces and letter case. If there is no such advert,
    /// logs an error and returns empty settings.
    AdConfig GetAdByName(const std::string& adName) const;
    /// Returns the settings of the advert with this id, or null if there is no such advert. The game never calls this.
    const AdConfig* GetAdById(const std::string& adId) const;
    static std::string RemoveSpacesAndToLower(const std::string& src);

    virtual void callEntryAdScenario(const std::string& adName) = 0;
    virtual void callLoadAllAd();
    /// Does nothing, and the game never calls this.
    virtual void callInit() {}
    /// Does nothing, and the game never calls this.
    virtual void UpdateADUmpSetting() {}
    virtual void callSetAdPersonalized(const std::string& type) {}
    virtual void callLoadAd(const std::string& adName) = 0;
    /// Shows the advert if it is ready, and otherwise loads it. Uses the hub's first advert agent, not this one.
    /// Returns whether the advert was ready. The game never calls this.
    virtual bool callShowAdOrLoad(const std::string& adName, Handler onAdComplete, Handler onAdNotReady,
                                  Handler onAdFail);
    /// Shows the advert with this name. Any handler may be null.
    virtual void callShowAd(const std::string& adName, Handler onAdComplete, Handler onAdFail, Handler onAdClose);
    virtual bool callIsAdReady(const std::string& adName) = 0;

    virtual void recvAdShow(const std::string& adId) { Report(OnAdShow); }
    virtual void recvAdClose(const std::string& adId) { Report(OnAdClose); }
    virtual void recvAdFail(const std::string& adId) { Report(OnAdFail); }
    virtual void recvAdClick(const std::string& adId) { Report(OnAdClick); }
    virtual void recvAdComplete(const std::string& adId) { Report(OnAdComplete); }

    /// Removes the advert's handlers from OnAdShow, OnAdFail and OnAdClick. Called when one of the advert's handlers is
    /// about to run.
    void CleanNoUseAction(const std::string& adName);

protected:
    const std::vector<AdConfig>& GetConfiguredAds() const;

private:
    void Report(Handlers& handlers);
};

/// Used if the game's configuration names no advert agent. No advert is ever ready.
class EmptyAdAgent final : public BaseAdAgent {
    ZORVAN_CLASS(EmptyAdAgent, BaseAdAgent)
public:
    bool IsSdkInited() const override { return true; }
    void callEntryAdScenario(const std::string& adName) override {}
    void callLoadAllAd() override {}
    void callLoadAd(const std::string& adName) override {}
    bool callIsAdReady(const std::string& adName) override { return false; }
};

} // namespace DuveRed::Agent
