#pragma once

#include "engine/core/Object.h"

namespace Zorvan::Game {

// The classes of the older layer of the game that screens name. A screen that serves both layers declares its older
// members in one group at the end of its class; the live game neither defines nor calls them.

class AnimationInstanceEffectPlayer;
class BattleCharacter;
class BattleClearWindow;
class BattleGameMode;
class Buff;
class ClassSkillTree;
class CultivationTrigger;
class DefeatPanel;
class EnemyStatePanel;
class FinalSource;
class Hero;
class HomeGameMode;
class Item;
class ItemGenerator;
class Pickup;
class PlayerController;
class PlayerInventory;
class PromoDescriptionView;
class PromoSkillGroup;
class Role;
class RoleAffixSourceList;
class RoleSelectSkillTabView;
class Skill;
class SuiteSource;
class SuiteSourceList;
class TitleGameMode;
class Ware;
class WareDescriptionStream;
class WareGroupOrder;
class WareSource;
struct RolePropertyDescription;

/// So many wares of one kind.
struct WareSourceCounter {
    Ptr<WareSource> source;
    int count = 0;
};

} // namespace Zorvan::Game
