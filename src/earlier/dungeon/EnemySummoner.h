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

/// Spawns the enemies of one group one by one, as fast as the room's living supply allows.
class EnemySummoner : public SkillComponent {
    ZORVAN_CLASS(EnemySummoner, SkillComponent)
public:
    Ptr<RoomEnemyGroup> enemyGroup;
    Ptr<SpawnField> field;
    Ptr<EnemyGenerator> enemyGenerator;

    /// Makes an enemy of a template. With a spawn effect it is born and let loose by the effect's clip; without one it
    /// is born at once, and the caller lets it loose.
    static Enemy& Spawn(Enemy& source, Vec3 position, Node* parent, AnimationInstanceEffectPlayer* spawnEffect);

    void Init() override;
    void Play();
    void Pause() { paused = true; }
    void Resume() { paused = false; }
    void Stop();
    void Dead();

private:
    float _lowSpawnSpeed = 0.5f, _highSpawnSpeed = 5; ///< Enemies a second, in a full room and in a sparse one.

    Ptr<RoomEnemySpawnArea> spawnArea;
    CoroutineTask spawnTask{*this};
    bool paused = false;
    std::vector<Ptr<Enemy>> currentEnemySourceList;

    Routine RunGenerate();
    void BuildEnemySourceList();
};

} // namespace Zorvan::Game::Earlier
