// Prints for the earlier game what fight.cpp prints for the live one: how long a frame takes with 3,000 live bullets
// among 150 enemies, over the time of a plain b2World; how that grows to 6,000 bullets; and how often a frame asks for
// memory. Nothing is drawn.
//
// This game has no pools. Each bolt, spark and number is a new copy of its template, and so is each warrior that takes
// the place of a fallen one.

#include "CrowdedFight.h"
#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/bodies/MonsterProxySkill.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/monsters/Enemy.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/scene/Scenes.h"

namespace Zorvan::Game::Earlier {

class Fight : public CrowdedFight {
public:
    Fight() {
        Utility::InitRandomSeed(1);
        Game_Deprecate::Start();
        hero = &Instantiate(*Assets::Load<Hero>("earlier/heroes/pyromancer.json"));
        Game_Deprecate::GetDefaultPlayer()->SetHero(hero);
        hero->Init();
        hero->Born();
        hero->GetProxy()->StartBattle();
        hero->proxySkill->SetHealthMax(1000000);

        Item* wand = Assets::Load<ItemSource>("earlier_wand.json")->Spawn(hero);
        wand->Mount();
        emitter = Cast<Emitter>(wand->spell);
    }

private:
    Ptr<Hero> hero;
    Ptr<Emitter> emitter;
    std::array<Ptr<Enemy>, EnemyCount> warriors;

    Node& Emit() override {
        const Vec3 place(DrawPlace(), 0);
        emitter->Affect(nullptr, place, DrawRotation());
        return emitter->currentEmission->GetNode();
    }

    void Tend() override {
        constexpr std::array Kinds = {"earlier/monsters/goblin.json", "earlier/monsters/archer.json",
                                      "earlier/monsters/troll.json", "earlier/monsters/rat.json"};
        hero->FillProperties();
        for (std::size_t i = 0; i < warriors.size(); ++i) {
            if (warriors[i]) continue;
            const Enemy& kind = *Assets::Load<Enemy>(Kinds[i % Kinds.size()]);
            warriors[i] = &Instantiate(kind, Vec3(DrawPlace(), 0), Quat(1, 0, 0, 0));
            warriors[i]->GetProxy()->sensor.sightRange = 100;
            warriors[i]->Init();
            warriors[i]->Born();
            warriors[i]->StartControl();
        }
    }

    std::vector<Node*> GetEnemies() const override {
        std::vector<Node*> nodes;
        for (const Enemy* warrior : warriors)
            if (warrior) nodes.push_back(&warrior->GetNode());
        return nodes;
    }
};

} // namespace Zorvan::Game::Earlier

int main() { return Zorvan::Game::CrowdedFight::Run<Zorvan::Game::Earlier::Fight>("earlier_fight"); }
