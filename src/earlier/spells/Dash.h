#pragma once

#include "earlier/spells/Spell.h"
#include "earlier/spells/SpellControlState.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

class BulletTrailEffectPlayer;

/// A dash in a fighter's queue of actions. It can start during other actions, but not during another dash.
class DashControlState : public SpellControlState {
    ZORVAN_CLASS(DashControlState, SpellControlState)
public:
    void Construct(Spell& newSpell) override;
    bool CanExecute() const override;
};

/// Moves its owner quickly over a fixed distance. A dash can hit the first enemy on its way and make a hero invincible
/// for a while, and several dashes may follow each other before the cooldown begins.
class Dash : public Spell {
    ZORVAN_CLASS(Dash, Spell)
public:
    /// How many dashes may follow each other before the cooldown begins.
    Ref<IntPropertyNode> multiDashCountNode = MakeRef<IntPropertyNode>(1);
    bool canDash = true; ///< False for a short time after a dash, in which the next dash can't start yet.

    Dash();
    ~Dash() override;

    void OnTriggerEnter(Collider& other) override;
    /// Ends a running dash. Its owner collides with others again, and is no longer invincible.
    void OnDisable() override;

    void Init() override;
    void Attach(Skill* parent) override;
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    SkillControlState* GetControlState() override;

    int GetMultiDashCount() const { return multiDashCountNode->GetInt(); }
    /// Nothing calls this.
    void SetMultiDashCount(int value) { multiDashCountNode->Set(value); }
    /// Adds spells that are played with each dash. Spells of the type SpellProcedureType::skill are ignored.
    void AddProcedureSpells(const std::vector<Ptr<Spell>>& spells);
    void RemoveProcedureSpells(const std::vector<Ptr<Spell>>& spells);
    /// Hits an enemy. Does nothing unless a dash is running that has not hit anybody yet.
    void Attack(Skill* target);

private:
    float _dashDistance = 0;
    float _dashSpan = 0.05f;     ///< The duration of a dash in seconds, rounded up to whole physics steps.
    bool _dashCollision = false; ///< If true, other characters stop the dash.
    bool _collideAttack = false; ///< If true, the owner's body hits whomever it touches during the dash.
    /// If true, a hero dashes in the direction in which the player steers, and not in the direction in which the hero
    /// aims.
    bool _controlDirection = false;
    /// _bulletInvincibleStartTime: seconds from the start of the dash until the owner becomes invincible.
    /// _bulletInvincibleDuration: how many seconds the owner stays invincible.
    float _bulletInvincibleStartTime = 0, _bulletInvincibleDuration = 0;
    int _multiDashCount = 1; ///< How many dashes may follow each other before the cooldown begins.
    /// If several dashes follow each other, the shortest and the longest time between two of them, in seconds.
    float _multiMinTime = 0.1f, _multiOvertime = 0.5f;
    Ptr<BulletTrailEffectPlayer> _dashTrail; ///< If null, Attach uses the hero's dashTrailEffect.
    std::vector<Ptr<Spell>> _procedureSpells;
    Ptr<EffectHandler> _emitEffect;

    CoroutineTask rushTask{*this}, multiTimerTask{*this, false};
    bool attacking = false; ///< True during a dash that has not hit anybody yet.
    Ref<Damage> localDamage;
    Ref<IntProperty> bulletInvincible = MakeRef<IntProperty>(1);
    float dashInputTime = 0; ///< Seconds since the last dash.
    int currentDash = 0;     ///< The number of dashes made since the last cooldown began.
    Ptr<DashControlState> dashControlState;
    std::vector<Ptr<Spell>> localProcedureSpellList;

    Routine Rush(Vec2 direction, float speed);
    void EndRush();
    Routine WaitForNextDash();
    void EndRow();
    void SetInvincible(bool value);
};

} // namespace Zorvan::Game::Earlier
