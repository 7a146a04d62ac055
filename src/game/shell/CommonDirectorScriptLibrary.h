#pragma once

#include "tree/base/Names.h"

namespace Zorvan::Game {

class CommonGameModeBranch;
class DungeonGameModeBranch;
class GameHUDLeaf;
class HeroBranch;
class HomeGameModeBranch;
class LordBranch;
class TitleGameModeBranch;

/// Finds the game mode, the hero and the HUD of the current scene. Each function returns null if the scene has no such
/// object.
class CommonDirectorScriptLibrary {
public:
    static CommonGameModeBranch* GetCommonGameMode();
    static TitleGameModeBranch* GetTitleGameMode();
    static HomeGameModeBranch* GetHomeGameMode();
    static DungeonGameModeBranch* GetDungeonGameMode();
    static HeroBranch* GetHero();
    static LordBranch* GetLord();
    static GameHUDLeaf* GetGameHUD();
};

} // namespace Zorvan::Game
