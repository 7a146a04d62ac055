/*
 * Writes weapons and armor into the view model in fixed steps: holder, flags, levels and quality,
 * attributes, and finally state. Subclasses change single steps and mostly call the base step
 * first, while armor appends its suite after all of them. Attribute texts come from
 * CommonAttributeDescriptorLeaf, with a format chosen by the calling step.
 */
#include "game/items/descriptions/CultivateEquipDescriptor.h"

#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/items/descriptions/SentenceDefineAsset.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/CultivateEquip.h"
#include "game/items/equipment/Suite.h"
#include "game/items/equipment/Weapon.h"
#include "game/stats/EquipAttribute.h"
#include "game/stats/SuiteAffix.h"

namespace Zorvan::Game {

// The steps of FillDetails use the result without a check, so the described leaf has to be a piece
// of equipment.
CultivateEquipLeaf* CultivateEquipDescriptorLeaf::GetEquip() const { return Cast<CultivateEquipLeaf>(GetChunkLeaf()); }

void CultivateEquipDescriptorLeaf::FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) {
    FillHolder(stream, probe);
    FillEquipInfo(stream, probe);
    FillProperty(stream, probe);
    // This reaches the virtual FillMainAttribute and FillSubAttributes, so a subclass can replace
    // either one and keep the order.
    FillAttribute(stream, probe);
    FillState(stream, GetEquip()->GetState());
}

void CultivateEquipDescriptorLeaf::FillHolder(CultivateItemWidgetStream* stream, FProbe*) {
    stream->holderPawnClass = GetEquip()->GetHolderClass();
}

void CultivateEquipDescriptorLeaf::FillEquipInfo(CultivateItemWidgetStream* stream, FProbe*) {
    stream->lockableFlag = true;
    stream->equipableFlag = true;
    stream->upgradableFlag = true;
}

void CultivateEquipDescriptorLeaf::FillProperty(CultivateItemWidgetStream* stream, FProbe* probe) {
    stream->mainValue = GetEquip()->GetMainLevel();
    stream->subValue = GetEquip()->GetSubLevel();
    stream->SetQuality(GetEquip()->GetQuality(probe));
}

void CultivateEquipDescriptorLeaf::FillAttribute(CultivateItemWidgetStream* stream, FProbe* probe) {
    // The main attribute comes first because it sets the article, to which the other attributes
    // are then added.
    FillMainAttribute(stream, probe);
    FillSubAttributes(stream, probe);
}

void CultivateEquipDescriptorLeaf::FillMainAttribute(CultivateItemWidgetStream* stream, FProbe*) {
    stream->SetAttributeArticle(GetAttributeValueText(
        GetEquip()->mainAttributeLeaf, SentenceDefineAsset::Get()->GetCultivateItemAttributeFormat().main));
}

void CultivateEquipDescriptorLeaf::FillSubAttributes(CultivateItemWidgetStream* stream, FProbe*) {
    // The lines follow the order of the list. A null entry is passed on as an empty text.
    for (EquipAttributeLeaf* attribute : GetEquip()->subAttributeList)
        stream->AddAttributeArticle(
            GetAttributeValueText(attribute, SentenceDefineAsset::Get()->GetCultivateItemAttributeFormat().sub));
}

std::string CultivateEquipDescriptorLeaf::GetAttributeValueText(EquipAttributeLeaf* attribute,
                                                                const CultureText& format) {
    if (!attribute) return {};
    // The source's asset supplies the title and decides between a percentage and a whole number.
    return CommonAttributeDescriptorLeaf::FormatAttribute(format, attribute, attribute->GetSource()->_asset);
}

void WeaponDescriptorLeaf::FillEquipInfo(CultivateItemWidgetStream* stream, FProbe* probe) {
    CultivateEquipDescriptorLeaf::FillEquipInfo(stream, probe);
    // The base step leaves this flag alone, so weapons and armor each set their own value.
    stream->largeIconFlag = true;
}

void WeaponDescriptorLeaf::FillProperty(CultivateItemWidgetStream* stream, FProbe* probe) {
    CultivateEquipDescriptorLeaf::FillProperty(stream, probe);
    if (const auto* weapon = Cast<WeaponLeaf>(GetEquip()))
        stream->careerSourceAsset = weapon->defineData->careerSource.Get();
}

// This replaces the base step and does not call it, as the base would write the title as well.
void WeaponDescriptorLeaf::FillMainAttribute(CultivateItemWidgetStream* stream, FProbe*) {
    // The format leaves out {0}, the title, so an attribute with the value text "120" is written
    // as just "120". It is built once, on the first call.
    static const CultureText valueAlone({}, "{1}", "{1}");
    stream->SetAttributeArticle(GetAttributeValueText(GetEquip()->mainAttributeLeaf, valueAlone));
}

void ArmorDescriptorLeaf::FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) {
    CultivateEquipDescriptorLeaf::FillDetails(stream, probe);
    // The suite comes last, after the base has written every other part.
    FillSuite(stream, probe);
}

void ArmorDescriptorLeaf::FillEquipInfo(CultivateItemWidgetStream* stream, FProbe* probe) {
    CultivateEquipDescriptorLeaf::FillEquipInfo(stream, probe);
    stream->largeIconFlag = false;
}

void ArmorDescriptorLeaf::FillProperty(CultivateItemWidgetStream* stream, FProbe* probe) {
    CultivateEquipDescriptorLeaf::FillProperty(stream, probe);
    if (const auto* armor = Cast<ArmorLeaf>(GetEquip())) stream->potentialPercent = armor->GetPotential();
}

void ArmorDescriptorLeaf::FillSuite(CultivateItemWidgetStream* stream, FProbe* probe) {
    const auto* armor = Cast<ArmorLeaf>(GetEquip());
    const FSuiteData* suite = armor ? armor->defineData->suiteDefineData : nullptr;
    // Armor without a suite leaves the suite fields as Describe cleared them.
    if (!suite) return;
    stream->suiteIconSprite = suite->descriptionData->_icon;
    stream->suiteTitleString = suite->descriptionData->_title.GetText();

    // The result is null if the probe carries another kind of context, and the effects then keep
    // the normal quality.
    const auto* context = Cast<FHeroItemDescribeProbeContext>(probe);
    // A suite has up to two effects here, and a missing one is skipped without ending the loop.
    for (const int index : {0, 1}) {
        const SuiteAffixLeaf* affix = armor->GetSuiteAffix(index);
        if (!affix) continue;
        ItemQuality quality = ItemQuality::Normal;
        // If the context asks for the count and only the first effect is mounted, the first gets
        // Suite and the second Invalid. Without that request both stay Normal.
        if (context && context->showSuiteCount)
            quality = armor->IsSuiteAffixMounted(affix) ? ItemQuality::Suite : ItemQuality::Invalid;
        HeroItemWidgetStream* lines = stream->GetAffixSerializer();
        // The effect writes its own text into this stream, so Describe has to run before the
        // article is read for the suite line.
        affix->GetDescriptor()->Describe(lines, probe);
        stream->AddSuiteArticle(lines->GetArticle().text, affix->GetSource()->armorMountRequire, quality);
    }
}

} // namespace Zorvan::Game
