/*
 * Checks where shots start and which way they leave. Some tests ask a muzzle directly for a
 * transform and hand in one fixed base, at (7, 7) and turned by 45 degrees, so a result of (7, 7)
 * shows that the muzzle kept the base. Others fire wands, a card and a turret and then read the
 * bullets in flight, which are gathered from the whole world and so include those of earlier
 * shots. One test looks only at which muzzle a selector hands out.
 */
#include <set>

#include "game/ammo/PracticeGround.h"
#include "game/dungeon/directors/TurretDirector.h"
#include "game/dungeon/gadgets/Turret.h"
#include "game/emitters/FaceNearTargetMuzzle.h"
#include "game/emitters/MuzzleSelector.h"
#include "game/emitters/RadarNearTargetMuzzle.h"
#include "game/emitters/RandomEnemyMuzzle.h"
#include "game/emitters/SnipeHeroMuzzle.h"
#include "game/emitters/SpawnFieldMuzzle.h"
#include "game/emitters/TargetRoleMuzzle.h"
#include "game/items/wands/CardWand.h"
#include "tree/muzzle/ArcMuzzle.h"
#include "tree/muzzle/CylinderMuzzle.h"
#include "tree/muzzle/LineMuzzle.h"

namespace Zorvan::Game {

namespace {

class MuzzleTest : public PracticeGround {
protected:
    /// The directions of shots in whole degrees, from 0 to 359.
    using Headings = std::set<int>;

    MuzzleTest() { Enter(); }

