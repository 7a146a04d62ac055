/*
 * Carries out Huanglong's three spells on one grid. The rune field turns cells into positions,
 * lays waves through one emitter per kind, and finds its living runes by asking those emitters.
 * The blower and the striker need runeField and castCell set before a cast: one pushes the field's
 * runes, the other takes the course of its rush from the field's geometry. The field reports
 * onCastFinished when its last rune is gone, the blower when its caster ends the cast, and the
 * striker after its rush.
 */
#include "earlier/bosses/HuanglongSpell.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/bosses/HuanglongAIController.h"
#include "earlier/bullets/Bullet.h"
#include "earlier/bullets/EchoTrailSlotMovement.h"
#include "earlier/bullets/HuanglongRuneMovement.h"
#include "earlier/casting/Caster.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/common/ColliderExtention.h"
#include "earlier/damage/Attacker.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/skills/SkillAnimationEvent.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Scenes.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(HuanglongRuneField, _metalEmitter, _electricEmitter, _fireEmitter, _iceEmitter, _cellCount, _runeHeight);
ZORVAN_REGISTER(HuanglongBlower);
ZORVAN_FIELDS(HuanglongStriker, _strikeDuration, _waveDuration, _dashCurve, _attackAreaTransform, _emitEffect);

// The rune field.

std::optional<Rect> HuanglongRuneField::FindArena() {
    const Node* node = Scenes::FindByTag("SpawnArea");
    const BoxCollider* box = node ? node->Get<BoxCollider>() : nullptr;
    return box ? std::optional(box->GetBounds()) : std::nullopt;
}

void HuanglongRuneField::Init() {
    Spell::Init();
    // The order must match the values of HuanglongRuneType, because GetEmitter uses the type as an
    // index: ice = 3 has to find _iceEmitter.
    emitters = {_metalEmitter, _electricEmitter, _fireEmitter, _iceEmitter};
    for (BulletEmitter* emitter : emitters)
        if (emitter) emitter->InitFor(*skill);
    // An arena of 16 by 6 with four by two cells gives half cells of 2 by 1.5. Without an arena
    // the size stays 0, and all cells fall on one point.
    if (const std::optional<Rect> arena = FindArena()) cellHalfSize = arena->GetSize() / Vec2(_cellCount) / 2.0f;
}

void HuanglongRuneField::SetActionData(const HuanglongRuneActionData& data, bool horizontalMirror,
                                       bool verticalMirror) {
    fieldTimeData = data.fields;
    horizontalMirrorState = horizontalMirror;
    verticalMirrorState = verticalMirror;
}

void HuanglongRuneField::Affect(Skill* target, Vec3, const Quat&, Vec3) { emitTask.Start(RunEmit(target)); }

Routine HuanglongRuneField::RunEmit(Ptr<Skill> target) {
    // SetActionData may be called for the next cast while this one is still running.
    const std::vector<HuanglongRuneFieldTimeData> waves = fieldTimeData;
    const bool horizontalMirror = horizontalMirrorState, verticalMirror = verticalMirrorState;
    for (const HuanglongRuneFieldTimeData& wave : waves) {
        for (const HuanglongRuneFieldData& rune : wave.runes) {
            BulletEmitter* emitter = GetEmitter(rune.runType);
            if (!emitter) continue;
            const Int2 cell = GetMirrorCell(rune.cell, horizontalMirror, verticalMirror);
            emitter->Affect(target, GetCellPosition(cell), Quat(1, 0, 0, 0));
            // The mirrored cell is stored, not the one from the table, because the blower compares
            // it with the boss's real row.
            const ProcedureNode* laid = emitter->currentEmission;
            if (auto* movement = laid ? laid->Get<HuanglongRuneMovement>() : nullptr) movement->cell = cell;
        }
        // The wait follows the last wave too, so the cast lasts at least the sum of all timeOuts,
        // even if the runes vanish sooner.
        co_await Seconds(wave.timeOut);
    }
    while (!GetRunes().empty()) co_await NextFrame();
    onCastFinished.Invoke(this);
}

// Collects the runes anew on each call. Callers loop over this copy, so a rune that leaves its
// emitter meanwhile does not disturb their loop.
std::vector<HuanglongRuneMovement*> HuanglongRuneField::GetRunes() const {
    std::vector<HuanglongRuneMovement*> runes;
    for (BulletEmitter* emitter : emitters) {
        if (!emitter) continue;
        for (const ProcedureNode* emission : emitter->GetEmissions())
            if (auto* rune = emission->Get<HuanglongRuneMovement>()) runes.push_back(rune);
    }
    return runes;
}

void HuanglongRuneField::ClearRune() {
    for (const HuanglongRuneMovement* rune : GetRunes())
        if (rune->bullet) rune->bullet->FadeWithoutProcedure();
    emitTask.Stop();
}

BulletEmitter* HuanglongRuneField::GetEmitter(HuanglongRuneType runeType) const {
    return CollectionExtention::Get(emitters, static_cast<int>(runeType));
}

// The grid is centered on the origin. With half cells of 2 by 1.5 and a _runeHeight of 0.5, cell
// (3, -1) lies at (6, -2).
Vec3 HuanglongRuneField::GetCellPosition(int x, int y) const {
    return Vec3(cellHalfSize * Vec2(x, y) - Vec2(0, _runeHeight), 0);
}

// Negation is enough, because cells are counted from the middle: mirrored both ways, (3, -1)
// becomes (-3, 1).
Int2 HuanglongRuneField::GetMirrorCell(Int2 cell, bool horizontalMirror, bool verticalMirror) {
    return {horizontalMirror ? -cell.x : cell.x, verticalMirror ? -cell.y : cell.y};
}

