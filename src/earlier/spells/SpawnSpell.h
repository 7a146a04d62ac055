#pragma once

#include <array>

#include "earlier/spells/Spell.h"
#include "engine/core/EnumName.h"

namespace Zorvan::Game::Earlier {

/// Says whose child a spawned character becomes.
enum class SpawnSpace {
    world = 0,    ///< Nobody's.
    local = 100,  ///< The skill's.
    parent = 150, ///< A child of the procedure that plays the spell.
    owner = 200,
};

constexpr std::array<Detail::EnumName<SpawnSpace>, 4> NamesOf(SpawnSpace) {
    using enum SpawnSpace;
    return {{{"world", world}, {"local", local}, {"parent", parent}, {"owner", owner}}};
}

/// Summons a servant or an enemy that fights for its owner's master.
class SpawnSpell : public Spell {
    ZORVAN_CLASS(SpawnSpell, Spell)
public:
    SpawnSpell();
    ~SpawnSpell() override;

    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Spawns one at its own node, besides the one that the cast's Affect spawns.
    void Cast() override { Affect(nullptr); }

    bool CanSpawn() const { return _maxSpawn == 0 || std::ssize(spawnList) < _maxSpawn; }
    /// Spawns these in turn instead of its own template, beginning with the first.
    void SetSpawnSequence(std::vector<Ptr<BattleCharacter>> value);
    /// Returns the template whose turn it is, or null.
    BattleCharacter* GetSource();
    /// Returns an initialised copy. An enemy with a summon effect is born when that shows it, and all others at once.
    BattleCharacter& SpawnPawn(BattleCharacter& source, Vec3 position, Node* parentNode);
    /// Gives a character these groups, the first of them under the given number. Where one is null it keeps its own.
    static void SetSkillGroups(BattleCharacter& character, const std::vector<SkillGroup*>& groups, int firstId = 0);
    /// Forgets the characters that are gone.
    void Refresh();
    void PawnDead(Damage* damage);

private:
    Ptr<BattleCharacter> _pawn;
    SpawnSpace _space = SpawnSpace::world;
    bool _defectDead = false; ///< Its characters die when it is withdrawn.
    std::vector<SkillGroup*> _skillGroups;
    int _maxSpawn = 0; ///< How many may live at once; 0 is no limit.

    std::vector<Ptr<BattleCharacter>> spawnSequenceList;
    std::size_t currentSequenceId = 0;
    std::vector<Ptr<BattleCharacter>> spawnList;

    Node* GetSpawnParent() const;
    void GiveSkillGroups(BattleCharacter& character, const BattleCharacter& source) const;
};

/// Gives the hero an item, unless the hero has it already.
class SpawnItemSpell : public Spell {
    ZORVAN_CLASS(SpawnItemSpell, Spell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<ItemSource> _source;
};

} // namespace Zorvan::Game::Earlier
