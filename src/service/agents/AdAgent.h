#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "service/agents/SdkAgent.h"

namespace DuveRed::Agent {

using Config::AdAgentConfig;
using Config::AdConfig;

/// Loads and shows adverts by the names of their placements. What Java reports belongs to the advert that was shown
/// last; each handler runs at most once, a frame after the report.
class BaseAdAgent : public SdkAgent {
    ZORVAN_CLASS(BaseAdAgent, SdkAgent)
public:
    using Handler = std::function<void()>;
    using Handlers = std::map<std::string, Handler>;

    /// These hold the handlers by the advert's name.
    Handlers OnAdShow, OnAdClose, OnAdFail, OnAdComplete, OnAdClick;
    std::string curAdName; ///< Names the advert that was shown last.

    /// Returns null if the configuration is not one for adverts.
    const AdAgentConfig* GetAdAgentConfig() const;
    /// Ignores blanks and capitals. For an unknown name it logs an error and returns an empty placement.
    AdConfig GetAdByName(const std::string& adName) const;
    /// Returns null for an unknown id.
    const AdConfig* GetAdById(const std::string& adId) const;
    static std::string RemoveSpacesAndToLower(const std::string& src);

    virtual void callEntryAdScenario(const std::string& adName) = 0;
    virtual void callLoadAllAd();
    virtual void callInit() {}
    virtual void UpdateADUmpSetting() {}
    virtual void callSetAdPersonalized(const std::string& type) {}
    virtual void callLoadAd(const std::string& adName) = 0;
    /// Has the hub's first advert agent show the advert, or else load it. Returns whether it was ready.
    virtual bool callShowAdOrLoad(const std::string& adName, Handler onAdComplete, Handler onAdNotReady,
                                  Handler onAdFail);
    /// Any handler may be null.
    virtual void callShowAd(const std::string& adName, Handler onAdComplete, Handler onAdFail, Handler onAdClose);
    virtual bool callIsAdReady(const std::string& adName) = 0;

    virtual void recvAdShow(const std::string& adId) { Report(OnAdShow); }
    virtual void recvAdClose(const std::string& adId) { Report(OnAdClose); }
    virtual void recvAdFail(const std::string& adId) { Report(OnAdFail); }
    virtual void recvAdClick(const std::string& adId) { Report(OnAdClick); }
    virtual void recvAdComplete(const std::string& adId) { Report(OnAdComplete); }

    /// Drops the handlers that cannot be due any more once an advert has reported.
    void CleanNoUseAction(const std::string& adName);

protected:
    const std::vector<AdConfig>& GetConfiguredAds() const;

private:
    void Report(Handlers& handlers);
};

/// Stands in when the distribution names no advert agent. Nothing is ever ready.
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
