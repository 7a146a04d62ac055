#pragma once

#include <vector>

#include "earlier/skills/SkillComponent.h"

namespace Zorvan::Game::Earlier {

/// A component that changes a skill for as long as it is attached to that skill, such as "10 more attack". Items,
/// buffs, talents and spells carry affixes.
class Affix : public SkillComponent {
    ZORVAN_CLASS(Affix, SkillComponent)
public:
    Ptr<Skill> parent; ///< The skill that this affix was last attached to.

    /// Stores the given skill as the parent. Overrides must call this base version.
    void Attach(Skill* newParent) override { parent = newParent; }
    /// Recomputes the affix's values, for example after the quality of its item has changed.
    virtual void Refresh() {}
    /// Affect applies this affix's change to the target skill, and Defect removes the change. Both return false if
    /// nothing has changed.
    virtual bool Affect(Skill* target) { return false; }
    virtual bool Defect(Skill* target) { return false; }

    // Stack count, and scale in percent. Affixes that support neither return 0 and ignore the setters.

    virtual int GetStack() const { return 0; }
    virtual void SetStack(int value) {}
    virtual float GetScale() const { return 0; }
    virtual void SetScale(float value) {}
    /// Returns the highest item quality for which this affix defines a value. The base version returns the item's
    /// current quality.
    virtual ItemQuality GetMaxQuality() const;
};

/// An affix that changes what a skill does, such as which shots it fires. For changes of a skill's numbers, see
/// PropertyAffix.
class FunctionAffix : public Affix {
    ZORVAN_CLASS(FunctionAffix, Affix)
public:
    /// Applies this affix to a second skill. The affix also stays attached to its first skill. SharedItem calls this to
    /// reuse the affix of an item that the hero owns.
    virtual void SharedAttach(Skill* target) {}
};

/// The list of affixes that are attached to a skill or to a group of skills, in the order in which they were added.
class AffixHandler : public Counted {
    ZORVAN_CLASS(AffixHandler, Counted)
public:
    Ptr<Skill> skill;

    virtual void Init(Skill& newSkill) { skill = &newSkill; }
    /// Returns the fighter that owns the skill. Nothing calls this function.
    BattleCharacter* GetOwner() const;

    /// Appends the affix. Does nothing if the list already contains it.
    void Add(Affix& affix);
    void Insert(int index, Affix& affix);
    void Remove(const Affix& affix);
    /// Returns the first affix that belongs to an item with the given source, or null. Nothing calls this.
    Affix* GetItem(const ItemSource* source) const;
    /// Returns the affixes in the list, without those that have been destroyed.
    std::vector<Affix*> GetAffixes() const;

private:
    std::vector<Ptr<Affix>> _affixes;
};

} // namespace Zorvan::Game::Earlier
