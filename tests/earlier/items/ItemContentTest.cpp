/*
 * Goes through the item and ware files and checks that each entry is registered, can be reached
 * and has readable text. FindAll gathers the components from the files, and ExpectReadable judges
 * the lines that a description yields. The first tests compare the files with the player's
 * inventories and the roles' trees at home. The later ones spawn items for a hero in the dungeon,
 * since the text of an item may differ between being on offer and being mounted.
 */
#include <filesystem>
#include <set>

#include "earlier/EarlierGameTest.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/items/DescriptionStream.h"
#include "earlier/items/Legendry.h"
#include "earlier/player/ClassSkillTree.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/player/WareProducer.h"
#include "earlier/screens/battle/BattleCanvas.h"
#include "earlier/screens/menus/SkillInstructionWindow.h"
#include "earlier/wares/RoleAffixGenerator.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/ui/RichLabel.h"

namespace Zorvan::Game::Earlier {
namespace {

class ItemContentTest : public EarlierGameTest {
protected:
    /// Returns the components of a class in the files below a folder, but for the bases of other files.
    template<class T> static std::vector<T*> FindAll(const std::string& folder) {
        const std::set<std::string> bases = {"item",     "skill", "weapon", "supply", "talent",
                                             "legendry", "piece", "stuff",  "rune"};
        std::vector<T*> all;
        for (const std::string& path : Assets::List(".json")) {
            // The stem is the file name without folder and extension, so a skill.json in any
            // subfolder is left out as a base.
            if (!path.starts_with(folder) || bases.contains(std::filesystem::path(path).stem())) continue;
            if (const auto* root = Cast<Node>(Assets::Load<Object>(path)))
                for (T* found : root->GetAllBelow<T>()) all.push_back(found);
        }
        return all;
    }
    // Fails on an empty description and on marks of a text that was not filled in: an opening
    // brace, "(null)" or the text that stands for none.
    static void ExpectReadable(const std::vector<PropertyText>& lines, const Component& of) {
        EXPECT_FALSE(lines.empty()) << of.GetNode().GetPath();
        for (const PropertyText& line : lines) {
            for (const std::string& flaw : {std::string("{"), std::string("(null)"), CultureText::noneText.GetText()})
                EXPECT_EQ(line.text.find(flaw), std::string::npos) << of.GetNode().GetPath() << ": " << line.text;
        }
    }
};

TEST_F(ItemContentTest, EveryWareHasOneIdAndEverySkillItsWare) {
    const PlayerController& player = *ReachHome().playerController;
    std::set<std::string> ids;
    // The insertion reports false for an id that is already in the set, which is how a duplicate
    // is found.
    for (const auto& [source, id] : player.playerInventory->sources->sources)
        EXPECT_TRUE(source && !id.empty() && ids.insert(id).second) << id;
    for (const char* folder : {"earlier/items/", "earlier/wares/"}) {
        for (const WareSource* source : FindAll<WareSource>(folder)) {
            EXPECT_NE(player.playerInventory->GetAssetId(source), "") << source->GetNode().GetPath();
            // Sources of other wares pass here, and those of a SkillWare must also have their
            // entry in the skill inventory.
            EXPECT_TRUE(!Cast<SkillWare>(source->ware) || player.skillInventory->GetWare(source))
                << source->GetNode().GetPath();
        }
    }
}

TEST_F(ItemContentTest, EveryItemOfAChestsKindIsOfferedOrIsARolesOwn) {
    const PlayerController& player = *ReachHome().playerController;
    std::set<const ItemSource*> reached;
    // Walks along both kinds of successors. The set also marks what was visited, so a source with
    // several predecessors is followed once and a circle ends. The function is a std::function
    // because the lambda has to call itself.
    const std::function<void(const ItemSource*)> walk = [&](const ItemSource* source) {
        if (!source || !reached.insert(source).second) return;
        for (const ItemSource* next : source->nextNodes) walk(next);
        for (const ConditionItemNode& next : source->nextConditionNodes) walk(next.source);
    };
    for (const Role* role : player.roles) {
        const ClassSkillTree& tree = *role->classSkillTree;
        for (const ItemSource* root :
             {role->skillList, tree.equipTree, tree.spellTree, tree.amuletTree, tree.elementTree, tree.crystalTree,
              tree.steleTree, tree.plantTree, tree.elixirTree, tree.runeTree, tree.stoneTree})
            walk(root);
    }
    for (const ItemSource* source : FindAll<ItemSource>("earlier/items/")) {
        const bool isWeapon = source->item && source->item->GetGroupId() == SkillGroupId::mainWeapon;
        // A source passes if it belongs to no group, if its item is a main weapon, or if the walk
        // from the roles' trees has reached it.
        EXPECT_TRUE(source->group == ItemSourceGroup::none || isWeapon || reached.contains(source))
            << source->GetNode().GetPath();
    }
}

TEST_F(ItemContentTest, EverythingThatThePlayerCanOwnIsDescribedAtHome) {
    PlayerInventory& inventory = *ReachHome().playerController->playerInventory;
    for (const auto& [source, id] : inventory.sources->sources) {
        DescriptionStream lines;
        source->FillPromoDescription(lines, 5);
        // A weapon, or a source without an item, shows text of its own as a ware. One is generated
        // at promotion 5, and its lines are added to the promotion text, together with those of
        // the affix generator, so that one check covers them.
        if (!source->itemSource || Cast<WeaponWare>(source->ware)) {
            Ware& ware = *source->Generate(inventory);
            ware.SetPromo(5);
            WareDescriptionStream& own = ware.GetDesciptionStream(true);
            for (const auto* block : {&own.mainProperties, &own.subProperties, &own.hyperProperties,
                                      &source->roleAffixGenerator->GetDesciptionStream().mainProperties})
                for (const PropertyText& line : *block) lines.Add(line);
            for (const SuitePropertyText& bonus : own.suiteProperties) lines.Add(bonus.text, bonus.quality);
        }
        // The skill inventory's ware is read separately, at the promotion that it has now, and not
        // at 5.
        if (SkillWare* skill = inventory.owner->skillInventory->GetWare(source))
            ExpectReadable(skill->GetDesciptionStream().subProperties, *source);
        ExpectReadable(lines.properties, *source);
    }
}

TEST_F(ItemContentTest, EveryItemIsDescribedAndExplainedWhileItIsOnOffer) {
    Hero* hero = ReachDungeon().hero;
    SkillInstructionWindow& help = *BattleCanvas::GetMain()->skillInstructionWindow;
    for (ItemSource* source : FindAll<ItemSource>("earlier/items/")) {
        Item& item = *Ptr(source->Spawn(hero));
        // The ware is handed over before the description is read, as the text may depend on its
        // promotion.
        item.SetWare(PlayerController::GetMain()->skillInventory->GetWare(source->wareSource));
        ExpectReadable(item.GetDesciptionStream().properties, *source);
        if (source->group != ItemSourceGroup::none) {
            help.ShowInstruction(&item);
            // The help page gets one step to build itself before its label is looked for.
            Driver::Step();
            const Ptr page = help.GetNode().GetBelow<SkillInstructionPanel>(false);
            EXPECT_TRUE(page->GetNode().GetBelow<RichLabel>(false)) << source->GetNode().GetPath();
        }
        // Each item is taken away before the next is spawned, so that the hero doesn't gather
        // hundreds of them or their effects.
        item.Unload();
        item.Dead();
    }
    // What still runs after the last item has ended does so within this test, where a failure is
    // noticed.
    Driver::Play(0.5f, 30);
}

TEST_F(ItemContentTest, APromotedSkillIsDescribedAsItActs) {
    Hero* hero = ReachDungeon().hero;
    const PlayerController& player = *PlayerController::GetMain();
    // The numbers are those expected at promotion 5. In ">9<" the brackets belong to the markup
    // around the number, so that a 19 or 90 doesn't match.
    for (const auto& [id, text] : {std::pair("elements.fire", "30%"),
                                   {"spells.line", "330%"},
                                   {"spells.ward", ">9<"},
                                   {"spells.bolt", "150%"}}) {
        WareSource& source = *Ptr(player.playerInventory->GetWareSource(id));
        SkillWare& skill = *player.skillInventory->GetWare(&source);
        skill.SetPromo(5);
        Item& item = *source.itemSource->Spawn(hero);
        item.SetWare(&skill);
        // The text is fetched anew at each call, so the same check serves before and after Mount.
        const auto describe = [&] { return item.GetDesciptionStream().properties.at(0).text; };
        EXPECT_NE(describe().find(text), std::string::npos) << "on offer: " << describe();
        item.Mount();
        EXPECT_NE(describe().find(text), std::string::npos) << "taken: " << describe();
    }
    // The loop mounted spells.bolt last, and its 150% must still be in the text once Frostfire is
    // mounted as well.
    Item& bolt = *Cast<Item>(hero->GetSkillGroup(SkillGroupId::mainSpell)->skill);
    Assets::Load<ItemSource>("earlier/items/upgrades/frostfire.json")->Spawn(hero)->Mount();
    const std::string text = bolt.GetDesciptionStream().properties.at(0).text;
    EXPECT_NE(text.find("150%"), std::string::npos) << "with Frostfire: " << text;
}

} // namespace
} // namespace Zorvan::Game::Earlier
