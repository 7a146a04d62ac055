/*
 * Fires emitters and compares the place and angle of each shot, written as text, with values
 * worked out by hand. Gun hands the muzzles and the chamber named in content to its ShotLeaf, and
 * MakeGun spawns it in a fixed pose, so one sum leads from content to the expected numbers. Play
 * fires a volley, and Take returns the shots and empties the record for the next one. Later tests
 * set conditions, attributes and a ticker on the leaves directly.
 */
#include "ContentFolder.h"
#include "TreeTest.h"
#include "engine/core/Text.h"
#include "tree/emitter/SkillEmitter.h"
#include "tree/item/Item.h"
#include "tree/muzzle/Muzzle.h"

namespace Zorvan::Game {

namespace {

/// Writes down where each shot leaves: x, y and the angle.
class ShotLeaf : public SkillEmitterLeaf {
    ZORVAN_CLASS(ShotLeaf, SkillEmitterLeaf)
public:
    std::string shots;
    float lastScale = 0;
    void EmitEntity(const FTransform& transform, Node*, FProbe*) override {
        const Vec3 way = transform.TransformVector(Vec3(1, 0, 0));
        // The same way to the left can come out as -180 or 180, depending on the sign of a tiny y.
        // The text below writes 180 for both.
        const float angle = std::round(std::atan2(way.y, way.x) * DegreesPerRadian);
        shots += Concat(Tenths(transform.position.x), ",", Tenths(transform.position.y), "@",
                        angle == -180 ? 180 : static_cast<int>(angle), " ");
        lastScale = transform.scale.x;
    }
    std::string Take() { return std::exchange(shots, {}); }

private:
    // Rounding hides float noise, and adding 0.0f turns a negative zero into a plain one, so "-0"
    // never gets into the text.
    static std::string Tenths(float value) { return FormatNumber(std::round(value * 10) / 10 + 0.0f); }
};

/// An emitter that takes its muzzles and its chamber from the sources that content names.
class Gun : public Concrete<SkillEmitterBranch, ShotLeaf> {
    ZORVAN_CLASS(Gun, Concrete<SkillEmitterBranch, ShotLeaf>)
public:
    Ptr<MuzzleSourceBranch> localMuzzle, worldMuzzle;
    Ptr<ChamberSourceBranch> chamber;
    // The leaf's pointers are filled before ConstructChamber and the base's Construct run, so both
    // find them in place. Members that content leaves out give null muzzles and an untouched
    // chamber pointer.
    void Construct() override {
        leaf->localMuzzlePointer = MakeMuzzle(localMuzzle);
        leaf->worldMuzzlePointer = MakeMuzzle(worldMuzzle);
        if (chamber) leaf->chamberPointer = chamber->CreateChamber(leaf, nullptr);
        leaf->ConstructChamber();
        Concrete::Construct();
    }
    ShotLeaf* GetLeaf() const { return leaf; }

private:
    MuzzleLeaf* MakeMuzzle(MuzzleSourceBranch* source) {
        if (!source) return nullptr;
        // The source loads its data before it is asked for a muzzle; keep this order.
        source->LoadData();
        return source->GetMuzzle(leaf, nullptr);
    }
};
ZORVAN_DESCRIBE(Gun) {
    type.Field("localMuzzle", &Gun::localMuzzle);
    type.Field("worldMuzzle", &Gun::worldMuzzle);
    type.Field("chamber", &Gun::chamber);
}

/// Makes a gun at (10, 0) that points up and is twice as large, with a tip. Parts are the members of the gun and,
/// behind them, further components.
ShotLeaf& MakeGun(const ContentFolder& content, const std::string& parts) {
    // Counts on through all tests, so a later gun cannot meet the content of an earlier one under
    // the same path.
    static int number = 0;
    const std::string file = Concat("gun", ++number, ".json");
    // `parts` has to close the gun's own object, which is why a gun without extras passes "}" and
    // not an empty text.
    content.Write(file, Concat(R"({"components": [{"type": "ItemAbility"}, {"type": "Gun")", parts, R"(],
        "children": [{"name": "Tip", "position": [2, 0], "rotation": 45}, {"name": "Grip", "position": [-1, 0]}]})"));
    Node& holder = Node::Make("holder");
    holder.SetLocalScale(Vec3(2));
    // With the holder's scale of 2, a point (x, y) of the gun ends at (10 - 2y, 2x). The Tip
    // therefore stands at (10, 4) and points to 90 + 45 = 135, the Grip at (10, -2) and points to
    // 90.
    const FTransform place(RotationZ(90), Vec3(10, 0, 0));
    ItemAbility* item = ItemSourceChunk::SpawnItem(Assets::Load<ItemAbility>(file), place, &holder, nullptr, nullptr);
    return *item->Get<Gun>()->GetLeaf();
}

/// Returns a muzzle source on the gun itself, in front of so many shots.
std::string Muzzle(const char* source, int shots = 3) {
    // The brace at the end of the first line closes the gun; the chamber and then `source` follow
    // as components beside it.
    return Concat(R"(, "localMuzzle": "#", "chamber": "#"},
        {"type": "RevolveChamberSourceBranch", "revolve": {"muzzleCount": )",
                  std::to_string(shots), "}}, ", source);
}

} // namespace

TEST_F(TreeTest, AShotLeavesWhereTheEmitterItsOffsetsAndItsSlotsSay) {
    const ContentFolder content;
    struct Case {
        const char* parts;
        const char* expected;
        float scale;
    };
    // In the fifth case the Tip's world place (10, 4) is the start. The local offset (0, 1),
    // turned by 135 degrees, is about (-0.7, -0.7), which gives 9.3,3.3. The fourth case sees the
    // Tip from its parent, so its distance of 2 is turned but not stretched.
    const Case cases[] = {
        {"}", "10,0@90 ", 2},
        // An offset of the emitter's own is turned with it but not stretched; one in the world is neither.
        {R"(, "localMuzzlePosition": [1, 0, 0], "localMuzzleRotator": [0, 0, 30]})", "10,1@120 ", 2},
        {R"(, "worldMuzzlePosition": [1, 0, 0], "worldMuzzleRotator": [0, 0, 30]})", "11,0@120 ", 2},
        // A slot seen from its parent, or from the world.
        {R"(, "localMuzzleSlot": "#Tip"})", "10,2@135 ", 2},
        {R"(, "worldMuzzleSlot": "#Tip", "localMuzzlePosition": [0, 1, 0]})", "9.3,3.3@135 ", 2},
        {R"(, "worldMuzzle": "#"}, {"type": "ParentMuzzleSourceBranch"})", "10,0@90 ", 1},
    };
    for (const Case& c : cases) {
        ShotLeaf& gun = MakeGun(content, c.parts);
        gun.Play(MakeRef<FProbeContext>(&gun));
        EXPECT_EQ(gun.Take(), c.expected) << c.parts;
        EXPECT_NEAR(gun.lastScale, c.scale, 1e-5) << c.parts;
    }
    ShotLeaf& gun = MakeGun(content, "}");
    const Ref<FTransformProbeContext> place = MakeRef<FTransformProbeContext>();
    place->SetWorldPosition({3, 4, 0});
    // Both positions add up to (3, 5), and the angle is the context's 0 instead of the gun's 90.
    place->SetLocalPosition({0, 1, 0});
    gun.Play(place);
    EXPECT_EQ(gun.Take(), "3,5@0 ") << "without muzzles and slots the caller may say where";
}

TEST_F(TreeTest, MuzzlesSpreadTheShotsOfAVolley) {
    const ContentFolder content;
    struct Case {
        std::string parts;
        const char* expected;
    };
    // Without a slice mode the angle is the step between neighbours: three shots go to 60, 90 and
    // 120, one alone goes straight ahead. The size puts them on a circle of radius 1, so the first
    // stands at (10 + 0.5, 0.9).
    const char* fan =
        R"({"type": "ArcMuzzleSourceBranch", "shape": {"emitType": "radiative", "emitVector": [0, 0, 0]},
        "arc": {"angle": 30, "size": [1, 1]}})";
    // A full circle is divided by the number of shots, 360 / 4 = 90, so the first and the last do
    // not fall together. No size is given, and the shots start in the centre.
    const char* ring =
        R"({"type": "ArcMuzzleSourceBranch", "shape": {"emitType": "radiative", "emitVector": [0, 0, 0]},
        "arc": {"angle": 360, "sliceMode": "divide"}})";
    // An open arc is divided by the gaps: two shots lie 180 / 1 apart, at (11, 0) and (9, 0), and
    // each points back at the centre.
    const char* inwards =
        R"({"type": "ArcMuzzleSourceBranch", "shape": {"emitType": "collapsive", "emitVector": [0, 0, 0]},
        "arc": {"angle": 180, "size": [1, 1], "sliceMode": "divide"}})";
    // Three shots share a width of 2 in two gaps of 1, from 11 to 9 across the gun's way.
    const char* row =
        R"({"type": "LineMuzzleSourceBranch", "shape": {"emitType": "directional", "emitVector": [1, 0, 0]},
        "line": {"width": 2, "sliceMode": "divide"}})";
    const char* points = R"({"type": "ScatterMuzzleSourceBranch",
        "scatter": {"points": [{"position": [1, 0, 0]}, {"position": [2, 0, 0]}]}})";
    const char* scan = R"({"type": "BidScanMuzzleSourceBranch", "scan": {"angle": 60, "scanAngle": 20}})";
    // With no angles given, both shots go straight ahead.
    const char* still = R"({"type": "BidScanMuzzleSourceBranch"})";
    const char* slots = R"(, "worldMuzzle": "#", "chamber": "#"}, {"type": "RevolveChamberSourceBranch",
        "revolve": {"muzzleCount": 3}}, {"type": "SlotMuzzleSourceBranch", "muzzle": ["#Grip", "#Tip"]})";
    const Case cases[] = {
        {Muzzle(fan), "10.5,0.9@60 10,1@90 9.5,0.9@120 "},
        {Muzzle(fan, 1), "10,1@90 "},
        {Muzzle(ring, 4), "10,0@-90 10,0@0 10,0@90 10,0@180 "},
        {Muzzle(inwards, 2), "11,0@180 9,0@0 "},
        {Muzzle(row), "11,0@90 10,0@90 9,0@90 "},
        // More shots than places: the last place takes the rest.
        {Muzzle(points, 4), "10,1@90 10,1@90 10,2@90 10,2@90 "},
        {slots, "10,-2@90 10,4@135 10,4@135 "},
        {Muzzle(scan, 5), "10,0@90 10,0@80 10,0@110 10,0@60 10,0@110 "},
        {Muzzle(still, 2), "10,0@90 10,0@90 "},
    };
    for (const Case& c : cases) {
        ShotLeaf& gun = MakeGun(content, c.parts);
        gun.Play(nullptr);
        EXPECT_EQ(gun.Take(), c.expected) << c.parts;
    }
}

