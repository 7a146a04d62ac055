#pragma once

#include <string>

#include "service/agents/SdkAgent.h"

namespace DuveRed::Agent {

/// The base class of agents for special features of an app store, such as updates, reviews and sharing. The game never
/// uses these features.
class BaseSpecialAgent : public SdkAgent {
    ZORVAN_CLASS(BaseSpecialAgent, SdkAgent)
public:
    /// Tells the app store that the player has accepted the privacy policy.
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

/// Used if the game's configuration names no special agent. Does nothing.
class EmptySpecialAgent final : public BaseSpecialAgent {
    ZORVAN_CLASS(EmptySpecialAgent, BaseSpecialAgent)
public:
    bool IsSdkInited() const override { return true; }
};

/// The usual special agent on Android. Forwards its requests to a Java object.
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

/// The special agent for an app store that offers only reviews.
class GooglePlaySpecialAgent final : public BaseSpecialAgent {
    ZORVAN_CLASS(GooglePlaySpecialAgent, BaseSpecialAgent)
public:
    void callReview() override { Call("callReview"); }
};

/// The special agent for an app store that offers only a check for updates. The configuration can't name this class, so
/// AgentHub never creates it.
class GameStoreSpecialAgent final : public BaseSpecialAgent {
    ZORVAN_CLASS(GameStoreSpecialAgent, BaseSpecialAgent)
public:
    void callCheckUpdate() override { Call("callCheckUpdate"); }
};

/// The special agent for phones without Java. Does nothing.
class iOSSpecialAgent final : public BaseSpecialAgent {
    ZORVAN_CLASS(iOSSpecialAgent, BaseSpecialAgent)
};

} // namespace DuveRed::Agent
