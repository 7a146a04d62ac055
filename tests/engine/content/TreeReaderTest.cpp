/*
 * Writes small JSON files into a temporary folder, loads them through Assets or Scenes, and checks
 * the nodes, components and assets that come out. The classes at the top serve as material: what
 * they describe is what content may set, while values such as Table::sum and Gate::label show that
 * the hooks ran after reading. Most of the tests are about templates, where a file names its base
 * with "from" and states only what differs, and about references, which must point to the right
 * copy. The last test goes through faulty files and compares what is logged.
 */
#include "engine/content/TreeReader.h"

#include "SceneTest.h"
#include "TemporaryFolder.h"
#include "engine/content/Assets.h"
#include "engine/core/Describe.h"

namespace Zorvan {

namespace {

class Table : public Asset {
    ZORVAN_CLASS(Table, Asset)
public:
    std::vector<int> rows;
    int sum = 0;
    // Adds to sum, which content can't set, so the sum shows that the rows were there when this
    // ran, and that it ran once: [1, 2, 3] gives 6, a second call would make it 12.
    void OnLoaded() override {
        for (int row : rows) sum += row;
    }
};
ZORVAN_DESCRIBE(Table) { type.Field("rows", &Table::rows); }

class Coin : public PlainObject {
    ZORVAN_CLASS(Coin, PlainObject)
public:
    int value = 1;
};
ZORVAN_DESCRIBE(Coin) { type.Field("value", &Coin::value); }

class Purse : public Asset {
    ZORVAN_CLASS(Purse, Asset)
public:
    std::vector<Coin*> coins;
    Ptr<Component> keeper;
};
ZORVAN_FIELDS(Purse, coins, keeper);

class Door : public Component {
    ZORVAN_CLASS(Door, Component)
public:
    float speed = 1;
    Ptr<Node> leaf;
    Ptr<Door> next;
    Ptr<Table> table;
    Ptr<Purse> purse;
    Event<> onOpen;
    // Not described to content, so only a call of Open can set it.
    bool isOpen = false;
    void Open() {
        isOpen = true;
        onOpen.Invoke();
    }
};
ZORVAN_DESCRIBE(Door) {
    type.Field("speed", &Door::speed);
    type.Field("leaf", &Door::leaf);
    type.Field("next", &Door::next);
    type.Field("table", &Door::table);
    type.Field("purse", &Door::purse);
    type.Field("onOpen", &Door::onOpen);
    type.Method("Open", &Door::Open);
}

class Gate : public Door {
    ZORVAN_CLASS(Gate, Door)
public:
    int bars = 0;
    std::string label;
    // Runs after the fields are read, so it replaces a label given in content. An empty label
    // would show that the hook wasn't called.
    void OnFieldsRead() override { label = GetNode().name; }
};
ZORVAN_FIELDS(Gate, bars, label);

// The values have gaps, and 300 doesn't fit into one byte, so neither the position in the list nor
// a single byte would do for reading them. Content writes the names with a small first letter, as
// in "coldSteel".
enum class Metal { Iron, ColdSteel = 5, Gold = 300 };

class KeyData : public PlainObject {
    ZORVAN_CLASS(KeyData, PlainObject)
public:
    int teeth = 1;
    Metal metal = Metal::Iron;
};
ZORVAN_FIELDS(KeyData, teeth, metal);

// Content may call this class "Key" and its field "key" as well as "_key".
class KeySourceBranch : public Component {
    ZORVAN_CLASS(KeySourceBranch, Component)
public:
    KeyData* _key = New<KeyData>();
    std::vector<Ptr<KeySourceBranch>> spares;
};
ZORVAN_DESCRIBE(KeySourceBranch) {
    ZORVAN_OPTIONAL(_key, spares);
    // Lets content write the fields of _key directly in the component: {"type": "Key", "metal":
    // "coldSteel"} sets _key->metal.
    type.Main("_key");
}

class Chime : public PlainObject {
    ZORVAN_CLASS(Chime, PlainObject)
public:
    // Names the field that a bare list stands for: "chime": [1, 2] fills notes.
    static constexpr std::string_view ShortField = "notes";
    std::vector<int> notes;
};
ZORVAN_FIELDS(Chime, notes);

class Lock : public Component {
    ZORVAN_CLASS(Lock, Component)
public:
    Chime* chime = New<Chime>();
    Ptr<KeySourceBranch> master, _key;
};
ZORVAN_DESCRIBE(Lock) {
    ZORVAN_OPTIONAL(master, chime);
    // A template that is loaded with this field unset is reported, as "Lock.key must be set", but
    // a base may leave it to its heirs.
    ZORVAN_REQUIRED(_key);
}

class ContentTest : public SceneTest {
protected:
    const TemporaryFolder folder;

