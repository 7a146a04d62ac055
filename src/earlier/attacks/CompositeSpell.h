#pragma once

#include "earlier/damage/Damage.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Plays several spells as one: those that content lists, or else those on its children. It does not initialise them.
class CompositeSpell : public Spell {
    ZORVAN_CLASS(CompositeSpell, Spell)
public:
    std::vector<Ptr<Spell>> localSpells; ///< The group. Empty until Init; affixes add to it.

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

/// Plays its spells at every so-manieth affect, whoever the targets were.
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
    RandInt _count; ///< Picked anew after each play.
    std::vector<Ptr<Spell>> _procedureSpells;
    int nextCount = 0, spellAffectCount = 0;
    Ref<Damage> parentDamage;
    std::vector<Ptr<Spell>> localProcedureSpellList;
};

} // namespace Zorvan::Game::Earlier
