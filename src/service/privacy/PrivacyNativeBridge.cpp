#include "service/privacy/PrivacyNativeBridge.h"

#include "engine/core/Log.h"
#include "service/privacy/PrivacyWindows.h"

namespace Quorlimend::Privacy {

Zorvan::JavaObject* PrivacyNativeBridge::GetActivity() {
    if (!activity) activity = Zorvan::Java::GetActivity();
    return activity.get();
}

std::string PrivacyNativeBridge::GetPrivacyJson() {
    if (!GetActivity()) return desktopDocument;
    try {
        return activity->Call<std::string>("callGetProtocolsJson");
    } catch (const std::exception& error) {
        Zorvan::Log::Exception(error);
        return "";
    }
}

void PrivacyNativeBridge::ShowAndroidPrivacyWindow() {
    if (GetActivity())
        activity->Call("callShowPrivacy");
    else if (PrivacyPopWindow* window = PrivacyPopWindow::GetInstance())
        window->Show();
}

} // namespace Quorlimend::Privacy
