#pragma once

#include <string>

#include "service/agents/SdkAgent.h"

namespace DuveRed::Agent {

/// Offers what a store has beyond logins and adverts: its exit dialog, updates, reviews, help and sharing. This base
/// has none of them.
class BaseSpecialAgent : public SdkAgent {
    ZORVAN_CLASS(BaseSpecialAgent, SdkAgent)
public:
    /// Tells the channel that the player has accepted the privacy policy.
    virtual void callPrivacyAgree() {}
    virtual bool callCanShowExitDialog() { return false; }
    virtual std::string callGetChannelId() { return {}; }
    virtual void recvCaptureImage() {}
    virtual void callShare(const std::string& imagePath) {}
    virtual void callShareInLeap() {}
    virtual void recvDoShare() {}
    virtual void recvShareSuccess() {}
    /// Opens the game's forum.
    virtual void callShowBBS() {}
    virtual void callCheckUpdate() {}
    virtual void callReview() {}
    virtual void callCustomerService(const std::string& extra) {}
};

/// Stands in when the distribution names no special agent.
class EmptySpecialAgent final : public BaseSpecialAgent {
    ZORVAN_CLASS(EmptySpecialAgent, BaseSpecialAgent)
public:
    bool IsSdkInited() const override { return true; }
};

/// The usual special agent, which hands its requests to its Java half.
class AndroidSpecialAgent final : public BaseSpecialAgent {
    ZORVAN_CLASS(AndroidSpecialAgent, BaseSpecialAgent)
public:
    void callPrivacyAgree() override { Call("callPrivacyAgree"); }
    bool callCanShowExitDialog() override { return Call<bool>("callCanShowExitDialog"); }
    std::string callGetChannelId() override { return Call<std::string>("callGetChannelId"); }
    void callCheckUpdate() override { Call("callCheckUpdate"); }
    void callReview() override { Call("callReview"); }
    void callCustomerService(const std::string& extra) override { Call("callCustomerService", extra); }
};

/// Serves a store that only takes reviews.
class GooglePlaySpecialAgent final : public BaseSpecialAgent {
    ZORVAN_CLASS(GooglePlaySpecialAgent, BaseSpecialAgent)
public:
    void callReview() override { Call("callReview"); }
};

/// Serves a store that only checks for updates. No configuration can name it, so the hub never makes one.
class GameStoreSpecialAgent final : public BaseSpecialAgent {
    ZORVAN_CLASS(GameStoreSpecialAgent, BaseSpecialAgent)
public:
    void callCheckUpdate() override { Call("callCheckUpdate"); }
};

/// Serves phones without Java, where it does nothing.
class iOSSpecialAgent final : public BaseSpecialAgent {
    ZORVAN_CLASS(iOSSpecialAgent, BaseSpecialAgent)
};

} // namespace DuveRed::Agent
