#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

struct ChargeCastArg;

/// Casts on its owner's target whenever one other caster begins a cast.
class CastBeginConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(CastBeginConditionCaster, ConditionCaster)
public:
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    AimType GetAimType() const override { return AimType::focus; }

    void ConditionCast() { Answer(); }
    void ConditionStop() { StopCast(skill); }

private:
    SpellSourceTarget _attach; ///< The spell whose caster it watches; without one, that of its parent.
    bool _castEndStop = false; ///< Passes the end of that cast on to StopCast.
    Ptr<Caster> slotCaster;    ///< The caster that it watches because of _attach.

    Caster* GetCaster(Skill* parent) const;
    void Watch(Caster* caster);
    /// Turns to the caster that the selected slot has now.
    void WatchSlot();
};

/// Applies its spell and runs its sub casters for as long as its parent's body casts one of certain items.
class ChannelCastConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(ChannelCastConditionCaster, ConditionCaster)
public:
    void Attach(Skill* parent) override;
    void DetachAll() override;

    bool CheckSkill(const Skill* cast) const;
    void ListenCastBegin(Skill* cast);
    void ListenCastEnd(Skill* cast);

private:
    std::vector<Ptr<ItemSource>> _skills;
    std::vector<Ptr<ItemSource>> _subSkills; ///< Any item whose group holds one of these counts too.
    Ptr<Skill> channeled;                    ///< The skill whose cast it accompanies now.

    void EndChannel(Skill& cast);
};

/// Casts when its parent's body tells of a charged cast, which no caster of the game does. Unlike a condition caster it
/// also casts when its skill is used.
class ChargeCastConditionCaster : public Caster {
    ZORVAN_CLASS(ChargeCastConditionCaster, Caster)
public:
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void DetachAll() override;
    void ChargeCast(ChargeCastArg arg);

private:
    float _chargePercent = 0; ///< The least charge that counts.
    bool _invert = false;
    Subscriptions subscriptions;
    bool isPlaying = false; ///< See ChainGuard.
};

/// A condition caster that watches the casters of several items, and attacks with the attacker of whichever has set it
/// off.
class FollowingConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(FollowingConditionCaster, ConditionCaster)
public:
    Ptr<Caster> currentCaster; ///< The one that has set it off last.

    void Detach(Skill* parent) override { subscriptions.Clear(); }
    Attacker* GetAttacker() const override { return currentCaster ? currentCaster->GetAttacker() : nullptr; }
    void SetAttacker(Attacker* value) override {}
};

/// Casts when a cast of one of certain items of the hero ends.
class SkillCastConditionCaster : public FollowingConditionCaster {
    ZORVAN_CLASS(SkillCastConditionCaster, FollowingConditionCaster)
public:
    void Attach(Skill* parent) override;
    void FindSkills();
    void RemoveSkills();
    void SkillCast(CastArg arg);

private:
    std::vector<Ptr<ItemSource>> _skills;
    std::vector<Ptr<Skill>> localSkills;
};

/// Counts the casts of the skills in some slots, and casts at every so-manieth. With a stop count it casts at each one
/// from then on, and withdraws its spell when that count is reached.
class GroupCastConditionCaster : public FollowingConditionCaster {
    ZORVAN_CLASS(GroupCastConditionCaster, FollowingConditionCaster)
public:
    int castCount = 1;
    std::vector<Ptr<Caster>> casters; ///< The casters whose casts it counts.
    Ref<PropertyNode> castCountNode;  ///< The count with the affixes on it. Null until Init.
    Ref<PropertyNode> affixNode;      ///< The value of its skill's property affix as a stat, or null.

    GroupCastConditionCaster();
    ~GroupCastConditionCaster() override;

    void Init() override;
    void Attach(Skill* parent) override;
    void DetachAll() override;
    void Reset() override { castNum = 0; }
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

    /// Finds the casters to watch anew.
    void GetCaster();
    void CountCast(CastArg arg);

private:
    SkillGroupId _group = SkillGroupId::body;
    std::vector<SkillGroupId> _extraGroups;
    /// Spells of the type "fade" play at the stop and all others with each cast, on behalf of the skill that was cast.
    std::vector<Ptr<Spell>> _procedureSpells;
    int _stopCount = 0;
    bool _countMain = true, _countSub = false; ///< Which skills of a slot it watches.
    int castNum = 0;

    void GetGroupCaster(SkillGroupId groupId);
    void Watch(const Skill* watched);
    void PlayProcedureSpells(bool atStop);
};

} // namespace Zorvan::Game::Earlier
