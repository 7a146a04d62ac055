/*
 * Mounts spells written by the tests and checks how they act on bullets, groups, servants and each
 * other. The spells are driven directly through Attach, Affect and Defect, or cast through their
 * item's caster. Their results are read from the scene as bullets or servants, or from a counter
 * such as stones or hits. Several cases repeat or nest a spell on purpose, since a spell that acts
 * once too often, or without end, is what they guard against.
 */
#include "earlier/bullets/Bullet.h"
#include "earlier/casting/Caster.h"
#include "earlier/monsters/Servant.h"
#include "earlier/skills/SkillTest.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Spells that no item of the game has.
class SmallSpellTest : public SkillTest {
protected:
    // Each test needs a main spell in place, because Shoot fires that group and the overrides and
    // bans aim at it.
    SmallSpellTest() { Give("items/spells/bolt"); }

    /// Returns the spell of a new item with these members.
    Spell& MakeSpell(const std::string& members) { return *GiveMade(members).spell; }

    /// Shoots the main spell once, and returns the template names of the bullets that then fly.
    std::string Shoot() {
        // The pause lets the bullets of an earlier shot vanish; otherwise their names would be
        // joined to the result.
        Play(2);
        Fire(MainSpell, 0.25f);
        std::string names;
        // Four letters per bullet tell the templates apart and show the count as well: one frost
        // bullet gives "fros", two bolts would give "boltbolt".
        for (const Bullet* bullet : Scenes::FindAll<Bullet>()) names += bullet->GetNode().name.substr(0, 4);
        return names;
    }
};

TEST_F(SmallSpellTest, AnOverrideThatWasAppliedTwiceIsWithdrawnAtOnce) {
    Spell& spell = MakeSpell(
        R"("BulletOverrideSpell": {"procedure": "earlier/bullets/frost.json", "attach": {"groupId": "mainSpell"}})");
    spell.Attach(&GetBody());
    spell.Affect(nullptr);
    spell.Affect(nullptr);
    EXPECT_EQ(Shoot(), "fros");
    // A single Defect has to undo both calls of Affect, so the override may be registered only
    // once.
    spell.Defect(nullptr);
    EXPECT_EQ(Shoot(), "bolt");
}

TEST_F(SmallSpellTest, AForbiddenGroupCannotBeFiredButItsSpellCanBePlayed) {
    Spell& ban = MakeSpell(R"("ForbidGroupSpell": {"group": "mainSpell"})");
    ban.Affect(&GetBody());
    EXPECT_EQ(Shoot(), "");
    MakeSpell(R"("ImmediateUseSpell": {"skillSource": {"groupId": "mainSpell"}})").Affect(nullptr);
    // Shoot has left nothing in the air, so this one bullet comes from the immediate use, which
    // the ban does not stop.
    EXPECT_EQ(Scenes::FindAll<Bullet>().size(), 1u);
    ban.Defect(&GetBody());
    EXPECT_EQ(Shoot(), "bolt");
}

TEST_F(SmallSpellTest, EachServantIsCopiedOnce) {
    Spell& call = MakeSpell(R"("SpawnSpell": {"pawn": "earlier/monsters/bat.json"})");
    call.Affect(nullptr);
    call.Affect(nullptr);
    Play(0.5f);
    MakeSpell(R"("MainAttacker": {}, "ScatterEmitterShape": {},
        "ServantCopyEmitter": {"procedure": "earlier/bullets/spark.json", "spawnSpell": "#Copy", "duration": 0.2},
        "children": {"Copy": {"SpawnSpell": {}}})")
        .Affect(nullptr);
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    Play(3);
    // Two bats and one copy of each make four. A copy that was copied in turn would raise the
    // number further.
    EXPECT_EQ(Scenes::FindAll<Servant>().size(), 4u);
    EXPECT_GT(GetLoss(dummy), 0);
}

TEST_F(SmallSpellTest, AServantKeepsTheSkillsForWhichASpellNamesNone) {
    // The place in the list is the index of the skill group: null leaves group 0 with the bat's
    // own attack, and group 1 gets the spray.
    const std::string groups = R"("skillGroups": [null, {"source": "earlier/monsters/attacks/spray.json"}])";
    MakeSpell(R"("SpawnSpell": {"pawn": "earlier/monsters/bat.json", )" + groups + "}").Affect(nullptr);
    Play(0.5f);
    const Servant& bat = *Ptr(Scenes::Find<Servant>());
    const auto hasBoth = [&] {
        return bat.GetSkillGroup(0)->source == &Load<ItemSource>("monsters/attacks/spit") &&
               Ptr(bat.GetSkillGroup(1))->source == &Load<ItemSource>("monsters/attacks/spray");
    };
    EXPECT_TRUE(hasBoth());
    // This item addresses bats that are already there, and it must respect the null in the same
    // way as the spawning does.
    GiveMade(R"("ServantSkillGroupSpell": {"servant": "earlier/monsters/bat.json", )" + groups + "}");
    EXPECT_TRUE(hasBoth());
}

TEST_F(SmallSpellTest, ASpellThatSetsItselfOffComesToAnEnd) {
    // The stones gained by a cast count how often the paying spell was played.
    const auto countStones = [&](Item& item) {
        const int before = hero->inventory->stone.value;
        item.GetCaster()->Cast();
        return hero->inventory->stone.value - before;
    };
    GiveMade(R"("Caster": {}, "StoneChargeSpell": {"value": 1})");
    EXPECT_EQ(countStones(GiveMade(R"("Caster": {}, "GroupSubCastSpell": {"group": "amulet"})")), 1);
    // The item belongs to the very group that "#Again" uses, so its spell sets itself off. The
    // outer run pays one stone and the nested run another; there it must stop, which makes 2.
    EXPECT_EQ(countStones(GiveMade(R"("Item": {"groupId": "magicSpell"}, "Caster": {},
        "CompositeSpell": {"spells": ["#Pay", "#Again"]},
        "children": {
            "Pay": {"StoneChargeSpell": {"value": 1}},
            "Again": {"ImmediateUseSpell": {"skillSource": {"groupId": "magicSpell"}}}})")),
              2);
}

TEST_F(SmallSpellTest, ASpellThatIsHungOnABulletPlaysAtItsHit) {
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    const auto hurts = CountHurts(dummy);
    // "#Hang" acts when the bullet is emitted and hangs "#Again" on it, which in turn acts at the
    // hit. The bullet's own hit and the attack of "#Again" make the two hurts.
    MakeSpell(R"("MainAttacker": {"attack": 5}, "BulletEmitter": {
            "procedure": "earlier/bullets/spark.json", "emitSpeed": 8, "procedureSpells": ["#Hang"]},
        "children": {
            "Hang": {"ProcedureAttachSpell": {"affection": {"_type": "emit"}, "spells": ["#Again"]}},
            "Again": {"AttackSpell": {"affection": {"_type": "hit"}}, "MainAttacker": {"attack": 5}}})")
        .Affect(nullptr);
    Play(1);
    EXPECT_EQ(*hurts, 2);
}

} // namespace Zorvan::Game::Earlier
