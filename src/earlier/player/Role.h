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

/// The pictures and texts that screens show for a role.
class RoleInfo : public Asset {
    ZORVAN_CLASS(RoleInfo, Asset)
public:
    CultureText title, description;
    Ptr<Sprite> smallHeadPicture, mediumHeadPicture, largeHeadPicture, fullHeadPicture, stateHeadPicture;
    Ptr<AnimationClip> imageIdle, imageCultivating; ///< Content may set imageCultivating, but nothing uses it.
    float idleImageScale = 1;
};

/// Moves a role through the home base.
class RoleMovement : public KinematicMovement {
    ZORVAN_CLASS(RoleMovement, KinematicMovement)
public:
    /// Sets the layers that stop the role: characters, blocks and walls.
    void Init(Role& owner);
};

/// A character that the player can own. A role walks through the home base, and gives its attributes to the hero of a
/// run. The PlayerController creates each role as a copy of a template, which is called the source role.
class Role : public HomeCharacter, public IDropableSource {
    ZORVAN_CLASS(Role, HomeCharacter)
public:
    static constexpr int promoMax = 5;
    static constexpr int validSkillWareCount = 3; ///< How many of the slots for soul skills can be used.

    Ptr<Hero> heroSource;
    Ptr<RoleInfo> roleInfo;
    Ptr<ItemSource> skillList;                  ///< The nextNodes of this source are the role's own weapon and skills.
    std::vector<Ptr<ItemSource>> defaultSkills; ///< Items that the hero has at the start of every run.
    Ptr<ClassSkillTree> classSkillTree;         ///< Named "skillTree" in content files.
    ItemQuality quality = ItemQuality::Epic;
    int initPromo = 0; ///< The promotion rank that the role has in a new game. Named "defaultPromo" in content files.
    float idleSpeed = 1, cultivatingSpeed = 1;

    // The components below are found on the role's node. Each may be null.
    Ptr<RoleCultivation> cultivation;
    Ptr<RoleInventory> inventory;
    Ptr<RoleProxy> proxy;

    Ptr<PlayerController> controller; ///< Null until the player has controlled the role.
    int promo = 0;                    ///< The promotion rank. 0 means that the player doesn't own the role.
    int order = 0; ///< The index of the role's template in the RoleSourceList. Only set in the template.
    int dungeonMainLevel = 0, dungeonSubLevel = 0; ///< The dungeon level that the player has chosen for this role.
    CultureText anotherTitle;                      ///< If valid, it is shown instead of the role's title.

    void OnCreate() override;
    void OnFrame() override { UpdateAnimation(); }
    void OnDestroy() override;
    void PossessController(Controller& newController) override;
    void UpdateFaceDirection(Node* target = nullptr) override;
    virtual void UpdateAnimation();

    /// Prepares a role's template. sourceOrder is its index in the RoleSourceList.
    void InitSource(int sourceOrder);
    /// Prepares a role that the player can own, and gives it its own skills and weapon.
    void Init() override;
    /// Does nothing, and nothing calls it.
    void CreateSkillWare() {}
    void Dead();

    /// Nothing calls it.
    bool IsSource() const { return !_source; }
    /// Returns the template from which the role was created. For a template, this is the role itself.
    Role* GetSource() const { return _source ? _source.Get() : const_cast<Role*>(this); }
    void SetSource(Role* value) { _source = value; }
    /// Compares the order of the roles in the RoleSourceList. Returns -1, 0 or 1.
    int CompareTo(const Role& other) const;
    const CultureText& GetTitle() const;
    PromoSkillGroup* GetPromoSkillGroup() const;
    /// Returns whether the role is shown at home. Nothing calls this.
    bool IsAlive() const { return IsEnabled(); }
    /// Shows the role at home, or hides it. A hidden role has no collision.
    void SetAlive(bool value);

    /// Nothing calls it.
    bool IsMaxPromo() const { return promo == promoMax; }
    /// Adds `value` to the promotion rank. The result stays between 0 and promoMax.
    void Promote(int value);
    /// Raises the promotion rank of the player's role by one, and returns the role. The quality is ignored.
    Actor* Drop(ItemQuality) override;
    Actor* DropByRank(int) override { return Drop(quality); }

    void SelectDungeon(int mainLevel, int subLevel);
    /// Returns the level of the enemies in the chosen dungeon. Each main level counts as mainCoeff levels.
    int GetDungeonEnemyLevel(float mainCoeff) const;

    void Write(RoleArchive& archive) const;
    void Read(const RoleArchive& archive);

private:
    Ptr<Role> _source;
    Ptr<RoleMovement> _movement;

    void FindParts();
};

/// The template of a role, and the id that save files use for it.
struct RoleSourceAssetGuid {
    Ptr<Role> source;
    std::string assetId;

    static void Describe(RecordBuilder<RoleSourceAssetGuid>& record);
};

/// All roles of the game, in the order in which screens show them.
class RoleSourceList : public Asset {
    ZORVAN_CLASS(RoleSourceList, Asset)
public:
    std::vector<RoleSourceAssetGuid> roleSources;
    Ptr<ClassSkillTree> commonSkillTree, elementSkillTree;
};

} // namespace Zorvan::Game::Earlier
