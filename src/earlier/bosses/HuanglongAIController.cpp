/*
 * Flies the boss around the arena and plays attack tables as timed sequences of spells. Update
 * starts StartAttack when the cooldown has run out; runes are cast at once, while wind and rush
 * first go through StartDash and DashTo. The list castingSpells links these parts: casts add to
 * it, NotifyFinish and Update remove from it, and the cooldown runs only while it is empty. Start
 * must find all three spells before any of this can work.
 */
#include "earlier/bosses/HuanglongAIController.h"

#include <algorithm>

#include "earlier/bosses/HuanglongEffectPlayer.h"
#include "earlier/bosses/HuanglongSpell.h"
#include "earlier/characters/BattleCharacterMovement.h"
#include "earlier/monsters/Monster.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Time.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/GeometryFunction.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(HuanglongAttackAIBehaviour, _moveSpeed, _moveBackSpeed, _turnSpan, _dashCurve, _ringAnimator,
              attackTables);
ZORVAN_FIELDS(HuanglongAIController, attack);

void HuanglongAttackAIBehaviour::Start() {
    constexpr float Margin = 0.1f;
    // The first attack waits for one second instead of a full cooldown.
    nextAttackTime = 1;
    if (!FindSpells()) {
        Log::Error(
            GetOwner().GetNode().name,
            ": its skill groups 0 to 2 must hold a HuanglongRuneField, a HuanglongBlower and a HuanglongStriker");
        // With this flag cleared, Update returns before it can start an attack that would use the
        // missing spells.
        active = false;
        return;
    }
    for (IHuanglongSpell* spell : std::array<IHuanglongSpell*, 3>{runeFieldEmitter.Get(), blower.Get(), striker.Get()})
        spell->onCastFinished.AddListener(this, &HuanglongAttackAIBehaviour::NotifyFinish);
    blower->runeField = striker->runeField = runeFieldEmitter;
    striker->attackBehaviour = this;

    if (const std::optional<Rect> arena = HuanglongRuneField::FindArena()) {
        _fieldCenter = arena->GetCenter();
        // An arena of 10 by 6 gives 4.9 and 2.9, which keeps the boss 0.1 away from each edge.
        _fieldwalkArea = arena->GetSize() / 2.0f - Margin;
    }
}

bool HuanglongAttackAIBehaviour::FindSpells() {
    const auto spellOf = [boss = GetOwner().As<Monster>()](int id) {
        const MonsterSkillGroup* group = boss ? boss->GetMonsterSkillGroup(id) : nullptr;
        return group && group->skill ? group->skill->spell.Get() : nullptr;
    };
    // A spell of the wrong type becomes null here, so skill groups in the wrong order are reported
    // just like missing ones.
    runeFieldEmitter = Cast<HuanglongRuneField>(spellOf(emitRuneSkill));
    blower = Cast<HuanglongBlower>(spellOf(blowSkill));
    striker = Cast<HuanglongStriker>(spellOf(strikeSkill));
    return runeFieldEmitter && blower && striker;
}

void HuanglongAttackAIBehaviour::Update() {
    // A spell never reports its end if its dash was replaced, its use was refused or its cast was interrupted.
    std::erase_if(castingSpells, [this](const Spell* spell) { return !spell || !IsUnderWay(*spell); });
    // The clean-up above has to come first, since a stale entry would hold the cooldown for good.
    if (!IsCasting()) nextAttackTime -= Time::GetDelta();
    if (!active) return;
    Walk();
    if (nextAttackTime >= 0) return;
    // The cooldown also runs between the steps of a table while no spell is under way, so the
    // previous attack may still be waiting. Stopping it keeps two tables from overlapping.
    attackTask.Stop();
    GetOwner().StartRoutine(attackTask, StartAttack());
    nextAttackTime = _attackCooldown.Get();
}

