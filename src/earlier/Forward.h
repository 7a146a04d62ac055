#pragma once

#include "tree/base/Names.h"

/// The earlier game: a second, smaller one whose skills are plain components instead of trees of leaves. Its classes
/// know each other in circles, so headers name them through this file and include only what they derive from or hold by
/// value.
namespace Zorvan::Game::Earlier {

// stats/
class Property;
template<class Value> class TypedProperty;
class PropertyNode;
class PropertyHandler;
class SkillPropertyHandler;
class SpellPropertyHandler;
class CharacterPropertyHandler;
class HeroPropertyHandler;
class MonsterPropertyHandler;

// affixes/
class Affix;
class AffixHandler;
class CompositeAffix;
class FunctionAffix;
class PropertyAffix;

// characters/, heroes/, monsters/
class BattleCharacter;
class BattleCharacterControlStateQueue;
class Character;
class Enemy;
class Hero;
class HeroProxySkill;
class HomeCharacter;
class Monster;
class MonsterProxySkill;
class ProxySkill;
class Servant;
class SkillGroup;

// skills/, casting/, damage/
class Attacker;
class Caster;
class Damage;
class Elixir;
class Magic;
class MainAttacker;
class NodeSkill;
class ProcedureNode;
class ReferenceAttacker;
class Rune;
class Skill;
class SkillComponent;
class SkillControlState;
class Weapon;

// spells/, emitters/, bullets/, buffs/
class Buff;
class BuffHandler;
class Bullet;
class Emitter;
class ProcedureSpell;
class Spell;

// items/, wares/, player/
class DescriptionStream;
class Equip;
class HeroInventory;
class Item;
class ItemSource;
class PlayerController;
class PlayerInventory;
class Role;
class Supply;
class Ware;
class WareSource;

// shell/, dungeon/, effects/
class BattleGameMode;
class EffectHandler;
class EffectPlayer;
class HomeGameMode;
class Pickup;
class Room;

} // namespace Zorvan::Game::Earlier
