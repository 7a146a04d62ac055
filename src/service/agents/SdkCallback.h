#pragma once

#include <functional>
#include <optional>
#include <string>

#include "service/agents/SdkError.h"
#include "service/common/Multicast.h"

namespace DuveRed::Agent {

class SdkAgent;

/// Events that are raised on the main thread when the phone reports something, such as a finished login. An Event can
/// have many handlers, and a Hook only one. The game sets none of the hooks.
class SdkCallback {
public:
    using Text = const std::string&;
    template<class... Arguments> using Event = Quorlimend::Utils::Multicast<Arguments...>;
    template<class... Arguments> using Hook = std::function<void(Arguments...)>;

    Event<Text, SdkAgent&> onLogin; ///< Raised after a login at an app store. The text is the app store's reply.
    Event<const SdkError&, SdkAgent&> onLoginFail;
    Event<SdkAgent&> onLogout;
    /// Raised when an app store has switched to another user. The text is the app store's reply to the new login.
    Event<Text, SdkAgent&> onSwitchUser;
    Hook<Text, SdkAgent&> onRecvRealName; ///< Nothing raises this.
    /// Raised when the phone reports the result of an identity check. The arguments are the result, the user's id and
    /// the agent.
    Hook<Text, const std::optional<std::string>&, SdkAgent&> onRealNameResult;
    Hook<Text, SdkAgent&> onAddition;
    Hook<Text, SdkAgent&> onAdShow, onAdClose, onAdComplete, onAdClick;
    Hook<Text> onScreenShotNoPermission, onDetectScreenShot, onMediaChange, onAudioFocus;
    Event<Text> onDisAgreePrivacy;
    Hook<Text> onCancelUpdate;

    /// isUmpFormRequired and showUmpPrivacyForm are meant for a form that asks for consent to adverts. Nothing uses
    /// them.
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
    /// Calls the handler if it is set. Works on a copy of the handler, because a running handler may assign a new one
    /// to the hook.
    template<class Handler, class... Arguments> static void Raise(Handler handler, Arguments&... arguments) {
        if (handler) handler(arguments...);
    }
};

} // namespace DuveRed::Agent
