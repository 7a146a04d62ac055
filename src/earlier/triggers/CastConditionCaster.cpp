/*
 * Casts spells in answer to casts of other skills: when a cast begins, while a skill is channeled,
 * when a charge is released at a given percentage, when a listed skill's cast ends, or after a
 * number of casts in skill groups. In each class, Attach subscribes a handler either directly to
 * an event of the parent or its body, or through FollowSkills, whose callback looks the skills up
 * again. The handlers use isPlaying to ignore events at the wrong moment, and the detach methods
 * also end effects that wait for a later event.
 */
#include "earlier/triggers/CastConditionCaster.h"

#include <algorithm>

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/skills/ChainGuard.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(CastBeginConditionCaster, _attach, _castEndStop);
ZORVAN_FIELDS(ChannelCastConditionCaster, _skills, _subSkills);
ZORVAN_FIELDS(ChargeCastConditionCaster, _chargePercent, _invert);
ZORVAN_FIELDS(SkillCastConditionCaster, _skills);
ZORVAN_FIELDS(GroupCastConditionCaster, _group, _extraGroups, _procedureSpells, castCount, _stopCount, _countMain,
              _countSub);

// CastBeginConditionCaster

Caster* CastBeginConditionCaster::GetCaster(Skill* parent) const {
    // With no valid slot and a spellIndex of -1, the caster of the parent skill itself is meant.
    // Otherwise the spell that _attach names supplies the caster.
    if (!_attach.IsValid() && _attach.spellIndex == -1) return parent ? parent->GetCaster() : nullptr;
    const Spell* spell = _attach.IsValid() ? _attach.GetAttachSpell(skill) : _attach.GetSpell(parent);
    return spell ? spell->GetCaster() : nullptr;
}

void CastBeginConditionCaster::Attach(Skill* parent) {
    ConditionCaster::Attach(parent);
    if (_attach.IsValid())
        FollowSkills({this, &CastBeginConditionCaster::WatchSlot});
    else
        Watch(GetCaster(parent));
}

void CastBeginConditionCaster::WatchSlot() {
    // Subscriptions are removed by the address of their event, so the old caster must stay in
    // slotCaster until both of its events are removed.
    if (slotCaster) {
        subscriptions.Remove(&slotCaster->onCastBegin);
        subscriptions.Remove(&slotCaster->onCastEnd);
    }
    // Null is enough as the parent: Attach registers WatchSlot only for a valid _attach, and
    // GetCaster then doesn't use the parent.
    slotCaster = GetCaster(nullptr);
    Watch(slotCaster);
}

void CastBeginConditionCaster::Watch(Caster* caster) {
    if (!caster) return;
    subscriptions.Add(*caster, caster->onCastBegin, {this, &CastBeginConditionCaster::ConditionCast});
    if (_castEndStop) subscriptions.Add(*caster, caster->onCastEnd, {this, &CastBeginConditionCaster::ConditionStop});
}

void CastBeginConditionCaster::Detach(Skill* parent) {
    ConditionCaster::Detach(parent);
    // Drops all subscriptions at once, whichever parent is being detached.
    subscriptions.Clear();
}

// ChannelCastConditionCaster

void ChannelCastConditionCaster::Attach(Skill* parent) {
    ConditionCaster::Attach(parent);
    ProxySkill* body = parent ? parent->GetProxy() : nullptr;
    if (!body) return;
    subscriptions.Add(*body, body->onCastSkill, {this, &ChannelCastConditionCaster::ListenCastBegin});
    subscriptions.Add(*body, body->onCancelSkill, {this, &ChannelCastConditionCaster::ListenCastEnd});
}

void ChannelCastConditionCaster::DetachAll() {
    // Ends a channel that is still open here, instead of waiting for onCancelSkill.
    if (channeled) EndChannel(*channeled);
    ConditionCaster::DetachAll();
}