// The blower.

void HuanglongBlower::Init() {
    BulletEmitter::Init();
    // The blower has no routine of its own that could tell when the wind is over, so the caster's
    // event stands in for it.
    if (Caster* caster = GetCaster()) caster->onCastEnd.AddListener(this, &HuanglongBlower::FinishThis);
}

void HuanglongBlower::Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {
    BulletEmitter::Affect(target, position, rotation, scale);
    if (const BattleCharacter* owner = GetOwner()) Blow(owner->faceDirection);
}

void HuanglongBlower::Blow(float forceDirection) {
    if (!runeField) return;
    // The product is negative only for rows on opposite sides of the middle. With the boss at y =
    // 1, a rune at y = 1 moves and one at y = -1 stays.
    for (HuanglongRuneMovement* rune : runeField->GetRunes())
        if (rune->cell.y * castCell.y >= 0) rune->Blow(*runeField, forceDirection > 0 ? 1 : -1);
}

// The striker.

HuanglongStriker::HuanglongStriker() : localDamage(MakeRef<Damage>()) {}
HuanglongStriker::~HuanglongStriker() = default;

void HuanglongStriker::Init() {
    Spell::Init();
    if (Caster* caster = GetCaster()) caster->onCastBegin.AddListener(this, &HuanglongStriker::CastAtOnce);
    // With a collider centered 1.2 above the node, the offset is -1.2, which brings the collider's
    // center onto the row. Without a collider the default of -1 stays.
    if ((boxCollider = Get<BoxCollider>())) bodyOffsetYValue = -boxCollider->GetOffset().y;
    const SkillAnimationEvent* events = GetOwner() ? GetOwner()->skillAnimationEvent.Get() : nullptr;
    if (const EffectHandler* trail = events ? CollectionExtention::Get(events->frameEffects, echoTrailId) : nullptr)
        echoTrail = trail->Get<EchoTrailSlotMovement>();
    // Has to follow the lookups above, since it switches off the collider and the trail that they
    // found.
    SetRushing(false);
}

void HuanglongStriker::CastAtOnce() { GetCaster()->Cast(); }

void HuanglongStriker::OnFrame() {
    // The marker follows castCell's row from the middle column, not the boss, so it stays in place
    // during the rush.
    if (runeField && _attackAreaTransform)
        _attackAreaTransform->SetPositionAndRotation(runeField->GetCellPosition(0, castCell.y), Quat(1, 0, 0, 0));
}

void HuanglongStriker::Affect(Skill*, Vec3, const Quat&, Vec3) {
    // DashTo uses runeField without a test of its own.
    if (!runeField) return;
    if (attackBehaviour) attackBehaviour->SetRingDash(true);
    dashTask.Start(DashTo());
}

void HuanglongStriker::Defect(Skill*, Vec3, const Quat&, Vec3) {
    dashTask.Stop();
    // A stopped DashTo no longer reaches its own SetRushing(false), so the collider would
    // otherwise go on hurting.
    SetRushing(false);
}

void HuanglongStriker::SetRushing(bool value) {
    if (boxCollider) boxCollider->SetEnabled(value);
    if (!echoTrail) return;
    echoTrail->GetNode().SetActive(value);
    if (value)
        echoTrail->StartMove();
    else
        echoTrail->StopMove();
}

Routine HuanglongStriker::DashTo() {
    co_await Seconds(0.1f);
    const Ptr<SkillAnimationEvent> events = GetOwner()->skillAnimationEvent;
    SetRushing(true);
    if (events) events->Effect(strikeWaveId);
    ProcedureNode::PlayEffect(_emitEffect, GetNode().GetPosition(), GetNode().GetRotation());

    // The rush ends half a cell beyond the center of the opposite cell.
    const Vec2 start = Vec2(runeField->GetCellPosition(castCell)) + Vec2(0, bodyOffsetYValue);
    // From x = -3 the rush ends at 3 + 1 = 4, the right edge of four columns; from x = 3 it ends
    // at -4. Taking y from start keeps the rush level.
    const Vec2 end(runeField->GetCellPosition(-castCell.x + (castCell.x < 0 ? 1 : -1), 0).x, start.y);
    const std::function<void(float)> stopWave = [this, events](float time) {
        if (events && time > _waveDuration) events->StopEffect(strikeWaveId);
    };
    Routine rush = HuanglongAttackAIBehaviour::Glide(GetOwner(), start, end, _dashCurve, _strikeDuration, stopWave);
    co_await rush;

    if (attackBehaviour) attackBehaviour->SetRingDash(false);
    // The caster finishes before the event is raised, because the AI may choose its next attack in
    // response to that event.
    if (Caster* caster = GetCaster()) caster->FinishCast();
    onCastFinished.Invoke(this);
    SetRushing(false);
}

void HuanglongStriker::OnTriggerEnter(Collider& other) {
    if (ProxySkill* target = ColliderExtention::FindOpponent(other, GetOwner())) Attack(*target);
}

void HuanglongStriker::Attack(Skill& target) {
    const BattleCharacter *owner = GetOwner(), *victim = target.GetOwner();
    Attacker* attacker = GetAttacker();
    if (!attacker || !owner || !victim || !ColliderExtention::IsBattle(victim->collisionGroup, owner->collisionGroup))
        return;
    // One Damage object serves all hits, so the target and skill are set anew before BuildDamage,
    // and Finish closes each hit.
    localDamage->aimTarget = &target;
    localDamage->skill = skill;
    attacker->BuildDamage(*localDamage);
    attacker->Attack(&target, *localDamage);
    localDamage->Finish();
}

} // namespace Zorvan::Game::Earlier
