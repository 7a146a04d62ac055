/*
 * Shared ground for tests that work the home scene: finding bag tiles, making and wearing
 * equipment, opening the dungeon choice and restarting. The helpers are static and go through the
 * global leaves at each call, so they act on the game that is running now. Pointers and references
 * they return should not be kept across ComeBack, which replaces that game.
 */
#pragma once

#include "../ScreenHands.h"
#include "engine/render/Window.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "game/cultivation/CultivateEquipInventory.h"
#include "game/cultivation/CultivateItemDirector.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/ArmorCategory.h"
#include "game/items/equipment/ArmorTable.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/items/equipment/Suite.h"
#include "game/items/equipment/Weapon.h"
#include "game/roles/heroes/Career.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/screens/HomeHUD.h"
#include "game/screens/home/SelectDungeonWindow.h"
#include "game/screens/wares/BagView.h"

namespace Zorvan::Game {

/// Works the screens of the live home.
class HomeTest : public GameTest, protected ScreenHands {
protected:
    /// Returns the tiles of a bag that hold something.
    static std::vector<WareSlot*> TilesOf(const std::string& bag) {
        // The slots include empty tiles, which have no descriptor. Dropping them makes the size of
        // the result the number of items shown.
        std::vector<WareSlot*> tiles = Ptr(At(bag).GetBelow<BagView>())->GetSlots();
        std::erase_if(tiles, [](const WareSlot* tile) { return !tile->GetDescriptor(); });
        return tiles;
    }
    static void ClickTile(const std::string& bag, const CultivateItemChunk* item) {
        // Tiles are matched by the identity of the item, so two pieces of the same kind are told
        // apart.
        for (WareSlot* tile : TilesOf(bag))
            if (tile->GetItemChunk() == item) return Click(tile->GetNode());
        // Fails the test by naming the bag, where a silent return would let later checks fail for
        // unclear reasons.
        throw std::runtime_error("the item is not in " + bag);
    }

    static const HomeHUDProperty& Screens() { return *HomeHUDLeaf::Get()->GetCanvas(); }
    /// Walks up to the door and uses it.
    static void OpenDungeonChoice() {
        Driver::Hold("W");
        PlayUntil("the door", [] { return IsShown("Prompt"); });
        Driver::Release("W");
        // Half a second with the key released, so that the prompt is not used in the middle of a
        // step.
        Driver::Play(0.5f, 10);
        Click("Prompt/Use");
        // The window cannot be closed while it still grows, so callers get it back once its effect
        // is idle.
        PlayUntil("the window", [] { return Screens().selectDungeonWindow->GetEffectState() == EffectState::idle; });
    }

    static CultivateItemInventoryLeaf& Bags() { return *CultivateItemInventoryLeaf::Get(); }
    static CultivateCraftBagLeaf& Purse() { return *Bags().craftBagLeaf; }
    static HeroCultivationLeaf& Hero(std::size_t index) {
        return *CultivateStateLeaf::Get()->GetCultivations().at(index);
    }
    // Makes the item but puts it on nobody; Wear does that. The suite counts from 0, so
    // GiveArmor(1, head) takes the head piece of the second suite.
    static CultivateItemChunk* GiveArmor(std::size_t suite, const ArmorCategoryAsset* category) {
        for (ArmorChunk* armor : ArmorTableAsset::Get()->GetSuites().at(suite)->GetSuite()->_armors)
            if (armor->GetArmorDefine()->GetCategory()->sourceAsset == category)
                return CultivateItemDirectorLeaf::Get()->GenerateEquip(armor);
        throw std::runtime_error("the suite has no such piece");
    }
    static CultivateItemChunk* GiveWeapon(const HeroCultivationLeaf& hero) {
        // The hero serves just to pick a weapon of the right career; it is not put into that
        // hero's hands.
        const CareerSourceAsset* career = hero.heroClassChunk->_heroSource->_career;
        return CultivateItemDirectorLeaf::Get()->GenerateEquip(career->weaponClass);
    }
    static void Wear(const HeroCultivationLeaf& hero, CultivateItemChunk* item) {
        // The wearer is told to the item by class alone, through this context.
        const auto context = MakeRef<FHeroPawnProbeContext>();
        context->heroClass = hero.heroClassChunk;
        item->Mount(context);
    }
    /// Ends the program as a kill would, and returns home with what was saved.
    static void ComeBack() {
        // Nothing is saved here, so a test that changes state directly has to save it first.
        Restart();
        ReachHome();
    }
};

} // namespace Zorvan::Game
