/*
 * Builds the descriptions of cards, wands and weapons in a HeroItemWidgetStream.
 * HeroItemDescriptorLeaf::Describe clears the view and runs a fixed series of fill steps, some of
 * which WeaponBattleDescriptorLeaf overrides. The main text and the wand lines go through
 * FillArticle, which first replaces [keywords] and then {properties}. ShopConsumeDescriptorLeaf
 * wraps the descriptor of a card and adds the price. Most steps add nothing when the object they
 * need is absent, so one descriptor can serve different kinds of items.
 */
#include "game/items/descriptions/HeroItemDescriptor.h"

#include "framework/basics/NumberExtention.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/ItemChunk.h"
#include "game/items/cards/Card.h"
#include "game/items/cards/CommonRune.h"
#include "game/items/cards/ShopConsume.h"
#include "game/items/descriptions/PropertyTextColorDefineAsset.h"
#include "game/items/descriptions/SentenceDefineAsset.h"
#include "game/items/equipment/CultivateEquip.h"
#include "game/items/wands/CardWand.h"
#include "game/items/wands/HeroWand.h"
#include "game/items/wands/WandBehavior.h"
#include "game/player/HeroInventory.h"
#include "game/player/HeroItemGroup.h"
#include "game/roles/heroes/Hero.h"
#include "game/shell/GameSystem.h"
#include "game/spells/CooldownCondition.h"
#include "game/stats/AttackAttribute.h"
#include "game/stats/EquipAttribute.h"
#include "game/stats/Modifier.h"
#include "game/stats/ModifierBoard.h"
#include "game/stats/ValueTexts.h"
#include "game/stats/VesselBattle.h"
#include "game/stats/WandStatistic.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

Color HeroItemDescriptorLeaf::GetPropertyTextColor() {
    return ValueTexts::ColorOf(&PropertyTextColorDefineAsset::GetCommon);
}
Color HeroItemDescriptorLeaf::GetElementalTextColor(EElemental element) { return ValueTexts::ColorOf(element); }

// Replaces each [keyword] by its title. A doubled bracket is an escape: "[[raw]]" does not match
// the pattern and ends up as "[raw]". If words is given, it collects the keywords as they are
// written in the sentence.
std::string HeroItemDescriptorLeaf::FillWithKeyword(const std::string& sentence,
                                                    const ItemKeywordDictionary& keywordDict, bool markUnderline,
                                                    std::set<std::string>* words) {
    static const Pattern keyword(R"((?<!\[)\[([^\[\]]*)\](?!\]))");
    const std::string filled = keyword.ReplaceAll(sentence, [&](const Pattern::Match& match) {
        if (words) words->insert(match.groups[1]);
        const ItemKeywordPair& entry = keywordDict.GetKeywordData(match.groups[1]);
        // A keyword that is not in the dictionary has an entry with an empty keyword, and its
        // place in the text gets an empty title.
        const std::string title = entry.keyword.empty() ? std::string() : entry.title.GetText();
        return markUnderline ? ToUnderline(title) : title;
    });
    // Has to run after the replacement. If the escapes were resolved first, the pattern would take
    // "[raw]" for a keyword.
    return Replace(Replace(filled, "[[", "["), "]]", "]");
}

// Keywords come before properties, so {properties} inside a keyword's title are filled too, while
// brackets in a property's value are not read as keywords. Without a describer, {properties} stay
// in the text.
std::string HeroItemDescriptorLeaf::FillArticle(const std::string& article, IPropertyDescribable* describer,
                                                WidgetStream* stream, FProbe* probe) {
    // Used when there is no GameSystem, for example when no game is running.
    static const ItemKeywordDictionary noKeywords;
    const auto* context = Cast<FHeroItemDescribeProbeContext>(probe);
    auto* view = Cast<HeroItemWidgetStream>(stream);
    // Keywords are underlined unless the context turns it off; without a context they are
    // underlined. They are collected only if the stream is a HeroItemWidgetStream.
    const std::string text =
        FillWithKeyword(article, GameSystem::Get() ? GameSystem::Get()->GetItemKeywords() : noKeywords,
                        !context || context->showUnderline, view ? &view->keywordList : nullptr);
    return describer ? FillProperties(text, *describer, parameterList, probe) : text;
}

