#include <map>
#include <set>

#include "engine/core/Describe.h"
#include "game/GameTest.h"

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

/// Returns whether an error only says that the class lacks what content would give it.
bool IsAboutSomethingMissing(const std::string& error) {
    return error.ends_with(" must be set") || error.ends_with(" is missing or was destroyed") ||
           error.ends_with(" a director or a summoner spawns it");
}

/// Returns the kind of object in which a branch stands, or null.
const char* FindHome(const Type& branch) {
    for (const auto& [kind, home] :
         {std::pair(&TypeOf<RoleBranch>, "CommonPawnChunk"), std::pair(&TypeOf<Branch>, "BulletAmmoChunk")})
        if (branch.Is(*kind)) return home;
    return nullptr;
}

/// Lets content make a component, and takes it through the steps that it has.
void LiveAsComponent(const Type& type, const TemporaryFolder& content) {
    const std::string file = Concat(type.GetName(), ".json");
    const char* home = FindHome(type);
    content.Write(file, home ? Concat("{\"", home, "\": {}, \"", type.GetName(), "\": {}}")
                             : Concat("{\"", type.GetName(), "\": {}}"));
    Node& node = Instantiate(*Assets::Load<Node>(file));
    if (auto* chunk = node.Get<SpawnableChunk>()) {
        chunk->LoadData();
        chunk->Construct();
        chunk->Init();
    }
    if (auto* source = node.Get<SkillSourceBranch>()) source->LoadData();
    if (auto* widget = node.Get<Runtime::Widget>()) widget->Construct();
    Driver::Play(0.1f);
    if (auto* chunk = node.Get<SpawnableChunk>()) chunk->Clear();
    node.Destroy();
    Driver::Step();
}

void LiveAsLeaf(Leaf& leaf) {
    leaf.SetObject(HeroBranch::Get());
    leaf.Construct();
    leaf.Init();
    leaf.Clear();
}

TEST_F(GameTest, ClassesWithoutContentCanLiveAllTheSame) {
    const TemporaryFolder content;
    Assets::AddFolder(content.GetPath());
    ReachDungeon();
    for (const auto& [reason, names] : UnusedClasses)
        for (const std::string& name : Split(names, ' ')) {
            const Type* type = Type::Find(name);
            if (!type || !type->CanMake()) continue; // an example that another test defines
            try {
                if (type->Is(TypeOf<Component>)) {
                    LiveAsComponent(*type, content);
                } else if (type->Is(TypeOf<Asset>)) {
                    content.Write(name + ".json", Concat("{\"type\": \"", name, "\"}"));
                    if (auto* data = Cast<DataAsset>(Assets::Load<Asset>(name + ".json"))) data->LoadData();
                } else if (type->Is(TypeOf<PlainObject>)) {
                    PlainObject* object = PlainHeap::Make(*type);
                    if (auto* leaf = Cast<Leaf>(object)) LiveAsLeaf(*leaf);
                }
            } catch (const MissingObject&) {
                // It needs a field that content would set.
            }
            std::string errors;
            for (const std::string& line : Split(TakeErrors(), '\n'))
                if (!line.empty() && !IsAboutSomethingMissing(line)) errors += line + "\n";
            EXPECT_EQ(errors, "") << name;
        }
}

} // namespace
} // namespace Zorvan::Game
