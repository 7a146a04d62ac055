/*
 * Checks that two upgrades have the same effect whichever was taken first. The test gathers the
 * upgrade files, pairs them, and plays the same scripted fight for both orders of a pair. Each
 * fight is boiled down to a string of losses, shots, mana and shield, so that one comparison
 * covers them all and a failure shows which figure differs. Pairs that cannot be taken in both
 * orders are left out.
 */
#include <filesystem>
#include <optional>

#include "earlier/FightTest.h"
#include "earlier/skills/Weapon.h"
#include "earlier/stats/CharacterPropertyHandler.h"

namespace Zorvan::Game::Earlier {
namespace {

class UpgradeOrderTest : public FightTest {
protected:
    // One held reject is enough to refuse, while one held requirement is enough to allow; an empty
    // list of requirements asks for nothing.
    bool CanTake(const ItemSource& source) const {
        const auto isHeld = [&](const ItemSource* other) { return hero->inventory->Contains(other); };
        return std::ranges::none_of(source.rejectNodes, isHeld) &&
               (source.requireNodes.empty() || std::ranges::any_of(source.requireNodes, isHeld));
    }
    bool Take(ItemSource& source) {
        source.Init();
        if (!CanTake(source)) return false;
        source.Spawn(hero)->Mount();
        return true;
    }

    /// Plays one scene without luck with two upgrades, in that order, and returns all figures that they may change.
    /// Returns nothing if no chest would give them so.
    std::optional<std::string> Measure(const std::string& firstPath, const std::string& secondPath) {
        Begin();
        frameRate = 20;
        for (const char* own : {"bolt", "combo", "dash", "fire_pool"}) Give(std::string("items/spells/") + own);
        ItemSource &first = Load<ItemSource>(firstPath), &second = Load<ItemSource>(secondPath);
        // Takes what the pair still lacks beforehand. The two themselves are left out here, or
        // they would come in before their turn and spoil the order under test. CanTake is asked
        // again for each candidate, so no more are taken once one suffices.
        for (const ItemSource* source : {&first, &second})
            for (ItemSource* needed : source->requireNodes)
                if (!CanTake(*source) && needed != &first && needed != &second) Take(*needed);
        if (!Take(first) || !Take(second)) return std::nullopt;

        hero->GetSkillGroup(SkillGroupId::mainWeapon)->skill->weapon->attack = 100;
        hero->ApplyProperties();
        HeroPropertyHandler& stats = GetBody().GetHeroProp();
        stats.criticalRate->Set(-100);
        stats.directRate->Set(-100);
        stats.procedureRate->Set(1000);
        const std::vector<Ptr<Enemy>> dummies = {&Spawn("monsters/dummy", {2.2f, 0}),
                                                 &Spawn("monsters/dummy", {3.4f, 0})};
        for (const Enemy* dummy : dummies) dummy->proxySkill->SetArmor(60); // Some upgrades pass through that.
        int shots = 0;
        GetBody().onEmitBullet.AddListener([&shots](ProcedureNode*) { ++shots; });
        std::string figures = "losses";
        Play(0.2f);
        for (const auto& [button, seconds] :
             {std::pair(MainSpell, 1.5f), {SubSpell, 1.1f}, {MagicSpell, 0.5f}, {DashSpell, 0.1f}}) {
            Fire(button, seconds);
            Play(0.4f);
            int loss = 0;
            for (const Enemy* dummy : dummies) loss += GetLoss(*dummy);
            // A figure after each spell, and not just at the end, tells which spell brought a
            // difference.
            figures += Concat(" ", loss);
        }
        return figures +
               Concat(", shots ", shots, ", mana ", GetBody().mana.value, ", shield ", GetBody().shield.value);
    }
};

TEST_F(UpgradeOrderTest, TwoUpgradesDoTheSameWhicheverCameFirst) {
    // This one lies among the spells, so the search through the upgrades below would not find it.
    std::vector<std::string> upgrades = {"items/spells/charged"};
    for (const std::string& file : Assets::List(".json"))
        if (file.starts_with("earlier/items/upgrades/"))
            upgrades.push_back("items/upgrades/" + std::filesystem::path(file).stem().string());
    int compared = 0;
    for (auto one = upgrades.begin(); one != upgrades.end(); ++one) {
        // Stopping at one meets each pair once and never pairs an upgrade with itself: four
        // upgrades give six pairs, and twelve fights.
        for (auto other = upgrades.begin(); other != one; ++other) {
            const auto forth = Measure(*one, *other), back = Measure(*other, *one);
            if (!forth || !back) continue;
            ++compared;
            EXPECT_EQ(*forth, *back) << *one << " and " << *other;
        }
    }
    // Without this, the test would also pass if nearly all pairs were skipped.
    EXPECT_GT(compared, 60);
}

} // namespace
} // namespace Zorvan::Game::Earlier
