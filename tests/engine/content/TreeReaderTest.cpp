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
};
ZORVAN_DESCRIBE(Purse) { type.Field("coins", &Purse::coins); }

class Door : public Component {
    ZORVAN_CLASS(Door, Component)
public:
    float speed = 1;
    Ptr<Node> leaf;
    Ptr<Door> next;
    Ptr<Table> table;
    Ptr<Purse> purse;
    Event<> onOpen;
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

class ContentTest : public SceneTest {
protected:
    const TemporaryFolder folder;

    ContentTest() {
        Assets::AddFolder(folder.GetPath());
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
    Write("gate.json", R"({"from": "door.json", "components": [{"type": "Door", "speed": 5, "next": "door.json"}],
        "children": [{"name": "Leaf", "position": [2, 0], "layer": "wall"}, {"name": "Lock", "remove": true}]})");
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
    EXPECT_EQ(door->leaf, gate->GetChild(0));
    EXPECT_EQ(door->leaf->GetPosition(), Vec3(9, 8, 9));
    EXPECT_EQ(door->leaf->GetLayer(), 10);
    EXPECT_EQ(gate->GetChildCount(), 1);
    EXPECT_EQ(door->table->sum, 6);
    EXPECT_TRUE(door->next->GetNode().IsTemplate());
    Scenes::FindByName("Bell")->Get<Door>()->Open();
    EXPECT_TRUE(door->isOpen);
}

TEST_F(ContentTest, TemplatesMayReferToEachOther) {
    Write("a.json", R"({"components": [{"type": "Door", "next": "b.json"}]})");
    Write("b.json", R"({"components": [{"type": "Door", "next": "a.json"}]})");
    Door* a = Assets::Load<Door>("a.json");
    ASSERT_TRUE(a);
    EXPECT_EQ(a->next->next, a);
}

TEST_F(ContentTest, WhatAnAssetOwnsOutlivesTheSceneThatAskedForIt) {
    Write("purse.json", R"({"type": "Purse", "coins": [{"value": 5}]})");
    Write("scenes/home.json", R"({"children": [{"components": [{"type": "Door", "purse": "purse.json"}]}]})");
    Write("scenes/next.json", R"({"children": []})");
    Scenes::LoadNow("home");
    Scenes::LoadNow("next");
    EXPECT_EQ(Assets::Load<Purse>("purse.json")->coins[0]->value, 5);
}

TEST_F(ContentTest, APartOfAFileHasItsOwnName) {
    Assets::Add("pictures/gems.png", *new Table);
    Assets::Add("pictures/gems.png#ruby", *new Table);
    EXPECT_EQ(Assets::Load<Table>("pictures/gems.png")->GetName(), "gems");
    EXPECT_EQ(Assets::Load<Table>("pictures/gems.png#ruby")->GetName(), "ruby");
}

TEST_F(ContentTest, EachMistakeIsOneLineThatSaysHowToMendIt) {
    struct Case {
        const char* text;
        const char* expected;
    };
    const Case cases[] = {
        {R"({"components": [{"type": "Dor"}]})",
         "bad.json:1: bad: expected the name of a Component (Door), found the text \"Dor\"\n"},
        {"{\"components\": [{\"type\": \"Door\",\n\"sped\": 1}]}",
         "bad.json:2: bad.Door.sped: there is no such field; there are: enabled, speed, leaf, next, table, purse, "
         "onOpen\n"},
        {R"({"components": [{"type": "Door", "leaf": "#Laef"}]})",
         "expected a Node: \"#name\" of a node in this file, or the path of a file, found the text \"#Laef\"\n"},
        {R"({"components": [{"type": "Door", "table": "none.json"}]})",
         "none.json: there is no such file in the content folders\n"},
        {R"({"components": [{"type": "Door", "onOpen": [{"target": "#", "call": "Opne"}]}]})",
         "expected an operation of the components of /bad (Door), found \"Opne\"\n"},
        {R"({"children": [{"from": "bad.json"}]})", "bad.json: this template is made from itself\n"},
        {"{\n\"layer\": \"wal\"}", "bad.json:2: bad.layer: expected a layer: default, sprite"},
        {"{\"name\": ", "bad.json:1: not valid JSON"},
    };
    for (const Case& c : cases) {
        Assets::Clear();
        Write("bad.json", c.text);
        LogCapture log;
        Assets::Load<Node>("bad.json");
        EXPECT_NE(log.GetErrors().find(c.expected), std::string::npos) << c.text << "\n" << log.GetErrors();
    }
}

} // namespace Zorvan
