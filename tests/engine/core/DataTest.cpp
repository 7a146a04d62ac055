/*
 * Checks the way from JSON text to a Data tree, on into described structs and objects, and back to
 * text. The types at the top describe their fields through a RecordBuilder or the macros, and the
 * tests read them with KindOf, ReadObject or FromData. Content reading reports mistakes to the
 * log, while FromData matches names exactly and passes over what it does not know. A LogCapture
 * gathers errors over a whole test, so the order of the reads matters to the expected texts.
 */
#include "engine/core/Data.h"

#include <gtest/gtest.h>

#include "LogCapture.h"
#include "engine/core/Describe.h"

namespace Zorvan {

namespace {

struct Drop {
    int count = 1;
    float chance = 0.5f;
    static void Describe(RecordBuilder<Drop>& record) {
        record.Field("count", &Drop::count).Field("_chance", &Drop::chance);
        // Lets a bare integer stand for a whole Drop: 4 gives count 4 and leaves chance at 0.5.
        // The comma expression assigns and then yields true; for other data the result is false
        // and the target stays as it was.
        record.Short(
            [](const Data& from, Drop& to) { return from.IsInteger() && (to.count = int(from.AsInteger()), true); });
    }
};

struct Chest {
    std::string name = "chest";
    std::int64_t id = 0;
    std::vector<Drop> drops;
    std::map<int, Vec2> places;
    static void Describe(RecordBuilder<Chest>& record) {
        record.Field("name", &Chest::name)
            .Field("id", &Chest::id)
            .Field("drops", &Chest::drops)
            .Field("places", &Chest::places);
    }
};

/// Has no meaning by itself: content must name a subclass.
class Trap : public PlainObject {
    ZORVAN_CLASS(Trap, PlainObject)
public:
    virtual void Spring() = 0;
};
ZORVAN_REGISTER(Trap);

class Spikes : public Trap {
    ZORVAN_CLASS(Spikes, Trap)
public:
    int count = 1;
    void Spring() override {}
};
ZORVAN_DESCRIBE(Spikes) { type.Field("count", &Spikes::count); }

/// Its fields, and those of its main record, differ in little more than their underscores.
class Twins : public PlainObject {
    ZORVAN_CLASS(Twins, PlainObject)
public:
    struct Inner {
        int range = 0, _delay = 0;
        static void Describe(RecordBuilder<Inner>& record);
    } inner;
    int _cooldown = 0, _speed = 0, speed = 0, _range = 0, _type = 0;
};
ZORVAN_RECORD(Twins::Inner, range, _delay);
ZORVAN_DESCRIBE(Twins) {
    ZORVAN_OPTIONAL(inner, _cooldown, _speed, speed, _range, _type);
    // Fields of the main record can be written directly in the outer object, so "range" reaches
    // inner.range, and the outer _range needs its underscore.
    type.Main("inner");
}

} // namespace

TEST(Data, AnObjectOfAnAbstractClassNeedsItsType) {
    LogCapture log;
    ReadContext context("traps.json");
    std::vector<Trap*> traps;
    const Data data = Data::Parse("[{\"type\": \"Spikes\", \"count\": 3},\n{\"count\": 5000000000}]");
    KindOf<std::vector<Trap*>>().Read(data, &traps, context);
    EXPECT_EQ(traps[0]->As<Spikes>()->count, 3);
    EXPECT_EQ(traps[1], nullptr);
    EXPECT_EQ(log.GetErrors(), "traps.json:2: [1]: expected \"type\": the name of a Trap (Spikes)\n");
    Trap* changed = traps[0]; // an object that is there keeps its class
    KindOf<Trap*>().Read(data.GetItems()[1], &changed, context);
    EXPECT_EQ(changed, traps[0]);
    EXPECT_EQ(traps[0]->As<Spikes>()->count, 3);
    EXPECT_NE(log.GetErrors().find("count: expected a whole number of 32 bits, found"), std::string::npos);
}

TEST(Data, ContentLeavesOutAnUnderscoreUnlessTheShortKeyMeansSomethingElse) {
    LogCapture log;
    ReadContext context;
    Twins& twins = *New<Twins>();
    ReadObject(Data::Parse(R"({"_cooldown": 9, "_speed": 2, "_range": 4, "_type": 6})"), twins, context);
    // Short names reach _cooldown and inner._delay. But "speed", "range" and "type" already mean
    // the field speed, inner.range and the class name, so _speed, _range and _type keep 2, 4 and
    // 6.
    ReadObject(Data::Parse(R"({"cooldown": 1, "speed": 3, "range": 5, "delay": 7, "type": "Twins"})"), twins, context);
    EXPECT_EQ(WriteFields(TypeOf<Twins>.GetFields(), &twins).ToJson(),
              R"({"inner":{"range":5,"_delay":7},"_cooldown":1,"_speed":2,"speed":3,"_range":4,"_type":6})");

    ReadObject(Data::Parse(R"({"colldown": 1})"), twins, context);
    EXPECT_EQ(log.GetErrors(), "line 1: colldown: there is no such field; there are: "
                               "range, delay, inner, cooldown, _speed, speed, _range, _type\n");

    FromData(Data::Parse(R"({"delay": 8})"), twins.inner);
    EXPECT_EQ(twins.inner._delay, 7) << "a save names its fields exactly";
}

TEST(Data, BrokenTextsCannotEndAString) {
    const std::string hidden = "a\xE0\x80\xA2,"; // a quote in a longer form than allowed
    // The broken sequence becomes one replacement character. Were it decoded to a quote, the text
    // would end before the comma.
    EXPECT_EQ(Data::Parse(Data(hidden).ToJson()).AsText(), "a\uFFFD,");
}

TEST(Data, RecordsComeBackAsTheyWere) {
    // The id is 2^53 + 1, which a double cannot hold, so this fails if whole numbers pass through
    // floating point. The empty braces give a Drop with its defaults.
    Chest chest{"\"a\"\n", 9007199254740993, {{3, 0.1f}, {}}, {{7, {1.5f, -2}}}};
    const std::string json = ToData(chest).ToJson();
    EXPECT_EQ(
        json,
        R"({"name":"\"a\"\n","id":9007199254740993,"drops":[{"count":3,"_chance":0.1},{"count":1,"_chance":0.5}],)"
        R"("places":{"7":{"x":1.5,"y":-2.0}}})");
    Chest read;
    FromData(Data::Parse(json), read);
    EXPECT_EQ(ToData(read).ToJson(), json);

