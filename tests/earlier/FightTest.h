#pragma once

#include <string>

#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/bodies/MonsterProxySkill.h"
#include "earlier/buildings/Wall.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/heroes/Hero.h"
#include "earlier/heroes/HeroController.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/monsters/Enemy.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Time.h"
#include "framework/basics/Utility.h"
#include "game/GameTest.h"

namespace Zorvan::Game::Earlier {

/// A fight without a dungeon: four walls around x -8..8 and y -4.5..4.5, and the default player's hero in the middle,
/// with his staff and no spells. Paths are those below "earlier/", without ".json". A test fails when the log holds an
/// error at its end.
///
///     TEST_F(FightTest, ABoltHurtsTheDummy) {
///         Give("items/spells/bolt");
///         const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
///         Fire(MainSpell, 1);
///         EXPECT_GT(GetLoss(dummy), 0);
///     }
class FightTest : public GameTest {
protected:
    /// The hero's buttons.
    enum Button { MainSpell, SubSpell, DashSpell, MagicSpell, FirstTreasure, SecondTreasure, ThirdTreasure };

    Ptr<Node> room; ///< The walls, the hero and all that Spawn makes are its children.
    Ptr<Node> camera;
    Ptr<Hero> hero;
    int frameRate = 60;

    FightTest() { Begin(); }

    /// Throws the whole fight away and begins another.
    void Begin(int seed = 1) {
        Restart();
        Utility::InitRandomSeed(seed);
        Game_Deprecate::Start();
        camera = &Instantiate(*Assets::Load<Node>("game/camera.json"));
        room = &Node::Make("Room");
        for (const float side : {-1.0f, 1.0f}) {
            AddWall({8.5f * side, 0}, {1, 11});
            AddWall({0, 5 * side}, {18, 1});
        }
        SpawnHero();
        Give("items/weapons/staff");
        hero->ApplyProperties();
    }

    template<class T = Node> static T& Load(const std::string& path) {
        T* found = Assets::Load<T>("earlier/" + path + ".json");
        if (!found) throw std::runtime_error("cannot load " + path);
        return *found;
    }

    /// Puts another hero, without any items, in place of the present one. The step may change him before Init.
    void SpawnHero(const std::string& path = "heroes/pyromancer", const std::function<void(Hero&)>& prepare = {}) {
        if (hero) {
            hero->controller->GetNode().DestroyNow();
            hero->GetNode().DestroyNow();
        }
        hero = &Instantiate(Load<Hero>(path), room);
        Instantiate(Load<HeroController>("heroes/controller"), room).Possess(*hero);
        Game_Deprecate::GetDefaultPlayer()->SetHero(hero);
        if (prepare) prepare(*hero);
        hero->Init();
        hero->Born();
        hero->SetModelVisible(true);
        GetBody().StartBattle();
    }
    HeroProxySkill& GetBody() const { return *hero->GetProxy(); }

    /// Mounts an item on the hero. Its Unload takes it off again.
    Item& Give(const std::string& path) {
        ItemSource& source = Load<ItemSource>(path);
        source.Init();
        Item& item = *source.Spawn(hero);
        item.Mount();
        return item;
    }

    /// Lets an enemy appear that does nothing until its StartControl. A boss makes its entrance and begins by itself.
    Enemy& Spawn(const std::string& path, Vec2 place) {
        Enemy& enemy = Instantiate(Load<Enemy>(path), Vec3(place, 0), Quat(1, 0, 0, 0), room);
        enemy.Init();
        enemy.Born();
        return enemy;
    }
    /// Lets an enemy appear that fights at once.
    Enemy& SpawnFighting(const std::string& path, Vec2 place) {
        Enemy& enemy = Spawn(path, place);
        enemy.StartControl();
        return enemy;
    }

    void Play(float seconds) const { Driver::Play(seconds, frameRate); }
    /// Holds a button for so many seconds, and lets go.
    void Fire(Button button, float seconds) const {
        const std::string name = "Fire" + std::to_string(button);
        Driver::Hold(name);
        Play(seconds);
        Driver::Release(name);
        Driver::Step(1, 1.0f / static_cast<float>(frameRate));
    }

    /// Returns the health that a fighter lacks.
    static int GetLoss(const BattleCharacter& fighter) {
        return fighter.proxySkill->health.max - fighter.proxySkill->health.value;
    }
    static Vec2 GetPlace(const Component& component) { return component.GetNode().GetPosition(); }
    static void Place(const Component& component, Vec2 place) { component.GetNode().SetPosition(Vec3(place, 0)); }

    void AddWall(Vec2 center, Vec2 size) {
        Node& wall = Node::Make("Wall", room);
        wall.tag = "Wall";
        wall.layer = Layers::Wall;
        wall.SetPosition(Vec3(center, 0));
        wall.Add<BoxCollider>().SetSize(size);
        wall.Add<Wall>();
    }
};

} // namespace Zorvan::Game::Earlier
