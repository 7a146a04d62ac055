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

/// Sets how fast the three clips of a label play. With 0 a clip keeps its own speed.
struct FFlipbookCanvasArgumentData {
    float appearSpeed = 0, idleSpeed = 0, fadeSpeed = 0;

    static void Describe(RecordBuilder<FFlipbookCanvasArgumentData>& record);
};

/// Shows a message across the screen, which appears, stays and fades. The owner activates the label before it plays.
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
    float duration = 0; ///< Seconds of real time until it fades, or 0 to stay until Finish.
    AnimatorLeaf* animatorLeaf;
    FlipbookAnimateAffectorLeaf* animateAffectorLeaf;
    float durationValue = 0;
};

/// Shows the state of the arena: its number, the score of the fight, the time that is left and the boss. It also
/// announces what the hero has achieved.
class BattleStatePanel : public Widget {
    ZORVAN_CLASS(BattleStatePanel, Widget)
public:
    void Construct() override;
    void Refresh() override;
    /// These take null to hide what they show.
    void RefreshCombat(CombatArenaLeaf* arena);
    void RefreshBoss(BossArenaLeaf* arena);
    void RefreshTimer(BattleTimerLeaf* timer);
    void RefreshArenaId(DungeonArenaLeaf* arena);

    /// These fill the boss's health bar while the boss appears, whatever its health.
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
