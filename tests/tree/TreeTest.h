#pragma once

#include "SceneTest.h"
#include "engine/core/Describe.h"
#include "tree/domain/EngineModule.h"
#include "tree/domain/GameInstanceRoot.h"
#include "tree/domain/GameModeRoot.h"
#include "tree/pool/ActorPool.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// A scene with a game instance, a game mode and a pool, as small as they come.
class TreeTest : public SceneTest {
protected:
    ActorPool* pool;

    TreeTest() {
        Node& instance = Node::Make("Instance");
        instance.Add<GameInstanceRootBranch>().Edit();
        Node& mode = Node::Make("Mode");
        auto& root = mode.Add<GameModeRootBranch>();
        pool = &Node::Make("Pool", &mode).Add<ActorPool>();
        pool->Edit();
        SetField(root, "actorPool", Ptr<ActorPool>(pool));
        GameInstanceRootBranch::Get()->gameModeBranch = &root;
    }

    /// Gives an authored field a value, as content would.
    template<class Value> static void SetField(Typed& object, std::string_view name, const Value& value) {
        object.GetType().FindField(name)->Set(&object, &value);
    }
    static Node& MakeTemplate(const char* name) { return Node::MakeIn(Scenes::GetTemplates(), name); }
};

/// What the spells of a test have written down.
inline std::string played;
inline std::string TakePlayed() { return std::exchange(played, {}); }

/// A spell that writes down its name when it plays.
class NotingSpell : public SpellLeaf {
    ZORVAN_CLASS(NotingSpell, SpellLeaf)
public:
    explicit NotingSpell(std::string name = "spell") : name(std::move(name)) {}
    std::string name;
    void Play(FProbe*) override { played += name + " "; }
};

} // namespace Zorvan::Game
