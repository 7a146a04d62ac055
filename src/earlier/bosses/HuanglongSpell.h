#pragma once

#include <optional>

#include "earlier/bosses/HuanglongAttackTable.h"
#include "earlier/emitters/BulletEmitter.h"
#include "framework/animation/Timeline.h"

namespace Zorvan {
class BoxCollider;
}

namespace Zorvan::Game::Earlier {

class EchoTrailSlotMovement;
class HuanglongAttackAIBehaviour;
class HuanglongRuneMovement;

/// What Huanglong's three spells have in common: the boss's mind waits for each of them to end.
class IHuanglongSpell {
public:
    TypeEvent<Spell*> onCastFinished;

protected:
    ~IHuanglongSpell() = default;
};

/// Lays runes on the cells of the arena, wave by wave. Its cast lasts until the last rune is gone.
class HuanglongRuneField : public Spell, public IHuanglongSpell {
    ZORVAN_CLASS(HuanglongRuneField, Spell)
public:
    /// Returns the upright rectangle of the box that is tagged "SpawnArea", or nothing.
    static std::optional<Rect> FindArena();

    void Init() override;
    /// Says what the next cast lays, and whether that is mirrored.
    void SetActionData(const HuanglongRuneActionData& data, bool horizontalMirror, bool verticalMirror);
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Fades all runes without letting them explode, and lays no more.
    void ClearRune();
    bool IsEmitting() const { return emitTask.IsRunning(); }

    std::vector<HuanglongRuneMovement*> GetRunes() const;
    BulletEmitter* GetEmitter(HuanglongRuneType runeType) const;
    Vec3 GetCellPosition(int x, int y) const;
    Vec3 GetCellPosition(Int2 cell) const { return GetCellPosition(cell.x, cell.y); }
    static Int2 GetMirrorCell(Int2 cell, bool horizontalMirror, bool verticalMirror);

private:
    Ptr<BulletEmitter> _metalEmitter, _electricEmitter, _fireEmitter, _iceEmitter;
    Int2 _cellCount = Int2(4, 2); ///< Columns and rows.
    float _runeHeight = 0;        ///< How far below its cell a rune lies.

    Vec2 cellHalfSize = Vec2(0);
    std::vector<Ptr<BulletEmitter>> emitters;
    CoroutineTask emitTask{*this};
    std::vector<HuanglongRuneFieldTimeData> fieldTimeData;
    bool horizontalMirrorState = false, verticalMirrorState = false;

    Routine RunEmit(Ptr<Skill> target);
};

/// Emits a wind that pushes the runes in the boss's half of the grid one cell on.
class HuanglongBlower : public BulletEmitter, public IHuanglongSpell {
    ZORVAN_CLASS(HuanglongBlower, BulletEmitter)
public:
    Ptr<HuanglongRuneField> runeField;
    Int2 castCell = Int2(0); ///< Where the boss stands. From the middle row it blows all runes.

    void Init() override;
    using BulletEmitter::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Blows to the right for a direction above 0, and else to the left.
    void Blow(float forceDirection);

private:
    void FinishThis() { onCastFinished.Invoke(this); }
};

/// Rushes the boss along its row to the other side of the grid, and hurts whom it touches.
class HuanglongStriker : public Spell, public IHuanglongSpell {
    ZORVAN_CLASS(HuanglongStriker, Spell)
public:
    /// The boss's frame effects that it plays.
    static constexpr int echoTrailId = 2, strikeWaveId = 3;

    Ptr<HuanglongRuneField> runeField;
    Ptr<HuanglongAttackAIBehaviour> attackBehaviour;
    Int2 castCell = Int2(0); ///< Where the rush begins.

    HuanglongStriker();
    ~HuanglongStriker() override;

    void Init() override;
    void OnFrame() override;
    void OnTriggerEnter(Collider& other) override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Breaks off the rush.
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Attack(Skill& target);
    bool IsDashing() const { return dashTask.IsRunning(); }
    /// Returns how far above a cell the boss must stand for its box to lie on that cell.
    float GetBodyOffsetY() const { return bodyOffsetYValue; }

private:
    float _strikeDuration = 0.5f;   ///< Seconds.
    float _waveDuration = 0.4f;     ///< Seconds after which the wave in front of it stops.
    Timeline _dashCurve;            ///< How much of the way is done, by the share of the time.
    Ptr<Node> _attackAreaTransform; ///< Marks the row.
    Ptr<EffectHandler> _emitEffect;

    Ref<Damage> localDamage;
    float bodyOffsetYValue = -1;
    Ptr<BoxCollider> boxCollider;
    Ptr<EchoTrailSlotMovement> echoTrail;
    CoroutineTask dashTask{*this};

    void CastAtOnce();
    void SetRushing(bool value);
    Routine DashTo();
};

} // namespace Zorvan::Game::Earlier
