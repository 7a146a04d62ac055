#pragma once

#include <vector>

#include "engine/core/Values.h"
#include "framework/texts/CultureText.h"
#include "tree/item/Item.h"
#include "tree/pawn/Role.h"

namespace Zorvan {
class AnimationClip;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Game {

class ItemParameterPropertyAsset;

/// The icon and the name of an item.
struct FCommonItemDescribeDefineBase {
    Ptr<Sprite> _icon;
    CultureText _title;

    static void Describe(RecordBuilder<FCommonItemDescribeDefineBase>& record);
};

/// A sentence about an item, in a long and a short version. Both can contain [keywords], which the screen explains, and
/// {properties}, which are replaced by numbers.
struct FItemArticle {
    CultureText detail, summary;

    static void Describe(RecordBuilder<FItemArticle>& record);
};

/// The description of an item that a hero carries during a run.
struct FHeroItemDescribeDefine : FCommonItemDescribeDefineBase {
    FItemArticle _article;
    /// Additional sentences. No screen shows them.
    std::vector<FItemArticle> _articles;
    /// The parameters of the item. Properties refer to them by their index: {0.cooldown} is the cooldown of the first
    /// parameter.
    std::vector<Ptr<ItemParameterPropertyAsset>> parameters;

    static void Describe(RecordBuilder<FHeroItemDescribeDefine>& record);
};

// These kinds of items have no description record of their own. Each of them uses one of the records above.
using FArmorDescribeDefine = FCommonItemDescribeDefineBase;
using FSuiteDescribeDefine = FCommonItemDescribeDefineBase;
using FHeroCraftDescribeData = FCommonItemDescribeDefineBase;
using FWeaponDescribeDefine = FHeroItemDescribeDefine;

/// The description of a material: a text about it, and the ways in which the player can get it.
struct FCultivateCraftDescribeDefine : FCommonItemDescribeDefineBase {
    Ptr<Sprite> _smallIcon;
    CultureText _article;
    std::vector<CultureText> _obtainWays;

    static void Describe(RecordBuilder<FCultivateCraftDescribeDefine>& record);
};

/// The description of a hero class: its name, its story and its portraits.
struct FHeroDescribeDefine {
    CultureText _title;
    CultureText _article;
    Ptr<Sprite> _smallHeadPicture;
    Ptr<Sprite> _mediumHeadPicture;
    Ptr<Sprite> _largeHeadPicture;
    Ptr<Sprite> _fullHeadPicture;
    Ptr<Sprite> _stateHeadPicture;
    Ptr<AnimationClip> _imageIdle;
    /// A factor for the size of the idle animation.
    float _idleImageScale = 1;

    static void Describe(RecordBuilder<FHeroDescribeDefine>& record);
};

/// The part of a hero's source that contains its description. If content sets no title, the text ids are derived from
/// the name of the template.
class HeroDescribeSourceBranch : public RoleSourceBranch {
    ZORVAN_CLASS(HeroDescribeSourceBranch, RoleSourceBranch)
public:
    void OnFieldsRead() override;
    FHeroDescribeDefine* GetDescription() { return &_description; }

private:
    FHeroDescribeDefine _description;
};

/// The part of a wand's or a card's source that holds its description.
class HeroItemDescribeSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(HeroItemDescribeSourceBranch, ItemSourceBranch)
public:
    FHeroItemDescribeDefine* GetDescription() { return &_description; }

private:
    FHeroItemDescribeDefine _description;
};

} // namespace Zorvan::Game
