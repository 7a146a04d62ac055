#pragma once

#include <string>

#include "engine/platform/Java.h"
#include "engine/scene/Component.h"

namespace Quorlimend::Privacy {

/// Gets the list of agreements from the phone, and opens the phone's window that shows them. On a desktop,
/// desktopDocument is the list, and a PrivacyPopWindow shows it.
class PrivacyNativeBridge final : public Zorvan::Component {
    ZORVAN_CLASS(PrivacyNativeBridge, Zorvan::Component)
public:
    /// Null until PrivacyViewManager::GetInstance is called for the first time.
    static inline Zorvan::Ptr<PrivacyNativeBridge> Instance;

    /// The list of the game's agreements as JSON text. Used only on a desktop, since a phone has its own list.
    std::string desktopDocument;

    /// Returns the list of the game's agreements as JSON text. If the phone fails to return the list, logs the error
    /// and returns an empty text.
    std::string GetPrivacyJson();
    /// Opens the phone's window with the agreements, or a PrivacyPopWindow on a desktop.
    void ShowAndroidPrivacyWindow();
    /// Always returns an empty text. The game never calls this.
    std::string GetLocaleIdentifier() const { return ""; }

    void OnCreate() override { Instance = this; }

private:
    Zorvan::JavaRef activity;

    /// Returns the Android activity, or null on a desktop.
    Zorvan::JavaObject* GetActivity();
};

} // namespace Quorlimend::Privacy
