/*
 * Drives an enemy through poison and fire in a running room and watches its row of debuff slots. A
 * second, larger row is bound to the same enemy to read stacks and time as text. The debuffs pile
 * up from step to step, so the steps cannot be reordered.
 */
#include "../stats/StatsTest.h"
#include "engine/ui/AnyLabel.h"
#include "game/ammo/CommonBuff.h"
#include "game/screens/BuffBagView.h"

namespace Zorvan::Game {
namespace {

class BuffRowTest : public StatsTest {};

TEST_F(BuffRowTest, ShowsStacksAndTimeAndKeepsItsSlotsBesideADebuffWithoutAnIcon) {
    EnterRoom();
    EnemyBranch* enemy = AddEnemy({3, 0}, 10);
    const Node& row = enemy->_stateWidget._buffBagView->GetNode();
    PickRune("poison");
    Shoot();
    Shoot();
    ASSERT_EQ(row.GetChildCount(), 1);

    // The row of a boss also has room for the stacks and the time.
    auto& large = Instantiate(*Assets::Load<Node>("ui/buff_row.json")->Get<BuffBagView>(), &enemy->GetNode());
    large.roleObject = enemy;
    large.Refresh();
    const auto read = [&](const char* text) {
        return large.GetNode().GetFirstChild()->FindChild(text)->Get<AnyLabel>()->GetText();
    };
    EXPECT_EQ(read("Stack"), "2");
    EXPECT_TRUE(read("Time").starts_with("2.")) << read("Time");

    // The second wand sets the beast on fire.
    auto* burn = Assets::Load<BuffAmmoChunk>("ammo/buffs/burn.json");
    const_cast<FBuffCanvasDefine*>(burn->GetSource()->GetCanvas())->_icon = nullptr;
    Driver::Hold("Fire1");
    PlayUntil("a second debuff", [&] { return enemy->GetBuffBoard()->GetDebuffs().size() == 2; });
    Driver::Release("Fire1");
    Driver::Step(2);
    // A row that rebuilt its slots during the next two frames would keep the count at 1 but
    // destroy this node, and the pointer would turn false.
    const Ptr<Node> slot = row.GetFirstChild();
    Driver::Step(2);
    EXPECT_TRUE(slot);
    EXPECT_EQ(row.GetChildCount(), 1);

    Driver::Play(5, 20);
    EXPECT_EQ(row.GetChildCount(), 0);
}

} // namespace

} // namespace Zorvan::Game
