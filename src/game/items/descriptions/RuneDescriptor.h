#pragma once

#include <string>

#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/stats/Modifier.h"
#include "tree/base/Describable.h"

namespace Zorvan::Game {

class AdvanceRuneSourceBranch;
class CardSourceBranch;
class ElementalRuneSourceBranch;

/// Tells the values of a rune whose rank is about to rise. Each value reads "now, mark, next".
class UpgradeModifierPropertyDescriptor : public IPropertyDescribable {
public:
    ModifierPropertyDescriptor currentDescriptor;
    ModifierPropertyDescriptor nextDescriptor;

    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Describes a rune with ranks. While it is on offer, the description tells what picking it would change; once it is
/// mounted, what it gives.
class AdvanceRuneDescriptorLeaf : public HeroItemDescriptorLeaf {
    ZORVAN_CLASS(AdvanceRuneDescriptorLeaf, HeroItemDescriptorLeaf)
public:
    Ptr<AdvanceRuneSourceBranch> sourceBranch;

    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    /// Describes the rune as an offer.
    void DescribeLoot(HeroItemWidgetStream* stream, FProbe* probe);
    /// Describes the mounted rune in one line, for the description of the item that it changes.
    void DescribeAffix(HeroItemWidgetStream* stream, FProbe* probe);
    /// Returns the sentence of the rune or, when it has none, that of the attribute which it raises.
    std::string GetArticle() const;
    static Color GetParentTitleColor() { return GetPropertyTextColor(); }
    /// Returns the view model of the item that the rune changes.
    CommonSkillWidgetStream* GetParentSerializer(FProbe* probe) const;

private:
    const FHeroItemDescribeDefine* modifierDescriptionData = nullptr;

    /// Fills in the title and the icon. A rune without an icon has that of the item which it changes.
    void FillHeading(HeroItemWidgetStream* stream, const HeroItemWidgetStream* parent);
    /// Reports a mistake in the content, in the log and in the description.
    void Warn(HeroItemWidgetStream* stream, const char* problem) const;
};

/// Describes a rune that gives an element to a group of wands, and the piece that comes with it.
class ElementalRuneDescriptorLeaf : public HeroItemDescriptorLeaf {
    ZORVAN_CLASS(ElementalRuneDescriptorLeaf, HeroItemDescriptorLeaf)
public:
    Ptr<ElementalRuneSourceBranch> sourceBranch;

    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    void DescribePiece(HeroItemWidgetStream* stream, CardSourceBranch* pieceSource, FProbe* probe);

private:
    HeroItemDescriptorLeaf* pieceSourceDescriptorLeaf = New<HeroItemDescriptorLeaf>();
    HeroItemWidgetStream* pieceDescribeSerializer = New<HeroItemWidgetStream>();
};

} // namespace Zorvan::Game
