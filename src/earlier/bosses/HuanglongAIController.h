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

/// Roams the arena and plays one attack table after the other. The cooldown between two of them runs only while none of
/// its spells does.
class HuanglongAttackAIBehaviour : public AttackAIBehaviour {
    ZORVAN_CLASS(HuanglongAttackAIBehaviour, AttackAIBehaviour)
public:
    static constexpr int emitRuneSkill = 0, blowSkill = 1, strikeSkill = 2;

    std::vector<Ptr<HuanglongAttackTable>> attackTables;

    bool IsCasting() const { return !castingSpells.empty(); }
    /// Returns whether it is on its way to a blow or a strike, or in one.
    bool IsDashing() const;
    void SetRingDash(bool value);
    /// Hears that the cast of one of its spells is over.
    void NotifyFinish(Spell* spell);

    /// Moves a fighter from one point to another along a curve, through whatever stands there. The step, which may be
    /// empty, is told the seconds that have passed in each frame.
    static Routine Glide(Ptr<BattleCharacter> boss, Vec2 start, Vec2 target, const Timeline& curve, float duration,
                         std::function<void(float)> step = {});

protected:
    void Start() override;
    void Update() override;
    /// Ends the attack and clears the runes.
    void Stop() override;

private:
    /// Which way the cells of one play are mirrored.
    struct Mirror {
        bool horizontal = false, vertical = false;
    };

    RandFloat _moveSpeed = 0.5f;
    float _moveBackSpeed = 2; ///< How fast it flies back to the middle after a dash.
    RandFloat _turnSpan = 4;  ///< Seconds.
    Timeline _dashCurve;      ///< How much of a dash is done, by the share of its time.
    Ptr<Animator> _ringAnimator;

    Ptr<HuanglongRuneField> runeFieldEmitter;
    Ptr<HuanglongBlower> blower;
    Ptr<HuanglongStriker> striker;
    std::vector<Ptr<Spell>> castingSpells; ///< Begun, and not yet over.
    RoutineHandle attackTask, dashTask;
    Ptr<Spell> dashSpell; ///< The spell that the dash under way leads to.
    Vec2 _fieldCenter = Vec2(0);
    Vec2 _fieldwalkArea = Vec2(0); ///< Half the width and height of where it roams.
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

/// The mind of Huanglong, a wyrm that fights over a grid of runes. It attacks from its entrance until its death.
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
