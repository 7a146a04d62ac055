/*
 * Spawns sounds from a template, both attached to a node and at a place, lets them end, and checks
 * that the parked sources are used again with fresh position, parent and activity.
 */
#include "TreeTest.h"
#include "engine/audio/AudioSource.h"
#include "tree/audio/AudioLibrary.h"
#include "tree/audio/MelodyMixer.h"

namespace Zorvan::Game {

TEST_F(TreeTest, SoundsAreParkedAndPlayedAgain) {
    auto& original = MakeTemplate("hit").Add<AudioSource>();
    Node& slot = Node::Make("slot");
    slot.SetPosition(Vec3(5, 0, 0));
    Step();
    AudioSource* first = AudioLibrary::SpawnSoundAttached(original, nullptr, &slot, 0.5f, 0);
    AudioSource* second = AudioLibrary::SpawnSoundAtLocation(original, nullptr, Vec3(1, 2, 0), RotationZ(90), 0.25f, 0);
    EXPECT_NE(first, second);
    EXPECT_EQ(first->GetNode().GetPosition(), Vec3(0)) << "from there it moves with its slot";
    EXPECT_EQ(first->GetNode().GetParent(), &slot);
    EXPECT_EQ(second->GetNode().GetPosition(), Vec3(1, 2, 0));
    EXPECT_EQ(second->volume, 0.25f);

    Step(2); // there is no clip to wait for
    EXPECT_FALSE(first->GetNode().IsActive() || second->GetNode().IsActive());
    AudioSource* third = AudioLibrary::SpawnSoundAtLocation(original, nullptr, Vec3(3, 0, 0), RotationZ(0), 1, 0);
    AudioSource* fourth = AudioLibrary::SpawnSoundAttached(original, nullptr, &slot, 1, 0);
    // Either parked source may come back first, so both pairings are accepted.
    EXPECT_TRUE((third == first && fourth == second) || (third == second && fourth == first));
    EXPECT_TRUE(third->GetNode().IsActive());
    EXPECT_EQ(third->GetNode().GetPosition(), Vec3(3, 0, 0));
    // A source that was attached to the slot before must have been released from it.
    EXPECT_EQ(third->GetNode().GetParent(), nullptr);
    // 20 times log10 of 0.01 is -40, the usual conversion to decibels.
    EXPECT_EQ(MelodyMixerLeaf::CalculateVolume(0.01f), -40);
}

} // namespace Zorvan::Game
