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

/// The interface of the three spells of the boss Huanglong. The boss's AI waits for onCastFinished before it attacks
/// again.
class IHuanglongSpell {
public:
    TypeEvent<Spell*> onCastFinished;

protected:
    ~IHuanglongSpell() = default;
};

/// A spell of the boss Huanglong that lays runes on the cells of the arena, wave by wave. The cast lasts until the last
/// rune is gone.
class HuanglongRuneField : public Spell, public IHuanglongSpell {
    ZORVAN_CLASS(HuanglongRuneField, Spell)
public:
    /// Returns the bounds of the BoxCollider on the node with the tag "SpawnArea", or nullopt if there is none.
    static std::optional<Rect> FindArena();

    void Init() override;
    /// Sets which runes the next cast lays, and whether their cells are mirrored.
    void SetActionData(const HuanglongRuneActionData& data, bool horizontalMirror, bool verticalMirror);
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Removes all runes without letting them explode, and stops laying new ones.
    void ClearRune();
    bool IsEmitting() const { return emitTask.IsRunning(); }

    std::vector<HuanglongRuneMovement*> GetRunes() const;
    BulletEmitter* GetEmitter(HuanglongRuneType runeType) const;
    Vec3 GetCellPosition(int x, int y) const;
    Vec3 GetCellPosition(Int2 cell) const { return GetCellPosition(cell.x, cell.y); }
    static Int2 GetMirrorCell(Int2 cell, bool horizontalMirror, bool verticalMirror);

private:
    Ptr<BulletEmitter> _metalEmitter, _electricEmitter, _fireEmitter, _iceEmitter;
    Int2 _cellCount = Int2(4, 2); ///< Columns and rows of the grid.
    float _runeHeight = 0;        ///< How far below the center of its cell a rune is placed.

    Vec2 cellHalfSize = Vec2(0);
    std::vector<Ptr<BulletEmitter>> emitters;
    CoroutineTask emitTask{*this};
    std::vector<HuanglongRuneFieldTimeData> fieldTimeData;
    bool horizontalMirrorState = false, verticalMirrorState = false;

    Routine RunEmit(Ptr<Skill> target);
};

/// A spell of the boss Huanglong: a wind that pushes the runes in the boss's half of the grid one cell further.
class HuanglongBlower : public BulletEmitter, public IHuanglongSpell {
    ZORVAN_CLASS(HuanglongBlower, BulletEmitter)
public:
    Ptr<HuanglongRuneField> runeField;
    Int2 castCell = Int2(0); ///< The boss's cell. If it lies in the middle row, the wind pushes all runes.

    void Init() override;
    using BulletEmitter::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Pushes the runes to the right if forceDirection is above 0, and otherwise to the left.
    void Blow(float forceDirection);

private:
    void FinishThis() { onCastFinished.Invoke(this); }
};

/// A spell of the boss Huanglong: a rush along the boss's row to the other side of the grid. It hurts whoever it
/// touches.
class HuanglongStriker : public Spell, public IHuanglongSpell {
    ZORVAN_CLASS(HuanglongStriker, Spell)
public:
    /// Indexes of two of the boss's frame effects, which this spell plays.
    static constexpr int echoTrailId = 2, strikeWaveId = 3;

    Ptr<HuanglongRuneField> runeField;
    Ptr<HuanglongAttackAIBehaviour> attackBehaviour;
    Int2 castCell = Int2(0); ///< The cell where the rush begins.

    HuanglongStriker();
    ~HuanglongStriker() override;

    void Init() override;
    void OnFrame() override;
    void OnTriggerEnter(Collider& other) override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Stops the rush.
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Attack(Skill& target);
    bool IsDashing() const { return dashTask.IsRunning(); }
    /// Returns how far above a cell the boss must stand so that its collider covers the cell.
    float GetBodyOffsetY() const { return bodyOffsetYValue; }

private:
    float _strikeDuration = 0.5f; ///< Seconds that the rush takes.
    float _waveDuration = 0.4f;   ///< Seconds after which the wave effect in front of the boss stops.
    /// The course of the rush. Maps the fraction of the time that has passed to the fraction of the distance covered,
    /// both from 0 to 1.
    Timeline _dashCurve;
    Ptr<Node> _attackAreaTransform; ///< Marks the row in which the boss will rush.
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
