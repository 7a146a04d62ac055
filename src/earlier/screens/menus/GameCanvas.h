#pragma once

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"
#include "framework/texts/ItemKeywordTable.h"
#include "game/screens/LoadingWindow.h"

namespace Zorvan::Game::Earlier {

class SoundPlayer;

/// Stands at the root of a scene's screens. It knows the windows and what they all need: the keywords of descriptions,
/// the loading window and the sounds of clicks.
class GameCanvas : public ActorComponent {
    ZORVAN_CLASS(GameCanvas, ActorComponent)
public:
    ItemKeywordDictionary itemKeywords; ///< Empty until InitDict.
    Ptr<LoadingWindow> loadingWindow;
    Ptr<SoundPlayer> clickSoundPlayer, interactiveSoundPlayer;

    /// Returns the canvas of the home or the battle, whichever is running, or null.
    static GameCanvas* GetMain();
    virtual void InitDict();

    /// Covers the screen, with the bar almost full, while the scene puts itself together.
    void OpenLoad();
    /// Fills the bar and uncovers the screen.
    void LoadFinished();

private:
    Ptr<ItemKeywordTable> _itemKeywordTable;
};

} // namespace Zorvan::Game::Earlier
