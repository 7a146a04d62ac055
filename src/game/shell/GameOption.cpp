/*
 * Keeps the chosen graphics levels and forwards a level to the engine when it differs from the
 * stored one. Both option objects are reached through GameSystem, and their Get functions return
 * null while there is no game instance.
 */
#include "game/shell/GameOption.h"

#include "engine/render/Graphics.h"
#include "engine/scene/Time.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game {

GraphicOptionLeaf* GraphicOptionLeaf::Get() {
    GameOptionLeaf* options = GameOptionLeaf::Get();
    return options ? options->GetGraphicOption() : nullptr;
}

void GraphicOptionLeaf::SetResolutionLevel(int level) {
    // std::exchange stores the new level and returns the old one. The stored level starts at 2, so
    // a first call with 2 sends nothing, while a first call with 0 sets the scale to 0.33.
    if (std::exchange(currentResolutionLevel, level) != level) Graphics::SetRenderScale(GetResizeScale(level));
}

void GraphicOptionLeaf::SetFrameRateLevel(int level) {
    if (std::exchange(currentFrameRateLevel, level) == level) return;
    // The stored level starts at -1, so a first call with 0, 1 or 2 gets here and passes on 30, 60
    // or 0.
    Time::SetTargetFrameRate(level == 0 ? 30 : level == 1 ? 60 : 0);
}

float GraphicOptionLeaf::GetResizeScale(int level) { return level == 0 ? 0.33f : level == 1 ? 0.67f : 1.0f; }

GameOptionLeaf* GameOptionLeaf::Get() {
    GameSystem* game = GameSystem::Get();
    return game ? game->GetGameOption() : nullptr;
}

void GameOptionLeaf::Construct() {
    OptionLeaf::Construct();
    ConstructLeaf(userSettingArchiveContent);
}

void GameOptionLeaf::Init(FProbe* probe) {
    OptionLeaf::Init(probe);
    userSettingArchiveContent->Refresh();
}

} // namespace Zorvan::Game
