/*
 * Plays battle effects in a test room and reads the result back from the scene. One test chains
 * two clips under one player and destroys that player during its second showing, to see what
 * becomes of the clips and of their events. The other shows a row of damage numbers and collects
 * their texts by walking the root nodes, so its result depends on their order there.
 */
#include "earlier/FightTest.h"
#include "earlier/effects/AnimationInstanceEffectPlayer.h"
#include "earlier/effects/DamageNumber.h"
#include "earlier/screens/battle/FloatingNumberWidget.h"
#include "game/screens/AnimationEffect.h"

namespace Zorvan::Game::Earlier {
namespace {

using EffectTest = FightTest;

TEST_F(EffectTest, SpawnedClipsFollowEachOtherAndOutliveTheirPlayer) {
    auto& player = Node::Make("Player", room).Add<AnimationInstanceEffectPlayer>();
    player.animations.resize(2);
    int acts = 0;
    for (AnimationEffectSource& source : player.animations) {
        source.effect = &Load<AnimationEffect>("effects/death");
        source.position = Vec3(1, 0, 0);
        source.onAnimationAct.AddListener([&](int) { ++acts; });
    }
    player.Play(Vec3(0), Quat(1, 0, 0, 0));
    // The positions add up: each clip stands 1 to the right of the one before, so the second is at
    // 1 + 1 = 2.
    EXPECT_EQ(GetPlace(*player.currentSpawnedInstances[1]), Vec2(2, 0));
    Play(0.3f);
    EXPECT_EQ(acts, 2);

    player.Play(Vec3(0), Quat(1, 0, 0, 0));
    // The handles are copied because the list goes with the player. Two showings of two clips make
    // four handles, and all must be null at the end.
    const std::vector<Ptr<AnimationEffect>> instances = player.effectInstances;
    player.GetNode().DestroyNow();
    Play(1);
    EXPECT_EQ(acts, 2) << "the events went with their player";
    EXPECT_EQ(std::ranges::count(instances, nullptr, &Ptr<AnimationEffect>::Get), 4);
}

TEST_F(EffectTest, NumbersAreMarkedByLuckAndRiseToFiveHeightsInTurn) {
    auto& numbers = Instantiate(Load<DamageNumber>("effects/damage_number"), room);
    const auto show = [&](int value, DamageState state, DefenceState defence = DefenceState::usual) {
        numbers.damage = MakeRef<Damage>(value);
        numbers.damage->state = state;
        numbers.damage->defenceState = defence;
        numbers.Play(Vec3(0), Quat(1, 0, 0, 0));
    };
    show(57, DamageState::direct);
    show(0, DamageState::usual);
    show(120, DamageState::directCritical);
    show(80, DamageState::critical);
    show(0, DamageState::usual, DefenceState::evade);
    show(5, DamageState::usual);
    show(6, DamageState::usual);

    const auto readAll = [] {
        std::string shown;
        for (const Node* root = Scenes::GetActive().GetFirstRoot(); root; root = root->GetNextSibling())
            if (const auto* number = root->Get<FloatingNumberWidget>())
                shown += Concat(number->text, "@", static_cast<int>(number->offsetY), " ");
        return shown;
    };
    // The plain zero shows nothing and uses up no height, so 120 follows 57 directly. Heights run
    // from 2 to 6, and the sixth visible number starts again at 2.
    EXPECT_EQ(readAll(), "57!@2 120!!@3 80@4 Evaded@5 5@6 6@2 ");
    Play(1);
    EXPECT_EQ(readAll(), "");
}

} // namespace
} // namespace Zorvan::Game::Earlier
