#pragma once

#include <cstdlib>
#include <filesystem>

#include "../GameTest.h"
#include "engine/render/Window.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "game/cultivation/CultivateEquipInventory.h"
#include "game/cultivation/CultivateItemDirector.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/ArmorTable.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/CultivateItemBranch.h"
#include "game/items/equipment/Suite.h"
#include "game/items/equipment/Weapon.h"
#include "game/roles/heroes/Career.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/screens/HomeHUD.h"
#include "game/screens/home/SelectDungeonWindow.h"
#include "game/screens/wares/BagView.h"

namespace Zorvan::Game {

/// Works the screens with the mouse. A route such as "Store/Cart/Yes" names shown nodes, each somewhere below the one
/// before it.
class HomeTest : public GameTest {
protected:
    static Node* Find(const std::string& route) {
        Node* node = Driver::Find("Screens");
        if (!node) node = Driver::Find("HUD");
        for (const std::string& name : Split(route, '/'))
            if (node) node = FindShown(*node, name);
        return node;
    }
    static Node& At(const std::string& route) {
        if (Node* node = Find(route)) return *node;
        throw std::runtime_error(route + " is not shown");
    }
    static bool IsShown(const std::string& route) { return Find(route) != nullptr; }
    static std::string Read(const std::string& route) { return Ptr(At(route).GetBelow<AnyLabel>(false))->GetText(); }
    static bool CanPress(const std::string& route) { return Ptr(At(route).Get<Button>())->CanInteract(); }

    /// Until windows have opened or closed.
    static void Settle() { Driver::Play(0.3f, 10); }
    /// At a share of the node's width.
    static void Click(Node& node, float along = 0.5f) {
        const Rect place = UiRect::Of(node).GetScreenRect();
        const Vec2 point(place.x + place.width * along, place.GetCenter().y);
        const Node* target = Pointer::FindTarget(point);
        if (!target || !target->GetPath().starts_with(node.GetPath()))
            throw std::runtime_error(node.GetPath() + " lies under " + (target ? target->GetPath() : "nothing"));
        Pointer::Press(point);
        Pointer::Release(point);
        Settle();
    }
    static void Click(const std::string& route, float along = 0.5f) { Click(At(route), along); }
    static void Escape() {
        Driver::PressBack();
        Settle();
    }

    /// The tiles of a bag that hold something.
    static std::vector<WareSlot*> TilesOf(const std::string& bag) {
        std::vector<WareSlot*> tiles = Ptr(At(bag).GetBelow<BagView>())->GetSlots();
        std::erase_if(tiles, [](const WareSlot* tile) { return !tile->GetDescriptor(); });
        return tiles;
    }
    static void ClickTile(const std::string& bag, const CultivateItemChunk* item) {
        for (WareSlot* tile : TilesOf(bag))
            if (tile->GetItemChunk() == item) return Click(tile->GetNode());
        throw std::runtime_error("the item is not in " + bag);
    }

    /// For people to look at. Drawing is slow, so it is done only when ZORVAN_PICTURES names a folder.
    static void SavePicture(const std::string& name) {
        const char* folder = std::getenv("ZORVAN_PICTURES");
        if (!folder) return;
        std::filesystem::create_directories(folder);
        Driver::SavePicture(
            Concat(folder, CultureText::IsEnglish() ? "/en-" : "/zh-", Zorvan::Window::GetSize().x, "-", name, ".png"));
    }

    /// No text that is shown may run out of its place. Also saves a picture.
    static void Inspect(const std::string& name) {
        for (AnyLabel* label : Scenes::FindAll<AnyLabel>()) {
            const Rect place = UiRect::Of(label->GetNode()).GetRect();
            if (!label->IsActiveAndEnabled() || label->GetText().empty() || place.width <= 0) continue;
            // A line is higher than its letters, so a single one may lie in a lower place.
            const Vec2 size = label->Measure(place.width);
            const float room = std::max(place.height + 6, label->GetFontSize() * 1.7f);
            EXPECT_TRUE(size.x <= place.width + 3 && size.y <= room)
                << name << ": \"" << label->GetText() << "\" does not fit " << label->GetNode().GetPath();
        }
        SavePicture(name);
    }

    static const HomeHUDProperty& Screens() { return *HomeHUDLeaf::Get()->GetCanvas(); }
    /// Walks up to the door and uses it.
    static void OpenDungeonChoice() {
        Driver::Hold("W");
        PlayUntil("the door", [] { return IsShown("Prompt"); });
        Driver::Release("W");
        Driver::Play(0.5f, 10);
        Click("Prompt/Use");
        PlayUntil("the window", [] { return Screens().selectDungeonWindow->GetEffectState() == EffectState::idle; });
    }

    static CultivateItemInventoryLeaf& Bags() { return *CultivateItemInventoryLeaf::Get(); }
    static CultivateCraftBagLeaf& Purse() { return *Bags().GetCraftBag(); }
    static HeroCultivationLeaf& Hero(std::size_t index) {
        return *CultivateStateLeaf::Get()->GetCultivations().at(index);
    }
    static CultivateItemChunk* GiveArmor(std::size_t suite, const ArmorCategoryAsset* category) {
        for (ArmorChunk* armor : ArmorTableAsset::Get()->GetSuites().at(suite)->GetSuite()->GetArmors())
            if (armor->GetArmorDefine()->GetCategory()->GetSource() == category)
                return CultivateItemDirectorLeaf::Get()->GenerateEquip(armor);
        throw std::runtime_error("the suite has no such piece");
    }
    static CultivateItemChunk* GiveWeapon(const HeroCultivationLeaf& hero) {
        const CareerSourceAsset* career = hero.GetHeroClass()->GetHeroSource()->GetCareer();
        return CultivateItemDirectorLeaf::Get()->GenerateEquip(career->GetWeaponClass());
    }
    static void Wear(const HeroCultivationLeaf& hero, CultivateItemChunk* item) {
        const auto context = MakeRef<FHeroPawnProbeContext>();
        context->SetHeroClass(hero.GetHeroClass());
        item->Mount(context);
    }
    /// What was not saved is gone afterwards.
    static void ComeBack() {
        Restart();
        ReachHome();
    }

private:
    /// The shallowest one.
    static Node* FindShown(Node& top, const std::string& name) {
        std::vector<Node*> nodes = top.GetChildren();
        for (std::size_t i = 0; i < nodes.size(); ++i) {
            if (!nodes[i]->IsActiveInHierarchy()) continue;
            if (nodes[i]->GetName() == name) return nodes[i];
            for (Node* child : nodes[i]->GetChildren()) nodes.push_back(child);
        }
        return nullptr;
    }
};

} // namespace Zorvan::Game
