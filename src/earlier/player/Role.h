#pragma once

#include <string>
#include <vector>

#include "earlier/characters/Character.h"
#include "earlier/drops/IDropableSource.h"
#include "engine/content/Assets.h"
#include "framework/movement/KinematicMovement.h"
#include "framework/texts/CultureText.h"

namespace Zorvan {
class AnimationClip;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class ClassSkillTree;
class PromoSkillGroup;
class RoleCultivation;
class RoleInventory;
class RoleProxy;
struct RoleArchive;

/// The pictures and texts with which screens show a role.
class RoleInfo : public Asset {
    ZORVAN_CLASS(RoleInfo, Asset)
public:
    CultureText title, description;
    Ptr<Sprite> smallHeadPicture, mediumHeadPicture, largeHeadPicture, fullHeadPicture, stateHeadPicture;
    Ptr<AnimationClip> imageIdle, imageCultivating;
    float idleImageScale = 1;
};

/// Walks a role through the home.
class RoleMovement : public KinematicMovement {
    ZORVAN_CLASS(RoleMovement, KinematicMovement)
public:
    /// Lets characters, blocks and walls stop it.
    void Init(Role& owner);
};

/// A character that the player can own: it walks at home, wears wares, and lends its attributes to the hero of a run.
/// The template is the source role, by which saves and drops know it; the controller spawns one role from each.
class Role : public HomeCharacter, public IDropableSource {
    ZORVAN_CLASS(Role, HomeCharacter)
public:
    static constexpr int promoMax = 5;
    static constexpr int validSkillWareCount = 3; ///< How many of its soul slots can be used.

    Ptr<Hero> heroSource;
    Ptr<RoleInfo> roleInfo;
    Ptr<ItemSource> skillList;                  ///< Its next nodes are the role's own weapon and skills.
    std::vector<Ptr<ItemSource>> defaultSkills; ///< The hero gets these at the start of every run.
    Ptr<ClassSkillTree> classSkillTree;         ///< Content calls it "skillTree".
    ItemQuality quality = ItemQuality::Epic;
    int initPromo = 0; ///< Content calls it "defaultPromo".
    float idleSpeed = 1, cultivatingSpeed = 1;

    // The components on its node.
    Ptr<RoleCultivation> cultivation;
    Ptr<RoleInventory> inventory;
    Ptr<RoleProxy> proxy;

    Ptr<PlayerController> controller; ///< Null until the player has walked it.
    int promo = 0;                    ///< 0 means that the player does not hold it.
    int order = 0;                    ///< In a source role: its place in the list of roles.
    int dungeonMainLevel = 0, dungeonSubLevel = 0;
    CultureText anotherTitle; ///< If it is valid, it takes the place of the title.

    void OnCreate() override;
    void OnFrame() override { UpdateAnimation(); }
    void OnDestroy() override;
    void PossessController(Controller& newController) override;
    void UpdateFaceDirection(Node* target = nullptr) override;
    virtual void UpdateAnimation();

    /// Prepares a source role.
    void InitSource(int sourceOrder);
    /// Prepares a spawned role, and mounts its own skills and weapon.
    void Init() override;
    void CreateSkillWare() {}
    void Dead();

    bool IsSource() const { return !_source; }
    /// Returns the role itself when it is a source.
    Role* GetSource() const { return _source ? _source.Get() : const_cast<Role*>(this); }
    void SetSource(Role* value) { _source = value; }
    /// Compares by the order of the sources, and returns -1, 0 or 1.
    int CompareTo(const Role& other) const;
    const CultureText& GetTitle() const;
    PromoSkillGroup* GetPromoSkillGroup() const;
    /// A role that is not alive is neither seen nor solid.
    bool IsAlive() const { return IsEnabled(); }
    void SetAlive(bool value);

    bool IsMaxPromo() const { return promo == promoMax; }
    void Promote(int value);
    /// Both promote the player's role of this source by one, and return it.
    Actor* Drop(ItemQuality) override;
    Actor* DropByRank(int) override { return Drop(quality); }

    void SelectDungeon(int mainLevel, int subLevel);
    int GetDungeonEnemyLevel(float mainCoeff) const;

    void Write(RoleArchive& archive) const;
    void Read(const RoleArchive& archive);

private:
    Ptr<Role> _source;
    Ptr<RoleMovement> _movement;

    void FindParts();
};

/// A source role with the name by which saves know it.
struct RoleSourceAssetGuid {
    Ptr<Role> source;
    std::string assetId;

    static void Describe(RecordBuilder<RoleSourceAssetGuid>& record);
};

/// All roles of the game, in the order in which screens list them.
class RoleSourceList : public Asset {
    ZORVAN_CLASS(RoleSourceList, Asset)
public:
    std::vector<RoleSourceAssetGuid> roleSources;
    Ptr<ClassSkillTree> commonSkillTree, elementSkillTree;
};

} // namespace Zorvan::Game::Earlier
