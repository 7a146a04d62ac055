#pragma once

#include "game/screens/Screens.h"
#include "tree/widget/HUD.h"
#include "tree/widget/WindowRoot.h"

namespace Zorvan::Runtime {
class Joystick;
}

namespace Zorvan::Game {

class AnnouncementDialog;
class LoadingWindow;

/// Holds what the screens of every scene have. Each scene adds its own windows, and authors the record in its game
/// mode.
struct GameCanvasPropertyBase {
    Ptr<AudioClip> _clickSound;
    Ptr<Joystick> _joystick;
    Ptr<LoadingWindow> loadingWindow;

    virtual ~GameCanvasPropertyBase() = default;
    virtual AnnouncementDialog* GetAnnouncementDialog() const { return nullptr; }
};

/// Connects a scene with its screens: it constructs the windows, runs the loading window and plays the click of
/// buttons. There is no stack of windows. Code finds the HUD of its scene and opens the window that it wants.
class GameHUDLeaf : public HUDLeaf {
    ZORVAN_CLASS(GameHUDLeaf, HUDLeaf)
public:
    GameCanvasPropertyBase* canvasPropertyBase = nullptr; ///< Null until the HUD is constructed.

    /// Returns null in a scene without a HUD.
    static GameHUDLeaf* Get();

    /// Also lets the joystick on the screen steer.
    void Construct() override;
    /// These set how far the controls at the left and at the right stand from the edge of the screen. The usual level
    /// is 2.
    virtual void SetLeftMargin(int marginLevel) {}
    virtual void SetRightMargin(int marginLevel) {}

    /// Opens the loading window with a bar that is nearly full.
    void OpenLoadingWindow();
    /// Opens the loading window and slides its bar from one share to another, in seconds of real time. The window is
    /// still open when the callback runs.
    void OpenLoadingWindow(float from, float to, float duration, Callback<> onClose = {});
    /// Fills the bar, hides the loading window and then runs the callback.
    void CloseLoadingWindow(Callback<> onClose = {});
    void PlayClickSound();
    static void ConstructWindowBranch(WindowRootBranch* windowBranch);

protected:
    /// Constructs the given windows in this order, and skips those that the scene lacks.
    template<class... Windows> static void ConstructWindows(const Windows&... windows) {
        ((windows ? windows->Construct() : void()), ...);
    }
    template<class... Windows> static void InitWindows(FProbe* probe, const Windows&... windows) {
        ((windows ? windows->Init(probe) : void()), ...);
    }
};

} // namespace Zorvan::Game
