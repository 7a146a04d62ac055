#include <map>
#include <set>

#include "earlier/skills/SkillTest.h"
#include "engine/core/Describe.h"
#include "game/GameTest.h"
#include "tree/domain/GameModeRoot.h"
#include "tree/obstacle/Maze.h"

namespace Zorvan::Game {
namespace {

/// While it lives, it notes each class of the games of which something is made by name, as the readers of content do.
class MakerWatch {
public:
    MakerWatch() {
        for (const Type* type : Type::GetAll(TypeOf<Typed>))
            if (type->CanMake() && !IsOfServiceLayer(*type))
                watched[type] = std::exchange(type->GetDetails().make, &MakeAndNote);
    }
    ~MakerWatch() {
        for (const auto& [type, make] : watched) type->GetDetails().make = make;
        watched.clear();
        used.clear();
    }

    /// An object uses its class, the bases of that, and the records that it has made for its fields.
    static void Note(const Typed& object) {
        for (const Type* type = &object.GetType(); type; type = type->GetBase()) used.insert(type);
        for (const Field* field : object.GetType().GetFields()) {
            if (field->GetOffset() < 0) continue;
            const void* value = reinterpret_cast<const std::byte*>(&object) + field->GetOffset();
            if (const PlainObject* owned = field->GetKind().GetOwned(value)) Note(*owned);
        }
    }
    static void Note(const Scene& scene) {
        for (const Node* root = scene.GetFirstRoot(); root; root = root->GetNextSibling())
            for (const Component* component : root->GetAllBelow<Component>()) Note(*component);
    }

    static std::vector<const Type*> GetUnused() {
        std::vector<const Type*> types;
        for (const auto& [type, make] : watched)
            if (!used.contains(type)) types.push_back(type);
        std::ranges::sort(types, {}, &Type::GetFullName);
        return types;
    }

private:
    /// Each watched class with its own maker.
    static inline std::map<const Type*, Type::Maker> watched;
    static inline std::set<const Type*> used;