// Compares item sources, not skill instances. A skill matches if its own source is in _skills, or
// if it is an item whose group has a sub-skill with a source in _subSkills. A null skill or one
// without a source matches neither list.
bool ChannelCastConditionCaster::CheckSkill(const Skill* cast) const {
    const auto isIn = [](const std::vector<Ptr<ItemSource>>& sources, const Skill* each) {
        return each && each->GetSource() && std::ranges::count(sources, Ptr(each->GetSource())) > 0;
    };
    if (isIn(_skills, cast)) return true;
    const Item* item = Zorvan::Cast<Item>(cast);
    return item && item->group &&
           std::ranges::any_of(item->group->subSkills, [&](const Skill* sub) { return isIn(_subSkills, sub); });
}

void ChannelCastConditionCaster::ListenCastBegin(Skill* cast) {
    const ChainGuard guard(isPlaying);
    if (!guard || !CheckSkill(cast)) return;
    // Remembered so that DetachAll can end the channel if the cancel event hasn't come by then.
    channeled = cast;
    Cast(true);
    StartSubCasters(cast);
}

void ChannelCastConditionCaster::ListenCastEnd(Skill* cast) {
    if (const ChainGuard guard(isPlaying); guard && CheckSkill(cast)) EndChannel(*cast);
}

void ChannelCastConditionCaster::EndChannel(Skill& cast) {
    // Cleared so that a later DetachAll doesn't end the same channel twice.
    channeled = nullptr;
    DefectSpell(cast.GetTarget());
    StopSubCasters(&cast);
}

// ChargeCastConditionCaster

void ChargeCastConditionCaster::Attach(Skill* parent) {
    Caster::Attach(parent);
    if (ProxySkill* body = parent ? parent->GetProxy() : nullptr)
        subscriptions.Add(*body, body->onChargeCast, {this, &ChargeCastConditionCaster::ChargeCast});
}

void ChargeCastConditionCaster::Detach(Skill* parent) {
    Caster::Detach(parent);
    // Removes just this parent's event, so that other attached parents go on triggering casts.
    // DetachAll clears them all.
    if (const ProxySkill* body = parent ? parent->GetProxy() : nullptr) subscriptions.Remove(&body->onChargeCast);
}

void ChargeCastConditionCaster::DetachAll() {
    subscriptions.Clear();
    Caster::DetachAll();
}

void ChargeCastConditionCaster::ChargeCast(ChargeCastArg arg) {
    // With _chargePercent 50, a charge of 50 casts and one of 49 doesn't. With _invert it is the
    // other way round, so 50 itself is then excluded.
    if (const ChainGuard guard(isPlaying); guard && (arg.percent >= _chargePercent) != _invert) Cast(true);
}

// SkillCastConditionCaster

void SkillCastConditionCaster::Attach(Skill*) { FollowSkills({this, &SkillCastConditionCaster::FindSkills}); }

void SkillCastConditionCaster::FindSkills() {
    // The old subscriptions must go first, because the loop below fills localSkills again from
    // nothing.
    RemoveSkills();
    HeroInventory* inventory = GetInventory();
    for (ItemSource* source : _skills) {
        Skill* found = inventory && source ? inventory->Find(source) : nullptr;
        // AddUnique rejects a skill that is already listed, so two sources that lead to the same
        // skill don't subscribe SkillCast twice.
        if (!found || !CollectionExtention::AddUnique(localSkills, Ptr(found))) continue;
        if (Caster* watched = found->GetCaster())
            subscriptions.Add(*watched, watched->onCastEnd, {this, &SkillCastConditionCaster::SkillCast});
    }
}

void SkillCastConditionCaster::RemoveSkills() {
    // Takes the list and empties the member in one step, so a second call finds nothing to remove.
    for (const Skill* watched : std::exchange(localSkills, {}))
        if (watched && watched->GetCaster()) subscriptions.Remove(&watched->GetCaster()->onCastEnd);
}

void SkillCastConditionCaster::SkillCast(CastArg arg) {
    if (isPlaying) return;
    currentCaster = arg.caster;
    Answer(false);
}

// GroupCastConditionCaster

GroupCastConditionCaster::GroupCastConditionCaster() = default;
GroupCastConditionCaster::~GroupCastConditionCaster() = default;