    // Turns the x axis by the rotation and measures its angle in the ground plane. Adding 360
    // before the remainder brings negative angles into range: -90 becomes 270, and 360 becomes 0.
    static int HeadingOf(const Quat& rotation) {
        const Vec3 ahead = rotation * Vec3(1, 0, 0);
        return (RoundToInt(std::atan2(ahead.y, ahead.x) / RadiansPerDegree) + 360) % 360;
    }
    static FTransform Ask(MuzzleLeaf* muzzle, FProbe* probe) {
        return muzzle->GetTransform(FTransform(RotationZ(45), Vec3(7, 7, 0)), nullptr, 0, 1, probe);
    }
    /// Returns the directions of thirty shots from a new muzzle on the hero.
    template<class L> Headings Aim(FProbe* probe) {
        MuzzleLeaf* muzzle = hero->NewLeaf<L>();
        Headings headings;
        // One muzzle serves all thirty shots. The set drops repeats, so a fixed aim leaves one
        // heading, while thirty even draws from 360 degrees leave about 29.
        for (int shot = 0; shot < 30; ++shot) headings.insert(HeadingOf(Ask(muzzle, probe).rotation));
        return headings;
    }
    static Headings GetBulletHeadings() {
        Headings headings;
        for (const CommonBulletBranch* bullet : FindLive<CommonBulletBranch>())
            headings.insert(HeadingOf(bullet->GetNode().GetRotation()));
        return headings;
    }
    Ref<FAmmoTargetProbeContext> HitOn(EnemyBranch* victim) {
        const auto hit = MakeRef<FAmmoTargetProbeContext>();
        hit->SetObject(hero);
        hit->SetTargetRole(victim);
        return hit;
    }
    void Grant(const std::string& card) {
        PracticeModeBranch::Get()->Grant(Assets::Load<CardChunk>("cards/wands/card_" + card + ".json"));
    }
};

} // namespace

TEST_F(MuzzleTest, AfterAHitOneAimsAtTheNearestOtherEnemyAndOneAtAnyOther) {
    const Ref<FAmmoTargetProbeContext> hit = HitOn(SetUpDummies({{0, 2}}).front());
    EXPECT_GT(Aim<FaceNearTargetMuzzleLeaf>(hit).size(), 20u) << "with nobody else there, anywhere";
    EXPECT_GT(Aim<RandomEnemyMuzzleLeaf>(hit).size(), 20u);

    SetUpDummies({{0, -4}, {2, 2}, {-2, 2}});
    // From the origin, (2, 2) and (-2, 2) are both about 2.83 away and (0, -4) is 4 away. The
    // victim at (0, 2) would be nearer than any of them, but it is left out.
    EXPECT_EQ(Aim<FaceNearTargetMuzzleLeaf>(hit), Headings{45}) << "from the hero to the first of two equals";
    // Seen from the victim at (0, 2), the enemy at (2, 2) lies at 0 degrees, the one at (-2, 2) at
    // 180 and the one at (0, -4) at 270.
    EXPECT_EQ(Aim<RandomEnemyMuzzleLeaf>(hit), (Headings{0, 180, 270})) << "from the victim";
    EXPECT_GT(Aim<FaceNearTargetMuzzleLeaf>(nullptr).size(), 20u) << "without a hit, anywhere";
}

TEST_F(MuzzleTest, StandingMuzzlesFindTheirRoleOrFallBack) {
    auto placeOf = [](MuzzleLeaf* muzzle, FProbe* probe) { return Vec2(Ask(muzzle, probe).position); };
    auto* radar = hero->NewLeaf<RadarNearTargetMuzzleLeaf>();
    EXPECT_EQ(placeOf(radar, nullptr), Vec2(7, 7));
    const std::vector<EnemyBranch*> dummies = SetUpDummies({{4, 0}, {-2, 1}});
    // The same muzzle that found nobody before looks again at each request. Nearest is not
    // measured from the base: from (7, 7) the dummy at (4, 0) would be the closer one.
    EXPECT_EQ(placeOf(radar, nullptr), Vec2(-2, 1));
    EXPECT_EQ(placeOf(dummies[0]->NewLeaf<SnipeHeroMuzzleLeaf>(), nullptr), Vec2(hero->GetNode().GetPosition()));

    auto* onVictim = dummies[1]->NewLeaf<TargetRoleMuzzleLeaf>();
    EXPECT_EQ(placeOf(onVictim, HitOn(dummies[0])), Vec2(4, 0));
    // A probe that names no target role leads to the origin, while no probe at all keeps the base.
    EXPECT_EQ(placeOf(onVictim, MakeRef<FProbeContext>()), Vec2(0));
    EXPECT_EQ(placeOf(onVictim, nullptr), Vec2(7, 7));

    auto* field = hero->NewLeaf<SpawnFieldMuzzleLeaf>();
    field->SetFieldSlot(dummies[0]->_slots.foot);
    EXPECT_EQ(placeOf(field, nullptr), Vec2(4, 0)) << "it has no colliders";
    field->SetFieldSlot(&dummies[1]->GetNode());
    const Vec2 first = placeOf(field, nullptr);
    EXPECT_LT(Length(first - Vec2(-2, 1)), 1);
    // Each request draws a new point in the field.
    EXPECT_NE(placeOf(field, nullptr), first);
}

TEST_F(MuzzleTest, ACylinderKeepsToItsSizeAndItsHole) {
    auto* shape = NewOwned<FCylinderMuzzleShapeData>(hero);
    shape->size = Vec3(4, 2, 0);
    shape->hole = 0.5f;
    auto* muzzle = hero->NewLeaf<CylinderMuzzleLeaf>();
    muzzle->BuildShape(shape);
    std::set<float> reaches; // fractions of the way from the middle to the rim
    // Dividing by the size turns the ellipse into a unit circle, so 1 is the rim on either axis.
    // The base's 45 degrees must not turn the offset: (4, 0) would become (2.83, 2.83), a fraction
    // of 1.58.
    for (int shot = 0; shot < 1000; ++shot)
        reaches.insert(Length((Vec2(Ask(muzzle, nullptr).position) - Vec2(7, 7)) / Vec2(4, 2)));
    // The set is sorted, so its ends are the extremes. The smallest may lie from 0.499 to 0.601,
    // the largest from 0.979 to 1.001.
    EXPECT_NEAR(*reaches.begin(), 0.55f, 0.051f);
    EXPECT_NEAR(*reaches.rbegin(), 0.99f, 0.011f);
}

TEST_F(MuzzleTest, ChanceTurnsEachShotOrEachBurst) {
    for (const auto& [muzzle, expected] : {std::pair("RandomRotateMuzzle", 6u), {"EmissionRandomRotateMuzzle", 2u}}) {
        HeroWandLeaf* wand = Wield(Concat(R"("bulletClass": "ammo/hero/needle.json", "revolve": {"muzzleCount": 3},
            "ammoTicker": {"duration": 0.1}, "worldMuzzle": {"type": ")",
                                          muzzle, "\"}"));
        // Two uses of three shots each make six bullets: six ways if each shot is turned, two if
        // each burst is.
        wand->Use(nullptr);
        wand->Use(nullptr);
        std::set<float> ways;
        for (const CommonBulletBranch* bullet : FindLive<CommonBulletBranch>())
            ways.insert(bullet->GetNode().GetRight().x);
        EXPECT_EQ(ways.size(), expected) << muzzle;
        // Lets the bullets go before the next muzzle has its turn, since they would be counted
        // with its own.
        Driver::Play(1, 30);
    }
}

TEST_F(MuzzleTest, ASelectorKeepsOneMuzzleForEachShape) {
    auto* selector = hero->NewLeaf<MuzzleSelectorLeaf>();
    FMuzzleData *arc = NewOwned<FMuzzleData>(hero), *line = NewOwned<FMuzzleData>(hero);
    arc->shapeData = NewOwned<FArcMuzzleShapeData>(hero);
    line->shapeData = NewOwned<FLineMuzzleShapeData>(hero);
    MuzzleLeaf* first = selector->Select(arc, nullptr);
    ASSERT_TRUE(Cast<ArcMuzzleLeaf>(first));
    EXPECT_TRUE(Cast<LineMuzzleLeaf>(selector->Select(line, nullptr)));
    EXPECT_EQ(selector->Select(arc, nullptr), first);
    EXPECT_EQ(selector->Select(NewOwned<FMuzzleData>(hero), nullptr), nullptr);
    // A selection that fails for want of a shape leaves the last chosen muzzle in place.
    EXPECT_EQ(selector->GetMuzzle(), first);
}

TEST_F(MuzzleTest, GeeseLeaveInAWedgeAndOneThatStrikesTurnsHome) {
    SetUpDummies({{4, 0}});
    Grant("wild_geese");
    HeroInventoryLeaf::Get()->GetGroup(EHeroItemGroupType::Sub)->concertWandList.at(0)->Use(nullptr);
    std::set<int> ranks, files;
    for (const CommonBulletBranch* goose : FindLive<CommonBulletBranch>()) {
        ranks.insert(RoundToInt(goose->GetNode().GetPosition().x * 100));
        files.insert(RoundToInt(goose->GetNode().GetPosition().y * 100));
    }
    // This fits a wedge of five: one goose at the tip and two pairs behind it, each pair sharing
    // an x. Rounding to hundredths keeps float noise from splitting a rank.
    EXPECT_EQ(ranks.size(), 3u);
    EXPECT_EQ(files.size(), 5u);
    Driver::Play(0.6f, 30);
    EXPECT_EQ(GetBulletHeadings(), (Headings{0, 180}));
}

TEST_F(MuzzleTest, ATurretFiresAtOnceAndEachRingIsTurnedAgainstTheLast) {
    auto* turretClass = Assets::Load<TurretChunk>("dungeon/turrets/ember.json");
    turretClass->LoadData();
    TurretChunk* turret = TurretDirectorLeaf::Get()->GenerateTurret(turretClass, nullptr, nullptr);
    turret->GetNode().SetPosition(Vec3(5, 0, 0));
    turret->GetTurret()->StartAttack(nullptr);
    Driver::Step();
    const std::size_t ring = GetBulletHeadings().size();
    ASSERT_GT(ring, 1u);
    Driver::Play(0.7f, 30);
    // The count doubles only if the first ring is still in flight and no heading of the second
    // ring falls on one of the first.
    EXPECT_EQ(GetBulletHeadings().size(), 2 * ring);
}

} // namespace Zorvan::Game
