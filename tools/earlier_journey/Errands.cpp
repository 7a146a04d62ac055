/*
 * Carries out the player's errands at home through the user interface, then checks the outcome in
 * the inventory or the gacha's history. An errand notes the old state, presses its way through the
 * windows by their routes, and waits for or expects the change. Several wait conditions do the
 * pressing themselves, so a press is tried again until it succeeds. Finish ends a step by
 * reporting it and closing the windows, so the next one starts from a clear screen.
 */
#include "earlier_journey/Errands.h"

#include <algorithm>
#include <set>

#include "earlier/buildings/CultivationType.h"
#include "earlier/drops/GachaMachine.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/screens/wares/EarlierWareSlot.h"
#include "earlier/shell/HomeGameMode.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/SuiteWare.h"
#include "earlier/wares/WareSource.h"
#include "earlier_journey/Belongings.h"
#include "earlier_journey/Voyage.h"
#include "engine/content/Assets.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "journey/Hands.h"

namespace Zorvan::Game::Earlier {

namespace {

PlayerInventory& GetBags() { return *PlayerInventory::GetMain(); }
const RoleInventory& GetWorn() { return *PlayerController::GetMain()->playingRole->inventory; }

// Climbs from the node through its parents until one matches the route. A null node, or a climb
// past the topmost parent, gives false.
bool LiesWithin(const std::string& route, const Node* node) {
    while (node && !Hands::IsAtEndOf(route, *node)) node = node->GetParent();
    return node != nullptr;
}

// Accepts null too, so that a slot which holds no ware yet can be pressed.
bool IsAnyWare(const Ware*) { return true; }

} // namespace

void Errands::Click(const std::string& route) {
    voyage.Press(route);
    voyage.Wait(0.5f);
}

// The press comes last in the chain, so it happens just for tiles that lie in the right place and
// hold a wanted ware. The search ends with the first press that succeeds.
bool Errands::PressTile(const std::string& route, const WareTest& isWanted) {
    return std::ranges::any_of(Scenes::FindAll<EarlierWareSlot>(), [&](const EarlierWareSlot* tile) {
        return LiesWithin(route, &tile->GetNode()) && isWanted(tile->ware) &&
               Hands::Press(tile->GetNode().GetBelow<Button>(false));
    });
}

void Errands::ClickTile(const std::string& route, const WareTest& isWanted) {
    voyage.WaitUntil("a tile of \"" + route + "\"", [&] { return PressTile(route, isWanted); });
    voyage.Wait(0.5f);
}

// The report comes before the closing, while the windows of the errand are still open.
void Errands::Finish(const std::string& station) {
    voyage.Reach(station);
    voyage.CloseWindows();
}

void Errands::RollTen() {
    const GachaMachine& machine = *HomeGameMode::GetMain()->gachaMachine;
    const std::size_t prizes = machine.history.results.size();
    Voyage::Expect(GetBags().fate >= 10 * machine.rollCost, "the run to pay for ten rolls");
    voyage.UseStation(CultivationType::gacha);
    voyage.Press("Gacha Window/Ten");
    // Skip is pressed at every check, and it does not matter whether that succeeds; the wait ends
    // once "Take All" can be pressed.
    voyage.WaitUntil("all prizes", [] {
        Hands::Press("Gacha Window/Skip");
        return Hands::FindPressable("Take All") != nullptr;
    });
    voyage.Wait(2);
    // The history has to grow by exactly ten: from 20 entries to 30, not to 29 or 31.
    Voyage::Expect(machine.history.results.size() == prizes + 10, "ten more prizes in the history");
    Finish("rolled ten times: " + Belongings::Tell());
}

void Errands::BuyMaterials() {
    const int materials = PlayerInventory::CountStack(GetBags().stuff->wares);
    Click("Store Button");
    // Stops at the first control on the shelves that takes the press, so one of the goods is
    // chosen.
    voyage.WaitUntil("the store's goods", [] {
        return std::ranges::any_of(Hands::FindPressable(), [](const Control* control) {
            return LiesWithin("Store/Shelves", &control->GetNode()) && Hands::Press(control);
        });
    });
    Click("Store/Cart/Yes");
    Voyage::Expect(PlayerInventory::CountStack(GetBags().stuff->wares) > materials, "more materials from the store");
    Finish("bought materials");
}

SuiteWare& Errands::Craft() {
    // A copy of the list from before the forging. What the later list has beyond it is the new
    // piece: with a and b before, and a, b and c after, c remains.
    const std::vector<Ware*> before = GetBags().GetSuites(SuiteGroupId::foot);
    voyage.UseStation(CultivationType::equip);
    Click("Forge Window/Parts/Foot");
    Click("Forge Window/Make");
    std::vector<Ware*> made;
    voyage.WaitUntil("the forge's piece", [&] {
        made = GetBags().GetSuites(SuiteGroupId::foot);
        std::erase_if(made, [&](const Ware* piece) { return std::ranges::count(before, piece) > 0; });
        return !made.empty();
    });
    voyage.Wait(1);
    Finish("crafted " + made.front()->GetTitle().GetText());
    return *Cast<SuiteWare>(made.front());
}

void Errands::Upgrade(SuiteWare& piece) {
    // An upgrade needs potential, and the forge may give too little. The piece then gets just
    // enough for one, and the report says "HELPED" so that this does not pass for the game's own
    // doing.
    if (piece.GetPotential().value < Ware::potentialCost) {
        piece.SetPotential({Ware::potentialCost, Ware::potentialCost});
        Finish("HELPED: gave the piece potential, since the forge has made one with too little for an upgrade");
    }
    const int rank = piece.GetMainRank();
    Click("Bag Button");
    Click("Inventory/Armor Tab");
    // Compares addresses, not titles, so another piece of the same kind is not upgraded by
    // mistake.
    ClickTile("Inventory/Armor", [&](const Ware* ware) { return ware == &piece; });
    Click("Inventory/Upgrade");
    Click("Step Up");
    voyage.WaitUntil("the upgrade", [&] { return piece.GetMainRank() > rank; });
    voyage.Wait(1);
    Finish("upgraded it");
}

void Errands::Wear(const SuiteWare& piece) {
    Click("Hero Button");
    Click("Hero Window/Equipment Tab");
    ClickTile("Foot Slot", IsAnyWare);
    ClickTile("Armor List/Bag", [&](const Ware* ware) { return ware == &piece; });
    Click("Equipment/Chosen/Equip");
    Voyage::Expect(GetWorn().foot == &piece, "the role to wear the piece");
    Finish("put it on");
}

void Errands::MountSoulSkill() {
    // Most players need more than ten rolls for their first one, and a run pays for more.
    constexpr int MostFurtherTens = 3;
    // Tries first and rolls afterwards, so a skill that is already there costs nothing. At worst
    // there are four tries with three further tens, 30 rolls, between them; after the fourth a
    // skill is given. RollTen expects enough fate for each ten.
    for (int tens = 0; !TryToMountSoulSkill(); ++tens) {
        if (tens == MostFurtherTens) return MountGivenSkill();
        // A failed try leaves the skill list open, and it has to go before the walk to the gacha.
        voyage.CloseWindows();
        RollTen();
    }
}

void Errands::MountGivenSkill() {
    Assets::Load<WareSource>("earlier/items/elements/fire.json")->DropSkill(ItemQuality::Epic);
    // Also closes the list that the last failed try has left open; the next try begins from the
    // Hero Button.
    Finish("HELPED: was given a skill, since the gacha has brought none");
    Voyage::Expect(TryToMountSoulSkill(), "the list of soul skills to offer that one");
}

bool Errands::TryToMountSoulSkill() {
    // A promotion above zero is what marks a skill as won here; empty tiles are null and do not
    // count.
    const auto isWon = [](const Ware* ware) { return ware && ware->GetPromo() > 0; };
    Click("Hero Button");
    Click("Hero Window/Weapon Tab");
    ClickTile("Soul 1", IsAnyWare);
    // Looks through the list as it stands, then opens one more tab and looks again after half a
    // second. When no unopened tab is left, the search has failed.
    for (std::set<const Control*> openedTabs; !PressTile("Skill List", isWon); voyage.Wait(0.5f)) {
        std::vector<Control*> tabs = Hands::FindPressable();
        std::erase_if(tabs, [&](const Control* tab) {
            return openedTabs.contains(tab) || !LiesWithin("Skill List/Tabs", &tab->GetNode());
        });
        if (tabs.empty()) return false;
        // The tabs within a page come before the next page.
        const Control* tab =
            *std::ranges::max_element(tabs, {}, [](const Control* each) { return each->GetNode().GetPath().size(); });
        // Noted whether or not the press succeeds, so no tab is tried twice and the loop comes to
        // an end.
        openedTabs.insert(tab);
        Hands::Press(tab);
    }
    Click("Skill Details/Equip");
    Voyage::Expect(GetWorn().soulSkills.at(0), "the first soul slot to hold the skill");
    Finish("mounted the soul skill " + GetWorn().soulSkills[0]->GetTitle().GetText());
    return true;
}

} // namespace Zorvan::Game::Earlier
