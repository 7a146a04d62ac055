#include <map>
#include <set>

#include "earlier/skills/SkillTest.h"
#include "engine/core/Describe.h"
#include "game/GameTest.h"
#include "tree/domain/GameModeRoot.h"
#include "tree/obstacle/Maze.h"

namespace Zorvan::Game {
namespace {

/// The classes that content could name and does not, by the reason why that is right.
const std::map<std::string, std::string> UnusedClasses = {
    {"examples of the guides, which other tests define", "EchoSourceBranch GiftWindow RangedBulletBranch"},
    {"records of save files and what writes them, which code makes",
     "AccountArchiveFile ArchiveStream ArmorBagArchiveContent BattleStateArchiveStreamLeaf CraftBagArchiveContent "
     "CultivateArchiveContent FLocalUserAccountArchiveContent GameArchiveStreamLeaf JsonSerializer "
     "PlayerArchiveContent RandomizeSequencer UserSettingArchiveContent WeaponBagArchiveContent"},
    {"leaves and helpers, which code makes as they are or as a subclass",
     "AccumulateExpressLeaf AmmoLeaf BuffStackObserver Counted EquipLeaf FloatAttributeLeaf FloatIncreaseExpressLeaf "
     "MechanismLeaf Mesh PenetrateCountObserver ProcedureLimitLeaf ProcedureSkipLeaf WandLeaf"},
    {"made by code for a field of their owner, or for a .csv file",
     "CultureArticle FCommonBuffDefine ItemKeywordTable StringTable"},
    {"no gate leads to one: an adventure that an offer draws becomes an elite fight in a combat arena",
     "AdventureArenaSourceBranch"},
    {"earlier game: no caster tells of a charged cast, so it never fires", "ChargeCastConditionCaster"},
    {"earlier game: save files, which code makes",
     "ArchiveFile GachaArchiveFile LocalUserArchiveFile PlayerArchiveFile PlayerInventoryArchiveFile RoleArchiveFile "
     "UserSettingArchiveFile"},
    {"earlier game: its buffs show motes of their own, and no item hangs a procedure on a shot's slot",
     "BuffBody ProcedureSlot"},
    {"earlier game: its items reach each other through triggers and affixes, and none borrows a stat", "SharedSpell"},
    {"earlier game: tables that crafting does not read", "SuiteRoleAffixGenerateQuality WareFormulaDataList"},
    {"earlier game: an empty base; the effects of its rooms are those of the live game", "ObstacleEffectPlayer"},
    {"earlier game: a place on a card that no code fills", "ElementRequireSlot"},
    {"earlier game: parts of screens that nothing opens, and which only tests load",
     "BattleSettingWindow PickupWidget PlayerStateBar RoleAffixGeneratorDescriptionView SelectionWindow_Deprecate"},
    {"the only servant flies at its master's side and never walks", "ServantMovement"},
    {"earlier game: marks and price tags that do nothing in a room",
     "EnemyTurret FloorComposer FloorTransform ShopChestSlot Turret"},
    {"earlier game: it holds a recipe and draws nothing", "WareFormulaDescriptionSlot"},
    {"the store puts no tokens on its shelves", "FateTokenCargo"},
    {"it would push a beast whatever its poise, which the attackers' knock-back respects",
     "BattleKnockBackSourceBranch"},
    {"sources that make nothing",
     "BattleWandBehaviorSourceBranch BlinkSourceBranch BuffStackObserverSourceAsset EnemySourceBranch "
     "EngineAffixSourceBranch EngineSpellSourceBranch FloatAttributeSourceBranch ItemSourceAsset "
     "MoveAffectorSourceBranch RuneSourceBranch SonicSourceBranch"},
    {"marks and empty classes, which add nothing to their base",
     "AffectBuilderBranch AmmoEmitListenerBranch ArenaBranch BuffBuilderBranch BulletBuilderBranch "
     "CameraBoom ChamberBranch ChargeBranch CloseButton CollisionNotify ConductorBranch ConsumeBranch CraftBranch "
     "DetailPropertyDescriptionPanel DynamicFontTextureRebuildTracker EdificeBranch ElixirWarePropertyView "
     "EngineGameModeBranch EngineHUDChunk EngineSpellBranch EngineWidgetBranch EquipWarePropertyView FBuffDefine "
     "FBulletDefine GameStateBranch GridChildAligner ItemModelBranch MelodyMixerBranch MoveAffectorBranch "
     "MusicBranch PlayerStateBranch PlayerStateRootBranch ProviderBranch RecipeBranch "
     "RevolveChamberBranch RoleMovement RolePlayerControllerBranch RoleStateBranch SkillListenerBranch "
     "SkillListenerNotifyBranch WareStuffSelectView WidgetChildChunk"},
    {"separate forms of what content writes into the fields of an owner",
     "CommonBuffSourceBranch DarkBoardEffectSourceBranch EnemyWandStatisticSourceBranch FlipbookEffectEmitterBranch"},
    {"operands and affixes that no formula of the game is built from",
     "AffixAttachSpellSourceBranch CommonAccumulateExpressSourceBranch FloatScaleExpressLeaf MultipleExpressLeaf"},
    {"the framework's own way to run, steer and move things; the game's are built on the tree",
     "ActorCollector AerospaceController2D AerospaceMovement2D Behaviour ControlState "
     "ControlStateQueue GameInstance LineCollision MoveToBehaviour"},
    {"other ways to do what content does with clips, curves of one number, children, images and colors",
     "ClipPlayer CurvesSource DelayAction DepthOffsetConstraint LocalMirrorMovement "
     "PositionConstraint RawImage RedBlender SheetAnimator Vector3Curve Vector4Curve"},
    {"for what this game lacks: pictures drawn pixel for pixel, a trail that outlives its shot",
     "PixelPerfectCamera TrailFadeout"},
    {"other ways to do what the screens do with scrollbars, anchors and the events of buttons",
     "ActiveSelectableWidgetStyle ImagePivotAlignment ScrollSideArrow"},
    {"muzzles on the nodes of their own object; wands use the slots of their role",
     "FSlotMuzzleData SlotMuzzleBranch SlotMuzzleConcreteBranch SlotMuzzleSourceBranch"},
    {"muzzles as components or files; content writes them as sources",
     "ArcMuzzleBranch ArcMuzzleConcreteBranch ArcMuzzleFactoryAsset BoxMuzzleBranch BoxMuzzleConcreteBranch "
     "BoxMuzzleFactoryAsset CylinderMuzzleBranch CylinderMuzzleConcreteBranch CylinderMuzzleFactoryAsset "
     "LineMuzzleBranch LineMuzzleConcreteBranch LineMuzzleFactoryAsset MuzzleFactoryAsset ParentMuzzleBranch "
     "PointMuzzleBranch PointMuzzleConcreteBranch PointMuzzleFactoryAsset ScatterMuzzleBranch "
     "ScatterMuzzleConcreteBranch ScatterMuzzleFactoryAsset ShapeMuzzleBranch SnapAttachMuzzleBranch"},
    {"plain sources and records of the tree; content names the game's own, which runes can reach",
     "AffectBuilderSourceBranch BuffAmmoSourceBranch BuffBuilderSourceBranch BulletAmmoSourceBranch "
     "BulletBuilderSourceBranch ChamberSourceBranch CooldownSourceBranch FAffectBuilderDefine FBuffBarrelDefine "
     "FBuffBuilderDefine FBulletBarrelDefine FBulletBuilderDefine FDamageDefine GadgetSourceChunk "
     "RevolveChamberSourceBranch"},
    {"parts of the tree as components; where the game needs their leaves, a source or an owner makes them",
     "ActorPoolEntry AffixAttachSpellBranch AffixBuilderBranch AffixBuilderConcreteBranch AmmoModelBranch "
     "AmmoMovement AmmoProjectileMovement AnimateAffectorBranch AnimateAffectorConcreteBranch AnimateTickerBranch "
     "AnimateTickerConcreteBranch AttachBuilderBranch AttackerBranch AttackerConcreteBranch AttributeBuilderBranch "
     "AttributeBuilderConcreteBranch BarrelBranch BarrelConcreteBranch BuffBarrelBranch BuffBarrelConcreteBranch "
     "BuffConcreteBranch BulletBarrelBranch BulletBarrelConcreteBranch BulletConcreteBranch CooldownBranch "
     "CooldownConcreteBranch CostBranch CostConcreteBranch CraneBranch CraneConcreteBranch DamageBuilderBranch "
     "DamageBuilderConcreteBranch GadgetDirectorBranch GadgetDirectorConcreteBranch "
     "IntellectBranch IntellectConcreteBranch InventoryBranch ItemDirectorBranch ItemDirectorConcreteBranch "
     "LootBranch PeriodTickerBranch PeriodTickerConcreteBranch ProcedureLimitBranch ProcedureLimitConcreteBranch "
     "ProcedureSkipBranch ProcedureSkipConcreteBranch PyroAffectorConcreteBranch RoleConcreteBranch "
     "RoleDirectorBranch RoleDirectorConcreteBranch RotateAffectorBranch RotateAffectorConcreteBranch RuneBranch "
     "SkillBuilderBranch SkillEmitterBranch SonicBranch SpellConditionBranch SummonerBranch SummonerConcreteBranch "
     "SymphonicBranch SymphonicConcreteBranch TaskStopSpellBranch TimeAffectorBranch TimelineAffectorBranch "
     "TimelineAffectorConcreteBranch TrackConductorBranch TreasuryBranch TreasuryConcreteBranch"},
    {"for a developer to put in while trying something out",
     "DebugBuildTree DebugRoom InnerAccountTable ProjectConfig StandaloneDebug"},
};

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

