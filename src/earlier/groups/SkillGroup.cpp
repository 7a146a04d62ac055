/*
 * Runs a fighter's main skill and its upgrades as one unit. Init fills the group from item
 * sources, and ForEach then passes an operation to the main skill first and to the upgrades after
 * it. With a ChargeCaster, Use and Cancel turn to the charge first, while UseSkills and
 * CancelSkills bypass it.
 */
#include "earlier/groups/SkillGroup.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/casting/ChargeCaster.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SkillGroup, source, subSources, space);

void SkillGroup::Init(SkillGroupId newId) {
    const auto spawn = [&](ItemSource& kind) {
        Item* item = kind.Spawn(owner);
        if (item) item->Attach();
        return item;
    };
    id = newId;
    // The body stays the main skill if there is no source or its Spawn returns null.
    skill = owner->proxySkill;
    if (Item* item = source ? spawn(*source) : nullptr) skill = item;
    for (ItemSource* kind : subSources)
        if (Item* item = kind ? spawn(*kind) : nullptr) subSkills.emplace_back(item);
}

bool SkillGroup::IsSkillValid() const { return !skill || !skill->Is<ProxySkill>(); }

// The size is read again on each pass, so the loop stays within bounds if an operation adds or
// removes upgrades.
void SkillGroup::ForEach(void (Skill::*operation)()) {
    if (skill) (skill.Get()->*operation)();
    // A held button calls this in every frame. The loop uses indexes so that it allocates nothing.
    for (std::size_t i = 0; i < subSkills.size(); ++i)
        if (Skill* sub = subSkills[i]) (sub->*operation)();
}

bool SkillGroup::Use() {
    if (forbid) return false;
    ControlState* charge = chargeCaster ? chargeCaster->GetControlState() : nullptr;
    // If there is no charge state, or Push returns false, the skills are used at once.
    return (charge && owner->proxySkill->stateQueue->Push(*charge)) || UseSkills();
}

bool SkillGroup::UseSkills() {
    ForEach(&Skill::Use);
    return true;
}

bool SkillGroup::Cancel() {
    if (!chargeCaster) return CancelSkills();
    chargeCaster->StopCharge();
    return true;
}

bool SkillGroup::CancelSkills() {
    ForEach(&Skill::Cancel);
    return true;
}

void SkillGroup::ImmediateUse() { ForEach(&Skill::ImmediateUse); }
void SkillGroup::Reset() { ForEach(&Skill::Reset); }
void SkillGroup::Apply() { ForEach(&Skill::Refresh); }

void SkillGroup::SkillChanged() {
    // Null entries must go first, because the loop below calls GetMagic on each entry without a
    // check.
    std::erase(subSkills, nullptr);
    useableSkills.clear();
    for (const Ptr<Skill>& sub : subSkills)
        if (sub->GetMagic()) useableSkills.push_back(sub);
}

void SkillGroup::Destroy() {
    // The body belongs to the owner and must outlive the group, so only an item is destroyed here.
    if (skill && IsSkillValid()) skill->GetNode().Destroy();
    for (Skill* sub : subSkills)
        if (sub) sub->GetNode().Destroy();
}

Skill* SkillGroup::Find(const ItemSource* wanted) const {
    return Find([wanted](Skill& candidate) { return candidate.GetSource() == wanted; });
}

Skill* SkillGroup::Find(const std::function<bool(Skill&)>& predicate) const {
    if (skill && predicate(*skill)) return skill;
    for (Skill* sub : subSkills)
        if (sub && predicate(*sub)) return sub;
    return nullptr;
}

} // namespace Zorvan::Game::Earlier
