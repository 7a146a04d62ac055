#pragma once

#include <string>
#include <string_view>

#include "earlier/stats/Property.h"
#include "framework/actors/ActorComponent.h"
#include "game/items/ItemQuality.h"

namespace Zorvan::Game::Earlier {

/// One part of a skill: its caster, a spell, an attacker, an affix. The skill finds its parts on its node and on that
/// node's children, binds them all with PreInit, and then calls Init on each.
class SkillComponent : public ActorComponent {
    ZORVAN_CLASS(SkillComponent, ActorComponent)
public:
    /// What a description shows for an attribute that the component does not have.
    static constexpr std::string_view NullAttribute = "(null)";

    Ptr<Skill> skill; ///< Null until PreInit.

    virtual void PreInit(Skill& newSkill);
    virtual void Init() {}
    /// Calls PreInit and Init, unless it belongs to a skill already. Returns whether it did.
    bool InitFor(Skill& newSkill);
    /// Begins to act on another skill, as a rune does on the skill that it is mounted on.
    virtual void Attach(Skill* parent) {}
    /// Stops acting on that skill.
    virtual void Detach(Skill* parent) {}
    /// Stops acting on all skills.
    virtual void DetachAll() {}
    /// Reads its stats anew.
    virtual void Reset() {}
    /// Changes the value of the given name by a promotion's rank.
    virtual void ApplyRank(std::string_view key, RandFloat rankValue, PropertyOp operation) {}
    /// Returns the text that an item's description shows for the attribute of the given name.
    virtual std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality);
    /// Returns the name of the attribute that stands for the whole component; most have none.
    virtual std::string GetAttributeName() const { return {}; }

    // What is around the skill. Each of these returns null when there is no such thing.

    BattleCharacter* GetOwner() const;
    Item* GetItem() const;
    Hero* GetHero() const;
    ProxySkill* GetProxy() const;
    HeroInventory* GetInventory() const;

protected:
    /// Returns "12.5%" for 12.5.
    static std::string PercentText(float percent);
};

} // namespace Zorvan::Game::Earlier
