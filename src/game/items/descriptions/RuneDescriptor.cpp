/*
 * Writes the descriptions of runes, with one form for loot and another for the remaining cases.
 * For an advance rune, loot shows the values of the present rank and of the rank after the pick,
 * while the other form shows the mounted rank. An elemental rune puts its sentence into a frame
 * and adds either the line of its card or a hint. Both kinds clear the stream first and then fill
 * it, so nothing from an earlier description remains in the lines.
 */
#include "game/items/descriptions/RuneDescriptor.h"

#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"
#include "game/items/ItemChunk.h"
#include "game/items/cards/AdvanceRune.h"
#include "game/items/cards/Card.h"
#include "game/items/cards/ElementalRune.h"
#include "game/items/descriptions/AutoFillDescription.h"
#include "game/items/descriptions/SentenceDefineAsset.h"

namespace Zorvan::Game {

namespace {

/// Returns the quality that is `ranks` steps higher, but at most Apex.
ItemQuality RaiseQuality(ItemQuality quality, int ranks) {
    // The ranks are added to the number of the quality, and the sum is cut off at Apex. Two ranks
    // above the value just below Apex therefore still give Apex.
    return static_cast<ItemQuality>(std::min(static_cast<int>(quality) + ranks, static_cast<int>(ItemQuality::Apex)));
}

// Reads both value lists at the same index, so their entries have to match rank by rank. The
// parent pointer is left for the caller to set.
ModifierPropertyDescriptor DescribeRank(const FAdvanceModifierDefine& define, int rank) {
    ModifierPropertyDescriptor descriptor(CollectionExtention::Get(define._valueRanks, rank),
                                          CollectionExtention::Get(define._valueHighRanks, rank));
    descriptor.pieceDescribePointer = define.GetPieceRuneSource();
    return descriptor;
}

} // namespace

// Asks the descriptors of both ranks for the same property and joins the answers. With "10" now
// and "15" next, the result is "10", the upgrade mark and "15", separated by spaces. If the next
// rank does not know the property, the current answer stands alone.
std::string UpgradeModifierPropertyDescriptor::DescribeProperty(const std::string& propertyName,
                                                                const std::string& className, FProbe* probe) {
    const std::string current = currentDescriptor.DescribeProperty(propertyName, className, probe);
    const std::string next = nextDescriptor.DescribeProperty(propertyName, className, probe);
    // Shows no arrow if the value stays the same at the next rank.
    if (next == NoProperty || next == current) return current;
    return current + " " + SentenceDefineAsset::Get()->GetUpgradeMark() + " " + next;
}

void AdvanceRuneDescriptorLeaf::Describe(WidgetStream* stream, FProbe* probe) {
    auto* view = Cast<HeroItemWidgetStream>(stream);
    if (!view) return;
    BattleAttributeSourceAsset* attribute = sourceBranch->GetModifier()->_asset;
    // DescribeAffix and DescribeLoot fall back on this description, so it must be set before
    // either runs. Without an attribute it becomes null, which drops the pointer from an earlier
    // call.
    modifierDescriptionData = attribute ? &attribute->_description : nullptr;
    view->Clear(probe);
    FillTag(view, probe);
    // Outside of loot, the steps for the price and the heading are skipped.
    if (!FHeroItemDescribeProbeContext::IsLoot(probe)) return DescribeAffix(view, probe);
    FillCard(view, probe);
    DescribeLoot(view, probe);
}

void AdvanceRuneDescriptorLeaf::DescribeLoot(HeroItemWidgetStream* stream, FProbe* probe) {
    const auto* parent = Cast<HeroItemWidgetStream>(GetParentSerializer(probe));
    // The heading comes before the checks, so a warning still appears with the title and icon that
    // could be found. It accepts a null parent.
    FillHeading(stream, parent);
    if (!parent) return Warn(stream, "parent not found.");

    const FAdvanceModifierDefine& define = *sourceBranch->GetModifier();
    const auto* owned = Cast<AdvanceModifierLeaf>(sourceBranch->GetMountedLeaf());
    if (owned && !owned->HasNextRank()) return Warn(stream, "rank out of range.");
    // Checked before DescribeRank reads the list.
    if (define._valueRanks.empty()) return Warn(stream, "value is empty.");

    // A mounted rune at rank index 1 with an addition of 2 compares ranks 1 and 3. A rune that is
    // not mounted uses index 0 for both.
    const int rank = owned ? owned->rankIndex : 0, nextRank = owned ? rank + owned->GetRankAddition() : 0;
    UpgradeModifierPropertyDescriptor upgrade;
    upgrade.currentDescriptor = DescribeRank(define, rank);
    upgrade.nextDescriptor = DescribeRank(define, nextRank);
    if (parent->descriptorPointer)
        upgrade.currentDescriptor.parentDescribePointer = parent->descriptorPointer->GetSkill();
    // A new rune has no earlier rank to compare with, so it takes its values straight from the
    // first descriptor and shows no arrow. Both choices point into the local object, which lives
    // until the article is filled.
    IPropertyDescribable* values = &upgrade;
    if (!owned) values = &upgrade.currentDescriptor;

    const SentenceDefineAsset* sentences = SentenceDefineAsset::Get();
    const CultureText& heading = owned ? sentences->GetAdvanceRuneUpgrade() : sentences->GetAdvanceRuneAttach();
    // Uses the rank after the pick, so the offer already has the quality that the player will get.
    const ItemQuality quality = RaiseQuality(sourceBranch->GetQuality(probe), nextRank);
    stream->SetArticle(heading.Fill(ToColorText(parent->GetTitle(), GetParentTitleColor())));
    stream->AddArticle(FillArticle(GetArticle(), values, stream, probe), quality);
    stream->SetQuality(quality);
}

// Describes the rank as it is now, with values from GetSkill instead of a pair of ranks. If no
// advance modifier is mounted, no article is written and the quality stays as it was.
void AdvanceRuneDescriptorLeaf::DescribeAffix(HeroItemWidgetStream* stream, FProbe* probe) {
    const auto* owned = Cast<AdvanceModifierLeaf>(sourceBranch->GetMountedLeaf());
    if (!owned) return;
    const ItemQuality quality = RaiseQuality(sourceBranch->GetQuality(probe), owned->rankIndex);
    stream->SetArticle(FillArticle(GetArticle(), GetSkill(), stream, probe), quality);
    stream->SetQuality(quality);
}

// The title comes from the rune's own description if it has a valid one, and otherwise from the
// attribute. The icon has a different fallback, which is the parent item.
void AdvanceRuneDescriptorLeaf::FillHeading(HeroItemWidgetStream* stream, const HeroItemWidgetStream* parent) {
    const FHeroItemDescribeDefine* own = GetDescription();
    const FHeroItemDescribeDefine* titled = own && own->_title.IsValid() ? own : modifierDescriptionData;
    // Clear keeps the old descriptor, so it has to be replaced here.
    stream->descriptorPointer = this;
    if (titled) stream->SetTitle(titled->_title.GetText());
    if (own && own->_icon) return stream->SetIcon(own->_icon);
    if (!parent) return;
    // The size flag goes along with the parent's icon. A rune with its own icon returns earlier
    // and keeps the flag that Clear set to false.
    stream->SetIcon(parent->GetIcon());
    stream->largeIconFlag = parent->largeIconFlag;
}

// Sends the same message to the log and to the main line, where the Invalid quality sets it apart
// by color. The quality of the stream itself does not change.
void AdvanceRuneDescriptorLeaf::Warn(HeroItemWidgetStream* stream, const char* problem) const {
    const std::string message = Concat("'", AutoFillDescriptionLibrary::GetAssetName(*sourceBranch), "' ", problem);
    Log::Warning(message);
    stream->SetArticle(message, ItemQuality::Invalid);
}

// Chosen separately from the title, so the two can come from different descriptions. The result is
// empty if neither source exists.
std::string AdvanceRuneDescriptorLeaf::GetArticle() const {
    const FHeroItemDescribeDefine* own = GetDescription();
    if (own && own->_article.detail.IsValid()) return own->_article.detail.GetText();
    return modifierDescriptionData ? modifierDescriptionData->_article.detail.GetText() : std::string();
}

// Returns null if the attachment leads to no item, which DescribeLoot reports as a missing parent.
CommonSkillWidgetStream* AdvanceRuneDescriptorLeaf::GetParentSerializer(FProbe* probe) const {
    const CommonItemChunk* item = SkillAddressLibrary::GetItem(sourceBranch->GetModifier()->_attachment);
    return item ? item->GetDescribeSerializer(probe) : nullptr;
}

void ElementalRuneDescriptorLeaf::Describe(WidgetStream* stream, FProbe* probe) {
    auto* view = Cast<HeroItemWidgetStream>(stream);
    // An invalid descriptor leaves the stream untouched, because this check comes before the
    // clear. The code below relies on it when it uses the description without a null check.
    if (!view || !IsValid()) return;
    view->Clear(probe);
    FillInfo(view, probe);
    FillTag(view, probe);

    CardSourceBranch* piece = sourceBranch->GetItem() ? sourceBranch->GetItem()->GetCardSource() : nullptr;
    // The title of the card is preferred, and the rune's own title is used if there is no card or
    // it has no description.
    const FHeroItemDescribeDefine* named =
        piece && piece->GetDescription() ? piece->GetDescription() : GetDescription();
    const std::string name = ToElementalColorText(named->_title.GetText(), sourceBranch->GetRune()._elemental);
    const std::string sentence = GetDescription()->_article.detail.Fill(name);
    const SentenceDefineAsset* sentences = SentenceDefineAsset::Get();
    const bool isLoot = FHeroItemDescribeProbeContext::IsLoot(probe);
    const CultureText& frame = isLoot ? sentences->GetElementRuneAttach() : sentences->GetElementRuneSummary();
    // The name was put into the sentence, and the sentence now goes into the frame. FillArticle
    // runs last, so it also replaces placeholders that came in with the frame.
    view->SetArticle(FillArticle(frame.Fill(sentence), GetSkill(), view, probe));
    if (isLoot)
        DescribePiece(view, piece, probe);
    else
        view->AddArticle(sentences->GetElementRuneHint().Fill(name));
}

// Describes the card with a helper descriptor and a helper stream that later calls reuse. The
// skill and the description must both be set before Describe, or it would work with those of the
// previous card. Without a card, no line is added.
void ElementalRuneDescriptorLeaf::DescribePiece(HeroItemWidgetStream* stream, CardSourceBranch* pieceSource,
                                                FProbe* probe) {
    if (!pieceSource) return;
    pieceSourceDescriptorLeaf->SetSkill(pieceSource->GetRune());
    pieceSourceDescriptorLeaf->SetDescription(pieceSource->GetDescription());
    pieceSourceDescriptorLeaf->Describe(pieceDescribeSerializer, probe);
    stream->AddArticleOf(*pieceDescribeSerializer);
}

} // namespace Zorvan::Game
