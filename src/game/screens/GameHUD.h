#pragma once

#include "framework/texts/ItemKeywordTable.h"
#include "game/screens/Screens.h"
#include "tree/widget/WindowRoot.h"

namespace Zorvan::Runtime {
class Joystick;
}

namespace Zorvan::Game {

class AnnouncementDialog;
class LoadingWindow;

/// What the screens of every scene have. Content writes it, with the scene's own windows, into the game mode.
struct GameCanvasPropertyBase {
    Ptr<AudioClip> _clickSound;
    Ptr<Joystick> _joystick;
    Ptr<LoadingWindow> loadingWindow;

    virtual ~GameCanvasPropertyBase() = default;
    virtual AnnouncementDialog* GetAnnouncementDialog() const { return nullptr; }
};

/// The spine of a scene's screens: it constructs the windows, runs the loading window and plays the click of buttons.
/// There is no stack of windows; code finds the HUD of its scene and opens the window it wants.
class GameHUDLeaf : public HUDLeaf {
    ZORVAN_CLASS(GameHUDLeaf, HUDLeaf)
public:
    /// That of the present scene, or none.
    static GameHUDLeaf* Get();

    /// Lets the stick on the screen steer.
    void Construct() override;
    /// How far the controls stand from the edges of the screen; 2 is the usual level.
    virtual void SetLeftMargin(int marginLevel) {}
    virtual void SetRightMargin(int marginLevel) {}

    /// Shows the loading window with a bar that is nearly full.
    void OpenLoadingWindow();
    /// Shows it and slides the bar for so many real seconds. It stays open when the action runs.
    void OpenLoadingWindow(float from, float to, float duration, Callback<> onClose = {});
    /// Fills the bar, hides the window, then runs the action.
    void CloseLoadingWindow(Callback<> onClose = {});
    void PlayClickSound();
    static void ConstructWindowBranch(WindowRootBranch* windowBranch);

    /// None before it is constructed.
    GameCanvasPropertyBase* canvasPropertyBase = nullptr;

protected:
    /// Constructs those that the scene has, in this order.
    template<class... Windows> static void ConstructWindows(const Windows&... windows) {
        ((windows ? windows->Construct() : void()), ...);
    }
    template<class... Windows> static void InitWindows(FProbe* probe, const Windows&... windows) {
        ((windows ? windows->Init(probe) : void()), ...);
    }
};

/// The game instance's way to texts and to the keywords of item descriptions.
class CanvasTextLeaf : public HUDLeaf {
    ZORVAN_CLASS(CanvasTextLeaf, HUDLeaf)
public:
    void ConstructKeywords();
    const ItemKeywordDictionary& GetItemKeywords() const { return itemKeywordDict; }
    /// CultureText::noneText for an unknown id.
    const CultureText& GetText(const std::string& id) const;

private:
    ItemKeywordDictionary itemKeywordDict;
};

} // namespace Zorvan::Game
