/*
 * Finds the canvas of the running scene and drives its loading bar from the start of loading to
 * the closing of the window.
 */
#include "earlier/screens/menus/GameCanvas.h"

#include "earlier/audio/SoundPlayer.h"
#include "earlier/screens/battle/BattleCanvas.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(GameCanvas) {
    ZORVAN_REQUIRED(loadingWindow, _itemKeywordTable);
    ZORVAN_OPTIONAL(clickSoundPlayer, interactiveSoundPlayer);
}

GameCanvas* GameCanvas::GetMain() {
    // The home canvas is tried first. The result is null only if there is no battle canvas either.
    if (HomeCanvas* home = HomeCanvas::GetMain()) return home;
    return BattleCanvas::GetMain();
}

void GameCanvas::InitDict() { itemKeywords.InitDict(*_itemKeywordTable); }

void GameCanvas::OpenLoad() {
    // Start and end are the same percent, so the bar stands still until LoadFinished moves it on.
    loadingWindow->StartLoad(LoadingWindow::enterBattlePercent, LoadingWindow::enterBattlePercent, 0.5f);
}

void GameCanvas::LoadFinished() {
    loadingWindow->StartLoad(loadingWindow->GetPercent(), LoadingWindow::finishedPercent, 0.1f,
                             [this] { loadingWindow->Close(); });
}

} // namespace Zorvan::Game::Earlier
