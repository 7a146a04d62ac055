// Prints how long a frame of the real game takes with 3,000 live bullets among 150 enemies, over the time that a plain
// b2World needs to move the same bodies as sensors and to report their contacts; how the time grows to 6,000 bullets;
// and how often a frame asks for memory. Nothing is drawn.
//
// The bullets are the hero's bolts, with trail, damage, sparks and numbers. The enemies have their minds: they run at
// the hero and strike, fall, are parked and come back. The hero is healed as fast as it is hurt.

#include "CrowdedFight.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/emitters/BattleBarrel.h"
#include "game/items/ItemChunk.h"
#include "game/items/wands/HeroWand.h"
#include "game/player/HeroInventory.h"
#include "game/practice/PracticeMode.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/enemies/EnemyGrade.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

class Fight : public CrowdedFight {
public:
    Fight() {
        CommonGameModeBranch::SetSeedSource([] { return 1; });
        Driver::Load("fight");
        Driver::Play(3); // the hero appears
        const std::array kinds = {"goblin", "skeleton", "rat", "archer", "bat"};
        for (int i = 0; i < EnemyCount; ++i) {
            const std::string kind = std::string("enemies/") + kinds[i % kinds.size()] + "/grades.json";
            PracticeModeBranch::Get()->Invite({Assets::Load<EnemyGradeAsset>(kind), 0, DrawPlace()});
        }
        auto* wandClass = Assets::Load<HeroWandChunk>("wand.json");
        wandClass->LoadData();
        auto* item = ItemSourceChunk::SpawnItem<CommonItemChunk>(wandClass, nullptr, nullptr, nullptr);
        HeroInventoryLeaf::Get()->AddItem(item);
        item->SetRoleObject(HeroBranch::Get());
        item->GetHeroWand()->Mount();
        barrel = item->GetHeroWand()->GetBarrel();
    }

private:
    BarrelLeaf* barrel;

    Node& Emit() override {
        // The barrel fires from the hero's hand; its trail begins where the bullet is in its first frame.
        barrel->Play(nullptr);
        Node& bullet = barrel->GetEntity()->GetNode();
        bullet.SetPosition(Vec3(DrawPlace(), 0));
        bullet.SetRotation(DrawRotation());
        return bullet;
    }
    void Tend() override { HeroBranch::Get()->GetHeroState()->AddHealthFraction(1); }
    std::vector<Node*> GetEnemies() const override {
        std::vector<Node*> nodes;
        for (const EnemyPawnChunk* pawn : EnemyDirectorLeaf::Get()->GetEnemyPawns()) nodes.push_back(&pawn->GetNode());
        return nodes;
    }
};

} // namespace Zorvan::Game

int main() { return Zorvan::Game::CrowdedFight::Run<Zorvan::Game::Fight>("fight"); }
