#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "service/common/Multicast.h"
#include "service/realname/RealNameTypes.h"

namespace Quorlimend::RealName::Wrapper {

/// Tells the agent who is logged in, and carries its questions to the distribution channel. The game installs one for
/// the whole process.
class RealNameWrapper {
public:
    using Action = std::function<void()>;

    /// The channel has delivered the identity of its user.
    bool IsHasChannelRealNameData = false;

    virtual ~RealNameWrapper() = default;

    /// The user of the game's own accounts. The id is empty while nobody is logged in.
    virtual std::string GetUid() const { return uid; }
    virtual void SetUid(std::string value) { uid = std::move(value); }
    virtual bool QuorlimendAccountHasLogin() const { return !GetUid().empty(); }

    virtual bool ChannelHasLogin() const { return !GetChannelUid().empty(); }
    virtual std::string GetChannelUid() const { return channelUid; }
    virtual void SetChannelUid(std::string value) { channelUid = std::move(value); }
    virtual std::string GetChannelName_ChannelUid() const;

    /// Asks the channel for its user's identity. The answer comes through OnFetchChannelRealNameDataSuccess.
    virtual void RequesetChannelRealName() {}
    virtual void CallChannelLogin(Action afterLoginSuccessAction, Action afterLoginFailAction) {}

    /// Before a provider is installed, this installs one for which nobody is logged in.
    static RealNameWrapper& GetWrapper();
    /// A second provider is refused, with an error in the log, unless it is forced.
    static void SetWrapper(std::shared_ptr<RealNameWrapper> wrapper, bool force);

    // The game raises these, and the agent listens once it has started.

    static inline Utils::Multicast<const std::string&> OnAccountLoginSuccess;
    static inline Utils::Multicast<> OnDownloadSuccess;
    static inline Utils::Multicast<const std::string&> OnChannelLoginSuccess;
    /// The arguments are whether the user is verified, their name, and their birth in Unix seconds.
    static inline Utils::Multicast<bool, const std::string&, std::int64_t> OnFetchChannelRealNameDataSuccess;
    /// A visitor has used up the time that the channel gives them.
    static inline Utils::Multicast<> OnChannelVisitorAddition;
    /// The argument is the seconds played today.
    static inline Utils::Multicast<std::int32_t> OnChannelPlayedTime;

    /// The agent has noticed that somebody else is playing. The arguments are the old account and the new one.
    static inline Utils::Multicast<const Account&, const Account&> OnSwitchAccount;

private:
    std::string uid, channelUid;
};

} // namespace Quorlimend::RealName::Wrapper

namespace OstraRealName {

/// The provider of this game, which has no channel to ask.
class OstraRealNameWrapper : public Quorlimend::RealName::Wrapper::RealNameWrapper {
public:
    void RequesetChannelRealName() override;
    void CallChannelLogin(Action afterLoginSuccessAction, Action afterLoginFailAction) override;
};

} // namespace OstraRealName