bool HuanglongAttackAIBehaviour::IsUnderWay(const Spell& spell) const {
    const MonsterSkill* current = GetOwner().As<Monster>()->currentSkill;
    // A dash counts as part of its spell because the skill is used only when the dash has ended.
    // Runes and rushes have their own tests, since they can go on when their skill is not the
    // current one.
    return (current && current->spell == &spell) || (dashSpell == &spell && dashTask.IsRunning()) ||
           (&spell == runeFieldEmitter.Get() && runeFieldEmitter->IsEmitting()) ||
           (&spell == striker.Get() && striker->IsDashing());
}

void HuanglongAttackAIBehaviour::Stop() {
    // Both routines have to end, or they would go on to cast further spells.
    attackTask.Stop();
    dashTask.Stop();
    // The spells can be null here if Start did not find them.
    if (striker) striker->Defect(nullptr);
    if (runeFieldEmitter) runeFieldEmitter->ClearRune();
}

void HuanglongAttackAIBehaviour::Walk() {
    // During a dash, Glide sets the position in each frame, and a walk would work against it.
    if (dashTask.IsRunning()) return;
    if (turnClock.Tick(_turnSpan)) {
        const Vec2 point = GeometryFunction::RandomPointInRect(_fieldCenter, _fieldwalkArea);
        controller->SetMoveSpeed(_moveSpeed.Get());
        controller->MoveTo(Vec3(point, 0), false);
    }
    controller->AimTarget();
}

bool HuanglongAttackAIBehaviour::IsDashing() const {
    return std::ranges::any_of(castingSpells,
                               [this](const Spell* spell) { return spell == blower.Get() || spell == striker.Get(); });
}

void HuanglongAttackAIBehaviour::NotifyFinish(Spell* spell) {
    // IsDashing reads castingSpells, so this test must precede the removal below. Otherwise the
    // boss would not fly back after its last dash spell.
    if (IsDashing()) {
        turnClock.time = 0;
        controller->SetMoveSpeed(_moveBackSpeed);
        controller->MoveTo(Vec3(_fieldCenter, 0), false);
    }
    std::erase(castingSpells, spell);
}

void HuanglongAttackAIBehaviour::SetRingDash(bool value) {
    if (_ringAnimator) _ringAnimator->SetInteger(CharacterAnimationId::move, value);
}

// One attack.

Routine HuanglongAttackAIBehaviour::StartAttack() {
    const Ptr<HuanglongAttackTable> table = CollectionExtention::RandomElement(
        attackTables, [](const HuanglongAttackTable* entry) { return entry ? entry->prior : 0; });
    // Update sets a new cooldown even if no table was drawn, so another try follows.
    if (!table) co_return;
    // Drawn once for each attack, so that all steps of the table keep the same orientation.
    const Mirror mirror{NumberExtention::RandPercent(table->horizontalMirrorRate),
                        NumberExtention::RandPercent(table->verticalMirrorRate)};
    for (const HuanglongAttackTimeData& step : table->attackSequence) {
        for (const HuanglongRuneActionData& action : step.runeActions) CastRune(action, mirror);
        for (const HuanglongBlowActionData& action : step.blowActions) CastBlow(action, mirror);
        for (const HuanglongStrikeActionData& action : step.strikeActions) CastStrike(action, mirror);
        // The wait begins once the step's actions are launched and does not watch for the end of
        // their spells. A later step can therefore replace a dash that is still running.
        co_await Seconds(step.timeOut);
    }
}

void HuanglongAttackAIBehaviour::CastRune(const HuanglongRuneActionData& action, Mirror mirror) {
    runeFieldEmitter->SetActionData(action, mirror.horizontal, mirror.vertical);
    // The entry is made before Use, so the cooldown is already held when the cast begins. If Use
    // is refused, Update removes the entry again.
    CollectionExtention::AddUnique(castingSpells, Ptr<Spell>(runeFieldEmitter.Get()));
    controller->Use(emitRuneSkill);
}

void HuanglongAttackAIBehaviour::CastBlow(const HuanglongBlowActionData& action, Mirror mirror) {
    blower->castCell = PickCell(action, mirror);
    StartDash(*blower, blowSkill, runeFieldEmitter->GetCellPosition(blower->castCell));
}

