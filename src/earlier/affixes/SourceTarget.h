#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/skills/SkillGroupId.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// How content names another skill of the same fighter: by its group, and within the group by its kind of item. Without
/// a kind it means the group's main skill.
struct SourceTarget {
    SkillGroupId groupId = SkillGroupId::none;
    Ptr<ItemSource> target;

    bool IsValid() const { return groupId != SkillGroupId::none || target; }
    /// Returns the named skill of the fighter who owns the given one, or null.
    Skill* GetAttach(const Skill* skill) const;

    static void Describe(RecordBuilder<SourceTarget>& record);
};

/// Names a skill, and spells of it by their places among the spell parameters of its item.
struct SpellSourceTarget : SourceTarget {
    int spellIndex = -1; ///< -1 means the skill itself, or its main spell where a spell is needed.
    std::vector<int> spellIndexes;

    bool IsMultiValid() const { return IsValid() && !spellIndexes.empty(); }
    /// Returns the spell at the index, of the skill that GetAttach finds, or null.
    Spell* GetAttachSpell(const Skill* skill) const { return GetSpell(GetAttach(skill)); }
    /// Returns the spell at the index of the given skill itself, or null when that is no item.
    Spell* GetSpell(const Skill* skill) const;
    /// Returns the spells at all the indexes, of the skill that GetAttach finds.
    std::vector<Spell*> GetAttachSpells(const Skill* skill) const;
    /// Returns every spell parameter of the skill that GetAttach finds, or else its main spell.
    std::vector<Spell*> GetAllSpells(const Skill* skill) const;

    static void Describe(RecordBuilder<SpellSourceTarget>& record);
};

} // namespace Zorvan::Game::Earlier
