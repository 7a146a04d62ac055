#pragma once

#include "earlier/casting/Caster.h"
#include "earlier/triggers/Subscriptions.h"

namespace Zorvan::Game::Earlier {

/// A caster that answers an event, such as a hit or another cast, instead of a use of its skill. Each kind begins to
/// listen in Attach. While it plays, it ignores the events that it causes itself (see ChainGuard).
class ConditionCaster : public Caster {
    ZORVAN_CLASS(ConditionCaster, Caster)
public:
    /// While there are any, a cast withdraws these spells instead of applying its own.
    std::vector<Ptr<Spell>> defectSpells;
    /// While there are any, a cast plays these instead. Each is an IPlayable.
    std::vector<Ptr<Component>> players;

    /// Also leaves every event.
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
    bool isPlaying = false; ///< See ChainGuard.

    /// Casts in answer to an event, unless it is playing already.
    void Answer(bool use = true);
    /// Withdraws the defect spells from the skill's target. Returns whether there are any.
    bool WithdrawDefectSpells();
    /// Calls a listener at once, and then whenever the hero's skills change.
    void FollowSkills(const Callback<Skill*>& listener);
    /// Binds affixes to its skill and puts their entries on it, for good.
    void ApplyOwnAffixes(const std::vector<Ptr<PropertyAffix>>& affixes);

private:
    Ptr<Skill> _parent;
};

/// Lets several condition casters cast one spell: those that content lists, and those on its children.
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
