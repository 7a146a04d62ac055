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

/// What is current in the game, by its kind. Each answer is none in a scene that has no such thing.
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
