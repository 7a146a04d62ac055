#include "game/items/descriptions/CultivateItemDescriptor.h"

#include "framework/basics/NumberExtention.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/items/descriptions/SentenceDefineAsset.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/CultivateEquip.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/items/equipment/Suite.h"
#include "game/items/equipment/Weapon.h"
#include "game/stats/EquipAffix.h"
#include "game/stats/EquipAttribute.h"

namespace Zorvan::Game {

namespace {

const FCultivateItemAttributeFormat& GetAttributeFormats() {
    return SentenceDefineAsset::Get()->GetCultivateItemAttributeFormat();
}

} // namespace

void CultivateItemDescriptorBase::Describe(WidgetStream* stream, FProbe* probe) {
    auto* view = Cast<CultivateItemWidgetStream>(stream);
    if (!view) return;
    view->Clear(probe);
    view->descriptorPointer = this;
    FillInfo(view, probe);
    FillDetails(view, probe);
}

void CultivateItemDescriptorBase::FillInfo(CultivateItemWidgetStream* stream, FProbe*) {
    if (!descriptionDefineData) return;
    stream->SetIcon(descriptionDefineData->_icon);
    stream->SetTitle(descriptionDefineData->GetTitle().GetText());
}

void CultivateItemDescriptorLeaf::FillState(CultivateItemWidgetStream* stream, const CultivateItemStateLeaf* state) {
    stream->newFlag = state->newFlag;
    stream->lockedFlag = state->lockedFlag;
}

// Equipment.

CultivateEquipLeaf* CultivateEquipDescriptorLeaf::GetEquip() const { return Cast<CultivateEquipLeaf>(GetChunkLeaf()); }

void CultivateEquipDescriptorLeaf::FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) {
    FillHolder(stream, probe);
    FillEquipInfo(stream, probe);
    FillProperty(stream, probe);
    FillAttribute(stream, probe);
    FillState(stream, GetEquip()->GetState());
}

void CultivateEquipDescriptorLeaf::FillHolder(CultivateItemWidgetStream* stream, FProbe*) {
    stream->SetHolderClass(GetEquip()->GetHolderClass());
}

void CultivateEquipDescriptorLeaf::FillEquipInfo(CultivateItemWidgetStream* stream, FProbe*) {
    stream->lockableFlag = true;
    stream->equipableFlag = true;
    stream->upgradableFlag = true;
}

void CultivateEquipDescriptorLeaf::FillProperty(CultivateItemWidgetStream* stream, FProbe* probe) {
    stream->SetMainLevel(GetEquip()->GetMainLevel());
    stream->SetSubLevel(GetEquip()->GetSubLevel());
    stream->SetQuality(GetEquip()->GetQuality(probe));
}

void CultivateEquipDescriptorLeaf::FillAttribute(CultivateItemWidgetStream* stream, FProbe* probe) {
    FillMainAttribute(stream, probe);
    FillSubAttributes(stream, probe);
}

void CultivateEquipDescriptorLeaf::FillMainAttribute(CultivateItemWidgetStream* stream, FProbe*) {
    stream->SetAttributeArticle(GetAttributeValueText(GetEquip()->mainAttributeLeaf, GetAttributeFormats().main));
}

void CultivateEquipDescriptorLeaf::FillSubAttributes(CultivateItemWidgetStream* stream, FProbe*) {
    for (EquipAttributeLeaf* attribute : GetEquip()->GetSubAttributes())
        stream->AddAttributeArticle(GetAttributeValueText(attribute, GetAttributeFormats().sub));
}

std::string CultivateEquipDescriptorLeaf::GetAttributeValueText(EquipAttributeLeaf* attribute,
                                                                const CultureText& format) {
    if (!attribute) return {};
    return CommonAttributeDescriptorLeaf::FormatAttribute(format, attribute, attribute->GetSource()->_asset);
}

void WeaponDescriptorLeaf::FillEquipInfo(CultivateItemWidgetStream* stream, FProbe* probe) {
    CultivateEquipDescriptorLeaf::FillEquipInfo(stream, probe);
    stream->largeIconFlag = true;
}

void WeaponDescriptorLeaf::FillProperty(CultivateItemWidgetStream* stream, FProbe* probe) {
    CultivateEquipDescriptorLeaf::FillProperty(stream, probe);
    if (const auto* weapon = Cast<WeaponLeaf>(GetEquip())) stream->SetCareer(weapon->GetDefine()->GetCareer());
}

void WeaponDescriptorLeaf::FillMainAttribute(CultivateItemWidgetStream* stream, FProbe*) {
    static const CultureText valueAlone({}, "{1}", "{1}");
    stream->SetAttributeArticle(GetAttributeValueText(GetEquip()->mainAttributeLeaf, valueAlone));
}

void ArmorDescriptorLeaf::FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) {
    CultivateEquipDescriptorLeaf::FillDetails(stream, probe);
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
    const FSuiteData* suite = armor ? armor->GetDefine()->suiteDefineData : nullptr;
    if (!suite) return;
    stream->suiteIconSprite = suite->descriptionData->_icon;
    stream->suiteTitleString = suite->descriptionData->GetTitle().GetText();

    const auto* context = Cast<FHeroItemDescribeProbeContext>(probe);
    for (const int index : {0, 1}) {
        const SuiteAffixLeaf* affix = armor->GetSuiteAffix(index);
        if (!affix) continue;
        ItemQuality quality = ItemQuality::Normal;
        if (context && context->showSuiteCount)
            quality = armor->IsSuiteAffixMounted(affix) ? ItemQuality::Suite : ItemQuality::Invalid;
        HeroItemWidgetStream* lines = stream->GetAffixSerializer();
        affix->GetDescriptor()->Describe(lines, probe);
        stream->AddSuiteArticle(lines->GetArticle().text, affix->GetSource()->armorMountRequire, quality);
    }
}

// Materials.

void CultivateCraftDescriptorLeaf::FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) {
    const auto* craft = Cast<CultivateCraftLeaf>(GetChunkLeaf());
    if (!craft) return;
    FillDefine(stream, craft->GetDefine(), craft->stackValue, probe);
    FillState(stream, craft->GetState());
}

void CultivateCraftDescriptorLeaf::FillDefine(CultivateItemWidgetStream* stream, const FCultivateCraftDefine* define,
                                              int stack, FProbe*) {
    stream->mainValue = stack;
    stream->SetQuality(define->_quality);
    stream->SetAttributeArticle(GetAttributeFormats().craftStack.Fill(NumberExtention::ToText(stack)));
    stream->AddAttributeArticle(define->descriptionData->_article.GetText());
    for (const CultureText& way : define->descriptionData->_obtainWays) stream->AddArticle(way.GetText());
}

void CultivateCraftSourceDescriptorLeaf::SetCraftClass(CultivateCraftChunk* value) {
    if (value) value->LoadData();
    defineData = value ? value->GetCraftDefine() : nullptr;
    descriptionDefineData = defineData ? defineData->descriptionData : nullptr;
}

void CultivateCraftSourceDescriptorLeaf::FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) {
    if (defineData) CultivateCraftDescriptorLeaf::FillDefine(stream, defineData, stackValue, probe);
}

} // namespace Zorvan::Game
