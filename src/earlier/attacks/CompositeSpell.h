#pragma once

#include "earlier/damage/Damage.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Plays several spells together. Content lists these spells. If the list is empty, the spells on the child nodes are
/// played. Init does not initialise the spells, so the skill must do this.
class CompositeSpell : public Spell {
    ZORVAN_CLASS(CompositeSpell, Spell)
public:
    /// The spells that are played together. Empty until Init. A SpellAttachAffix can add spells to this list.
    std::vector<Ptr<Spell>> localSpells;

    void Init() override;
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    void DetachAll() override;
    void SetDamage(Damage* value) override;
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    std::vector<Ptr<Spell>> _spells;
};

/// Counts how often it is triggered, and plays its spells only when the count is high enough, for example on every
/// third hit.
class CountSpell : public Spell {
    ZORVAN_CLASS(CountSpell, Spell)
public:
    void Init() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    Damage* GetDamage() const override { return parentDamage; }
    void SetDamage(Damage* value) override { parentDamage = value; }
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    /// How many triggers it takes until the spells play. After each play, a new number is picked from this range at
    /// random.
    RandInt _count;
    std::vector<Ptr<Spell>> _procedureSpells;
    int nextCount = 0, spellAffectCount = 0;
    Ref<Damage> parentDamage;
    std::vector<Ptr<Spell>> localProcedureSpellList;
};

} // namespace Zorvan::Game::Earlier
