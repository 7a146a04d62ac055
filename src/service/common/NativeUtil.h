#pragma once

#include <functional>
#include <string>

#include "service/common/PersistentSingleton.h"

namespace DuveRed::Util {

/// Asks the phone about itself, and hears of screenshots and recordings. Most of its services exist on other phones
/// only: here they do nothing.
class NativeUtil : public Singleton<NativeUtil> {
    ZORVAN_CLASS(NativeUtil, Singleton<NativeUtil>)
public:
    std::function<void()> OnTakeScreenAction, OnRecordVideoAction;

    /// Two capital letters, such as "DE".
    static std::string GetCountryCode();

    bool callIsGooglePlayServicesAvailable() const;
    bool callIsGooglePlayGamesInstalled() const;

    /// The phone calls these two by their names.
    void OnTakeScreenShot();
    void OnRecordVideo();

    bool IsChinaByNativeIOS() const { return false; }
    bool IsNotTaiwanByNativeIOS() const { return false; }
    bool IsRecordVideo() const { return false; }
    bool CheckPhotoLibraryAccess() const { return false; }

    void ShowSimpleDialog(const std::string& title, const std::string& content, const std::string& btnContent) {}
    void ShowDialogWithExit(const std::string& title, const std::string& content, const std::string& btnContent) {}
    void AddScreenShotAndRecordVideoCb() {}
    void ShowScreenShotOrVideoRecordDialog() {}
    void RequestReview() {}
    void RequestPhotoLibraryAccess() {}
};

} // namespace DuveRed::Util
