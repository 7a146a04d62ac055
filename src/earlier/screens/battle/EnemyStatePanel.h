#pragma once

#include "earlier/Forward.h"
#include "game/screens/PercentBar.h"

namespace Zorvan::Game::Earlier {

class EarlierBuffBagView;
class EnemyGenerator;
class EnemyGenerator_Deprecate;

/// Shows the number of the room, and either the kills that earn a bonus or the state of the boss.
class EnemyStatePanel : public Widget {
    ZORVAN_CLASS(EnemyStatePanel, Widget)
public:
    void Init();
    /// Switches to the boss panel for a boss, and keeps that for as long as the boss exists.
    void ListenEnemy(Enemy* enemy);
    void RefreshState(const BattleGameMode* gameMode);
    void RefreshBossState(Enemy& shown);
    void RefreshEnemyState(const EnemyGenerator& generator);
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
