#pragma once

#include "earlier/bosses/HuanglongAttackTable.h"
#include "earlier/monsters/BattleCharacterAIController.h"
#include "framework/animation/Timeline.h"

namespace Zorvan {
class Animator;
}

namespace Zorvan::Game::Earlier {

class HuanglongBlower;
class HuanglongRuneField;
class HuanglongStriker;

/// The attack behaviour of the boss Huanglong. The boss flies around the arena and performs one HuanglongAttackTable
/// after another, with a cooldown in between. The cooldown is paused while the boss casts a spell.
class HuanglongAttackAIBehaviour : public AttackAIBehaviour {
    ZORVAN_CLASS(HuanglongAttackAIBehaviour, AttackAIBehaviour)
public:
    static constexpr int emitRuneSkill = 0, blowSkill = 1, strikeSkill = 2;

    std::vector<Ptr<HuanglongAttackTable>> attackTables;

    bool IsCasting() const { return !castingSpells.empty(); }
    /// Returns whether the boss is casting its wind or its rush. The dash to the cell where the cast begins also
    /// counts.
    bool IsDashing() const;
    /// Switches the animation of the boss's ring to dashing, or back to normal.
    void SetRingDash(bool value);
    /// Called when the cast of one of the boss's spells has ended.
    void NotifyFinish(Spell* spell);

    /// Moves a fighter in a straight line from `start` to `target` within `duration` seconds, through obstacles.
    /// `curve` maps the fraction of the time that has passed to the fraction of the distance covered, both from 0 to 1.
    /// If `step` is not empty, it is called in each frame with the seconds since the start.
    static Routine Glide(Ptr<BattleCharacter> boss, Vec2 start, Vec2 target, const Timeline& curve, float duration,
                         std::function<void(float)> step = {});

protected:
    void Start() override;
    void Update() override;
    /// Ends the attack and removes the runes.
    void Stop() override;

private:
    /// Whether the cells of an attack are mirrored from left to right, and from top to bottom.
    struct Mirror {
        bool horizontal = false, vertical = false;
    };

    RandFloat _moveSpeed = 0.5f;
    float _moveBackSpeed = 2; ///< How fast the boss flies back to the middle after a dash.
    RandFloat _turnSpan = 4;  ///< Seconds until the boss flies to another point.
    /// The course of a dash. Maps the fraction of the time that has passed to the fraction of the distance covered,
    /// both from 0 to 1.
    Timeline _dashCurve;
    Ptr<Animator> _ringAnimator;

    Ptr<HuanglongRuneField> runeFieldEmitter;
    Ptr<HuanglongBlower> blower;
    Ptr<HuanglongStriker> striker;
    std::vector<Ptr<Spell>> castingSpells; ///< The spells that have begun and not yet ended.
    RoutineHandle attackTask, dashTask;
    Ptr<Spell> dashSpell; ///< The spell that is cast at the end of the current dash.
    Vec2 _fieldCenter = Vec2(0);
    Vec2 _fieldwalkArea = Vec2(0); ///< Half the width and height of the area in which the boss flies around.
    TurnClock turnClock;

    void Walk();
    bool FindSpells();
    bool IsUnderWay(const Spell& spell) const;
    Routine StartAttack();
    void CastRune(const HuanglongRuneActionData& action, Mirror mirror);
    void CastBlow(const HuanglongBlowActionData& action, Mirror mirror);
    void CastStrike(const HuanglongStrikeActionData& action, Mirror mirror);
    static Int2 PickCell(const HuanglongDashActionData& action, Mirror mirror);
    void StartDash(Spell& spell, int skillIndex, Vec2 targetPoint);
    Routine DashTo(int skillIndex, Vec2 targetPoint, float duration);
};

/// The AI of the boss Huanglong, a wyrm that fights over a grid of runes. It attacks from its entrance until its death.
class HuanglongAIController : public MonsterAIController {
    ZORVAN_CLASS(HuanglongAIController, MonsterAIController)
public:
    HuanglongAttackAIBehaviour* attack = New<HuanglongAttackAIBehaviour>();

    void Construct() override;
    void OnStart() override;
    void StartControl() override { SetState(AIState::attack); }
    void OnFrame() override;
    void Stop() override;
};

} // namespace Zorvan::Game::Earlier