    ContentTest() {
        Assets::AddFolder(folder.GetPath());
        // Scenes::LoadNow("home") then builds the scene from scenes/home.json.
        Scenes::SetLoader(&TreeReader::FillScene);
    }
    ~ContentTest() override { Assets::Clear(); }
    void Write(const char* path, const char* text) const { folder.Write(path, text); }
};

} // namespace

TEST_F(ContentTest, ASceneIsBuiltFromTemplatesThatChangeOnlyAFewFields) {
    Write("table.json", R"({"type": "Table", "rows": [1, 2, 3]})");
    Write("door.json", R"({
        "components": [{"type": "Door", "speed": 2, "leaf": "#Leaf", "table": "table.json"}],
        "children": [{"name": "Leaf", "position": [1, 0]}, {"name": "Lock"}]
    })");
    // States only what differs from door.json: the speed, the next door, the place and layer of
    // Leaf, and that Lock goes away. The leaf and the table of the door are inherited.
    Write("gate.json", R"({"from": "door.json", "components": [{"type": "Door", "speed": 5, "next": "door.json"}],
        "children": [{"name": "Leaf", "position": [2, 0], "layer": "wall"}, {"name": "Lock", "remove": true}]})");
    // Bell refers to Gate, which comes after it in the file, so references can't depend on the
    // order of the nodes.
    Write("scenes/home.json", R"({"children": [
        {"name": "Bell", "components": [{"type": "Door", "onOpen": [{"target": "#Gate", "call": "Open"}]}]},
        {"name": "Gate", "from": "gate.json", "position": [7, 8, 9]}
    ]})");
    LogCapture log;
    Scenes::LoadNow("home");
    EXPECT_EQ(log.GetErrors(), "");

    Node* gate = Scenes::FindByName("Gate");
    ASSERT_TRUE(gate);
    Door* door = gate->Get<Door>();
    EXPECT_EQ(door->speed, 5);
    // "#Leaf" was written in door.json, but in the copy it must mean the copy's own child.
    EXPECT_EQ(door->leaf, gate->GetChild(0));
    // The place of the leaf counts from its parent: [2, 0] of gate.json, which replaces [1, 0] of
    // door.json, plus [7, 8, 9] gives [9, 8, 9].
    EXPECT_EQ(door->leaf->GetPosition(), Vec3(9, 8, 9));
    EXPECT_EQ(door->leaf->layer, 10);
    EXPECT_EQ(gate->GetChildCount(), 1);
    EXPECT_EQ(door->table->sum, 6);
    // A plain path refers to the template itself; no copy is made for it.
    EXPECT_TRUE(door->next->GetNode().IsTemplate());
    Scenes::FindByName("Bell")->Get<Door>()->Open();
    EXPECT_TRUE(door->isOpen);
}

TEST_F(ContentTest, AnHeirSpecialisesReplacesAndRemovesWhatItInherits) {
    // "Door#2" is a second component of the same class on the node, and "#base" is the root of
    // this file.
    Write("base.json", R"({
        "Door": {"speed": 2, "leaf": "#Leaf", "next": "#Side"}, "Door#2": {"speed": 3},
        "children": {"Leaf": {}, "Side": {"Door": {"next": "#base"}}, "Cellar": {"Door": {}}, "Last": {"Door": {"next": "#Cellar"}}}
    })");
    Write("oak.json", R"({"tag": "Oak"})");
    // "Gate" turns the first inherited Door into its subclass, Leaf is built from another file,
    // null takes the Door of Cellar away, and in Side one Door makes room for another.
    Write("heir.json", R"({
        "from": "base.json", "Gate": {"bars": 4},
        "children": {"Leaf": {"from": "oak.json"}, "Cellar": {"Door": null},
                     "Side": {"components": [{"type": "Door", "remove": true}, {"type": "Door", "speed": 9, "next": "#heir"}]}}
    })");
    // The first component is a Gate by now, so "Door" means the second one: its speed goes from 3
    // to 7, and the Gate keeps 2.
    Write("grandchild.json", R"({"from": "heir.json", "Door": {"speed": 7}})");
    LogCapture log;
    Node& node = Instantiate(*Assets::Load<Node>("grandchild.json"));
    Step();
    EXPECT_EQ(log.GetErrors(), "");
    const Gate* gate = node.Get<Gate>();
    ASSERT_EQ(node.GetComponents().size(), 2u);
    // The Gate has taken the place of the first Door instead of being added behind it.
    ASSERT_EQ(node.GetComponents()[0], gate);
    EXPECT_EQ(gate->speed, 2);
    EXPECT_EQ(gate->bars, 4);
    EXPECT_EQ(gate->label, "grandchild");
    EXPECT_EQ(node.GetAll<Door>()[1]->speed, 7);
    EXPECT_EQ(gate->leaf, node.GetChild(0));
    EXPECT_EQ(gate->leaf->tag, "Oak");
    EXPECT_EQ(node.FindChild("Side")->Get<Door>()->speed, 9);
    // "#heir" was written for the root of heir.json, and has to follow into the copy of its heir.
    EXPECT_EQ(node.FindChild("Side")->Get<Door>()->next, gate);
    // The Door of Cellar that it pointed to was removed, so the reference is empty.
    EXPECT_FALSE(node.FindChild("Last")->Get<Door>()->next);
}

