/*
 * Links a component to its skill and reaches the owner, item, hero and body through that one
 * pointer. Before PreInit the pointer is null, and so are the results of these getters.
 */
#include "earlier/skills/SkillComponent.h"

#include "earlier/heroes/Hero.h"
#include "earlier/items/Item.h"
#include "earlier/skills/Skill.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(SkillComponent);

// Overrides must call this, as Rune::PreInit does, or the component stays unbound.
void SkillComponent::PreInit(Skill& newSkill) { skill = &newSkill; }

bool SkillComponent::InitFor(Skill& newSkill) {
    // The first skill wins, so a component that is reached twice is initialised once.
    if (skill) return false;
    PreInit(newSkill);
    Init();
    return true;
}

std::string SkillComponent::GetAttribute(DescriptionStream*, std::string_view, int, ItemQuality) {
    return std::string(NullAttribute);
}

BattleCharacter* SkillComponent::GetOwner() const { return skill ? skill->GetOwner() : nullptr; }
Item* SkillComponent::GetItem() const { return Cast<Item>(skill); }
Hero* SkillComponent::GetHero() const { return skill ? skill->GetHero() : nullptr; }
ProxySkill* SkillComponent::GetProxy() const { return skill ? skill->GetProxy() : nullptr; }

HeroInventory* SkillComponent::GetInventory() const {
    const Hero* hero = GetHero();
    return hero ? hero->inventory.Get() : nullptr;
}

// ToPercent expects a fraction, so 12.5 is passed on as 0.125.
std::string SkillComponent::PercentText(float percent) { return NumberExtention::ToPercent(percent / 100); }

} // namespace Zorvan::Game::Earlier
