#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "service/common/Multicast.h"
#include "service/realname/RealNameTypes.h"

namespace Quorlimend::RealName::Wrapper {

/// Says who is logged in, and asks the distribution channel for identities. SetWrapper installs the only instance.
class RealNameWrapper {
public:
    using Action = std::function<void()>;

    /// Whether the distribution channel has sent the identity of its user.
    bool IsHasChannelRealNameData = false;

    virtual ~RealNameWrapper() = default;

    /// Returns the id of the user in the game's own accounts. Empty while nobody is logged in.
    virtual std::string GetUid() const { return uid; }
    virtual void SetUid(std::string value) { uid = std::move(value); }
    virtual bool QuorlimendAccountHasLogin() const { return !GetUid().empty(); }

    virtual bool ChannelHasLogin() const { return !GetChannelUid().empty(); }
    virtual std::string GetChannelUid() const { return channelUid; }
    virtual void SetChannelUid(std::string value) { channelUid = std::move(value); }
    virtual std::string GetChannelName_ChannelUid() const;

    /// Asks the distribution channel for the identity of its user. The answer arrives through the event
    /// OnFetchChannelRealNameDataSuccess.
    virtual void RequesetChannelRealName() {}
    virtual void CallChannelLogin(Action afterLoginSuccessAction, Action afterLoginFailAction) {}

    /// Returns the installed instance. If there is none, installs a default one, for which nobody is logged in.
    static RealNameWrapper& GetWrapper();
    /// Installs an instance. If one is installed already, replaces it only if force is true, and otherwise logs an
    /// error.
    static void SetWrapper(std::shared_ptr<RealNameWrapper> wrapper, bool force);

    // Events that the agent handles once it has started. They are meant for games with a distribution channel. This
    // game raises none of them.

    static inline Utils::Multicast<const std::string&> OnAccountLoginSuccess;
    static inline Utils::Multicast<> OnDownloadSuccess;
    static inline Utils::Multicast<const std::string&> OnChannelLoginSuccess;
    /// Raised when the distribution channel has sent the identity of its user. The arguments are whether the user is
    /// verified, the name, and the date of birth in Unix seconds.
    static inline Utils::Multicast<bool, const std::string&, std::int64_t> OnFetchChannelRealNameDataSuccess;
    /// Raised when a visitor has played as long as the distribution channel allows.
    static inline Utils::Multicast<> OnChannelVisitorAddition;
    /// Raised when the distribution channel reports how long the player has played today. The argument is this time in
    /// seconds.
    static inline Utils::Multicast<std::int32_t> OnChannelPlayedTime;

    /// Raised when the current player has changed. The arguments are the old and the new account.
    static inline Utils::Multicast<const Account&, const Account&> OnSwitchAccount;

private:
    std::string uid, channelUid;
};

} // namespace Quorlimend::RealName::Wrapper

namespace OstraRealName {

/// The RealNameWrapper of this game, which has no distribution channel.
class OstraRealNameWrapper : public Quorlimend::RealName::Wrapper::RealNameWrapper {
public:
    void RequesetChannelRealName() override;
    void CallChannelLogin(Action afterLoginSuccessAction, Action afterLoginFailAction) override;
};

} // namespace OstraRealName