TEST_F(TreeTest, ARevolvingChamberGoesOnWhereTheLastVolleyEnded) {
    const ContentFolder content;
    ShotLeaf& gun = MakeGun(content, R"(, "localMuzzle": "#", "chamber": "#"},
        {"type": "RevolveChamberSourceBranch", "revolve": {"muzzleCount": 3, "emitCount": 2}},
        {"type": "LineMuzzleSourceBranch", "line": {"width": 1}})");
    // Each volley takes two of the three muzzles: Play uses 11 and 10, BarrelEmit goes on with 9
    // and wraps round to 11.
    gun.Play(nullptr);
    gun.BarrelEmit(nullptr);
    EXPECT_EQ(gun.Take(), "11,0@90 10,0@90 9,0@90 11,0@90 ");
    gun.Play(nullptr);
    EXPECT_EQ(gun.Take(), "11,0@90 10,0@90 ") << "each play begins at the first muzzle";

    auto* numbers = New<ExpressRevolveChamberPropertyLeaf>();
    // An unchecked cast; it holds because the content above names a revolving chamber.
    auto* chamber = static_cast<RevolveChamberLeaf*>(gun.chamberPointer);
    // With an emit count of 0 a volley has as many shots as there are muzzles, so the shots
    // counted below show the muzzle count.
    chamber->defineData->emitCount = 0;
    chamber->defineData->muzzleCount = 2;
    numbers->SetChamber(chamber);
    numbers->Construct();
    const auto countShots = [&] {
        gun.Play(nullptr);
        const std::string emitted = gun.Take();
        // Each recorded shot writes exactly one @.
        return std::count(emitted.begin(), emitted.end(), '@');
    };
    for (const auto& [more, shots] : {std::pair(0.25f, 2), std::pair(0.75f, 4)}) { // a half goes to the even number
        // The muzzle count becomes 2 * 1.25 = 2.5, rounded to 2, and then 2 * 1.75 = 3.5, rounded
        // to 4.
        numbers->muzzleCountAttributeLeaf->GetScaleAttribute()->SetInitial(more);
        EXPECT_EQ(countShots(), shots);
    }
    // The emit count is now 0 + 5 and decides the size of the volley, no longer the number of
    // muzzles.
    numbers->emitCountAttributeLeaf->AddAttribute(New<FloatAttributeLeaf>(5.0f));
    EXPECT_EQ(countShots(), 5);
}