    FromData(Data::Parse(R"({"id": 5, "unknown": [1]})"), read); // absent members keep their value
    EXPECT_EQ(read.id, 5);
    EXPECT_EQ(read.drops.size(), 2u);
}

TEST(Data, MistakesNameLineAndPlace) {
    LogCapture log;
    const Data data =
        Data::Parse("{ // a comment\n \"drops\": [4,\n {\"count\": \"two\"},\n {\"cuont\": 2}],\n \"id\": 1.5,\n"
                    " \"places\": {\"4\": [1, 2], \"north\": [5, 6]} }");
    Chest chest;
    ReadContext context("chests/gold.json");
    KindOf<Chest>().Read(data, &chest, context);
    EXPECT_EQ(chest.drops[0].count, 4);
    EXPECT_EQ(chest.places, (std::map<int, Vec2>{{4, Vec2(1, 2)}}));
    EXPECT_EQ(log.GetErrors(), "chests/gold.json:5: id: expected a whole number, found the number 1.5\n"
                               "chests/gold.json:3: drops[1].count: expected a whole number, found the text \"two\"\n"
                               "chests/gold.json:4: drops[2].cuont: there is no such field; there are: count, chance\n"
                               "chests/gold.json:6: places.north: expected a whole number as the name\n");
    Int2 grid(1);
    // The valid 2 is not stored either: one bad component leaves the whole value unchanged.
    KindOf<Int2>().Read(Data::Parse("[2, 3.5]"), &grid, context);
    EXPECT_EQ(grid, Int2(1)) << "there is no half of a column";
    try {
        Data::Parse("{\n\"a\": 1,\n}");
        FAIL();
    } catch (const DataError& error) {
        EXPECT_EQ(error.GetLine(), 3);
    }
}

} // namespace Zorvan