TEST_F(ContentTest, PartsAreWrittenWhereTheyAreUsed) {
    Write("plain.json", R"({"Lock": {}})"); // leaves the key to its heirs
    // Spare is written inside the key that holds it, and master finds it there by its name.
    Write("lock.json", R"({"from": "plain.json", "Lock": {"master": "#Spare", "key": {"teeth": 5, "metal": "gold",
        "spares": [{"type": "Key", "name": "Spare", "metal": "coldSteel"}]}}})");
    // Overrides one field of the key and writes a table and a door in place, while
    // "lock.json#Spare" points into the other template.
    Write("heir.json", R"({"from": "lock.json", "Lock": {"key": {"teeth": 6}},
        "Door": {"table": {"rows": [2, 3]}, "leaf": "lock.json#Spare", "next": {"from": "door.json", "Door": {"speed": 4}}}})");
    Write("door.json", R"({"Door": {}})");
    LogCapture log;
    Node& node = Instantiate(*Assets::Load<Node>("heir.json"));
    EXPECT_EQ(log.GetErrors(), "");
    const Lock& lock = *node.Get<Lock>();
    // The 6 comes from the heir and gold from lock.json, which still has its own 5, as the load
    // below shows.
    EXPECT_EQ(lock._key->_key->teeth, 6);
    EXPECT_EQ(lock._key->_key->metal, Metal::Gold);
    EXPECT_EQ(lock._key->spares.at(0), lock.master);
    EXPECT_EQ(lock.master->_key->metal, Metal::ColdSteel);
    // "#Spare" leads to the copy's own part, in contrast to door.leaf, whose reference with a path
    // leads to a template.
    EXPECT_FALSE(lock.master->GetNode().IsTemplate());
    EXPECT_EQ(Assets::Load<Lock>("lock.json")->_key->_key->teeth, 5);
    const Door& door = *node.Get<Door>();
    EXPECT_EQ(door.table->sum, 5);
    EXPECT_TRUE(door.leaf->IsTemplate());
    EXPECT_TRUE(door.next->GetNode().IsTemplate());
    EXPECT_EQ(door.next->speed, 4);
}

TEST_F(ContentTest, AnHeirChangesANamedPartOfAPartAndEmptiesAHook) {
    Write("base.json", R"({"Door": {"next": {"next": {"type": "Gate", "name": "Inner", "bars": 3}}},
        "Lock": {"key": {}, "chime": [1, 2]}})");
    Write("heir.json", R"({"from": "base.json", "Door": {"next": {"next": {"speed": 5}}}, "Lock": {"chime": null}})");
    LogCapture log;
    const Node& heir = *Assets::Load<Node>("heir.json");
    EXPECT_EQ(log.GetErrors(), "");
    // The heir gives no type for the inner part, which must stay a Gate and keep its 3 bars while
    // its speed changes.
    const Gate* inner = Cast<Gate>(heir.Get<Door>()->next->next);
    ASSERT_TRUE(inner);
    EXPECT_EQ(inner->bars, 3);
    EXPECT_EQ(inner->speed, 5);
    // Null empties the chime but leaves an object there, so code may use it without a check. The
    // base keeps its two notes.
    ASSERT_TRUE(heir.Get<Lock>()->chime);
    EXPECT_TRUE(heir.Get<Lock>()->chime->notes.empty());
    EXPECT_EQ(Assets::Load<Lock>("base.json")->chime->notes.size(), 2u);
}

