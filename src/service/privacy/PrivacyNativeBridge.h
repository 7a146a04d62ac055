#pragma once

#include <string>

#include "engine/platform/Java.h"
#include "engine/scene/Component.h"

namespace Quorlimend::Privacy {

/// Asks the platform for the privacy document and for its privacy window. A phone's activity has both. A desktop has
/// neither, so there the game hands the document in, and the PrivacyPopWindow is shown.
class PrivacyNativeBridge final : public Zorvan::Component {
    ZORVAN_CLASS(PrivacyNativeBridge, Zorvan::Component)
public:
    /// Null until the PrivacyViewManager is made.
    static inline Zorvan::Ptr<PrivacyNativeBridge> Instance;

    /// The JSON text that stands for the document where there is no activity.
    std::string desktopDocument;

    /// A call that fails is logged, and returns an empty text.
    std::string GetPrivacyJson();
    void ShowAndroidPrivacyWindow();
    std::string GetLocaleIdentifier() const { return ""; }

    void OnCreate() override { Instance = this; }

private:
    Zorvan::JavaRef activity;

    /// Returns null on a desktop.
    Zorvan::JavaObject* GetActivity();
};

} // namespace Quorlimend::Privacy
