#pragma once

#include <string>

#include "framework/timers/CoroutineTask.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

class BattleAnnotationLabel;
class BattleTimerLeaf;
class BossArenaLeaf;
class BuffBagView;
class CombatArenaLeaf;
class DungeonArenaLeaf;
class EnemyBranch;
class PercentBar;

/// Shows the state of the arena: its number, the score of the fight, the time that is left and the boss. It also
/// announces what the hero has achieved.
class BattleStatePanel : public Widget {
    ZORVAN_CLASS(BattleStatePanel, Widget)
public:
    void Construct() override;
    void Refresh() override;
    /// Each of these functions refreshes one part of the panel. If null is passed, the part is hidden. There are two
    /// exceptions: RefreshArenaId never hides the arena's number, and RefreshBoss does nothing while the boss appears.
    void RefreshCombat(CombatArenaLeaf* arena);
    void RefreshBoss(BossArenaLeaf* arena);
    void RefreshTimer(BattleTimerLeaf* timer);
    void RefreshArenaId(DungeonArenaLeaf* arena);

    /// Shows the boss's health bar, and fills it gradually while the boss appears.
    void PlayBossBornEffect(EnemyBranch* bossObject);
    /// Ends the gradual filling of the boss's health bar. The bar is then full.
    void StopBossBornEffect(EnemyBranch* bossObject);

    void AnnotateArenaClear(const std::string& message, FProbe* probe = nullptr);
    void AnnotateArenaLoot(const std::string& message, FProbe* probe = nullptr);
    void CloseSelectBonusChestAnnotation(FProbe* probe = nullptr);

private:
    Ptr<PercentBar> scoreBar;
    Ptr<Node> timerLayout;
    Ptr<AnyLabel> timerLabel, arenaTitleLabel;
    Ptr<Node> bossPanel;
    Ptr<PercentBar> bossHpBar, bossCastBar;
    Ptr<BuffBagView> bossBuffBar;
    Ptr<BattleAnnotationLabel> excellentAchievedAnnotation, excellentRewardAnnotation;
    CoroutineTask bossBornHealthBarTask{*this};

    Routine FillBossBar(Ptr<EnemyBranch> boss);
};

} // namespace Zorvan::Game
