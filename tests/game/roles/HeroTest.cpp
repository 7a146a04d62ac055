/*
 * Plays the hero by its buttons and its stick and checks how its movement, poses, aim, injuries
 * and mana respond. Most tests press something, advance a known number of frames and look at the
 * pose cache, the pictures or the health; where the timing matters, a first round measures a
 * duration and a second one strikes just before its end. Two tests begin at home with the lord
 * instead, and a small fixture of its own counts the uses of amulets.
 */
#include <set>

#include "RolesTest.h"
#include "engine/audio/AudioSource.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Time.h"
#include "game/ScreenHands.h"
#include "game/ammo/CommonBullet.h"
#include "game/ammo/FloatingNumberParticle.h"
#include "game/dungeon/directors/LordDirector.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/rooms/RoomSlotMuzzle.h"
#include "game/items/wands/HeroWand.h"
#include "game/player/HeroInventory.h"
#include "game/player/HeroItemGroup.h"
#include "game/roles/heroes/HeroTable.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/DungeonMissionClearWindow.h"
#include "game/stats/StatsTest.h"

namespace Zorvan::Game {

class HeroTest : public RolesTest, protected ScreenHands {
protected:
    // Holds the button for one frame and releases it for another, so that the game sees both. Each
    // press therefore takes two frames, which the tests that count frames have to allow for.
    static void Press(const char* button) {
        Driver::Hold(button);
        Driver::Step();
        Driver::Release(button);
        Driver::Step();
    }
    /// Returns the group of the wand that is posing.
    EHeroItemGroupType GetPosing() const {
        // The cast yields null if no wand is posing, so None also stands for "free to act".
        const auto* wand = Cast<HeroWandLeaf>(hero->GetPoseCache()->GetCurrentWand());
        return wand ? wand->heroWandDefineData->GetGroup() : EHeroItemGroupType::None;
    }
    Vec2 GetPlace() const { return hero->GetNode().GetPosition(); }
    /// Counts the frames until a condition holds, up to one second.
    static int CountFrames(const std::function<bool()>& isSo) {
        // The condition is asked before the first step, so 0 means that it held already. If it
        // never holds the result is 60, which is above the limits of the callers.
        int frames = 0;
        for (; !isSo() && frames < 60; ++frames) Driver::Step();
        return frames;
    }
    static SpriteRenderer& GetPicture(const CommonRoleBranch* role, const std::string& part) {
        return *role->GetNode().FindChild("Frame/Body/" + part)->Get<SpriteRenderer>();
    }
    /// Returns what the screens show on top of a role that stands in a corner of a floor or in the middle of a wall.
    static std::string FindCovers(Node& role, Vec2 corner, Node* alsoShown = nullptr) {
        // Each side is multiplied with the corner: with a corner of 8.8, 5.4 the side 0, 1 is the
        // middle of the upper wall at 0, 5.4. The role is looked at on a narrow, a wide and a
        // medium screen.
        std::string covers;
        for (const Vec2 side : {Vec2(-1, 1), Vec2(0, 1), Vec2(1, 1), Vec2(1, -1), Vec2(0, -1), Vec2(-1, -1)}) {
            role.SetPosition(Vec3(side * corner, 0));
            // Gives the view time to follow the role to its new place.
            Driver::Play(1.5f, 15);
            for (const Int2 screen : {Int2(960, 720), Int2(1680, 720), Int2(1280, 720)}) {
                Zorvan::Window::SetSize(screen);
                Driver::Step();
                // Repeated before each look, in case the game has hidden it again during the step.
                if (alsoShown) alsoShown->SetActive(true);
                if (const std::string all = ListCovers(role); !all.empty())
                    covers += Concat("at ", side.x, ",", side.y, " of ", screen.x, ": ", all);
            }
        }
        return covers;
    }
};

TEST_F(HeroTest, ItObeysAtOnceAndTheViewKeepsUpAndLeadsItsAimALittle) {
    Begin();
    for (const char* button : {"A", "Fire2"}) {
        const Vec2 start = GetPlace();
        Driver::Hold(button);
        // Two frames is the most that may pass between the button and the first movement.
        EXPECT_LE(CountFrames([&] { return GetPlace() != start; }), 2) << button;
        Driver::Release(button);
        Driver::Play(0.3f);
    }
    Driver::Hold("Fire0");
    EXPECT_LE(CountFrames([] { return !Scenes::FindAll<CommonBulletBranch>().empty(); }), 7);
    Driver::Release("Fire0");

    hero->GetHeroFight()->StartFight();
    PlaceHero(Vec2(-1, 0));
    Driver::Play(1);
    Driver::MoveStick(Vec2(1, 0));
    Driver::Play(1.2f);
    // Positive when the view is ahead of the hero on its way to the right. At a run it may trail
    // by up to 0.4, at rest it has to lead by 0.1 to 0.25.
    const auto getLead = [&] { return Camera::GetMain()->GetNode().GetPosition().x - GetPlace().x; };
    EXPECT_GT(getLead(), -0.4f) << "at a run";
    Driver::MoveStick(Vec2(0));
    Driver::Play(2.5f);
    EXPECT_GT(getLead(), 0.1f);
    EXPECT_LT(getLead(), 0.25f) << "or the view sways as the aim jumps from beast to beast";
}

TEST_F(HeroTest, ItsLegsFollowTheWayThatItMakesWhileItsArmsCast) {
    Begin();
    const SpriteRenderer &figure = GetPicture(hero, "Figure"), &legs = GetPicture(hero, "Figure/Legs");
    // The number after the '#' in the path of a picture counts 16 pictures to a heading, so 70
    // would give 70 / 16 = 4. The headings used below are 0 for right, 4 for left and 6 for down.
    const auto getHeading = [&] {
        return std::stoi(legs.sprite->GetPath().substr(legs.sprite->GetPath().find('#') + 1)) / 16;
    };
    // Gives the arms a target on the right, whichever way the legs go.
    AddEnemy("dummy", Vec2(4, 0));
    EXPECT_FALSE(legs.IsEnabled() || figure.mask);

    Driver::Hold("Fire0");
    for (const auto& [stick, heading] : {std::pair(Vec2(1, 0), 0), {Vec2(-1, 0), 4}, {Vec2(0, -1), 6}}) {
        Driver::MoveStick(stick);
        // Sets, so that only different pictures count. In 24 frames the legs must show at least
        // 14, while 2 are enough for the casting body.
        std::set<const Sprite*> steps, poses;
        for (int frame = 0; frame < 24; ++frame) {
            Driver::Step();
            ASSERT_TRUE(legs.IsEnabled() && figure.mask);
            steps.insert(legs.sprite);
            poses.insert(figure.sprite);
        }
        EXPECT_EQ(getHeading(), heading);
        EXPECT_GE(steps.size(), 14u);
        EXPECT_GE(poses.size(), 2u);
    }
    // The stick still points down. Once the wall stops the hero it makes no way, and the legs must
    // not walk on the spot.
    Driver::Play(2, 20);
    EXPECT_FALSE(legs.IsEnabled() || figure.mask) << "it leans on the wall";
}

TEST_F(HeroTest, AHitShakesItsBodyForAMomentButMovesNeitherItNorTheViewNorBreaksItsPose) {
    Begin();
    EnemyBranch* dummy = AddEnemy("dummy", Vec2(2, 0));
    // Reads how far the body is pushed sideways within its role. The role's own position is not
    // part of it.
    const auto getJolt = [](const BattleRoleBranch* role) {
        return std::abs(role->_slots._body->GetLocalPosition().x);
    };
    const Collider& target = *dummy->_slots._body->Get<Collider>();
    // The collider sits on the body that is shaken, so its place has to be noted before the hit.
    const float targetLeft = target.GetBounds().x;
    // Puts the hero into a pose before it is hit, to show further down that the hit does not break
    // it.
    Press("Fire0");
    Hit(hero, {.from = dummy});
    Hit(dummy, {});
    Driver::Step(3);
    EXPECT_GT(getJolt(hero), 0.03f);
    EXPECT_EQ(Camera::GetMain()->viewOffset, Vec2(0));
    EXPECT_GT(getJolt(dummy), 0.03f);
    EXPECT_NEAR(target.GetBounds().x, targetLeft, 1e-3) << "or it would tremble into a shot that grazed it";
    for (const char* part : {"Figure", "Figure/Legs"})
        EXPECT_NEAR(GetPicture(hero, part).GetMaterial().GetFloat("_FlashStrength"), 0.3f, 0.15f) << part;
    EXPECT_EQ(GetPosing(), EHeroItemGroupType::Main);

    Driver::Play(0.3f);
    EXPECT_LT(Length(GetPlace() - Spot), 0.01f);
    EXPECT_EQ(getJolt(hero), 0);
}

TEST_F(HeroTest, AnEvadedHitIsSeenAndHeardLikeAnyOther) {
    Begin();
    for (const bool isEvaded : {true, false}) {
        SCOPED_TRACE(isEvaded);
        // The flag becomes a chance of 1 or 0, which leaves nothing to luck in either round.
        Force("agility", isEvaded);
        EXPECT_EQ(Hit(hero, {.value = 5})->resultValue, isEvaded ? 0 : 5);
        Driver::Step(3);
        const Color flash = GetPicture(hero, "Figure").GetMaterial().GetColor("_FlashColor");
        EXPECT_GT(flash.r, flash.g);
        const auto isCrying = [](const AudioSource* source) {
            return source->GetNode().name.starts_with("Hit") && source->IsPlaying();
        };
        EXPECT_TRUE(std::ranges::any_of(Scenes::FindAll<AudioSource>(), isCrying));
        // The cry has to be over before the second round, or it would be taken for the cry of the
        // next hit.
        Driver::Play(2);
        ASSERT_FALSE(std::ranges::any_of(Scenes::FindAll<AudioSource>(), isCrying));
    }
}

TEST_F(HeroTest, NoScreenHidesItAtTheEdgeOfARoom) {
    LordBranch* lord = ReachHome();
    PlayUntil("the lord's birth", [&] { return lord->IsAlive(); });
    EXPECT_EQ(FindCovers(lord->GetNode(), Vec2(8.8f, 5.4f)), "");
    hero = EnterDungeon();
    Driver::Play(3, 10); // the banner fades
    Node* bossBar = Driver::Find("Arena/Boss");
    // A missing bar has to stop the test, since FindCovers takes null to mean that nothing else is
    // to be shown and would leave it out silently.
    ASSERT_TRUE(bossBar);
    EXPECT_EQ(FindCovers(hero->GetNode(), Vec2(10.8f, 6.4f), bossBar), "");
}

// A hit that counts guards the hero for a moment. The steps of 0.06 seconds show that the guard
// still holds after the first and has ended after the second.
TEST_F(HeroTest, OfTwoHitsInOneFrameOnlyTheFirstCountsAndItIsReduced) {
    Begin();
    Force("hurtReduce", 0.25f);
    // A quarter is taken off: 20 * 0.75 = 15.
    EXPECT_NEAR(Hit(hero, {.value = 20})->resultValue, 15, 1e-3);
    EXPECT_EQ(Hit(hero, {.value = 40})->resultValue, 0);
    Driver::Play(0.06f);
    EXPECT_EQ(Hit(hero, {.value = 40})->resultValue, 0);
    EXPECT_NEAR(GetHeroLoss(), 15, 1e-3);

    Driver::Play(0.06f);
    Force("hurtReduce", 0.99f);
    // A reduction of 0.99 would let only 1 of 100 through, but the lower limit of a twentieth
    // makes it 5.
    EXPECT_NEAR(Hit(hero, {.value = 100})->resultValue, 5, 1e-3) << "a twentieth always gets through";

    Driver::Play(0.12f);
    Force("agility", 1);
    EXPECT_TRUE(Hit(hero, {.value = 100})->evadeFlag);
    Force("agility", 0);
    EXPECT_EQ(Hit(hero, {.value = 100})->resultValue, 0) << "an evaded hit guards too";
    // Only two hits have counted: 15 + 5 = 20.
    EXPECT_NEAR(GetHeroLoss(), 20, 1e-3);
}

TEST_F(HeroTest, DamageThatIsNotFatalLeavesOneHealth) {
    Begin();
    Hit(hero, {.value = 9999, .isFatal = false});
    EXPECT_EQ(hero->GetHeroState()->GetHealth(), 1);
    EXPECT_TRUE(hero->IsAlive());
}

TEST_F(HeroTest, ItsDeathPlaysToItsEndWhileTheGameStandsStill) {
    Begin();
    Driver::Hold("Fire0");
    // The hero must be in the middle of an attack when it dies, so that there is a pose to be
    // ended.
    Driver::Step(3);
    Hit(hero, {.value = 9999});
    Driver::Step();
    const double moment = Time::GetNow();
    const Node& result = DungeonHUDLeaf::Get()->GetCanvas()->missionClearWindow->GetNode();
    EXPECT_FALSE(hero->IsAlive());
    EXPECT_FALSE(result.IsActive());
    EXPECT_EQ(GetPosing(), EHeroItemGroupType::None);
    EXPECT_FALSE(hero->GetNode().FindChild("Foot/Ring")->IsActiveInHierarchy());
    // A second call during the death must neither start it again nor cut it short.
    hero->Finish(); // once is all

    int frames = 0;
    // Counts the frames by being asked, because the game's clock stands still during the death and
    // cannot measure it.
    const auto isDead = [&] {
        ++frames;
        return hero->GetRole()->GetStage() == ERoleStage::Dead;
    };
    PlayUntil("the hero's death", isDead, 4);
    EXPECT_GT(frames, 45) << "the slash, and then the fall";
    EXPECT_EQ(Time::GetNow(), moment);
    EXPECT_TRUE(result.IsActive());
}

// The worst moment to leave: one pose is running and slows the hero, and another is waiting behind
// it. Flying out has to clear both.
TEST_F(HeroTest, FlyingOutInTheMiddleOfAMagicPoseLeavesItFreeToAttack) {
    Begin();
    const float speed = hero->movement->GetSpeed();
    Press("Fire0");
    BattleWandLeaf* bolt = hero->GetPoseCache()->GetCurrentWand();
    Press("Fire3");
    hero->GetPoseCache()->PushWand(bolt, nullptr); // waits behind the magic
    ASSERT_EQ(GetPosing(), EHeroItemGroupType::Magic);
    ASSERT_LT(hero->movement->GetSpeed(), speed);
    ASSERT_TRUE(hero->GetPoseCache()->GetNextWand());

    std::string heard;
    TeleportBehaviorLeaf* teleport = hero->GetTeleport();
    teleport->FlyOut(nullptr, [&] { heard += "out "; });
    // It is already flying, so this call is ignored and its callback must not be heard.
    teleport->FlyOut(nullptr, [&] { heard += "twice "; });
    // Checked before any frame is played. The bolt that was waiting must not step into the place
    // of the magic either.
    EXPECT_EQ(GetPosing(), EHeroItemGroupType::None);
    EXPECT_EQ(hero->movement->GetSpeed(), speed);
    EXPECT_TRUE(hero->GetHeroSurvive()->IsIncollideble());
    EXPECT_FALSE(hero->GetBodyModel()->GetNode().IsActive());
    PlayUntil("the flight out", [&] { return !heard.empty(); });
    teleport->FlyIn(Vec3(Spot + Vec2(1, 0), 0), nullptr, [&] { heard += "in"; });
    PlayUntil("the landing", [&] { return !teleport->flyingFlag; });
    EXPECT_EQ(heard, "out in");
    EXPECT_FALSE(hero->GetHeroSurvive()->IsIncollideble());

    EnemyBranch* troll = AddEnemy("troll", Vec2(5, 0));
    // Shows by a real hit that no remains of the broken pose block the next attack.
    Driver::Hold("Fire0");
    Driver::Step(2);
    EXPECT_EQ(GetPosing(), EHeroItemGroupType::Main);
    PlayUntil(
        "a hit", [&] { return !troll->GetRoleState()->IsHealthFull(); }, 2);
}

TEST_F(HeroTest, AHeavierPoseBreaksALighterOneAndALighterOneWaitsOnlyForAMoment) {
    Begin();
    PoseCacheBehaviorLeaf* cache = hero->GetPoseCache();
    Press("Fire0");
    BattleWandLeaf* bolt = cache->GetCurrentWand();
    ASSERT_EQ(GetPosing(), EHeroItemGroupType::Main);
    Press("Fire3");
    ASSERT_EQ(GetPosing(), EHeroItemGroupType::Magic);

    // The bolt is lighter than the magic, so it does not break that pose but is kept as the next
    // one.
    cache->PushWand(bolt, nullptr);
    EXPECT_EQ(cache->GetNextWand(), bolt);
    cache->PopWand(bolt, nullptr);
    EXPECT_FALSE(cache->GetNextWand());
    cache->PushWand(bolt, nullptr);
    // Longer than a waiting wand is kept, but shorter than the magic pose, which is still running.
    Driver::Play(0.25f);
    EXPECT_EQ(GetPosing(), EHeroItemGroupType::Magic);
    EXPECT_FALSE(cache->GetNextWand());

    cache->PushWand(bolt, nullptr);
    // The pose ends while the bolt is still waiting, so the bolt takes over at once, without a
    // frame in between.
    cache->GetCurrentWand()->Cancel(PoseCacheBehaviorLeaf::GetStopProcedure());
    EXPECT_EQ(GetPosing(), EHeroItemGroupType::Main);
}

// The first press only measures how long the pose lasts. The second is followed by a click shortly
// before that end.
TEST_F(HeroTest, AShortClickDuringRecoveryIsNotLost) {
    Begin();
    for (const char* button : {"Fire0", "Fire3"}) {
        Press(button);
        int poseFrames = 0;
        for (; GetPosing() != EHeroItemGroupType::None && poseFrames < 120; ++poseFrames) Driver::Step();
        Driver::Play(3);

        Press(button);
        // Leaves 8 frames of the pose. The click takes 2 of them and the 10 steps after it go 4
        // frames past the end, where the remembered click must have begun a new pose.
        Driver::Step(poseFrames - 8);
        ASSERT_NE(GetPosing(), EHeroItemGroupType::None) << button;
        Press("Fire0");
        Driver::Step(10);
        EXPECT_EQ(GetPosing(), EHeroItemGroupType::Main) << "after " << button;
        Driver::Play(3);
    }
}

TEST_F(HeroTest, AClickDuringACooldownDoesNothing) {
    Begin();
    CommonItemChunk* dash = HeroInventoryLeaf::Get()->GetGroup(EHeroItemGroupType::Dash)->masterItemChunk;
    const auto isDashSpent = [&] { return !dash->GetHeroWand()->CanUse(nullptr); };
    // Returns the frames until the dash can be used again, counted from the end of the press.
    const auto waitForDash = [&] {
        int frames = 0;
        for (; isDashSpent(); ++frames) Driver::Step();
        return frames;
    };
    Press("Fire2");
    const int cooldownFrames = waitForDash();
    Press("Fire2");
    // Stops 5 frames before the end of the cooldown. The click takes 2 and the steps after it 10,
    // so the last check is 7 frames past the end.
    Driver::Step(cooldownFrames - 5);
    ASSERT_TRUE(isDashSpent());
    Press("Fire2");
    Driver::Step(10);
    // Had the click been remembered, the dash would have been used as soon as it was ready and
    // would be spent again.
    EXPECT_FALSE(isDashSpent());
}

TEST_F(HeroTest, ItAimsAtTheNearestLivingEnemyAndElseWhereItWalks) {
    Begin();
    HeroAimBehaviorLeaf* aim = hero->GetHeroAim();
    EnemyBranch *near = Summon("troll", Vec2(-2.5f, 0)), *far = AddEnemy("troll", Vec2(0, -3));
    // The trolls must stand still, or the nearer one might change.
    for (EnemyBranch* troll : {near, far}) troll->GetEnemyBehavior()->SetControllable(false);
    Driver::MoveStick(Vec2(0, 1));
    Driver::Step(4);
    EXPECT_EQ(aim->GetTarget(), near);
    EXPECT_TRUE(hero->GetBodyModel()->IsFlipbookMirrored());

    // While such a controller is set, the aim follows the stick although there is an enemy to aim
    // at. It has to be removed again for the checks that follow.
    auto* controller = hero->NewLeaf<FloatAttributeLeaf>(1.0f);
    aim->AddAimController(controller);
    Driver::Step();
    EXPECT_EQ(aim->aimDirectionVector, Vec2(0, 1));
    EXPECT_TRUE(hero->GetBodyModel()->IsFlipbookMirrored()) << "straight up keeps the side";
    aim->RemoveAimController(controller);

    near->Finish();
    Driver::Step();
    EXPECT_EQ(aim->GetTarget(), far);
    constexpr Vec3 CornerOfALair(8.7f, 4.3f, 0);
    // The two are put into opposite corners, about 19.4 apart, and the troll must still be a
    // target at that distance.
    hero->GetNode().SetPosition(-CornerOfALair);
    far->GetNode().SetPosition(CornerOfALair);
    Driver::Step(3);
    EXPECT_EQ(aim->GetTarget(), far);
    // About 39 away from the hero, which is too far. Without a target the aim falls back to the
    // stick.
    far->GetNode().SetPosition(Vec3(30, 0, 0));
    Driver::Step(3);
    EXPECT_FALSE(aim->GetTarget());
    EXPECT_EQ(aim->aimDirectionVector, Vec2(0, 1));
}

TEST_F(HeroTest, ManaComesBackDuringFightsOnly) {
    Begin();
    HeroRoleStateLeaf* state = hero->GetHeroState();
    hero->GetHeroEnergy()->CostMana(9999);
    Driver::Play(1);
    EXPECT_EQ(state->GetMana(), 0);
    hero->GetHeroFight()->StartFight();
    Driver::Play(1);
    // What one step of recovery gives. A second of fighting has to bring between 7.4 and 9.6 of
    // them.
    const float step = hero->GetHeroEnergy()->defaultStatisticData->_manaRecover * state->GetManaMax();
    EXPECT_NEAR(state->GetMana() / step, 8.5f, 1.1f);
    // Having exactly as much as something costs is enough.
    EXPECT_TRUE(hero->GetHeroEnergy()->HasEnoughMana(state->GetMana()));
}

TEST_F(HeroTest, LackOfManaIsSaidAtMostTwiceASecond) {
    Begin();
    hero->GetHeroEnergy()->CostMana(9999);
    const auto countMessages = [] { return Scenes::FindAll<FloatingNumberParticleBranch>().size(); };
    // Three presses take six frames, a tenth of a second, and may show only one message between
    // them.
    for (int i = 0; i < 3; ++i) Press("Fire3");
    EXPECT_EQ(GetPosing(), EHeroItemGroupType::None);
    EXPECT_EQ(countMessages(), 1u);
    PlayUntil("the message to fade", [&] { return countMessages() == 0; });
    Press("Fire3");
    EXPECT_EQ(countMessages(), 1u);
}

TEST_F(HeroTest, BetweenFightsItStaresAtWhatTheRoomOffers) {
    Begin();
    const DungeonRoomBranch* room = StageDirectorLeaf::Get()->GetCurrentArena()->GetRoom();
    const RoomInteractorSlotMuzzleLeaf *chests = room->GetChestSlotMuzzle(), *gates = room->GetGateSlotMuzzle();
    PlayUntil("a chest or a gate", [&] { return chests->HasGadget() || gates->HasGadget(); });
    const Vec2 thing = (chests->HasGadget() ? chests : gates)->GetSlot(0, 1)->GetPosition();
    Driver::Step(2);
    const HeroAimBehaviorLeaf* aim = hero->GetHeroAim();
    // It looks at a point 2 above the slot and not at its foot. Both sides are directions of
    // length 1, so the distance does not matter.
    EXPECT_LT(Length(aim->GetStareDirection() - Normalized(thing + Vec2(0, 2) - hero->GetPivotPosition())), 1e-3f);
    hero->GetHeroFight()->StartFight();
    Driver::Step(2);
    EXPECT_LT(Length(aim->GetStareDirection() - aim->GetInputDirection()), 1e-3f);
}

/// Counts the uses of amulets.
class AmuletTest : public StatsTest {
protected:
    int uses = 0;

