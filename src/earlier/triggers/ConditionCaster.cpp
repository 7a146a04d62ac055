/*
 * Provides what casters that react to events have in common: a cast with several possible
 * outcomes, a guard against events caused by the caster's own casts, and subscriptions that end
 * together in DetachAll. Listeners are meant to go through Answer, or to hold a ChainGuard
 * themselves and then call Cast. The composite at the end hands its spell to its members and
 * passes attaching and detaching on to them.
 */
#include "earlier/triggers/ConditionCaster.h"

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/skills/ChainGuard.h"
#include "earlier/spells/Gather.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"
#include "framework/actors/PlayableComponent.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(ConditionCaster);
ZORVAN_FIELDS(CompositeConditionCaster, _conditions);

void ConditionCaster::DetachAll() {
    // Comes first, so that events raised while the base class detaches no longer reach this
    // caster.
    subscriptions.Clear();
    Caster::DetachAll();
}

void ConditionCaster::Cast(bool use) {
    const bool hasWithdrawn = WithdrawDefectSpells();
    for (Component* player : players)
        if (auto* playable = dynamic_cast<IPlayable*>(player)) playable->Play();
    // Withdrawing spells and playing components can both happen in one cast. An entry in players
    // that isn't an IPlayable is skipped, but it still keeps the caster's own spell from being
    // played.
    if (!hasWithdrawn && players.empty()) Caster::Cast(use);
}

ProcedureNode* ConditionCaster::GetParentProcedure() const { return Zorvan::Cast<ProcedureNode>(_parent); }
void ConditionCaster::SetParentProcedure(ProcedureNode* value) { _parent = value; }

void ConditionCaster::Answer(bool use) {
    // The guard lives until the end of the if statement, so isPlaying stays true until Cast has
    // returned.
    if (const ChainGuard guard(isPlaying); guard) Cast(use);
}

bool ConditionCaster::WithdrawDefectSpells() {
    for (Spell* spell : defectSpells)
        if (spell) spell->Defect(skill->GetTarget());
    // A list that holds nothing but null entries also gives true.
    return !defectSpells.empty();
}

void ConditionCaster::FollowSkills(const Callback<Skill*>& listener) {
    // The listener has to accept null, which it gets in this first call. Without an inventory,
    // this remains the only call.
    listener(nullptr);
    if (HeroInventory* inventory = GetInventory()) subscriptions.Add(*inventory, inventory->onSkillChanged, listener);
}

void ConditionCaster::ApplyOwnAffixes(const std::vector<Ptr<PropertyAffix>>& affixes) {
    // All affixes are initialised before the first one is applied.
    InitAllFor(*skill, affixes);
    for (PropertyAffix* affix : affixes)
        if (affix) affix->Affect(skill.Get());
}

// CompositeConditionCaster

void CompositeConditionCaster::Init() {
    ConditionCaster::Init();
    for (ConditionCaster* member : _conditions) {
        if (!member) continue;
        // A listed member gets the shared spell only if InitFor returns true, but it joins the
        // local list in either case.
        if (member->InitFor(*skill)) member->SetSpell(GetSpell());
        localConditionCasterList.emplace_back(member);
    }
    // Only direct children are searched. Their casters always get the shared spell, after their
    // own Init.
    for (const Node* child : GetNode().GetChildren()) {
        auto* member = child->Get<ConditionCaster>();
        if (!member) continue;
        member->PreInit(*skill);
        member->Init();
        member->SetSpell(GetSpell());
        localConditionCasterList.emplace_back(member);
    }
}

void CompositeConditionCaster::Attach(Skill* parent) {
    ConditionCaster::Attach(parent);
    // Each member has its own subscriptions and its own isPlaying flag, so the guard of one member
    // doesn't stop another from reacting to its cast.
    for (ConditionCaster* member : localConditionCasterList)
        if (member) member->Attach(parent);
}

void CompositeConditionCaster::Detach(Skill* parent) {
    ConditionCaster::Detach(parent);
    for (ConditionCaster* member : localConditionCasterList)
        if (member) member->Detach(parent);
}

void CompositeConditionCaster::DetachAll() {
    ConditionCaster::DetachAll();
    for (ConditionCaster* member : localConditionCasterList)
        if (member) member->DetachAll();
}

} // namespace Zorvan::Game::Earlier
