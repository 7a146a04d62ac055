/*
 * Turns a count into the strength of another affix, which the shared base selects. One counter
 * checks on each frame which listed buffs are on the opponents inside its trigger. The other
 * counts the items of skill groups on Attach and again when the inventory reports a change. Both
 * pass the result to the affix from GetCurrentAffix, so Init must have settled that affix first.
 */
#include "earlier/affixes/PropertyConditionAffix.h"

#include <algorithm>

#include "earlier/affixes/CompositeAffix.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/buffs/Buff.h"
#include "earlier/buffs/BuffHandler.h"
#include "earlier/casting/GunCaster.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/common/ColliderExtention.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/items/ItemSource.h"
#include "earlier/player/HeroInventory.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(PropertyConditionAffix, affix, affixes, _stackType);
ZORVAN_FIELDS(CharacterCollectorAffix, _buffs);
ZORVAN_FIELDS(MountCountAffix, _group, _extraGroups, _attachType, _itemType, _sourceList);

void PropertyConditionAffix::Init() {
    FunctionAffix::Init();
    // An affix that is set explicitly wins, then the one of the skill, then the one on this node.
    // This search also runs when "affixes" is set, although GetCurrentAffix then prefers the
    // composite.
    if (!affix) affix = skill->propertyAffix;
    if (!affix) affix = Get<PropertyAffix>();
    // The item initialises only its own affix, so an affix that is named here must be initialised too.
    if (affix) affix->InitFor(*skill);
    if (affixes) affixes->InitFor(*skill);
}

Affix* PropertyConditionAffix::GetCurrentAffix() const {
    return affixes ? static_cast<Affix*>(affixes.Get()) : affix.Get();
}

void CharacterCollectorAffix::Attach(Skill* newParent) {
    PropertyConditionAffix::Attach(newParent);
    Affix* current = GetCurrentAffix();
    // OnFrame uses the current affix without a null check, so counting may be on only if there is
    // one.
    isCounting = current != nullptr;
    if (current) current->Attach(newParent);
}

void CharacterCollectorAffix::Detach(Skill* oldParent) {
    if (Affix* current = GetCurrentAffix()) current->Detach(oldParent);
    isCounting = false;
}

void CharacterCollectorAffix::DetachAll() {
    if (Affix* current = GetCurrentAffix()) current->DetachAll();
    isCounting = false;
}

void CharacterCollectorAffix::OnTriggerEnter(Collider& other) {
    if (Skill* opponent = ColliderExtention::FindOpponent(other, GetOwner())) characterList.emplace_back(opponent);
}

void CharacterCollectorAffix::OnTriggerExit(Collider& other) {
    const Skill* opponent = ColliderExtention::FindOpponent(other, GetOwner());
    // Entering appends an entry without looking for an earlier one, so leaving removes just one
    // match.
    const auto found = std::ranges::find(characterList, opponent, &Ptr<Skill>::Get);
    if (found != characterList.end()) characterList.erase(found);
}

void CharacterCollectorAffix::OnFrame() {
    if (!isCounting) return;
    // The loop below dereferences each entry, so null entries must go first.
    std::erase(characterList, nullptr);
    // The count starts from 0 on each frame and replaces the old stack. With two listed buffs, an
    // opponent with both and another with one give a stack of 3.
    int count = 0;
    for (const Skill* character : characterList)
        for (const Buff* buff : _buffs)
            if (character->buffHandler && character->buffHandler->Find(buff)) ++count;
    GetCurrentAffix()->SetStack(count);
}

void MountCountAffix::Attach(Skill* newParent) {
    PropertyConditionAffix::Attach(newParent);
    // The first count gives the affix a value at once. The listener then only has to handle later
    // changes.
    CountSkill(newParent);
    if (HeroInventory* inventory = GetInventory())
        inventory->onSkillChanged.AddListener(this, &MountCountAffix::CountSkill);
}

void MountCountAffix::DetachAll() {
    if (Affix* current = GetCurrentAffix()) current->DetachAll();
    if (HeroInventory* inventory = GetInventory())
        inventory->onSkillChanged.RemoveListener(this, &MountCountAffix::CountSkill);
}

void MountCountAffix::CountSkill(Skill*) {
    BattleCharacter* owner = GetOwner();
    if (!owner || !GetCurrentAffix()) return;
    // The reset happens once for all groups, because CountGroup passes on a running total. With 2
    // items in _group and 3 in one extra group, the stack is set to 2 and then to 5.
    mountCount = 0;
    const auto countGroup = [&](SkillGroupId id) {
        if (const SkillGroup* group = owner->GetSkillGroup(id)) CountGroup(*group);
    };
    countGroup(_group);
    std::ranges::for_each(_extraGroups, countGroup);
}

void MountCountAffix::CountGroup(const SkillGroup& group) {
    Affix& current = *GetCurrentAffix();
    // The sub type is missing here because Count applies the affix to each counted item itself.
    if (_attachType == GroupAttachType::proxy) current.Affect(GetProxy());
    if (_attachType == GroupAttachType::main) current.Affect(group.skill);
    for (Skill* item : group.subSkills)
        if (item && Counts(*item)) Count(*item);
    // For the other two types the scale is a switch between 100 and 0. With 3 items, "one" gives
    // 100 and "invert" gives 0. With no items it is the other way round.
    if (_stackType == StackType::add)
        current.SetStack(mountCount);
    else
        current.SetScale((mountCount > 0) == (_stackType == StackType::one) ? 100.0f : 0.0f);
}

bool MountCountAffix::Counts(const Skill& item) const {
    switch (_itemType) {
    case ItemType::all: return true;
    case ItemType::sourceList: return std::ranges::count(_sourceList, item.GetSource(), &Ptr<ItemSource>::Get) > 0;
    case ItemType::gunCaster: return Cast<GunCaster>(item.GetCaster()) != nullptr;
    }
    // A value that matches no case, such as 2, counts nothing.
    return false;
}

void MountCountAffix::Count(Skill& counted) {
    ++mountCount;
    if (_attachType == GroupAttachType::sub) GetCurrentAffix()->Affect(&counted);
}

} // namespace Zorvan::Game::Earlier
