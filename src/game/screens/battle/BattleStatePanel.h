#pragma once

#include <string>

#include "framework/texts/CultureText.h"
#include "framework/timers/CoroutineTask.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

class AnimatorLeaf;
class BattleTimerLeaf;
class BossArenaLeaf;
class BuffBagView;
class CombatArenaLeaf;
class DungeonArenaLeaf;
class EnemyBranch;
class FlipbookAnimateAffectorLeaf;
class PercentBar;

/// How fast the three clips of a label play; 0 leaves a clip its own speed.
struct FFlipbookCanvasArgumentData {
    float appearSpeed = 0, idleSpeed = 0, fadeSpeed = 0;

    static void Describe(RecordBuilder<FFlipbookCanvasArgumentData>& record);
};

/// A message across the screen that appears, stays and fades. Its owner activates it before it plays.
class BattleAnnotationLabel : public Widget {
    ZORVAN_CLASS(BattleAnnotationLabel, Widget)
public:
    BattleAnnotationLabel();

    void Construct() override;
    void Play(FProbe* probe = nullptr);
    void PlayMessage(const std::string& message, FProbe* probe = nullptr);
    void PlayMessage(const std::string& message, float duration, FProbe* probe);
    void Finish(FProbe* probe = nullptr);

private:
    Ptr<AnyLabel> messageLabel;
    CultureText messageText;
    Ptr<Animator> animatorComponent;
    FFlipbookCanvasArgumentData effectArgument;
    /// Real seconds until it fades; with 0 it stays until Finish.
    float duration = 0;
    AnimatorLeaf* animatorLeaf;
    FlipbookAnimateAffectorLeaf* animateAffectorLeaf;
    float durationValue = 0;
};

/// The state of the arena: its number, the score of the fight, the time that is left, the boss, and what was achieved.
class BattleStatePanel : public Widget {
    ZORVAN_CLASS(BattleStatePanel, Widget)
public:
    void Construct() override;
    void Refresh() override;
    /// None hides what the part shows.
    void RefreshCombat(CombatArenaLeaf* arena);
    void RefreshBoss(BossArenaLeaf* arena);
    void RefreshTimer(BattleTimerLeaf* timer);
    void RefreshArenaId(DungeonArenaLeaf* arena);

    /// The boss's bar fills while it is born, whatever its health.
    void PlayBossBornEffect(EnemyBranch* bossObject);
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
