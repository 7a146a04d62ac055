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

/// Finds the present scene's game mode, hero and HUD. Each function returns null in a scene without such a thing.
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
