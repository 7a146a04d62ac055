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

/// What content says of every item: its icon and its name.
struct FCommonItemDescribeDefineBase {
    const CultureText& GetTitle() const { return _title; }

    Ptr<Sprite> _icon;
    CultureText _title;
    static void Describe(RecordBuilder<FCommonItemDescribeDefineBase>& record);
};

/// A sentence about an item, in full and in short. It may hold [keywords] and {properties}.
struct FItemArticle {
    CultureText detail, summary;
    static void Describe(RecordBuilder<FItemArticle>& record);
};

/// The description of something that a hero carries in a run.
struct FHeroItemDescribeDefine : FCommonItemDescribeDefineBase {

    FItemArticle _article;
    std::vector<FItemArticle> _articles;
    /// What the numbers in properties such as {0.cooldown} stand for.
    std::vector<Ptr<ItemParameterPropertyAsset>> parameters;
    static void Describe(RecordBuilder<FHeroItemDescribeDefine>& record);
};

using FArmorDescribeDefine = FCommonItemDescribeDefineBase;
using FSuiteDescribeDefine = FCommonItemDescribeDefineBase;
using FHeroCraftDescribeData = FCommonItemDescribeDefineBase;
using FWeaponDescribeDefine = FHeroItemDescribeDefine;

/// The description of a material, with the ways to get it.
struct FCultivateCraftDescribeDefine : FCommonItemDescribeDefineBase {

    Ptr<Sprite> _smallIcon;
    CultureText _article;
    std::vector<CultureText> _obtainWays;
    static void Describe(RecordBuilder<FCultivateCraftDescribeDefine>& record);
};

/// How a hero class is introduced: name, story and portraits.
struct FHeroDescribeDefine {
    const CultureText& GetTitle() const { return _title; }

    CultureText _title;
    CultureText _article;
    Ptr<Sprite> _smallHeadPicture;
    Ptr<Sprite> _mediumHeadPicture;
    Ptr<Sprite> _largeHeadPicture;
    Ptr<Sprite> _fullHeadPicture;
    Ptr<Sprite> _stateHeadPicture;
    Ptr<AnimationClip> _imageIdle;
    float _idleImageScale = 1;
    static void Describe(RecordBuilder<FHeroDescribeDefine>& record);
};

/// Holds a hero's description. Without a title of its own it takes its text ids from the name of its template.
class HeroDescribeSourceBranch : public RoleSourceBranch {
    ZORVAN_CLASS(HeroDescribeSourceBranch, RoleSourceBranch)
public:
    void OnFieldsRead() override;
    FHeroDescribeDefine* GetDescription() { return &_description; }

private:
    FHeroDescribeDefine _description;
};

/// Holds the description of a wand or a card.
class HeroItemDescribeSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(HeroItemDescribeSourceBranch, ItemSourceBranch)
public:
    FHeroItemDescribeDefine* GetDescription() { return &_description; }

private:
    FHeroItemDescribeDefine _description;
};

} // namespace Zorvan::Game
