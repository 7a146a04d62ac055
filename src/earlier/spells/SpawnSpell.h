#pragma once

#include <array>

#include "earlier/spells/Spell.h"
#include "engine/core/EnumName.h"

namespace Zorvan::Game::Earlier {

/// Which node becomes the parent of a spawned character.
enum class SpawnSpace {
    world = 0,   ///< The character gets no parent node, and moves freely.
    local = 100, ///< The character's parent is the node of the spell's skill.
    /// The character's parent is the node of the bullet, area or buff that plays the spell. If there is none, works
    /// like "local".
    parent = 150,
    owner = 200, ///< The character's parent is the node of the spell's owner.
};

constexpr std::array<Detail::EnumName<SpawnSpace>, 4> NamesOf(SpawnSpace) {
    using enum SpawnSpace;
    return {{{"world", world}, {"local", local}, {"parent", parent}, {"owner", owner}}};
}

/// Summons a servant or an enemy that fights on the same side as the spell's owner.
class SpawnSpell : public Spell {
    ZORVAN_CLASS(SpawnSpell, Spell)
public:
    SpawnSpell();
    ~SpawnSpell() override;

    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Called at the start of a cast. Spawns one character at this node. Affect, which is called next, spawns a second
    /// one.
    void Cast() override { Affect(nullptr); }

    /// Returns false once the limit _maxSpawn is reached.
    bool CanSpawn() const { return _maxSpawn == 0 || std::ssize(spawnList) < _maxSpawn; }
    /// Sets templates that are spawned in turn, instead of _pawn.
    void SetSpawnSequence(std::vector<Ptr<BattleCharacter>> value);
    /// Returns the template to spawn next, or null. The following call returns the next template of the sequence.
    BattleCharacter* GetSource();
    /// Creates and initialises a copy of the template. An enemy with a summon effect is born during that effect. All
    /// other characters are born at once.
    BattleCharacter& SpawnPawn(BattleCharacter& source, Vec3 position, Node* parentNode);
    /// Gives the character new skill groups. The first one replaces the group with the id firstId. Where the list has
    /// null, the character keeps its old group.
    static void SetSkillGroups(BattleCharacter& character, const std::vector<SkillGroup*>& groups, int firstId = 0);
    /// Removes characters that no longer exist from spawnList.
    void Refresh();
    /// Called when a spawned character dies.
    void PawnDead(Damage* damage);

private:
    Ptr<BattleCharacter> _pawn;
    SpawnSpace _space = SpawnSpace::world;
    bool _defectDead = false; ///< If true, Defect kills the characters that this spell has spawned.
    std::vector<SkillGroup*> _skillGroups;
    int _maxSpawn = 0; ///< How many spawned characters may live at the same time. 0 means no limit.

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
