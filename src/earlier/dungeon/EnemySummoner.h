#pragma once

#include <vector>

#include "earlier/skills/SkillComponent.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

class AnimationInstanceEffectPlayer;
class EnemyGenerator;
class RoomEnemyGroup;
class RoomEnemySpawnArea;
class SpawnField;

/// Spawns the enemies of one group one by one. It spawns more slowly while many enemies are alive, and waits while the
/// room is full.
class EnemySummoner : public SkillComponent {
    ZORVAN_CLASS(EnemySummoner, SkillComponent)
public:
    Ptr<RoomEnemyGroup> enemyGroup;
    Ptr<SpawnField> field;
    Ptr<EnemyGenerator> enemyGenerator;

    /// Spawns a copy of an enemy. With a spawnEffect, the clip of the effect makes the enemy appear and starts the
    /// enemy's AI. If spawnEffect is null, the enemy appears at once, and the caller must start the AI with
    /// Enemy::StartControl.
    static Enemy& Spawn(Enemy& source, Vec3 position, Node* parent, AnimationInstanceEffectPlayer* spawnEffect);

    void Init() override;
    void Play();
    void Pause() { paused = true; }
    void Resume() { paused = false; }
    void Stop();
    void Dead();

private:
    /// How many enemies spawn per second. The high speed is used while few enemies are alive, and otherwise the low
    /// speed.
    float _lowSpawnSpeed = 0.5f, _highSpawnSpeed = 5;

    Ptr<RoomEnemySpawnArea> spawnArea;
    CoroutineTask spawnTask{*this};
    bool paused = false;
    std::vector<Ptr<Enemy>> currentEnemySourceList;

    Routine RunGenerate();
    void BuildEnemySourceList();
};

} // namespace Zorvan::Game::Earlier