void HeroItemDescriptorLeaf::Construct() {
    CommonItemDescriptorLeaf::Construct();
    ReadParameters();
}

void HeroItemDescriptorLeaf::SetDescription(const FHeroItemDescribeDefine* value) {
    descriptionDefineData = value;
    ReadParameters();
}

// Rebuilds the names from the current description, so it runs both at construction and when the
// description changes.
void HeroItemDescriptorLeaf::ReadParameters() {
    parameterList.clear();
    if (!descriptionDefineData) return;
    // Properties refer to parameters by index, so a null entry must keep its place as an empty
    // name. With the parameters A, null and B, {2.cooldown} still refers to B.
    for (const Ptr<ItemParameterPropertyAsset>& parameter : descriptionDefineData->parameters)
        parameterList.push_back(parameter ? parameter->GetName() : std::string());
}

// Keeps the skill even if it is not a SkillBranch. In that case the object of the descriptor does
// not change, and steps that use GetObject do not see the new skill.
void HeroItemDescriptorLeaf::SetSkill(IPropertyDescribable* value) {
    thisSkill = value;
    if (auto* branch = dynamic_cast<SkillBranch*>(value)) SetObject(branch);
}

SkillLeaf* HeroItemDescriptorLeaf::GetChunkLeaf() const {
    return GetItemRootBranch() ? GetItemRootBranch()->GetLeaf() : nullptr;
}

// Asks thisSkill, while the tags below come from GetObject. An item that cannot tell its quality
// counts as Normal.
ItemQuality HeroItemDescriptorLeaf::GetQuality(FProbe* probe) {
    auto* info = dynamic_cast<IItemInfoDescribable*>(thisSkill);
    return info ? info->GetQuality(probe) : ItemQuality::Normal;
}

TagDescribes HeroItemDescriptorLeaf::GetTagDescribes(FProbe* probe) {
    auto* info = Cast<IItemInfoDescribable>(GetObject());
    return info ? info->GetTagDescribes(probe) : TagDescribes();
}

// The view is cleared before the description is checked, so an item without one shows a cleared
// view and not the previous item. The order of the steps is also the order of the added lines:
// wand values, element, then modifiers.
void HeroItemDescriptorLeaf::Describe(WidgetStream* stream, FProbe* probe) {
    auto* view = Cast<HeroItemWidgetStream>(stream);
    if (!view) return;
    view->Clear(probe);
    if (!descriptionDefineData) return;
    FillInfo(view, probe);
    FillCard(view, probe);
    FillTag(view, probe);
    FillMainArticle(view, probe);
    FillSubArticle(view, probe);
    // An item on offer is not yet among the hero's items, so no element line is added for it.
    if (!FHeroItemDescribeProbeContext::IsLoot(probe)) FillElemental(view, probe);
    FillModifiers(view, probe);
}

void HeroItemDescriptorLeaf::FillInfo(HeroItemWidgetStream* stream, FProbe*) {
    // ShopConsumeDescriptorLeaf compares this pointer to find out whether the view already shows
    // its card.
    stream->descriptorPointer = this;
    stream->SetIcon(descriptionDefineData->_icon);
    stream->SetTitle(descriptionDefineData->_title.GetText());
}

void HeroItemDescriptorLeaf::FillTag(HeroItemWidgetStream* stream, FProbe* probe) {
    stream->SetQuality(GetQuality(probe));
    stream->tagItr = GetTagDescribes(probe);
}

