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

/// The objects that the HUDs of all scenes have in common. Subclasses add the windows of one scene. Content sets all
/// these objects in the scene's game mode.
struct GameCanvasPropertyBase {
    Ptr<AudioClip> _clickSound;
    Ptr<Joystick> _joystick;
    Ptr<LoadingWindow> loadingWindow;

    virtual ~GameCanvasPropertyBase() = default;
    virtual AnnouncementDialog* GetAnnouncementDialog() const { return nullptr; }
};

/// Base class for the HUD of a scene. It constructs the windows, opens and closes the loading window and plays the
/// click sound of buttons. There is no stack of windows: code finds the HUD of its scene and opens the window that it
/// needs.
class GameHUDLeaf : public HUDLeaf {
    ZORVAN_CLASS(GameHUDLeaf, HUDLeaf)
public:
    GameCanvasPropertyBase* canvasPropertyBase = nullptr; ///< Null until the HUD is constructed.

    /// Returns the HUD of the current scene, or null if the scene has none.
    static GameHUDLeaf* Get();

    /// Constructs the HUD. Also connects the joystick on the screen to the player's role.
    void Construct() override;
    /// These functions set the distance of the left and right controls from the edge of the screen. The default level
    /// is 2.
    virtual void SetLeftMargin(int marginLevel) {}
    virtual void SetRightMargin(int marginLevel) {}

    /// Opens the loading window with a nearly full bar.
    void OpenLoadingWindow();
    /// Opens the loading window and moves its bar from one fraction to another. `duration` is in seconds of real time.
    /// Calls `onClose` at the end, while the window is still open.
    void OpenLoadingWindow(float from, float to, float duration, Callback<> onClose = {});
    /// Fills the bar of the loading window, hides the window and then calls `onClose`.
    void CloseLoadingWindow(Callback<> onClose = {});
    void PlayClickSound();
    static void ConstructWindowBranch(WindowRootBranch* windowBranch);

protected:
    /// Constructs the given windows in this order. Skips windows that are null.
    template<class... Windows> static void ConstructWindows(const Windows&... windows) {
        ((windows ? windows->Construct() : void()), ...);
    }
    template<class... Windows> static void InitWindows(FProbe* probe, const Windows&... windows) {
        ((windows ? windows->Init(probe) : void()), ...);
    }
};

} // namespace Zorvan::Game
