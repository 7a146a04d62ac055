#pragma once

#include <functional>
#include <optional>
#include <string>

#include "service/agents/SdkError.h"
#include "service/common/Multicast.h"

namespace DuveRed::Agent {

class SdkAgent;

/// What the agents and their hub report when the phone has told them something. An event takes any number of handlers,
/// on any thread; a hook holds the one that was assigned last. All are raised on the main thread.
class SdkCallback {
public:
    using Text = const std::string&;
    template<class... Arguments> using Event = Quorlimend::Utils::Multicast<Arguments...>;
    template<class... Arguments> using Hook = std::function<void(Arguments...)>;

    Event<Text, SdkAgent&> onLogin; ///< The text is the channel's login reply.
    Event<const SdkError&, SdkAgent&> onLoginFail;
    Event<SdkAgent&> onLogout;
    Event<Text, SdkAgent&> onSwitchUser; ///< The text is the login reply of the new user.
    Hook<Text, SdkAgent&> onRecvRealName;
    Hook<Text, const std::optional<std::string>&, SdkAgent&> onRealNameResult; ///< Gets the status and the user's id.
    Hook<Text, SdkAgent&> onAddition;
    Hook<Text, SdkAgent&> onAdShow, onAdClose, onAdComplete, onAdClick;
    Hook<Text> onScreenShotNoPermission, onDetectScreenShot, onMediaChange, onAudioFocus;
    Event<Text> onDisAgreePrivacy;
    Hook<Text> onCancelUpdate;

    /// The game may install these two to ask for consent to adverts with a form of its own.
    std::function<bool()> isUmpFormRequired;
    Hook<> showUmpPrivacyForm;

    void OnLogin(Text paramLogin, SdkAgent& agent) const { onLogin(paramLogin, agent); }
    void OnLoginFail(const SdkError& sdkError, SdkAgent& agent) const { onLoginFail(sdkError, agent); }
    void OnLogout(SdkAgent& agent) const { onLogout(agent); }
    void OnSwitchUser(Text loginParam, SdkAgent& agent) const { onSwitchUser(loginParam, agent); }
    void OnRealNameResult(Text extra, const std::optional<std::string>& uid, SdkAgent& agent) const {
        Raise(onRealNameResult, extra, uid, agent);
    }
    void OnAddition(Text extra, SdkAgent& agent) const { Raise(onAddition, extra, agent); }
    void OnDisAgreePrivacy(Text extra) const { onDisAgreePrivacy(extra); }
    void OnCancelUpdate(Text extra) const { Raise(onCancelUpdate, extra); }
    void OnScreenShotNoPermission(Text extra) const { Raise(onScreenShotNoPermission, extra); }
    void OnDetectScreenShot(Text extra) const { Raise(onDetectScreenShot, extra); }
    void OnMediaChange(Text extra) const { Raise(onMediaChange, extra); }
    void OnAudioFocus(Text extra) const { Raise(onAudioFocus, extra); }

private:
    /// Calls a copy, since a handler may replace itself.
    template<class Handler, class... Arguments> static void Raise(Handler handler, Arguments&... arguments) {
        if (handler) handler(arguments...);
    }
};

} // namespace DuveRed::Agent