// Only a card that has a consume shows a price.
void HeroItemDescriptorLeaf::FillCard(HeroItemWidgetStream* stream, FProbe* probe) {
    const auto* card = dynamic_cast<CardBranch*>(thisSkill);
    if (CommonConsumeLeaf* consume = card ? card->GetLeaf()->GetConsume() : nullptr)
        consume->DescribePrice(stream, probe);
}

void HeroItemDescriptorLeaf::FillMainArticle(HeroItemWidgetStream* stream, FProbe* probe) {
    stream->SetArticle(FillArticle(descriptionDefineData->_article.detail.GetText(), thisSkill, stream, probe));
}

// Adds up to three lines: attack speed, cooldown and mana cost. The wand is either the described
// item itself or the wand of the described card. Without a wand or its statistic, no line is
// added.
void HeroItemDescriptorLeaf::FillSubArticle(HeroItemWidgetStream* stream, FProbe* probe) {
    const HeroWandLeafBase* wand = nullptr;
    if (const auto* branch = dynamic_cast<HeroWandBranch*>(thisSkill)) wand = branch->GetLeaf();
    if (const auto* card = dynamic_cast<CardBranch*>(thisSkill)) wand = card->GetLeaf()->GetWand();
    const FHeroWandStatisticDefine* statistic =
        wand && wand->wandDefineData ? wand->wandDefineData->statisticData : nullptr;
    const SentenceDefineAsset* sentences = SentenceDefineAsset::Get();
    if (!statistic || !sentences) return;

    // The number is colored and inserted first, and the whole line then goes through FillArticle.
    // In this way the keywords of the sentence and of the remark are replaced and collected as
    // well.
    auto addLine = [&](const CultureText& sentence, const std::string& number, const CultureText* remark) {
        const std::string line = sentence.Fill(ToPropertyColorText(number)) + (remark ? remark->GetText() : "");
        stream->AddArticle(FillArticle(line, thisSkill, stream, probe));
    };
    // A scale up to this limit counts as zero: 0.00005 gets no remark about scaling, 0.5 gets one.
    constexpr float leastScale = 0.0001f;
    const ManaCostBehaviorLeaf* mana = wand->GetManaCostBehavior();
    if (const AttackSpeedBehaviorLeaf* speed = wand->GetAttackSpeedBehavior()) {
        const bool isScaled = statistic->_attackSpeedScale > leastScale;
        addLine(sentences->GetWandAttackSpeed(), NumberExtention::ToText(speed->GetAttackSpeed()),
                isScaled ? &sentences->GetWandAttackSpeedScale() : nullptr);
    }
    if (const CooldownConditionLeaf* cooldown = wand->GetCooldownBehavior()) {
        // A wand that costs mana also has a cooldown, so that a held button does not use mana in every frame. This
        // cooldown is described only if the hero's attributes can change it.
        const bool isScaled = statistic->_cooldownScale > leastScale;
        if (isScaled || !mana)
            addLine(sentences->GetWandCooldown(), NumberExtention::ToTextWith2Decimal(cooldown->GetDuration()),
                    isScaled ? &sentences->GetWandCooldownScale() : nullptr);
    }
    if (mana) addLine(sentences->GetWandManaCost(), NumberExtention::ToText(mana->GetPrice()), nullptr);
}

// Names the card that gives its element to the item's group, with the title in the color of that
// element. If the group has no such behavior, or the card has no item as its owner, no line is
// added.
void HeroItemDescriptorLeaf::FillElemental(HeroItemWidgetStream* stream, FProbe* probe) {
    const ItemGroupElementalBehaviorLeaf* behavior = HeroItemGroupLibrary::GetGroupElementalBehavior(GetSkillObject());
    const auto* card =
        Cast<CommonItemChunk>(behavior && behavior->cardBranch ? behavior->cardBranch->GetOwner() : nullptr);
    if (!card) return;
    const std::string title =
        ToElementalColorText(card->GetDescribeSerializer(probe)->GetTitle(), behavior->elementalType);
    stream->AddArticle(SentenceDefineAsset::Get()->GetElementRuneAffectWand().Fill(title));
}