    static std::set<std::string> GetUnused() {
        std::set<std::string> names;
        for (const auto& [type, make] : watched)
            if (!used.contains(type)) names.emplace(type->GetName());
        return names;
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

TEST_F(GameTest, EveryClassThatContentCanNameIsUsedOrExplained) {
    const MakerWatch watch;
    for (const std::string& path : Assets::List(".json")) {
        if (path == "input.json" || path == "pictures.json" || path.starts_with("service/")) continue;
        if (path.starts_with("scenes/")) {
            Restart();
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

    std::set<std::string> unexplained = MakerWatch::GetUnused();
    for (const auto& [reason, names] : UnusedClasses)
        for (const std::string& name : Split(names, ' '))
            EXPECT_TRUE(unexplained.erase(name)) << name << " is used or gone, and no longer one of: " << reason;
    std::string names;
    for (const std::string& name : unexplained) names += name + " ";
    EXPECT_EQ(names, "") << "no file uses these classes";
}

/// Returns the classes above of which something can be made.
std::vector<const Type*> GetUnusedTypes() {
    std::vector<const Type*> types;
    for (const auto& [reason, names] : UnusedClasses)
        for (const std::string& name : Split(names, ' ')) {
            const Type* type = Type::Find(name);
            if (!type) type = Type::Find("Zorvan::Game::" + name); // the earlier game has one of that name too
            if (type && type->CanMake()) types.push_back(type);
        }
    return types;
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
    const TemporaryFolder content;
    Assets::AddFolder(content.GetPath());
    ReachDungeon();
    for (const Type* type : GetUnusedTypes()) {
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
    for (const Type* type : GetUnusedTypes()) {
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