    // Uses that come with an ammo target as their probe are left out. A cast that fails adds 1 and
    // one that succeeds adds 0.
    void Receive(SkillBranch*, FProbe* probe) override { uses += !Cast<FAmmoTargetProbeContext>(probe); }
};

TEST_F(AmuletTest, OneThatIsReadyWaitsForAFightAndForTheLanding) {
    EnterRoom();
    hero->GetHeroFight()->GetAmuletUseNotify()->BindListener(this);
    // Pretends a flight by its flag alone, so the amulet can become ready during the ten seconds
    // below without being used.
    hero->GetTeleport()->flyingFlag = true;
    Pick("cards/wands/card_storm_lantern.json");
    Driver::Play(10, 10);
    hero->GetTeleport()->flyingFlag = false;
    // No frame may pass between the landing and the end of the fight, or the amulet would be used
    // at once.
    hero->GetHeroFight()->StopFight();
    Driver::Step(2);
    EXPECT_EQ(uses, 0);
    hero->GetHeroFight()->StartFight();
    Driver::Step(2);
    EXPECT_EQ(uses, 1);
}

TEST_F(HeroTest, SlowdownsAddUpAndStaggerRootsItUntilTheLastSourceIsGone) {
    Begin();
    FlipbookRoleMovementRootBranch* legs = hero->movement;
    const float speed = legs->GetSpeed();
    // Returns the speed as a share of the normal one, from the way made in half a second. It
    // starts from the same spot each time, so that no wall gets in the way.
    const auto walk = [&] {
        PlaceHero(Vec2(0));
        Driver::Play(0.5f);
        return (hero->GetNode().GetPosition().x - Spot.x) / 0.5f / speed;
    };
    Driver::MoveStick(Vec2(0.4f, 0));
    EXPECT_NEAR(walk(), 1, 0.04f) << "however far the stick is pushed";
    for (const float scale : {0.8f, 0.5f}) legs->AddSpeedScaler(hero->NewLeaf<FloatAttributeLeaf>(scale));
    // The losses are added and not multiplied: 1 - 0.2 - 0.5 = 0.3, where a product would give
    // 0.4.
    EXPECT_NEAR(walk(), 0.3f, 0.02f);

    auto *one = hero->NewLeaf<FloatAttributeLeaf>(1.0f), *other = hero->NewLeaf<FloatAttributeLeaf>(1.0f);
    // One source is set twice on purpose. A source is either there or not, so taking it away once
    // is enough, and then only the other one still holds the hero.
    for (AttributeLeaf* source : {one, one, other}) hero->GetHeroBehavior()->SetStagger(source, true);
    hero->GetHeroBehavior()->SetStagger(one, false);
    EXPECT_EQ(walk(), 0);
    hero->GetHeroBehavior()->SetStagger(other, false);
    EXPECT_GT(walk(), 0);
}

TEST_F(HeroTest, AnArrivalCanBeginTheNextWalk) {
    Begin();
    FlipbookRoleMovementRootBranch* legs = hero->movement;
    const Vec2 home = hero->_slots._body->GetPosition();
    std::string heard;
    // The second walk is started from inside the notice of the first one's arrival. The movement
    // must have finished with the first walk by then, or it would wipe out the new goal.
    legs->MoveTo(home + Vec2(1, 0), 4, [&] {
        heard += "there ";
        legs->MoveTo(home, 4, [&] { heard += "and back"; });
    });
    PlayUntil("its return", [&] { return heard == "there and back"; });
    EXPECT_EQ(legs->moveTowardSpeed, 0);
}

TEST_F(HeroTest, EachHeroHasALordThatTakesTheLastOnesPlaceAndFightsWithAllItsWands) {
    LordBranch* lord = ReachHome();
    PlayUntil("the lord's birth", [&] { return lord->IsAlive(); });
    const auto heroes = HeroTableAsset::Get()->_heroes;
    const Vec3 place = lord->GetNode().GetPosition();
    // The first class comes again at the end, to show that a lord who was replaced can return.
    for (HeroPawnChunk* heroClass : {heroes[1], heroes[0], heroes[1]}) {
        CultivateStateLeaf::Get()->SetActiveHeroClass(heroClass);
        lord = LordDirectorLeaf::Get()->Generate()->GetLordBranch();
        EXPECT_EQ(lord->GetLord()->GetHeroClass(), heroClass);
        // Checked before any frame is played: a replacement is ready at once, as only the first
        // lord has a birth.
        EXPECT_TRUE(lord->GetCommonRoleBehavior()->IsControllable()) << "without a birth";
        EXPECT_TRUE(lord->GetBodyModel()->GetNode().IsActiveInHierarchy());
        EXPECT_EQ(lord->GetNode().GetPosition(), place);
        Driver::Step(2);
    }
    EXPECT_EQ(lord->movement->GetSpeed(), LordLeaf::WalkSpeed);

    hero = EnterDungeon();
    // The hero chosen at home is the one that enters the dungeon, and the lord does not stay
    // behind.
    EXPECT_EQ(hero->GetHeroClass(), heroes[1]);
    EXPECT_FALSE(LordBranch::Get());
    for (const char* button : {"Fire0", "Fire1", "Fire3"}) {
        Press(button);
        EXPECT_NE(GetPosing(), EHeroItemGroupType::None) << button;
        // Each pose has to end by itself before the next button, or a pose left over could pass
        // for the new one.
        PlayUntil(
            "the end of the pose", [&] { return GetPosing() == EHeroItemGroupType::None; }, 1.5f);
    }
}

} // namespace Zorvan::Game
