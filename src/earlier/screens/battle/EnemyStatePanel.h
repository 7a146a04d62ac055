#pragma once

#include "earlier/Forward.h"
#include "game/screens/PercentBar.h"

namespace Zorvan::Game::Earlier {

class EarlierBuffBagView;
class EnemyGenerator;
class EnemyGenerator_Deprecate;

/// Shows the number of the room, and the health of its boss. If there is no boss, shows how close the player is to the
/// bonus for kills.
class EnemyStatePanel : public Widget {
    ZORVAN_CLASS(EnemyStatePanel, Widget)
public:
    void Init();
    /// Called when an enemy is born. If the enemy is a boss, shows the boss's state until the boss is gone.
    void ListenEnemy(Enemy* enemy);
    void RefreshState(const BattleGameMode* gameMode);
    void RefreshBossState(Enemy& shown);
    void RefreshEnemyState(const EnemyGenerator& generator);
    /// Redraws how close the player is to the bonus for kills. Nothing calls this overload.
    void RefreshEnemyState(const EnemyGenerator_Deprecate& generator);
    void RefreshStageInfo(const BattleGameMode* gameMode);

private:
    Ptr<Node> _enemyPanel, _bossPanel;
    Ptr<PercentBar> _enemyKillBonusBar, _enemyNextGenerateTimeBar, _bossHpBar, _bossCastBar;
    Ptr<AnyLabel> _stageInfoText;
    Ptr<EarlierBuffBagView> _bossBuffBar;
    Ptr<Enemy> boss;
};

} // namespace Zorvan::Game::Earlier
