/*
 * Plays combat effects in a real room and checks what can be seen or heard of them: damage
 * numbers, particles, music, pushes, dashes, shakes and camera looks. A test typically builds an
 * effect record, triggers the leaf or controller that plays it, advances the game by a chosen time
 * and then reads nodes, renderers or audio sources. The game moves on between checks through the
 * Driver calls, so their lengths and frame rates belong to the expectations: changing a duration
 * in a record means changing the steps after it as well.
 */
#include "engine/core/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/ParticleRenderer.h"
#include "engine/render/WorldText.h"
#include "engine/scene/Time.h"
#include "game/ammo/FlipbookParticle.h"
#include "game/ammo/FloatingNumberParticle.h"
#include "game/ammo/LineTrailParticle.h"
#include "game/effects/CameraLook.h"
#include "game/effects/CameraShake.h"
#include "game/effects/DarkBoard.h"
#include "game/effects/FlipbookEffectEmitter.h"
#include "game/effects/FloatingNumber.h"
#include "game/effects/HitShake.h"
#include "game/effects/KnockBack.h"
#include "game/emitters/ParticleBarrelData.h"
#include "game/emitters/SingleTicker.h"
#include "game/roles/RoleArgument.h"
#include "game/stats/StatsTest.h"

namespace Zorvan::Game {
namespace {

class EffectsTest : public StatsTest {
protected:
    // The room is entered before any test body runs, because Controller() dereferences the current
    // controller without a check.
    EffectsTest() { EnterRoom(); }
    static DungeonPlayerControllerBranch& Controller() { return *DungeonPlayerControllerBranch::Get(); }
    static RoleSlotAsset* Slot(const std::string& name) {
        return Assets::Load<RoleSlotAsset>("heroes/slots.json#" + name);
    }

