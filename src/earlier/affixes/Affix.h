#pragma once

#include <vector>

#include "earlier/skills/SkillComponent.h"

namespace Zorvan::Game::Earlier {

/// A part of a skill that changes another skill, its parent, for as long as it is attached to it. Items, buffs, talents
/// and spells carry affixes.
class Affix : public SkillComponent {
    ZORVAN_CLASS(Affix, SkillComponent)
public:
    Ptr<Skill> parent; ///< The skill that it was last attached to.

    /// Notes the parent; every subclass calls it first.
    void Attach(Skill* newParent) override { parent = newParent; }
    /// Works out its effect anew.
    virtual void Refresh() {}
    /// These apply its effect to one skill and withdraw it. They return whether that has changed anything.
    virtual bool Affect(Skill* target) { return false; }
    virtual bool Defect(Skill* target) { return false; }

    // Kinds that neither stack nor scale ignore what is set. The scale is a percentage.

    virtual int GetStack() const { return 0; }
    virtual void SetStack(int value) {}
    virtual float GetScale() const { return 0; }
    virtual void SetScale(float value) {}
    /// Returns the highest quality of its item for which it has a value.
    virtual ItemQuality GetMaxQuality() const;
};

/// An affix that changes what a skill does rather than one of its numbers.
class FunctionAffix : public Affix {
    ZORVAN_CLASS(FunctionAffix, Affix)
public:
    /// Gives a second skill the effect too, for an item that shares this one.
    virtual void SharedAttach(Skill* target) {}
};

/// The affixes that sit on a skill or on a group of skills, in the order in which they came.
class AffixHandler : public Counted {
    ZORVAN_CLASS(AffixHandler, Counted)
public:
    Ptr<Skill> skill;

    virtual void Init(Skill& newSkill) { skill = &newSkill; }
    BattleCharacter* GetOwner() const;

    /// Appends an affix unless it is in the list.
    void Add(Affix& affix);
    void Insert(int index, Affix& affix);
    void Remove(const Affix& affix);
    /// Returns the first affix whose item is of the given kind, or null.
    Affix* GetItem(const ItemSource* source) const;
    /// Returns the affixes that still exist.
    std::vector<Affix*> GetAffixes() const;

private:
    std::vector<Ptr<Affix>> _affixes;
};

} // namespace Zorvan::Game::Earlier
