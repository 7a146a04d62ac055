#pragma once

#include <string>
#include <string_view>

#include "earlier/stats/Property.h"
#include "framework/actors/ActorComponent.h"
#include "game/items/ItemQuality.h"

namespace Zorvan::Game::Earlier {

/// The base of the parts of a skill, such as casters, spells, attackers and affixes. The skill finds its parts on its
/// node and the child nodes, calls PreInit on all of them, and then Init.
class SkillComponent : public ActorComponent {
    ZORVAN_CLASS(SkillComponent, ActorComponent)
public:
    /// What a description shows for an attribute that the component does not have.
    static constexpr std::string_view NullAttribute = "(null)";

    Ptr<Skill> skill; ///< The skill that this component belongs to. Null in a template, and set from PreInit on.

    virtual void PreInit(Skill& newSkill);
    virtual void Init() {}
    /// Calls PreInit and Init, unless the component already belongs to a skill. Returns whether they were called.
    bool InitFor(Skill& newSkill);
    /// Starts this component's effect on the given skill. An affix, for example, changes the stats of that skill.
    virtual void Attach(Skill* parent) {}
    /// Ends this component's effect on the given skill.
    virtual void Detach(Skill* parent) {}
    /// Ends this component's effect on all skills.
    virtual void DetachAll() {}
    /// Updates the component after its stats have changed.
    virtual void Reset() {}
    /// Changes one value of the component when its item is promoted. The key names the value.
    virtual void ApplyRank(std::string_view key, RandFloat rankValue, PropertyOp operation) {}
    /// Returns the text that an item's description shows for the attribute of the given name.
    virtual std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality);
    /// Returns the name of the attribute that descriptions show by default for this component. Most components have
    /// none and return an empty text.
    virtual std::string GetAttributeName() const { return {}; }

    // Each function below returns null if the skill has no such object.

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
