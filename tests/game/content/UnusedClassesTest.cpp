#include <map>
#include <set>

#include "engine/core/Describe.h"
#include "game/GameTest.h"

namespace Zorvan::Game {
namespace {

/// The classes that content could name and does not, by the reason why that is right.
const std::map<std::string, std::string> UnusedClasses = {
    {"examples of the guides, which other tests define", "EchoSourceBranch GiftWindow RangedBulletBranch"},
    {"records of save files, which code makes",
     "AccountArchiveFile ArchiveStream ArmorBagArchiveContent BattleStateArchiveStreamLeaf CraftBagArchiveContent "
     "CultivateArchiveContent FLocalUserAccountArchiveContent GameArchiveStreamLeaf JsonSerializer "
     "PlayerArchiveContent RandomizeSequencer UserSettingArchiveContent WeaponBagArchiveContent"},
    {"leaves and helpers, which code makes",
     "AccumulateExpressLeaf ActorPoolEntry AmmoLeaf BuffStackObserver Counted EquipLeaf FloatAttributeLeaf "
     "FloatIncreaseExpressLeaf FloatScaleExpressLeaf Loom MechanismLeaf MultipleExpressLeaf NativeUtil "
     "PenetrateCountObserver ProcedureLimitLeaf ProcedureSkipLeaf WandLeaf"},
    {"game classes that do nothing of their own, or that no run reaches",
     "AdventureArenaSourceBranch BattleWandBehaviorSourceBranch BlinkSourceBranch DetailPropertyDescriptionPanel "
     "EnemySourceBranch"},
    {"separate forms of what content writes into the fields of an owner",
     "BattleKnockBackSourceBranch CommonBuffSourceBranch DarkBoardEffectSourceBranch "
     "EnemyWandStatisticSourceBranch FCommonBuffDefine FlipbookEffectEmitterBranch"},
    {"views, tables and goods for wares that the game does not have yet",
     "ColorPropertyTextList ElixirWarePropertyView EquipWarePropertyView FateTokenCargo PromoDescriptionText "
     "WareClassNameDefinition WareLevelColorDefinition WareStuffSelectView"},
    {"general parts of the engine",
     "ClipPlayer Mesh MeshFilter MeshRenderer PixelPerfectCamera PositionConstraint RawImage TrailRenderer"},
    {"general parts of the framework",
     "AIController ActiveSelectableWidgetStyle Actor ActorCollector AerospaceController2D AerospaceMovement2D "
     "Behaviour BloomBrightness CameraBoom ChildCollision CloseButton ControlState ControlStateQueue Controller "
     "CultureArticle CurvesSource DelayAction DepthOffsetConstraint DynamicFontTextureRebuildTracker FanMesh "
     "FloatingViewCloseButton GameInstance GameMode GridChildAligner ImagePivotAlignment ItemKeywordTable "
     "Lightning LineCollision LineComponent LocalMirrorMovement MoveToBehaviour Pawn PlayableComponent "
     "ProjectileMovement RedBlender RotationMovement ScrollSideArrow SheetAnimator SourceComponent StringTable "
     "TargetLineComponent TrailFadeout Typewriter Vector3Curve Vector4Curve"},
    {"muzzles as components or files; content writes them as sources",
     "ArcMuzzleBranch ArcMuzzleConcreteBranch ArcMuzzleFactoryAsset BoxMuzzleBranch BoxMuzzleConcreteBranch "
     "BoxMuzzleFactoryAsset CylinderMuzzleBranch CylinderMuzzleConcreteBranch CylinderMuzzleFactoryAsset "
     "FSlotMuzzleData LineMuzzleBranch LineMuzzleConcreteBranch LineMuzzleFactoryAsset MuzzleFactoryAsset "
     "ParentMuzzleBranch PointMuzzleBranch PointMuzzleConcreteBranch PointMuzzleFactoryAsset ScatterMuzzleBranch "
     "ScatterMuzzleConcreteBranch ScatterMuzzleFactoryAsset ShapeMuzzleBranch SlotMuzzleBranch "
     "SlotMuzzleConcreteBranch SlotMuzzleSourceBranch SnapAttachMuzzleBranch"},
    {"sources and records of the tree, for most of which the game has its own",
     "AffectBuilderSourceBranch AffixAttachSpellSourceBranch AmmoReplaceAffixSourceBranch BuffAmmoSourceBranch "
     "BuffBuilderSourceBranch BuffStackObserverSourceAsset BulletAmmoSourceBranch BulletBuilderSourceBranch "
     "ChamberSourceBranch CommonAccumulateExpressSourceBranch CooldownSourceBranch EngineAffixSourceBranch "
     "EngineSpellSourceBranch FAffectBuilderDefine FBuffBarrelDefine FBuffBuilderDefine FBuffDefine "
     "FBulletBarrelDefine FBulletBuilderDefine FBulletDefine FDamageDefine FloatAttributeSourceBranch "
     "GadgetSourceChunk ItemSourceAsset MoveAffectorSourceBranch RevolveChamberSourceBranch RuneSourceBranch "
     "SonicSourceBranch"},
    {"parts of the tree as components; the game makes their leaves from sources and owners, or has no use for them",
     "AffectBuilderBranch AffixAttachSpellBranch AffixBuilderBranch AffixBuilderConcreteBranch "
     "AmmoEmitListenerBranch AmmoModelBranch AmmoMovement AmmoProjectileMovement AnimateAffectorBranch "
     "AnimateAffectorConcreteBranch AnimateTickerBranch AnimateTickerConcreteBranch ArenaBranch "
     "AttachBuilderBranch AttackerBranch AttackerConcreteBranch AttributeBuilderBranch "
     "AttributeBuilderConcreteBranch BarrelBranch BarrelConcreteBranch BuffBarrelBranch BuffBarrelConcreteBranch "
     "BuffBuilderBranch BuffConcreteBranch BulletBarrelBranch BulletBarrelConcreteBranch BulletBuilderBranch "
     "BulletConcreteBranch ChamberBranch ChargeBranch CollisionNotify ConductorBranch ConsumeBranch CooldownBranch "
     "CooldownConcreteBranch CostBranch CostConcreteBranch CraftBranch CraneBranch CraneConcreteBranch "
     "DamageBuilderBranch DamageBuilderConcreteBranch EdificeBranch EngineConfigAsset EngineGameModeBranch "
     "EngineHUDChunk EngineSpellBranch EngineWidgetBranch GadgetDirectorBranch GadgetDirectorConcreteBranch "
     "GameStateBranch IntellectBranch IntellectConcreteBranch InventoryBranch ItemDirectorBranch "
     "ItemDirectorConcreteBranch ItemModelBranch LootBranch MelodyMixerBranch MoveAffectorBranch MusicBranch "
     "PeriodTickerBranch PeriodTickerConcreteBranch PlayerStateBranch PlayerStateRootBranch ProcedureLimitBranch "
     "ProcedureLimitConcreteBranch ProcedureSkipBranch ProcedureSkipConcreteBranch ProviderBranch "
     "PyroAffectorConcreteBranch RecipeBranch RevolveChamberBranch RoleConcreteBranch RoleDirectorBranch "
     "RoleDirectorConcreteBranch RoleMovement RolePlayerControllerBranch RoleStateBranch RotateAffectorBranch "
     "RotateAffectorConcreteBranch RuneBranch SkillBuilderBranch SkillEmitterBranch SkillListenerBranch "
     "SkillListenerNotifyBranch SonicBranch SpellConditionBranch SummonerBranch SummonerConcreteBranch "
     "SymphonicBranch SymphonicConcreteBranch TaskStopSpellBranch TimeAffectorBranch TimelineAffectorBranch "
     "TimelineAffectorConcreteBranch TrackConductorBranch TreasuryBranch TreasuryConcreteBranch WidgetChildChunk"},
};

/// While it lives, it notes each class of which something is made by name, as the readers of content do.
class MakerWatch {
public:
    MakerWatch() {
        for (const Type* type : Type::GetAll(TypeOf<Typed>))
            if (type->CanMake()) watched.push_back({type, type->GetDetails().make});
        const auto spies = MakeSpies(std::make_index_sequence<MaxClasses>());
        if (watched.size() > spies.size()) throw std::logic_error("there are more classes than MaxClasses");
        for (std::size_t i = 0; i < watched.size(); ++i) watched[i].type->GetDetails().make = spies[i];
    }
    ~MakerWatch() {
        for (const Watched& one : watched) one.type->GetDetails().make = one.make;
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
        for (const Watched& one : watched)
            if (!used.contains(one.type)) names.emplace(one.type->GetName());
        return names;
    }

private:
    using Maker = Typed* (*)();
    struct Watched {
        const Type* type;
        Maker make;
    };
    static constexpr std::size_t MaxClasses = 1500;
    static inline std::vector<Watched> watched;
    static inline std::set<const Type*> used;

    static Typed* MakeAndNote(std::size_t index) {
        Typed* object = watched[index].make();
        Note(*object);
        return object;
    }
    /// A maker takes no arguments, so each class needs a function of its own.
    template<std::size_t Index> static Typed* Spy() { return MakeAndNote(Index); }
    template<std::size_t... Index> static std::array<Maker, MaxClasses> MakeSpies(std::index_sequence<Index...>) {
        return {&Spy<Index>...};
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

} // namespace
} // namespace Zorvan::Game