void HuanglongAttackAIBehaviour::CastStrike(const HuanglongStrikeActionData& action, Mirror mirror) {
    striker->castCell = PickCell(action, mirror);
    const Vec2 cell = runeFieldEmitter->GetCellPosition(striker->castCell);
    // The target is shifted vertically by the body offset: a cell at (3, 2) and an offset of 1
    // give (3, 3).
    StartDash(*striker, strikeSkill, cell + Vec2(0, striker->GetBodyOffsetY()));
}

Int2 HuanglongAttackAIBehaviour::PickCell(const HuanglongDashActionData& action, Mirror mirror) {
    // An empty list stands for cell (0, 0), which is mirrored like a listed one.
    const Int2 cell = action.randCells.empty() ? Int2(0) : CollectionExtention::RandomElement(action.randCells);
    return HuanglongRuneField::GetMirrorCell(cell, mirror.horizontal, mirror.vertical);
}

void HuanglongAttackAIBehaviour::StartDash(Spell& spell, int skillIndex, Vec2 targetPoint) {
    constexpr float Duration = 1;
    dashSpell = &spell;
    CollectionExtention::AddUnique(castingSpells, dashSpell);
    // Only one dash runs at a time. The spell of a replaced dash is not cast by it, and if the new
    // dash has a different spell, Update drops the old entry.
    dashTask.Stop();
    GetOwner().StartRoutine(dashTask, DashTo(skillIndex, targetPoint, Duration));
}

Routine HuanglongAttackAIBehaviour::DashTo(int skillIndex, Vec2 targetPoint, float duration) {
    BattleCharacter& boss = GetOwner(); // The reference stays valid, since the routine ends with the boss.
    controller->StopMove();
    const Vec2 start = boss.GetNode().GetPosition();
    // The height is left out, so the boss faces straight left or right: flying from x = 5 to x = 2
    // gives (-1, 0).
    const Vec2 direction = Normalized(Vec2(targetPoint.x - start.x, 0));
    boss.SetAimDirection(direction);
    boss.UpdateFaceDirection();
    co_await Seconds(0.1f);

    SetRingDash(true);
    Routine dash = Glide(&boss, start, targetPoint, _dashCurve, duration);
    co_await dash;
    // The boss turns round on arrival, so after a dash to the left it aims to the right.
    boss.SetAimDirection(-direction);
    boss.RotateArm(-direction);
    SetRingDash(false);
    // Together with the 0.1 seconds before the dash and its duration of 1, this puts the cast
    // about 1.5 seconds after StartDash.
    co_await Seconds(0.4f);
    controller->Use(skillIndex);
}

Routine HuanglongAttackAIBehaviour::Glide(Ptr<BattleCharacter> boss, Vec2 start, Vec2 target, const Timeline& curve,
                                          float duration, std::function<void(float)> step) {
    for (float time = 0; time < duration;) {
        // The clamp keeps a curve that overshoots from carrying the boss past either end. A curve
        // value of 0.25 puts it a quarter of the way along.
        boss->movement->MovePosition2D(Lerp(start, target, Clamp01(curve.GetValue(time / duration))));
        time += Time::GetDelta();
        // Time is advanced before this call, so the first value is one frame's delta and the last
        // is equal to or slightly above the duration.
        if (step) step(time);
        co_await NextFrame();
    }
    // The loop ends without sampling the end of the curve, so this line puts the boss exactly on
    // the target. With a duration of 0 the boss goes there at once.
    boss->movement->MovePosition2D(target);
}

// The controller.

void HuanglongAIController::Construct() {
    attack->Init(*this);
    BossEffectPlayer::Bind(*GetMonster(), TypeOf<HuanglongBornEffectPlayer>, TypeOf<HuanglongDeadEffectPlayer>);
}

void HuanglongAIController::OnStart() { BossEffectPlayer::AimAtHero(*pawn); }

void HuanglongAIController::OnFrame() {
    MonsterAIController::OnFrame();
    attack->AIUpdate();
}

void HuanglongAIController::Stop() {
    MonsterAIController::Stop();
    // The attack and the dash run as routines on the boss, so ending the frame updates alone would
    // not stop them.
    attack->AIStop();
}

} // namespace Zorvan::Game::Earlier
