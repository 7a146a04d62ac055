#pragma once

#include <string>

#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/stats/Modifier.h"
#include "tree/base/Describable.h"

namespace Zorvan::Game {

class AdvanceRuneSourceBranch;
class CardSourceBranch;
class ElementalRuneSourceBranch;

/// Provides the values of a rune for the description of its next rank. Each value consists of the current value, an
/// arrow and the next value.
class UpgradeModifierPropertyDescriptor : public IPropertyDescribable {
public:
    ModifierPropertyDescriptor currentDescriptor;
    ModifierPropertyDescriptor nextDescriptor;

    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Writes the description of a rune with ranks. If the rune is on offer, describes what picking it would change. If it
/// is mounted, describes its present effect.
class AdvanceRuneDescriptorLeaf : public HeroItemDescriptorLeaf {
    ZORVAN_CLASS(AdvanceRuneDescriptorLeaf, HeroItemDescriptorLeaf)
public:
    Ptr<AdvanceRuneSourceBranch> sourceBranch;

    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    /// Writes the description of a rune that is on offer.
    void DescribeLoot(HeroItemWidgetStream* stream, FProbe* probe);
    /// Writes one line about the mounted rune. The line is shown in the description of the item that the rune changes.
    void DescribeAffix(HeroItemWidgetStream* stream, FProbe* probe);
    /// Returns the text that describes the rune. If the rune has none, returns the text of the attribute that the rune
    /// changes.
    std::string GetArticle() const;
    static Color GetParentTitleColor() { return GetPropertyTextColor(); }
    /// Returns the view model of the item that the rune changes, or null.
    CommonSkillWidgetStream* GetParentSerializer(FProbe* probe) const;

private:
    const FHeroItemDescribeDefine* modifierDescriptionData = nullptr;

    /// Sets the title and the icon. If the rune has no icon, uses the icon of the item that the rune changes.
    void FillHeading(HeroItemWidgetStream* stream, const HeroItemWidgetStream* parent);
    /// Reports an error in the content, both in the log and in the description.
    void Warn(HeroItemWidgetStream* stream, const char* problem) const;
};

/// Writes the description of a rune that gives an element to a group of wands. While the rune is on offer, also
/// describes the second rune that is mounted with it, if there is one.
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
