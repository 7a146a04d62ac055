/*
 * Drives the hero screen through its buttons and compares what the window shows with what the game
 * state holds: choice of class, cultivation, weapons and armor. The fixture's constructor reaches
 * home, so a test body starts with a live game. Where a test calls ComeBack, the game is restarted
 * and the checks after it read saved state, which is why heroes and items are then looked up again
 * instead of through older pointers.
 */
#include "HomeTest.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/ui/Image.h"
#include "game/cultivation/DivineState.h"
#include "game/screens/Annotation.h"

namespace Zorvan::Game {
namespace {

class HeroScreenTest : public HomeTest {
protected:
    HeroScreenTest() { ReachHome(); }

    // Leaves the hero window open on the page asked for: "Weapon" presses "Hero Button" and then
    // "Weapon Tab".
    static void OpenPage(const std::string& tab) {
        Click("Hero Button");
        Click(tab + " Tab");
    }
    // Looks the piece up anew on every call, so it stays usable after a restart; null means that
    // nothing is worn on the head.
    static CultivateItemChunk* HeadOf(std::size_t hero) {
        return Hero(hero).equipInventoryLeaf->GetArmor(ArmorCategoryAsset::GetHead());
    }
};

TEST_F(HeroScreenTest, ChoosingAnotherClassChangesTheAvatarAndIsSaved) {
    // Puts hero 1 on a sub level set here, so the level name read further down is checked against
    // a known state.
    Hero(1).divineStateLeaf->SetSubLevel(1);
    Click("Hero Button");
    // The window opens on the hero who is active already, so there is nothing to choose. The same
    // holds again once the choice has been made.
    EXPECT_FALSE(CanPress("Choose"));
    const std::string first = Read("Hero Name");
    Click(*At("Classes").GetChild(1));
    EXPECT_NE(Read("Hero Name"), first);
    EXPECT_EQ(Read("Pages/State/Level Name"), Hero(1).divineStateLeaf->GetLevelName());
    EXPECT_EQ(LordBranch::Get()->GetLord()->GetHeroClass(), Hero(0).heroClassChunk) << "looking changes nothing";
    Click("Choose");
    EXPECT_FALSE(CanPress("Choose"));
    EXPECT_EQ(LordBranch::Get()->GetLord()->GetHeroClass(), Hero(1).heroClassChunk);
    const Node* avatar = LordBranch::Get()->GetNode().FindChild("Frame/Body/Figure");
    // The window draws an Image and the world a SpriteRenderer; comparing material pointers shows
    // that both follow the new class.
    EXPECT_EQ(At("Stage/Figure").Get<Image>()->GetMaterial(), avatar->Get<SpriteRenderer>()->GetSharedMaterial().Get());
    Inspect("hero-second");
    ComeBack();
    EXPECT_EQ(CultivateStateLeaf::Get()->GetActiveHeroClass(), Hero(1).heroClassChunk);
}

TEST_F(HeroScreenTest, CultivatingWithTooLittleAndWithEnough) {
    DivineStateLeaf& state = *Hero(0).divineStateLeaf;
    // Exactly the price of the short way, so the long one must be refused while the short one
    // leaves an experience of 0.
    Purse().SetExp(state.shortDivineCost);
    OpenPage("Cultivation");
    EXPECT_NE(At("Long/Cost").Get<AnyLabel>()->GetFont(), At("Short/Cost").Get<AnyLabel>()->GetFont());
    Click("Long/Act");
    Inspect("cultivation-too-dear");
    // A refusal shows an annotation inside the window and must leave the progress untouched.
    EXPECT_TRUE(At("Hero Window").GetBelow<Annotation>());
    EXPECT_EQ(state.divine, 0);
    Click("Short/Act");
    EXPECT_EQ(Read("Insight/Value"), std::to_string(state.shortDivineUp));
    EXPECT_EQ(Read("Hero State/Experience"), "0");

    // Up the whole ladder with whatever button is offered; the effect must let go of the page each time.
    Purse().SetExp(1'000'000);
    for (int clicks = 0; !IsShown("Complete"); ++clicks) {
        // Ends the test if the clicks stop leading upwards, instead of looping forever.
        ASSERT_LT(clicks, 200);
        // Read before the click, because the click may change which button is offered, and the
        // checks below concern the button that was pressed.
        const bool isRising = IsShown("Rise");
        EXPECT_TRUE(IsShown("Hint"));
        EXPECT_EQ(IsShown("Breakthrough"), state.CanMainLevelUp());
        Click(isRising ? "Rise/Act" : "Long/Act");
        EXPECT_EQ(IsShown("Guard"), isRising);
        PlayUntil(
            "the end of the effect", [] { return !IsShown("Guard"); }, 2);
        EXPECT_EQ(Read("Cultivation/Level Name"), state.GetLevelName());
        // Without isRising, the later clicks on the long way at this same level would take the
        // picture again.
        if (state.GetMainLevel() == 0 && state.GetSubLevel() == 1 && isRising) Inspect("cultivation-risen");
    }
    Inspect("cultivation-complete");
    EXPECT_FALSE(IsShown("Act"));
    EXPECT_FALSE(IsShown("Hint")) << "nobody can rise any more";
    ComeBack();
    // The reference taken at the start belongs to the game before the restart, so the hero is
    // fetched again.
    EXPECT_TRUE(Hero(0).divineStateLeaf->IsMainLevelFull());
}

TEST_F(HeroScreenTest, TakingTheWeaponOfAnotherHeroAsksAndThenSwaps) {
    CultivateItemChunk *own = Hero(0).equipInventoryLeaf->weaponItemChunk, *wanted = GiveWeapon(Hero(0));
    // Hero 1's former weapon becomes free but must stay out of hero 0's list. The wanted weapon,
    // made for hero 0's career, is then worn by hero 1, so taking it has to raise the question.
    Hero(1).equipInventoryLeaf->weaponItemChunk->Unload();
    Wear(Hero(1), wanted);
    OpenPage("Weapon");
    Click("Weapon Slot");
    Click("Change");
    EXPECT_FALSE(IsShown("Take Off"));
    ASSERT_EQ(TilesOf("Weapon List").size(), 1u) << "neither the worn one nor those of another career";
    ClickTile("Weapon List", wanted);
    Click("Swap");
    Inspect("swap");
    Click("Swap Question/No");
    EXPECT_EQ(Hero(0).equipInventoryLeaf->weaponItemChunk, own);
    // After "No" the tile is still chosen, so the swap can be asked for again directly.
    Click("Swap");
    Click("Swap Question/Yes");
    EXPECT_EQ(Hero(0).equipInventoryLeaf->weaponItemChunk, wanted);
    // Hero 1 receives the weapon that hero 0 gave up and is not left without one.
    EXPECT_EQ(Hero(1).equipInventoryLeaf->weaponItemChunk, own);
    EXPECT_FALSE(IsShown("Weapon List"));
    EXPECT_TRUE(At("Weapon Slot").Get<WareSlot>()->IsSelected());
    Click("Equipment Tab");
    EXPECT_EQ(At("Weapon Slot").Get<WareSlot>()->GetItemChunk(), wanted) << "the other page knows it too";
}

TEST_F(HeroScreenTest, ArmorIsPutOnComparedAndTakenOff) {
    CultivateItemChunk* first = GiveArmor(0, ArmorCategoryAsset::GetHead());
    CultivateItemChunk* second = GiveArmor(1, ArmorCategoryAsset::GetHead());
    // Three pieces are given but two fit the head, so the foot piece must be missing from the list
    // below.
    GiveArmor(0, ArmorCategoryAsset::GetFoot());
    OpenPage("Equipment");
    Click("Head Slot");
    EXPECT_EQ(TilesOf("Armor List").size(), 2u);
    ClickTile("Armor List", first);
    // With an empty slot there is nothing to compare the piece with.
    EXPECT_FALSE(IsShown("Compare"));
    Click("Equip");
    EXPECT_EQ(HeadOf(0), first);

    EXPECT_FALSE(IsShown("Take Off"));
    Click("Change");
    ClickTile("Armor List", second);
    EXPECT_FALSE(IsShown("Worn Details"));
    Click("Compare");
    EXPECT_TRUE(IsShown("Worn Details"));
    Click("Swap");
    EXPECT_EQ(HeadOf(0), second);
    // The piece that was replaced must also forget its wearer, or it would still count as worn.
    EXPECT_FALSE(first->GetHolderClass());

    ComeBack();
    ASSERT_TRUE(HeadOf(0));
    OpenPage("Equipment");
    Click("Head Slot");
    Click("Change");
    Click("Take Off");
    EXPECT_FALSE(IsShown("Armor List"));
    ComeBack();
    // An emptied slot has to be saved too, not just a filled one.
    EXPECT_FALSE(HeadOf(0));
}

} // namespace
} // namespace Zorvan::Game
