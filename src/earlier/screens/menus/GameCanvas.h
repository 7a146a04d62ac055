#pragma once

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"
#include "framework/texts/ItemKeywordTable.h"
#include "game/screens/LoadingWindow.h"

namespace Zorvan::Game::Earlier {

class SoundPlayer;

/// The root of all windows in a scene. Holds what these windows share: the keywords of descriptions, the loading
/// window, and the sounds of clicks.
class GameCanvas : public ActorComponent {
    ZORVAN_CLASS(GameCanvas, ActorComponent)
public:
    ItemKeywordDictionary itemKeywords; ///< The keywords that descriptions explain to the player. Empty until InitDict.
    Ptr<LoadingWindow> loadingWindow;
    Ptr<SoundPlayer> clickSoundPlayer, interactiveSoundPlayer;

    /// Returns the canvas of the current home or battle scene, or null in other scenes.
    static GameCanvas* GetMain();
    /// Fills itemKeywords with the keywords from content.
    virtual void InitDict();

    /// Shows the loading window while the scene is being created. The loading bar starts almost full, because the
    /// previous scene has shown the first part.
    void OpenLoad();
    /// Fills the loading bar completely, and then closes the loading window.
    void LoadFinished();

private:
    Ptr<ItemKeywordTable> _itemKeywordTable;
};

} // namespace Zorvan::Game::Earlier
