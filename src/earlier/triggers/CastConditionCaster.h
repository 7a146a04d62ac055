#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

struct ChargeCastArg;

/// Casts its own spell on its owner's target whenever another caster, the watched one, begins a cast.
class CastBeginConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(CastBeginConditionCaster, ConditionCaster)
public:
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    AimType GetAimType() const override { return AimType::focus; }

    /// Called when the watched caster begins a cast.
    void ConditionCast() { Answer(); }
    /// Called when the watched caster ends a cast. Has no effect, since StopCast does nothing in this class.
    void ConditionStop() { StopCast(skill); }

private:
    /// Names the spell whose caster is watched. If empty, the caster of the skill that was passed to Attach is watched.
    SpellSourceTarget _attach;
    bool _castEndStop = false; ///< Content may set it, but it has no effect, since StopCast does nothing in this class.
    Ptr<Caster> slotCaster;    ///< The watched caster that _attach names. Null if _attach is empty.

    Caster* GetCaster(Skill* parent) const;
    void Watch(Caster* caster);
    /// Called when the hero's skills have changed. Stops listening to the old caster, and listens to the caster that
    /// _attach names now.
    void WatchSlot();
};

/// A caster that is attached to a fighter. While the fighter casts one of certain items, this caster's spell and sub
/// casters are active.
class ChannelCastConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(ChannelCastConditionCaster, ConditionCaster)
public:
    void Attach(Skill* parent) override;
    void DetachAll() override;

    /// Returns whether this caster's spell is active while the given skill casts.
    bool CheckSkill(const Skill* cast) const;
    void ListenCastBegin(Skill* cast);
    void ListenCastEnd(Skill* cast);

private:
    std::vector<Ptr<ItemSource>> _skills; ///< This caster's spell is active while one of these items casts.
    /// Upgrades of items. While an item with one of these upgrades casts, this caster's spell is active.
    std::vector<Ptr<ItemSource>> _subSkills;
    Ptr<Skill> channeled; ///< The skill whose cast keeps this caster's spell active at the moment, or null.

    void EndChannel(Skill& cast);
};

/// Casts its spell when a fighter's body raises the event onChargeCast. Nothing in the game raises that event. The
/// caster also casts when its own skill is used.
class ChargeCastConditionCaster : public Caster {
    ZORVAN_CLASS(ChargeCastConditionCaster, Caster)
public:
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void DetachAll() override;
    void ChargeCast(ChargeCastArg arg);

private:
    /// How far a cast must be charged to trigger this caster, in percent.
    float _chargePercent = 0;
    bool _invert = false;
    Subscriptions subscriptions;
    /// True while this caster casts. A ChainGuard sets the flag, so that a cast can't trigger this same caster again.
    bool isPlaying = false;
};

/// The base of casters that play their own spell when certain items cast. The spell then uses the attacker of the item
/// that has cast.
class FollowingConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(FollowingConditionCaster, ConditionCaster)
public:
    Ptr<Caster> currentCaster; ///< The caster that has triggered this caster most recently. Null before the first time.

    void Detach(Skill* parent) override { subscriptions.Clear(); }
    Attacker* GetAttacker() const override { return currentCaster ? currentCaster->GetAttacker() : nullptr; }
    void SetAttacker(Attacker* value) override {}
};

/// Casts its own spell whenever the hero finishes a cast of one of certain items.
class SkillCastConditionCaster : public FollowingConditionCaster {
    ZORVAN_CLASS(SkillCastConditionCaster, FollowingConditionCaster)
public:
    void Attach(Skill* parent) override;
    /// Finds the hero's skills that come from the items in _skills, and starts to listen to their casts.
    void FindSkills();
    void RemoveSkills();
    void SkillCast(CastArg arg);

private:
    std::vector<Ptr<ItemSource>> _skills;
    std::vector<Ptr<Skill>> localSkills;
};

/// Casts its own spell after castCount casts of the skills in certain slots. If _stopCount is 0, the count then starts
/// again. Otherwise each further cast of these skills repeats the spell, until _stopCount casts are reached and the
/// effect of the spell ends.
class GroupCastConditionCaster : public FollowingConditionCaster {
    ZORVAN_CLASS(GroupCastConditionCaster, FollowingConditionCaster)
public:
    int castCount = 1;                ///< After this many casts of the watched skills, this caster casts its own spell.
    std::vector<Ptr<Caster>> casters; ///< The casters of the watched skills.
    /// A stat that starts with the value of castCount, and that affixes can change. Null until Init.
    Ref<PropertyNode> castCountNode;
    /// The value of the skill's PropertyAffix as a stat, or null. Nothing reads this field.
    Ref<PropertyNode> affixNode;

    GroupCastConditionCaster();
    ~GroupCastConditionCaster() override;

    void Init() override;
    void Attach(Skill* parent) override;
    void DetachAll() override;
    void Reset() override { castNum = 0; }
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

    /// Finds the casters of the watched skills and listens to their casts.
    void WatchCasters();
    void CountCast(CastArg arg);

private:
    SkillGroupId _group = SkillGroupId::body;
    std::vector<SkillGroupId> _extraGroups;
    /// Extra spells that are played each time this caster casts its own spell. Spells of the type "fade" are only
    /// played when _stopCount is reached. The parent of all these spells is the watched skill that was cast last.
    std::vector<Ptr<Spell>> _procedureSpells;
    /// The effect of the spell ends after this many casts of the watched skills. 0 means that the effect isn't ended.
    int _stopCount = 0;
    /// Whether casts of the main skill in a watched slot are counted, and whether casts of the sub skills in the slot
    /// are counted.
    bool _countMain = true, _countSub = false;
    int castNum = 0;

    void WatchGroup(SkillGroupId groupId);
    void Watch(const Skill* watched);
    void PlayProcedureSpells(bool atStop);
};

} // namespace Zorvan::Game::Earlier