// Adds the lines of the runes behind the item's modifiers. A modifier leads to its rune source,
// and that to the item in the hero's inventory. If the hero does not carry that item, the modifier
// adds no lines.
void HeroItemDescriptorLeaf::FillModifiers(HeroItemWidgetStream* stream, FProbe* probe) {
    ModifierBoardLeaf* board = IModifierBoardProperty::GetBoard(GetObject());
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    if (!board || !inventory) return;
    for (const Ptr<ModifierLeaf>& modifier : board->GetAffixes()) {
        const CommonRuneSourceBranch* rune = modifier ? modifier->GetRuneSource() : nullptr;
        if (CommonItemChunk* item = rune ? inventory->FindItem(rune->GetItemSource()) : nullptr) {
            // The board has one serializer for all its modifiers. It is cleared for each rune, and
            // its lines must be copied to the stream before the next rune reuses it.
            HeroItemWidgetStream* lines = board->GetDescribeSerializer();
            lines->Clear(probe);
            item->Describe(lines, probe);
            stream->AddArticleOf(*lines);
        }
        // A rank index of 0 counts as one affix, so modifiers with the indexes 0 and 2 add 1 + 3 =
        // 4. This does not depend on whether the rune was found above.
        if (const auto* advance = Cast<AdvanceModifierLeaf>(modifier)) stream->affixCount += advance->rankIndex + 1;
    }
}

void ShopConsumeDescriptorLeaf::Describe(WidgetStream* stream, FProbe* probe) {
    auto* view = Cast<HeroItemWidgetStream>(stream);
    if (!view) return;
    // A card that was sold keeps its old description. A new description would be about the card's next rank.
    const auto* shop = Cast<ShopConsumeLeaf>(consumePtr);
    // The old description stays only if the card is sold and the view still shows this same card.
    // A view that last showed something else is filled even for a sold card.
    if (!cardDescriptorLeaf)
        view->Clear(probe);
    else if (!shop || !shop->IsSold() || view->descriptorPointer != cardDescriptorLeaf)
        cardDescriptorLeaf->Describe(view, probe);
    // Comes last, because describing the card clears the view. It also runs for a sold card, whose
    // description is left alone.
    if (consumePtr) consumePtr->DescribePrice(view, probe);
}

// Describe clears the view before it calls this step, so the two flags have to be set here for
// each description.
void WeaponBattleDescriptorLeaf::FillInfo(HeroItemWidgetStream* stream, FProbe* probe) {
    HeroItemDescriptorLeaf::FillInfo(stream, probe);
    stream->largeIconFlag = true;
    stream->hasDetail = true;
}

// Replaces the text from the description by the weapon's attack value. The hero is the class named
// in the probe, or the current hero if the probe has no such context.
void WeaponBattleDescriptorLeaf::FillMainArticle(HeroItemWidgetStream* stream, FProbe* probe) {
    const auto* context = Cast<FHeroPawnProbeContext>(probe);
    const HeroCultivationLeaf* cultivation = context
                                                 ? CultivateStateLeaf::Get()->GetCultivation(context->heroClass.Get())
                                                 : HeroCultivationLeaf::Get(HeroBranch::Get());
    const auto* weapon = dynamic_cast<CultivateEquipLeaf*>(GetSkill());
    // If the hero's progress, the weapon or its main attribute is absent, no article is set.
    if (!cultivation || !weapon || !weapon->mainAttributeLeaf) return;
    // The attack attribute comes from the hero's battle values, while the source asset comes from
    // the weapon's main attribute.
    stream->SetArticle(CommonAttributeDescriptorLeaf::FormatAttribute(
        SentenceDefineAsset::Get()->GetCultivateItemAttributeFormat().dungeon,
        cultivation->vesselBattleLeaf->GetWeaponAttackAttribute(), weapon->mainAttributeLeaf->GetSource()->_asset));
}

} // namespace Zorvan::Game