    // Fills a fresh record from JSON, so a test states just the fields that matter to it. Fields
    // missing from the text keep the values that the new record starts with, and some tests lean
    // on these.
    template<class Record> Record* Author(const char* json) {
        auto* record = NewOwned<Record>(hero);
        ReadContext context;
        ReadObject(Data::Parse(json), *record, context);
        return record;
    }
    // Each call makes a record of its own, even for a file that was used before. A test can
    // therefore change the volume or category of one sound without touching another that shares
    // its clip.
    FSoundEffectData* Sound(const char* file) {
        auto* sound = NewOwned<FSoundEffectData>(hero);
        sound->_sound = Assets::Load<AudioClip>(file);
        return sound;
    }
};

// Runs one damage record through the controller for each combination of target, element and flags,
// then reads text, colour and place from the single number on screen.
TEST_F(EffectsTest, ANumberSaysWhatKindOfHitItWas) {
    EnemyBranch* enemy = AddEnemy(Vec2(3, 0));
    const auto& looks = *Assets::Load<FloatingNumberEffectGroupAsset>("effects/numbers.json");
    struct Case {
        BattleRoleBranch* target;
        EElemental element;
        bool isDirect, isCritical, isEvaded;
        const char* text;
        FloatingNumberEffectBranch* look;
    };
    // A direct hit adds one mark and a critical one adds a second, but only to a direct hit:
    // 1234.5 reads 1234!! in the first case and plain 1234 in the second, although that one is
    // critical too. An evaded hit shows the word instead of the value. An enemy's colour follows
    // the element, with Solar taking the magical look, while the hero has one look even for Fire.
    for (const Case& c : {Case{enemy, EElemental::Fire, true, true, false, "1234!!", looks._enemyDamageFire},
                          Case{enemy, EElemental::Solar, false, true, false, "1234", looks._enemyDamageMagical},
                          Case{enemy, EElemental::Ice, true, true, true, "Evaded", looks._enemyDamageIce},
                          Case{hero, EElemental::Fire, true, false, false, "1234!", looks._heroDamage}}) {
        const auto damage = MakeRef<FDungeonDamage>();
        damage->targetRoleBranch = c.target;
        damage->elementalType = c.element;
        damage->SetDirect(c.isDirect);
        damage->SetCritical(c.isCritical);
        damage->evadeFlag = c.isEvaded;
        damage->resultValue = 1234.5f;
        Controller().PlayDamageNumber(damage);
        const auto numbers = Scenes::FindAll<FloatingNumberParticleBranch>();
        // Exactly one number may be alive here, as the lines below read numbers[0] and would
        // otherwise test one from an earlier case.
        ASSERT_EQ(numbers.size(), 1u) << c.text;
        EXPECT_EQ(numbers[0]->GetText(), c.text);
        EXPECT_EQ(numbers[0]->Get<WorldText>()->color, c.look->GetDefine()->_textColor) << c.text;
        // The places of numbers are random, but always nearer to their target than to the other role.
        EXPECT_LT(std::abs(numbers[0]->GetNode().GetPosition().x - c.target->GetPivotPosition().x), 1.5f) << c.text;
        // Lets this number run out before the next case, which counts them again: 1.2 seconds at
        // 20 frames a second are 24 frames.
        Driver::Play(1.2f, 20);
    }
}

// Numbers that come while others are still up have to find a free place. The test checks that they
// do, and that the search does not take more from the game's random generator than a number in an
// empty room takes. Otherwise the amount of text on screen would change later random outcomes.
TEST_F(EffectsTest, AHailOfNumbersStaysApartAndDrawsNoMoreByChanceThanSingleOnes) {
    const auto damage = MakeRef<FDungeonDamage>();
    damage->targetRoleBranch = AddEnemy(Vec2(3, 0));
    damage->resultValue = 88;
    // Seeding right before the number makes the returned state depend on nothing but the draws
    // that this one number caused.
    const auto showWithSeed = [&](int seed) {
        Random::Seed(seed);
        Controller().PlayDamageNumber(damage);
        return Random::GetState();
    };
    // The reference: the state after a number that had the room to itself.
    const Random::State afterSingle = showWithSeed(0);
    for (int frame = 1; frame <= 40; ++frame) {
        showWithSeed(frame);
        Driver::Step();
        const auto numbers = Scenes::FindAll<FloatingNumberParticleBranch>();
        for (std::size_t i = 0; i < numbers.size(); ++i)
            for (std::size_t j = 0; j < i; ++j) {
                // Two numbers may share a column or a row, but not both: it is enough to be more
                // than 0.28 apart across or more than 0.2 apart in height.
                const Vec3 apart = numbers[i]->GetNode().GetPosition() - numbers[j]->GetNode().GetPosition();
                ASSERT_TRUE(std::abs(apart.x) > 0.28f || std::abs(apart.y) > 0.2f) << "in frame " << frame;
            }
    }
    // Makes sure that the room really is crowded, or the comparison of states below would prove
    // little.
    EXPECT_GT(Scenes::FindAll<FloatingNumberParticleBranch>().size(), 20u);
    // The same seed as for the reference, but now with over 20 numbers in the way. Equal states
    // mean equally many draws.
    EXPECT_EQ(showWithSeed(0), afterSingle);

    // Counts the draws of a single number by starting from the same seed and drawing one value at
    // a time until the states agree. Up to 10 draws pass. The limit also ends the loop if the
    // states never meet.
    Random::Seed(0);
    for (int draws = 0; Random::GetState() != afterSingle; ++draws) {
        ASSERT_LT(draws, 10) << "the search for a free place has used up the game's chance";
        Random::Range(0.0f, 1.0f);
    }
}

// The record names a slot and not a node, so the node has to be looked up anew for the role in
// each context. Two enemies are needed to show it: a foot remembered from the first would be the
// wrong parent for the second.
TEST_F(EffectsTest, TheSameEffectHangsOnWhoeverItPlaysFor) {
    auto* effect = NewOwned<FFlipbookEffectData>(hero);
    effect->_barrel->ammoClass = Assets::Load<ParticleAmmoChunk>("effects/death.json");
    effect->_barrel->_attachSlot = Slot("foot");
    for (EnemyBranch* enemy : {AddEnemy(Vec2(3, 0)), AddEnemy(Vec2(0, 2))}) {
        const auto place = MakeRef<FTransformProbeContext>();
        place->SetObject(enemy);
        const auto* particle =
            FFlipbookEffectPlayerLeaf::EmitParticle(*Controller().GetFlipbookEffect(), *effect, place);
        ASSERT_TRUE(particle);
        EXPECT_EQ(particle->GetNode().GetParent(), enemy->_slots.foot);
    }
}

// An enemy with a flash define lends its material to the particle that plays for it. Since
// particles are used again, the next one must not still wear it when it plays for a role without
// such a define.
TEST_F(EffectsTest, APooledParticleGivesBackTheMaterialOfTheRoleThatSetItOff) {
    EnemyBranch* enemy = AddEnemy(Vec2(3, 0));
    // Static, so that the address given to the leaf below stays valid after the test body has
    // returned.
    static FFlashBodyEffectDefine flash;
    flash._brokenMaterial = Assets::Load<Material>("ammo/unlit.json");
    enemy->GetBodyModel()->GetLeaf()->flashEffectDefineData = &flash;
    auto* effect = NewOwned<FFlipbookEffectData>(hero);
    effect->_barrel->ammoClass = Assets::Load<ParticleAmmoChunk>("ammo/puff.json");
    const auto emitFor = [&](ObjectBase* role) {
        const auto place = MakeRef<FTransformProbeContext>();
        place->SetObject(role);
        FlipbookParticleBranch* particle =
            FFlipbookEffectPlayerLeaf::EmitParticle(*Controller().GetFlipbookEffect(), *effect, place);
        // The material is read before Ruin gives the particle up.
        const Material* material = particle->Get<ParticleRenderer>()->GetSharedMaterial();
        particle->Ruin();
        return material;
    };
    // The order matters: the enemy goes first, so a material left over from it would show up in
    // the hero's turn.
    EXPECT_EQ(emitFor(enemy), flash._brokenMaterial.Get());
    EXPECT_EQ(emitFor(hero), Assets::Load<Material>("effects/glow.json"));
}

// Interrupts fades halfway and checks that the volume afterwards comes from the record of the
// piece, and not from the level that the source had when the fade was broken off.
TEST_F(EffectsTest, MusicComesBackAtItsFullVolumeHoweverFadesOverlap) {
    CommonSymphonicLeaf& symphonic = *Controller().GetSymphonic();
    const AudioSource& music = *symphonic.GetMusicAudio();
    FSoundEffectData *first = Sound("battle.ogg"), *second = Sound("vengeful.ogg");
    second->_volume = 0.25f;
    symphonic.PlayMusic(first, 0, 0);
    Driver::Step(2);
    // The level of the first piece without any fade, against which the later ones are measured.
    const float full = music.volume;
    ASSERT_EQ(music.GetClip(), first->_sound);

    // The old piece takes 1 second to fade, so after 0.5 seconds it is still heard at about half
    // its level.
    symphonic.PlayMusic(second, 1, 0);
    Driver::Play(0.5f);
    EXPECT_NEAR(music.volume, full / 2, 0.02f);
    symphonic.PlayMusic(first, 1, 0); // this piece is already fading out
    Driver::Play(1);
    EXPECT_EQ(music.GetClip(), first->_sound);
    // Exact equality is meant: restarting from the half faded level would leave the music at full
    // / 2.
    EXPECT_EQ(music.volume, full);

    symphonic.FadeOut(1);
    Driver::Play(0.5f);
    // Comes in the middle of the fade of 1 second. The change takes 0.5 seconds, so the 0.7 below
    // reach past it.
    symphonic.PlayMusic(second, 0.5f, 0);
    Driver::Play(0.7f);
    EXPECT_EQ(music.GetClip(), second->_sound);
    EXPECT_EQ(music.volume, full / 4) << "each piece has the volume of its record";
}

// The cases form one timeline and depend on their order. Hits are heard at 0 and 0.06 seconds and
// dropped at 0.02 and 0.08; skills are heard at 0 and 0.08 and dropped at 0.04. A guard period of,
// say, 0.05 seconds fits all of them.
TEST_F(EffectsTest, EachPlayerSoundsOneHitAndOneSkillInAGuardPeriod) {
    auto *first = hero->NewLeaf<FFlipbookEffectPlayerLeaf>(), *second = hero->NewLeaf<FFlipbookEffectPlayerLeaf>();
    FSoundEffectData *skill = Sound("gold.ogg"), *hit = Sound("gold.ogg");
    hit->_category = ESymphonicCategory::Enter;
    const auto place = MakeRef<FTransformProbeContext>();
    const auto sources = Controller().GetNode().GetAllBelow<AudioSource>();
    struct Case {
        float secondsLater;
        FFlipbookEffectPlayerLeaf* player;
        FSoundEffectData* sound;
        bool isHeard;
        const char* why;
    };
    for (const Case& c :
         {Case{0, first, hit, true, "the first hit"}, Case{0, first, skill, true, "skills have a guard of their own"},
          Case{0, second, hit, true, "and so has each player"},
          Case{0.02f, first, hit, false, "a hit inside the period"},
          Case{0.02f, first, skill, false, "a skill inside the period"},
          Case{0.02f, first, hit, true, "what was dropped does not prolong the period"},
          Case{0.02f, first, hit, false, "what was heard begins a new one"},
          Case{0, first, skill, true, "a skill after the period"}}) {
        // Zero means the same frame as the case before, so no step is made at all.
        if (c.secondsLater > 0) Driver::Step(1, c.secondsLater);
        // Silences everything first, so that a source found playing afterwards was started by this
        // very call.
        for (AudioSource* source : sources) source->Stop();
        c.player->Play(c.sound, place);
        EXPECT_EQ(std::ranges::any_of(sources, &AudioSource::IsPlaying), c.isHeard) << c.why;
    }
}

// Pushes the same enemy at three frame rates. Each time it has to travel 1 unit within 0.01,
// however many frames the movement is cut into.
TEST_F(EffectsTest, AKnockBackGoesEquallyFarAtEveryFrameRate) {
    EnemyBranch* enemy = AddEnemy(Vec2(1, 0));
    auto* push = enemy->NewLeaf<BattleKnockBackLeaf>();
    const auto hit = MakeRef<FAmmoTargetProbeContext>();
    hit->SetObject(hero);
    hit->SetTargetRole(enemy);
    for (const int frameRate : {30, 60, 144}) {
        enemy->GetNode().SetPosition(hero->GetNode().GetPosition() + Vec3(1, 0, 0));
        Driver::Play(0.1f, frameRate);
        // Taken after the short run above, so that any settling after the move to the start is not
        // counted as part of the push.
        const Vec2 before = enemy->GetNode().GetPosition();
        push->Play(hit);
        Driver::Play(0.15f, frameRate);
        // The stun is checked from both sides: still there 0.15 seconds after the push and over by
        // 0.35.
        EXPECT_TRUE(enemy->GetRole()->GetBodyBehavior()->IsStun()) << frameRate;
        Driver::Play(0.2f, frameRate);
        EXPECT_FALSE(enemy->GetRole()->GetBodyBehavior()->IsStun()) << frameRate;
        EXPECT_NEAR(Length(Vec2(enemy->GetNode().GetPosition()) - before), 1, 0.01f) << frameRate;
    }
}

// Each start adds an opening bracket and each finish a closing one, so the string shows count and
// order at once. A dash that breaks in without finishing the first would give (( instead of ()(.
TEST_F(EffectsTest, EachDashTellsOfItsStartAndItsFinishAlsoIfTheNextOneBreaksIn) {
    auto* dash = NewOwned<DashLeaf>(hero);
    // The dash moves for 0.2 seconds and stays for another 0.1, so it finishes 0.3 seconds after
    // its start.
    dash->SetDashDefine(Author<FDashDefine>(R"({"distance": 2, "duration": 0.2, "stay": 0.1})"));
    hero->ConstructLeaf(dash);
    std::string told;
    dash->OnStart().Add([&](FProbe*) { told += '('; });
    dash->OnFinish().Add([&](FProbe*) { told += ')'; });
    dash->Play(nullptr);
    Driver::Play(0.1f);
    EXPECT_EQ(told, "(");
    // Measured at the moment of the interruption: the 2 units at the end belong to the second dash
    // alone, and the rest of the first one must not be added.
    const float before = hero->GetNode().GetPosition().x;
    dash->Play(nullptr);
    // 0.25 seconds lie between the end of the movement at 0.2 and the end of the stay at 0.3.
    Driver::Play(0.25f);
    EXPECT_EQ(told, "()(") << "it still stays";
    Driver::Play(0.1f);
    EXPECT_EQ(told, "()()");
    EXPECT_NEAR(hero->GetNode().GetPosition().x - before, 2, 0.01f);
}

// Follows the foot through three swings, then cuts the shake off and checks that the foot is back
// at rest and that the next shake starts at full strength.
TEST_F(EffectsTest, AShakeDiesAwayAndLeavesNothingBehindWhenItIsCutOff) {
    EnemyBranch* enemy = AddEnemy(Vec2(3, 0));
    auto* data = Author<FHitShakeEffectData>(R"({"attenuate": 0.03, "period": 0.09})");
    data->slot = Slot("foot");
    auto* shake = NewOwned<HitShakeEffectLeaf>(enemy);
    shake->shakeData = data;
    enemy->ConstructLeaf(shake);
    const Node& foot = *enemy->_slots.foot;
    const float rest = foot.GetLocalPosition().x;

    Driver::Step(1, 0.05f);
    shake->Play(nullptr);
    // The side changes with each swing and the strength falls by the attenuation of 0.03: 0.1,
    // then 0.07, then 0.04. The two steps in the loop make 0.1 seconds, just over one period of
    // 0.09.
    for (const float offset : {0.1f, -0.07f, 0.04f}) {
        Driver::Step(1, 0.05f);
        EXPECT_NEAR(foot.GetLocalPosition().x - rest, offset, 1e-5f);
        // Playing a shake that is still running must not start it afresh, or the next offset would
        // be 0.1 again and not -0.07.
        shake->Play(nullptr);
        Driver::Step(1, 0.05f);
    }
    enemy->StopAllRoutines(); // returning to the pool does the same
    // The stopped routine can no longer put the foot back, so Init has to do it, and exactly: an
    // error here would add up over many lives.
    shake->Init(nullptr);
    EXPECT_EQ(foot.GetLocalPosition().x, rest);
    shake->Play(nullptr);
    Driver::Step(1, 0.05f);
    EXPECT_NEAR(foot.GetLocalPosition().x - rest, 0.1f, 1e-5f);
}

// The weaker shake comes second, so it neither replaces the stronger one nor adds to it: the
// offset has a length of about 1, not 0.5 or 1.5. After 0.5 seconds both are over and the offset
// must be exactly zero.
TEST_F(EffectsTest, OfTwoShakesOfTheViewTheStrongerGoesOnAndThenTheViewIsStill) {
    for (const float strength : {1.0f, 0.5f}) {
        auto* effect = hero->NewLeaf<CameraShakeEffectLeaf>();
        effect->shake = {strength, 0.4f};
        effect->Play(nullptr);
    }
    Driver::Step();
    EXPECT_NEAR(Length(Camera::GetMain()->viewOffset), 1, 0.01f);
    Driver::Play(0.5f);
    EXPECT_EQ(Camera::GetMain()->viewOffset, Vec2(0));
}

// A finish notice carries the count of its call. One with the same count as the Play belongs to
// the clip before and is ignored; one with a later count ends the single pose, while the usual
// pose goes on.
TEST_F(EffectsTest, TheEndOfItsClipFinishesASinglePoseAndRepeatsAnyOther) {
    const auto call = MakeRef<FNotifyProbeContext>();
    AnimateTickerLeaf *single = hero->NewLeaf<SingleAnimateTickerLeaf>(),
                      *usual = hero->NewLeaf<AnimateTickerNativeLeaf>();
    for (AnimateTickerLeaf* pose : {single, usual}) {
        call->CountCall();
        pose->Play(call);
        pose->Finish(call);
        EXPECT_TRUE(pose->IsIdling()) << "this was the end of the pose before it";
        call->CountCall();
        pose->Finish(call);
        EXPECT_EQ(pose->IsFading(), pose == single);
    }
}

// Playing twice must still make one board, and a single Stop must remove it and give the role back
// its old place. While it lasts the role is at a depth of -10 and the board at -9.
TEST_F(EffectsTest, ADarkBoardLiesRightBehindItsRoleUntilItIsStopped) {
    auto* dark = NewOwned<DarkBoardEffectLeaf>(hero);
    dark->boardData = NewOwned<FDarkBoardEffectData>(hero);
    dark->boardData->model = Assets::Load<SpriteRenderer>("effects/dark_board.json");
    hero->ConstructLeaf(dark);
    const Node& role = hero->GetNode();
    const Vec3 before = role.GetPosition();
    const int children = role.GetChildCount();
    dark->Play(nullptr);
    dark->Play(nullptr);
    Driver::Step();
    ASSERT_EQ(role.GetChildCount(), children + 1);
    EXPECT_EQ(role.GetPosition().z, -10);
    // The number of children from before is also the index of the one that was added.
    EXPECT_EQ(role.GetChild(children)->GetPosition().z, -9);
    dark->Stop(nullptr);
    Driver::Step();
    EXPECT_EQ(role.GetChildCount(), children);
    EXPECT_EQ(role.GetPosition(), before);
}

// The effect is turned by 90 degrees about z, so ahead means up: from (1, 2) the line reaches half
// of its length, 2.5, to (1, 4.5).
TEST_F(EffectsTest, AStreakReachesAheadAndIsGoneAMomentLater) {
    auto* effect = NewOwned<FFlipbookEffectData>(hero);
    effect->_barrel->ammoClass = Assets::Load<ParticleAmmoChunk>("ammo/streak.json");
    const auto place = MakeRef<FTransformProbeContext>();
    place->SetWorldPosition(Vec3(1, 2, 0));
    place->SetWorldRotation(RotationAbout(Vec3(0, 0, 1), 90));
    // The second round shows that a new streak is not affected by points or age from the one
    // before.
    for (int life = 0; life < 2; ++life) {
        FFlipbookEffectPlayerLeaf::EmitParticle(*Controller().GetFlipbookEffect(), *effect, place);
        Driver::Step();
        const auto streaks = Scenes::FindAll<LineTrailParticleBranch>();
        ASSERT_EQ(streaks.size(), 1u);
        const LineRenderer& line = *streaks[0]->Get<LineRenderer>();
        ASSERT_EQ(line.GetPointCount(), 2);
        EXPECT_LT(Length(Vec2(line.GetPoint(0)) - Vec2(1, 2)), 0.01f);
        EXPECT_LT(Length(Vec2(line.GetPoint(1)) - Vec2(1, 4.5f)), 0.01f) << "half of its length of 5";
        Driver::Play(0.2f);
        EXPECT_TRUE(Scenes::FindAll<LineTrailParticleBranch>().empty());
    }
}

// Game time is stopped throughout, so the look and the way back must both run on real time.
TEST_F(EffectsTest, TheCameraLooksWhileTheGameStandsStillAndComesBackToTheHero) {
    CameraLookEffectLeaf& look = *Controller().GetCameraLookEffect();
    CameraMovement& camera = *Controller().GetCameraMovement();
    Node& sight = Node::Make("Sight");
    sight.SetPosition(Vec3(2, 1, 0));
    int finishes = 0;
    look.onFinish->NativeData().Add([&](FProbe*) { ++finishes; });
    Time::SetScale(0);
    look.target = &sight;
    look.Play(&camera, Author<FCameraLookEffectData>(R"({"duration": 1, "stay": 0.3})"), nullptr);
    Driver::Play(0.6f);
    EXPECT_EQ(finishes, 0);
    // Now 1.2 seconds have passed: more than the duration of 1, but less than duration and stay
    // together. The finish is told once, without waiting for the stay.
    Driver::Play(0.6f);
    EXPECT_EQ(finishes, 1);
    EXPECT_LT(Length(Vec2(camera.GetNode().GetPosition()) - Vec2(2, 1)), 0.01f);

    look.Stop(nullptr);
    Driver::Play(1.2f);
    Time::SetScale(1);
    // Being near the hero is not enough: the camera must also have left free mode and have its
    // speed back, or it would not follow.
    EXPECT_FALSE(camera.IsFreeMode());
    EXPECT_GT(camera.GetSpeed(), 0);
    EXPECT_LT(Length(Vec2(camera.GetNode().GetPosition()) - Vec2(camera.target->GetPosition())), 0.01f);
}

// A look may carry the camera past the bounds that hold it when it follows, so the way back must
// end at the bounded place and not at the hero.
TEST_F(EffectsTest, AfterALookAtAHeroByAWallTheCameraIsBackInsideItsBounds) {
    CameraLookEffectLeaf& look = *Controller().GetCameraLookEffect();
    CameraMovement& camera = *Controller().GetCameraMovement();
    for (const Vec2 place : {Vec2(-10, -1), Vec2(8, -5.5f)}) {
        hero->GetNode().SetPosition(Vec3(place, 0));
        Driver::Play(3, 30);
        const Vec2 atTheBounds = camera.GetPosition2D();
        // Without this distance the bounds would not be in play and the rest would pass for no
        // reason.
        ASSERT_GT(Length(atTheBounds - place), 2);

        look.target = &hero->GetNode();
        look.Play(&camera, Author<FCameraLookEffectData>(R"({"duration": 0.2})"), nullptr);
        Driver::Play(0.3f, 30);
        EXPECT_LT(Length(camera.GetPosition2D() - place), 0.01f);
        look.Stop(nullptr);
        Driver::Play(2, 30);
        EXPECT_LT(Length(camera.GetPosition2D() - atTheBounds), 0.3f);
    }
    // Away from the walls the camera can come close to the hero again, which shows that it has not
    // stayed where it was.
    hero->GetNode().SetPosition(Vec3(0));
    Driver::Play(2, 30);
    EXPECT_LT(Length(camera.GetPosition2D()), 1.5f) << "it follows again";
}

} // namespace
} // namespace Zorvan::Game
