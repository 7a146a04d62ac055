/*
 * Finds the nodes to which a fighter's skills are attached, hands out places to servants, and
 * refreshes the bars in each frame. Init stores the owner, which the bars and the servant event
 * depend on: without one, OnFrame returns at once. AddServant fills an entry of servantSlots and
 * RemoveServant clears it. No entry is erased here, so the index of a place does not shift when
 * another servant leaves.
 */
#include "earlier/characters/CharacterSlot.h"

#include <algorithm>

#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/buffs/BuffHandler.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/screens/battle/EarlierBuffBagView.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/screens/PercentBar.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(SkillSlotData, skill, slot);
ZORVAN_RECORD(ServantSlotData, servant, slot);
ZORVAN_FIELDS(CharacterSlot, slots, weaponSlot, bulletSlot, servantSlots, damageNumberSlot, healthBar, skillBar,
              buffBar);

// Entries are compared with the template of the skill, not with the running copy. A skill without
// a template must not match an entry whose `skill` is null, so it goes straight to the fallback.
Node* CharacterSlot::GetSlot(const Skill& skill) const {
    const Skill* original = skill.GetPrefab();
    for (const SkillSlotData& entry : slots)
        if (original && entry.skill == original) return entry.slot;
    return owner ? owner->GetSkillAttachSlot(CharacterSlotType::orientationRoot) : nullptr;
}

int CharacterSlot::AddServant(ServantProxySkill& servant) {
    const auto free = std::ranges::find_if(servantSlots, [](const ServantSlotData& entry) { return !entry.servant; });
    if (free == servantSlots.end()) return -1;
    // The place is taken before the event is raised, so listeners already find the servant in it.
    free->servant = &servant;
    if (owner) owner->onAddServant.Invoke(&servant);
    return static_cast<int>(free - servantSlots.begin());
}

void CharacterSlot::RemoveServant(const ServantProxySkill& servant) {
    for (ServantSlotData& entry : servantSlots)
        if (entry.servant == &servant) entry.servant = nullptr;
}

ServantProxySkill* CharacterSlot::GetServant(int index) const {
    return CollectionExtention::Get(servantSlots, index).servant;
}

ServantProxySkill* CharacterSlot::GetServant(const BattleCharacter* source) const {
    // Free places and servants without an owner are skipped before `source` is compared.
    for (const auto& [servant, slot] : servantSlots)
        if (servant && servant->GetOwner() && servant->GetOwner()->source == source) return servant;
    return nullptr;
}

int CharacterSlot::GetServantCount() const {
    return static_cast<int>(
        std::ranges::count_if(servantSlots, [](const ServantSlotData& entry) { return entry.servant != nullptr; }));
}

void CharacterSlot::OnFrame() {
    if (!owner) return;
    const ProxySkill& body = *owner->proxySkill;
    if (healthBar && body.buffHandler) UpdateHealthBar(body);
    if (skillBar) UpdateSkillBar(body);
}

void CharacterSlot::UpdateHealthBar(const ProxySkill& body) {
    healthBar->GetNode().SetActive(owner->alive && (!body.health.IsFull() || body.buffHandler->GetCount() > 0));
    if (healthBar->GetValue() != body.health) healthBar->SetValue(body.health);
    if (!buffBar) return;
    buffBar->owner = owner;
    buffBar->Refresh();
}

void CharacterSlot::UpdateSkillBar(const ProxySkill& body) {
    const float percent = body.As<HeroProxySkill>() ? body.GetChargePercent() : 0;
    skillBar->GetNode().SetActive(percent > 0);
    // A charge of 250 percent gives 2.5, which is capped at 1, a full bar.
    if (percent > 0) skillBar->SetProgress(std::min(percent * 0.01f, 1.0f));
}

} // namespace Zorvan::Game::Earlier