    static bool IsOfServiceLayer(const Type& type) {
        return !type.GetFullName().starts_with("Zorvan::") || type.GetFullName().starts_with("Zorvan::Online::");
    }
    static Typed* MakeAndNote(const Type& type) {
        Typed* object = watched.at(&type)(type);
        Note(*object);
        return object;
    }
};

/// Loads all content, and returns the classes that content could name and that none of it makes.
std::vector<const Type*> FindUnusedTypes() {
    const MakerWatch watch;
    for (const std::string& path : Assets::List(".json")) {
        if (path == "input.json" || path == "pictures.json" || path.starts_with("service/")) continue;
        if (path.starts_with("scenes/")) {
            Driver::Close();
            Driver::Open();
            Driver::Load(std::filesystem::path(path).stem().string());
            Driver::Play(0.5f);
            MakerWatch::Note(Scenes::GetActive());
            MakerWatch::Note(Scenes::GetLasting());
        } else if (const Data data = Data::Parse(Assets::ReadText(path));
                   data["type"].IsNone() && data["assets"].IsNone()) {
            if (const auto* root = Cast<Node>(Assets::LoadBase(path).object))
                for (const Component* component : root->GetAllBelow<Component>()) MakerWatch::Note(*component);
        } else {
            Assets::Load<Asset>(path);
        }
    }
    return MakerWatch::GetUnused();
}

/// The chunks of the objects in which some kinds of branches are tried. All others are tried in a bullet.
const std::map<std::string, std::string> Homes = {
    {"CommonPawnChunk", "RoleBranch RoleStateBranch IntellectBranch Zorvan::Game::RoleMovement"},
    {"ItemAbility", "ItemBranch ItemModelBranch ItemSourceBranch InventoryBranch"},
    {"GadgetObstacle", "GadgetBranch"},
    {"MazeObstacle", "MazeBranch MazeSourceBranch"},
    {"GameModeChunk", "GameModeRootBranch GameStateBranch PlayerControllerRootBranch PlayerStateRootBranch "
                      "GadgetDirectorBranch ItemDirectorBranch RoleDirectorBranch"},
};

/// Returns what must stand before a class in its object, as content writes it.
std::string WriteHome(const Type& type) {
    if (!type.Is(TypeOf<Branch>)) return "";
    for (const auto& [home, kinds] : Homes)
        for (const std::string& kind : Split(kinds, ' '))
            if (type.Is(*Type::Find(kind))) return Concat('"', home, "\": {}, ");
    return "\"BulletAmmoChunk\": {}, ";
}

/// Takes one step of a life. The next ones follow even if this one fails for want of a field.
template<class Step> void Try(Step&& step) {
    try {
        step();
    } catch (const MissingObject&) {
        // Content would have set it.
    }
}

/// Lets content make a component, and takes it through the steps that it has.
void LiveAsComponent(const Type& type, const TemporaryFolder& content) {
    const std::string file = Concat(type.GetName(), ".json");
    content.Write(file, Concat('{', WriteHome(type), '"', type.GetFullName(), "\": {}}"));
    Node& node = Instantiate(*Assets::Load<Node>(file));
    auto* chunk = node.Get<Chunk>();
    auto* spawned = node.Get<SpawnableChunk>();
    const bool constructsItself = node.Get<GameModeChunk>() || node.Get<MazeObstacle>();

    if (chunk) Try([&] { chunk->LoadData(); });
    if (auto* source = node.Get<SkillSourceBranch>()) Try([&] { source->LoadData(); });
    if (chunk && !constructsItself) Try([&] { chunk->Construct(); });
    if (auto* widget = node.Get<Runtime::Widget>()) Try([&] { widget->Construct(); });
    if (spawned) Try([&] { spawned->Init(); });
    Driver::Play(0.1f);
    if (spawned)
        Try([&] { spawned->Clear(); });
    else if (auto* branch = node.Get<Branch>())
        Try([&] { branch->Clear(); });
    node.Destroy();
    Driver::Step();
}

void LiveAsLeaf(Leaf& leaf) {
    leaf.SetObject(HeroBranch::Get());
    Try([&] { leaf.Construct(); });
    Try([&] { leaf.Init(); });
    Try([&] { leaf.Clear(); });
}

/// Returns the errors that say more than that a class lacks what content would give it.
std::string DropMissing(const std::string& errors) {
    std::string others;
    for (const std::string& line : Split(errors, '\n'))
        if (!line.empty() && !line.ends_with(" must be set") && !line.ends_with(" is missing or was destroyed") &&
            !line.ends_with(" a director or a summoner spawns it"))
            others += line + "\n";
    return others;
}

TEST_F(GameTest, ClassesWithoutContentCanLiveAllTheSame) {
    const std::vector<const Type*> unused = FindUnusedTypes();
    Restart();
    const TemporaryFolder content;
    Assets::AddFolder(content.GetPath());
    ReachDungeon();
    for (const Type* type : unused) {
        if (type->Is(TypeOf<Earlier::SkillComponent>)) continue; // the next test mounts these
        if (type->Is(TypeOf<Component>)) {
            LiveAsComponent(*type, content);
        } else if (type->Is(TypeOf<Asset>)) {
            const std::string file = Concat(type->GetName(), ".json");
            content.Write(file, Concat("{\"type\": \"", type->GetName(), "\"}"));
            if (auto* data = Cast<DataAsset>(Assets::Load<Asset>(file))) Try([&] { data->LoadData(); });
        } else if (type->Is(TypeOf<PlainObject>)) {
            if (auto* leaf = Cast<Leaf>(PlainHeap::Make(*type))) LiveAsLeaf(*leaf);
        }
        EXPECT_EQ(DropMissing(TakeErrors()), "") << type->GetName();
    }
}

using Earlier::SkillTest;

TEST_F(SkillTest, PartsOfSkillsWithoutContentCanLiveAllTheSame) {
    const std::vector<const Type*> unused = FindUnusedTypes();
    Begin();
    for (const Type* type : unused) {
        if (!type->Is(TypeOf<Earlier::SkillComponent>)) continue;
        Earlier::Item& item =
            GiveMade(Concat(R"("Item": {"groupId": "passiveSpell"}, ")", type->GetName(), R"(": {})"));
        EXPECT_TRUE(item.Get<Earlier::SkillComponent>()->skill);
        // No caster of the game tells of a charged cast.
        GetBody().onChargeCast.Invoke({.caster = nullptr, .percent = 100});
        Play(0.1f);
        item.Unload();
        Play(0.1f);
        EXPECT_EQ(TakeErrors(), "") << type->GetName();
    }
}

} // namespace
} // namespace Zorvan::Game
