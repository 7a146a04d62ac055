#pragma once

#include "earlier/casting/Caster.h"
#include "earlier/triggers/Subscriptions.h"

namespace Zorvan::Game::Earlier {

/// The base of casters that cast when a certain event happens, such as a hit or another cast. Subclasses start to
/// listen to the event in Attach. A caster ignores the events that its own casts cause.
class ConditionCaster : public Caster {
    ZORVAN_CLASS(ConditionCaster, Caster)
public:
    /// If this list isn't empty, a cast ends the effects of these spells and doesn't play the caster's own spell.
    std::vector<Ptr<Spell>> defectSpells;
    /// If this list isn't empty, a cast plays these components and not the caster's own spell. Each component must be
    /// an IPlayable.
    std::vector<Ptr<Component>> players;

    /// Undoes every Attach, and stops listening to all events.
    void DetachAll() override;
    void StartCast(Skill* user) override {}
    void StopCast(Skill* user) override {}
    using Caster::Cast;
    void Cast(bool use) override;

    Skill* GetParent() const override { return _parent; }
    void SetParent(Skill* value) override { _parent = value; }
    ProcedureNode* GetParentProcedure() const override;
    void SetParentProcedure(ProcedureNode* value) override;

protected:
    Subscriptions subscriptions;
    /// True while this caster casts. A ChainGuard sets the flag, so that a cast can't trigger this same caster again.
    bool isPlaying = false;

    /// Casts in response to an event. Does nothing if a cast of this caster has caused the event.
    void Answer(bool use = true);
    /// Ends the effects of the defectSpells on the target of this caster's skill. Returns false if defectSpells is
    /// empty.
    bool WithdrawDefectSpells();
    /// Calls a listener at once, and then again whenever the hero's skills change.
    void FollowSkills(const Callback<Skill*>& listener);
    /// Initialises the given affixes and applies them to this caster's skill. The affixes are never removed.
    void ApplyOwnAffixes(const std::vector<Ptr<PropertyAffix>>& affixes);

private:
    Ptr<Skill> _parent;
};

/// Several ConditionCasters that cast the same spell, each in response to its own event. Content lists them in
/// _conditions, or puts them on child nodes.
class CompositeConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(CompositeConditionCaster, ConditionCaster)
public:
    void Init() override;
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void DetachAll() override;

private:
    std::vector<Ptr<ConditionCaster>> _conditions;
    std::vector<Ptr<ConditionCaster>> localConditionCasterList;
};

} // namespace Zorvan::Game::Earlier
