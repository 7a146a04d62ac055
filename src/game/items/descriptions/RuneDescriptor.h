#pragma once

#include <string>

#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/stats/Modifier.h"
#include "tree/base/Describable.h"

namespace Zorvan::Game {

class AdvanceRuneSourceBranch;
class CardSourceBranch;
class ElementalRuneSourceBranch;

/// Fills the sentence of a rune that is about to rise: each value reads "now, mark, next".
class UpgradeModifierPropertyDescriptor : public IPropertyDescribable {
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    ModifierPropertyDescriptor& GetCurrent() { return currentDescriptor; }
    ModifierPropertyDescriptor& GetNext() { return nextDescriptor; }
    IPropertyDescribable* GetPieceDescribe() const { return currentDescriptor.pieceDescribePointer; }
    void SetPieceDescribe(IPropertyDescribable* value) { currentDescriptor.pieceDescribePointer = value; }
    IPropertyDescribable* GetParentDescribe() const { return currentDescriptor.parentDescribePointer; }
    void SetParentDescribe(IPropertyDescribable* value) { currentDescriptor.parentDescribePointer = value; }

private:
    ModifierPropertyDescriptor currentDescriptor;
    ModifierPropertyDescriptor nextDescriptor;
};

/// Describes a rune with ranks: on offer by what the pick would change, once mounted by what it gives.
class AdvanceRuneDescriptorLeaf : public HeroItemDescriptorLeaf {
    ZORVAN_CLASS(AdvanceRuneDescriptorLeaf, HeroItemDescriptorLeaf)
public:
    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    void DescribeLoot(HeroItemWidgetStream* stream, FProbe* probe);
    void DescribeAffix(HeroItemWidgetStream* stream, FProbe* probe);
    /// Its own sentence, or else that of the attribute which it raises.
    std::string GetArticle() const;
    static Color GetParentTitleColor() { return GetPropertyTextColor(); }
    /// The view model of the item that the rune attaches to.
    CommonSkillWidgetStream* GetParentSerializer(FProbe* probe) const;
    AdvanceRuneSourceBranch* GetSource() const { return sourceBranch; }
    void SetSource(AdvanceRuneSourceBranch* value) { sourceBranch = value; }

private:
    Ptr<AdvanceRuneSourceBranch> sourceBranch;
    const FHeroItemDescribeDefine* modifierDescriptionData = nullptr;

    /// Gives the stream its title and icon; the icon is the parent's when the rune has none.
    void FillHeading(HeroItemWidgetStream* stream, const HeroItemWidgetStream* parent);
    void Warn(HeroItemWidgetStream* stream, const char* problem) const;
};

/// Describes a rune that gives an element, together with the piece that it brings.
class ElementalRuneDescriptorLeaf : public HeroItemDescriptorLeaf {
    ZORVAN_CLASS(ElementalRuneDescriptorLeaf, HeroItemDescriptorLeaf)
public:
    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    void DescribePiece(HeroItemWidgetStream* stream, CardSourceBranch* pieceSource, FProbe* probe);
    ElementalRuneSourceBranch* GetSource() const { return sourceBranch; }
    void SetSource(ElementalRuneSourceBranch* value) { sourceBranch = value; }

private:
    Ptr<ElementalRuneSourceBranch> sourceBranch;
    HeroItemDescriptorLeaf* pieceSourceDescriptorLeaf = New<HeroItemDescriptorLeaf>();
    HeroItemWidgetStream* pieceDescribeSerializer = New<HeroItemWidgetStream>();
};

} // namespace Zorvan::Game