TEST_F(ContentTest, ReferencesFollowEachComponentOfAChildThatIsReplaced) {
    Write("pair.json", R"({"Door": {"speed": 2}, "Gate#2": {}})");
    Write("base.json", R"({"Door": {"next": "#Side:Gate"}, "children": {"Side": {"from": "pair.json"}}})");
    Write("gates.json", R"({"Gate": {"bars": 1}, "Gate#2": {"bars": 2}})");
    Write("heir.json", R"({"from": "base.json", "children": {"Side": {"from": "gates.json"}}})");
    // The reference meant the second component of pair.json, its Gate. After the replacement it
    // must lead to the second one of gates.json, with 2 bars, and not to the first Gate, with 1.
    EXPECT_EQ(Cast<Gate>(Assets::Load<Door>("heir.json")->next)->bars, 2);
}

TEST_F(ContentTest, AllPartsOfAnAssetHearThatTheirFieldsWereRead) {
    Write("purse.json", R"({"type": "Purse", "keeper": {"type": "Gate",
        "next": {"type": "Gate", "next": {"type": "Gate", "name": "Last"}}}})");
    std::string labels;
    // Follows the chain from the outermost gate inwards. Each label is filled only by
    // OnFieldsRead, and a node without a name of its own is called "(Gate)".
    for (Door* door = Cast<Door>(Assets::Load<Purse>("purse.json")->keeper); door; door = door->next)
        labels += Cast<Gate>(door)->label;
    EXPECT_EQ(labels, "(Gate)(Gate)Last");
}

TEST_F(ContentTest, OneFileHoldsManyAssets) {
    Write("all.json", R"({"type": "Table", "assets": {"odd": {"rows": [1, 3]}, "purse": {"type": "Purse"}}})");
    LogCapture log;
    ASSERT_TRUE(Assets::Load<Table>("all.json#odd"));
    EXPECT_EQ(Assets::Load<Table>("all.json#odd")->sum, 4);
    EXPECT_EQ(Assets::Load<Purse>("all.json#purse")->GetName(), "purse");
    EXPECT_FALSE(Assets::Load<Table>("all.json#even"));
    // Comparing the whole log shows too that the loads before this one reported nothing.
    EXPECT_EQ(log.GetErrors(), "all.json#even: this file holds no asset of that name\n");
}

TEST_F(ContentTest, TemplatesMayReferToEachOther) {
    Write("a.json", R"({"components": [{"type": "Door", "next": "b.json"}]})");
    Write("b.json", R"({"components": [{"type": "Door", "next": "a.json"}]})");
    Door* a = Assets::Load<Door>("a.json");
    ASSERT_TRUE(a);
    // The way round must end at the very same object; a new copy for each reference would never
    // come to an end.
    EXPECT_EQ(a->next->next, a);
}

TEST_F(ContentTest, WhatAnAssetOwnsOutlivesTheSceneThatAskedForIt) {
    Write("purse.json", R"({"type": "Purse", "coins": [{"value": 5}]})");
    Write("scenes/home.json", R"({"children": [{"components": [{"type": "Door", "purse": "purse.json"}]}]})");
    Write("scenes/next.json", R"({"children": []})");
    Scenes::LoadNow("home");
    Scenes::LoadNow("next");
    // The coin was made while the scene "home" was loading. It belongs to the purse, so it must
    // still be there after "next" has taken the place of that scene.
    EXPECT_EQ(Assets::Load<Purse>("purse.json")->coins[0]->value, 5);
}

TEST_F(ContentTest, APartOfAFileHasItsOwnName) {
    Assets::Add("pictures/gems.png", *new Table);
    Assets::Add("pictures/gems.png#ruby", *new Table);
    // The name is the part after "#" or, without one, the file name without folder and extension.
    EXPECT_EQ(Assets::Load<Table>("pictures/gems.png")->GetName(), "gems");
    EXPECT_EQ(Assets::Load<Table>("pictures/gems.png#ruby")->GetName(), "ruby");
}

TEST_F(ContentTest, AnHeirOverridesItsBaseWhicheverSpellingEachUses) {
    LogCapture log;
    for (const std::string ofBase : {"key", "_key"}) {
        for (const std::string ofHeir : {"key", "_key"}) {
            // Each pair of spellings gets file names of its own, such as "key_key_base.json", so
            // no round meets an asset that an earlier one has loaded.
            const std::string base = ofBase + ofHeir + "_base.json", heir = ofBase + ofHeir + "_heir.json";
            folder.Write(base, Concat(R"({"Key": {")", ofBase, R"(": {"teeth": 3, "metal": "gold"}},
                "Lock": {")",
                                      ofBase, R"(": "#"}})"));
            // If the two spellings counted as different fields, the values of base and heir could
            // both be applied. The teeth must be 5, the metal must stay gold, and the Lock must
            // point to Spare instead of its own node.
            folder.Write(heir, Concat(R"({"from": ")", base, R"(", "Key": {")", ofHeir, R"(": {"teeth": 5}},
                "Lock": {")",
                                      ofHeir, R"(": "#Spare"}, "children": {"Spare": {"Key": {}}}})"));
            const Node& node = *Assets::Load<Node>(heir);
            const KeyData& key = *node.Get<KeySourceBranch>()->_key;
            EXPECT_EQ(key.teeth, 5) << heir;
            EXPECT_EQ(key.metal, Metal::Gold) << heir;
            EXPECT_EQ(node.Get<Lock>()->_key->GetNode().name, "Spare") << heir;
        }
    }
    EXPECT_EQ(log.GetErrors(), "");
}

TEST_F(ContentTest, EachMistakeIsOneLineThatSaysHowToMendIt) {
    struct Case {
        const char* text;
        const char* expected;
    };
    // Each text becomes bad.json, and the expected words are a part of the log. The number after
    // the file name is the line of the mistake: "sped" stands behind a line break, so it is
    // reported as bad.json:2. The names after it lead from the root to the field, as in
    // bad.Door.sped.
    const Case cases[] = {
        {R"({"components": [{"type": "Dor"}]})", "bad.json:1: bad: expected the name of a Component ("},
        {"{\"components\": [{\"type\": \"Door\",\n\"sped\": 1}]}",
         "bad.json:2: bad.Door.sped: there is no such field; there are: enabled, speed, leaf, next, table, purse, "
         "onOpen\n"},
        {R"({"components": [{"type": "Door", "leaf": "#Laef"}]})",
         "bad.Door.leaf: nothing in this file is named \"Laef\"\n"},
        {R"({"Door": {"leaf": "Leaf"}})", "expected a Node: \"#name\" of a node in this file, or the path of a file"},
        {R"({"Door": {}, "Lock": {"key": "#"}})", "expected a KeySourceBranch, but \"#\" has: Door, Lock\n"},
        {R"({"Door": {"purse": {"keeper": {"speed": 2, "bars": 1}}}})", "keeper: expected \"type\": the name of a"},
        {R"({"Lock": {"chime": {"type": "Coin"}}})", "bad.Lock.chime: expected a list, found a record\n"},
        {R"({"Door": {"onOpen": [{"call": "Open"}]}})", "bad.json:1: bad.Door.onOpen: expected a list of listeners"},
        {R"({"components": [{"type": "Door", "table": "none.json"}]})",
         "none.json: there is no such file in the content folders\n"},
        {R"({"components": [{"type": "Door", "onOpen": [{"target": "#", "call": "Opne"}]}]})",
         "expected an operation of the components of /bad (Door), found \"Opne\"; content may call what"},
        {R"({"children": [{"from": "bad.json"}]})", "bad.json: this template is made from itself\n"},
        {"{\n\"layer\": \"wal\"}", "bad.json:2: bad.layer: expected a layer: default, sprite"},
        {R"({"Dor": {}})", "), found the text \"Dor\"; content knows a new class once"},
        {R"({"Lock": {}})", "bad.json: Lock.key must be set\n"},
        {R"({"children": {"Latch": {"Lock": {}}}})", "bad.json: bad/Latch.Lock.key must be set\n"},
        {R"({"Key": {"spare": []}})", "there is no such field; there are: teeth, metal, enabled, key, spares\n"},
        {R"({"Key": {"_key": null}})", "bad.KeySourceBranch._key: expected a record"},
        {R"({"Door": {"next": {"from": "bad.json"}}})", "bad.json cannot be copied here, since one of its own fields"},
        {R"({"type": "Purse", "keeper": {"from": "#Elsewhere"}})", "expected the path of a template, found the"},
        {R"({"Door": null})", "there is no Door to take away\n"},
        {R"({"children": {"Leaf": null}})", "there is no child \"Leaf\" to take away\n"},
        {R"({"Key": {"metal": "tin"}})", "expected one of iron, coldSteel, gold, found the text \"tin\"\n"},
        {R"({"Lock": {"key": {"type": "Door"}}})", "expected the name of a KeySourceBranch"},
        {R"({"Door": {"next": "bad.json#Nowhere"}})", "bad.json#Nowhere: this template has no such node\n"},
        {"{\"name\": ", "bad.json:1: not valid JSON"},
    };
    for (const Case& c : cases) {
        // All cases use the same path, so the asset of the case before must be dropped, or its
        // text would not be replaced by the new one.
        Assets::Clear();
        Write("bad.json", c.text);
        LogCapture log;
        Assets::Load<Node>("bad.json");
        EXPECT_NE(log.GetErrors().find(c.expected), std::string::npos) << c.text << "\n" << log.GetErrors();
    }
}

} // namespace Zorvan