void GroupCastConditionCaster::Init() {
    FollowingConditionCaster::Init();
    // Created before the early return below, because CountCast reads the node without a null
    // check.
    castCountNode = MakeRef<IntPropertyNode>(castCount);
    if (&skill->GetNode() != &GetNode() || !skill->propertyHandler) return;
    // Done only if this caster sits on the skill's own node. The node must be registered under its
    // name before HandleProperty runs, so that the skill's affix can find it and change the count.
    skill->propertyHandler->SetItem("castCount", castCountNode);
    if (skill->propertyAffix) affixNode = skill->propertyAffix->HandleProperty(*skill->propertyHandler);
}

void GroupCastConditionCaster::Attach(Skill*) { FollowSkills({this, &GroupCastConditionCaster::WatchCasters}); }

void GroupCastConditionCaster::DetachAll() {
    // The stop count can't be reached any more, so the spell must be ended here.
    if (_stopCount > 0 && castCountNode && castNum >= castCountNode->GetInt()) {
        DefectSpell(skill->GetTarget());
        // With the count back at 0, a repeated DetachAll doesn't end the spell again.
        castNum = 0;
    }
    FollowingConditionCaster::DetachAll();
}

std::string GroupCastConditionCaster::GetAttribute(DescriptionStream*, std::string_view, int, ItemQuality) {
    // The node gives the count with any changes made to it. Before Init there is no node, and the
    // plain field is used.
    return std::to_string(castCountNode ? castCountNode->GetInt() : castCount);
}

void GroupCastConditionCaster::WatchCasters() {
    casters.clear();
    WatchGroup(_group);
    for (const SkillGroupId extra : _extraGroups) WatchGroup(extra);
}

void GroupCastConditionCaster::WatchGroup(SkillGroupId groupId) {
    const SkillGroup* group = GetOwner() ? GetOwner()->GetSkillGroup(groupId) : nullptr;
    if (!group) return;
    if (_countMain) Watch(group->skill);
    if (_countSub)
        for (const Skill* sub : group->subSkills) Watch(sub);
}

void GroupCastConditionCaster::Watch(const Skill* watched) {
    Caster* caster = watched ? watched->GetCaster() : nullptr;
    if (!caster) return;
    // Don't add the listener to onCast directly: a SequenceCaster must pass it on to the casters of its steps.
    const CastEvent::Listener listener(this, &GroupCastConditionCaster::CountCast);
    caster->AddCastListener(listener);
    // The listener wasn't added through subscriptions, so Note records how to undo it. The lambda
    // keeps a copy of the same listener, which RemoveCastListener needs to find it.
    subscriptions.Note(*caster, &caster->onCast, [caster, listener] { caster->RemoveCastListener(listener); });
    casters.emplace_back(caster);
}

void GroupCastConditionCaster::CountCast(CastArg arg) {
    const ChainGuard guard(isPlaying);
    if (!guard) return;
    // One count serves all watched groups. _stopCount is measured from the start, not from the
    // first cast of the spell: with a cast count of 3 and _stopCount 5, casts 3 and 4 play the
    // spell, and cast 5 ends it and returns to 0. With _stopCount 0, each third cast plays it.
    ++castNum;
    const bool stops = _stopCount >= 1 && castNum >= _stopCount;
    if (!stops && castNum < castCountNode->GetInt()) return;
    currentCaster = arg.caster;
    if (stops)
        DefectSpell(skill->GetTarget());
    else
        Cast(true);
    PlayProcedureSpells(stops);
    if (stops || _stopCount == 0) castNum = 0;
}

void GroupCastConditionCaster::PlayProcedureSpells(bool atStop) {
    for (Spell* spell : _procedureSpells) {
        // Spells of type fade are played only at the stop, and the others only when the spell is
        // cast.
        if (!spell || (spell->affection.type == SpellProcedureType::fade) != atStop) continue;
        // The parent must be set before Affect, so that the spell is tied to the skill whose cast
        // completed the count.
        spell->parent = currentCaster ? currentCaster->skill : nullptr;
        spell->Affect(skill->GetTarget());
    }
}

} // namespace Zorvan::Game::Earlier
