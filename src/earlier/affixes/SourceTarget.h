#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/skills/SkillGroupId.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// Selects a skill of the fighter. groupId names the skill group, and target names an item in this group. If target is
/// null, the main skill of the group is selected.
struct SourceTarget {
    SkillGroupId groupId = SkillGroupId::none;
    Ptr<ItemSource> target;

    bool IsValid() const { return groupId != SkillGroupId::none || target; }
    /// Returns the selected skill of the fighter that owns the given skill, or null.
    Skill* GetAttach(const Skill* skill) const;

    static void Describe(RecordBuilder<SourceTarget>& record);
};

/// Selects spells of another skill by their indexes in that skill's spellParameters. The skill must be an Item.
struct SpellSourceTarget : SourceTarget {
    /// The index of the selected spell in the skill's spellParameters. -1 selects the skill's main spell. For affixes
    /// that can change a whole skill, -1 selects the skill.
    int spellIndex = -1;
    std::vector<int> spellIndexes;

    bool IsMultiValid() const { return IsValid() && !spellIndexes.empty(); }
    /// Returns the selected spell of the skill that GetAttach finds, or null.
    Spell* GetAttachSpell(const Skill* skill) const { return GetSpell(GetAttach(skill)); }
    /// Returns the given skill's spell with the index spellIndex, or its main spell if there is no such index. Returns
    /// null if the skill is not an Item.
    Spell* GetSpell(const Skill* skill) const;
    /// Finds a skill with GetAttach and returns those of its spells whose indexes are listed in spellIndexes.
    std::vector<Spell*> GetAttachSpells(const Skill* skill) const;
    /// Finds a skill with GetAttach and returns the spells in that skill's spellParameters. If spellParameters is
    /// empty, returns only the skill's main spell.
    std::vector<Spell*> GetAllSpells(const Skill* skill) const;

    static void Describe(RecordBuilder<SpellSourceTarget>& record);
};

} // namespace Zorvan::Game::Earlier
