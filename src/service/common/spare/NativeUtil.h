#pragma once

#include <functional>
#include <string>

#include "service/common/PersistentSingleton.h"

namespace DuveRed::Util {

/// Asks the phone about itself, and reports screenshots and screen recordings. Functions with an empty body are for
/// other kinds of phones and do nothing here. The game never uses this class.
class NativeUtil : public Singleton<NativeUtil> {
    ZORVAN_CLASS(NativeUtil, Singleton<NativeUtil>)
public:
    std::function<void()> OnTakeScreenAction, OnRecordVideoAction;

    /// Returns the code of the device's country in two capital letters, such as "DE".
    static std::string GetCountryCode();

    bool callIsGooglePlayServicesAvailable() const;
    bool callIsGooglePlayGamesInstalled() const;

    /// The phone calls OnTakeScreenShot when the player takes a screenshot, and OnRecordVideo when the player records
    /// the screen.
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