namespace {

class Gate : public SpellConditionLeaf {
    ZORVAN_CLASS(Gate, SpellConditionLeaf)
public:
    bool isOpen = false;
    // A closed gate refuses a play, whose probe is no emission, but as a condition on shots it
    // holds back only band 1. That lets one class serve both tests below.
    bool CanUse(FProbe* probe) override {
        const auto* emission = Cast<FEmitEntityProbeContext>(probe);
        return isOpen || (emission && emission->band != 1);
    }
    void Play(FProbe*) override { played += "used "; }
    void Abort(FProbe*) override { played += "refused "; }
};

} // namespace

TEST_F(TreeTest, ConditionsDecideAboutAPlayAndAboutEachShot) {
    const ContentFolder content;
    ShotLeaf& gun = MakeGun(content, Muzzle(R"({"type": "LineMuzzleSourceBranch", "line": {"width": 1}})"));
    auto* gate = New<Gate>();
    gun.playConditionPtr = gate;
    gun.Play(nullptr);
    EXPECT_EQ(gun.Take() + TakePlayed(), "refused ");
    gate->isOpen = true;
    gun.emitConditionPtr = New<Gate>();
    gun.Play(nullptr);
    // The middle one of three shots is missing. The volley notes a single "used", and the shot
    // held back notes no "refused".
    EXPECT_EQ(gun.Take() + TakePlayed(), "11,0@90 9,0@90 used ");
}

TEST_F(TreeTest, AMachineEmitsOnEachTickAndTellsWhichOneItWas) {
    class Counting : public ShotLeaf {
        ZORVAN_CLASS(Counting, ShotLeaf)
    public:
        void EmitEntity(const FTransform&, Node*, FProbe* probe) override {
            // The frame comes from the ticker's probe, while the mark tells whether the context
            // given to Play can still be found behind it.
            played +=
                Concat(FindProbe<FFrameProbeContext>(probe)->frame, FindProbe<FIndexProbeContext>(probe) ? "! " : "? ");
        }
    };
    auto* data = New<FPeriodTickerData>();
    data->period = 0.1f;
    data->tickMax = 3;
    auto* machine = New<PeriodTickerNativeLeaf>();
    machine->SetObject(pool);
    machine->tickerData = data;
    machine->Construct();
    auto* gun = New<Counting>();
    gun->SetObject(pool);
    // Set before Construct, which ties the gun to the machine's ticks.
    gun->machinePointer = machine;
    gun->Construct();
    gun->Construct(); // a second time does not double the shots
    gun->Init();
    machine->Init();
    gun->Play(MakeRef<FIndexProbeContext>());
    // Two seconds would have room for far more ticks of 0.1, but tickMax ends them after three.
    Step(20, 0.1f);
    EXPECT_EQ(TakePlayed(), "0! 1! 2! ");
}

} // namespace Zorvan::Game
