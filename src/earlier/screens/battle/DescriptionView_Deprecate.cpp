/*
 * Builds descriptions of skills out of template widgets. A view empties its own node and then adds
 * one slot for each skill it is given. The skill travels from Show through AddSlot and SetSkill
 * into the slot's Refresh, which draws icon, title, price and description lines from the item it
 * holds. Nothing is kept between two redraws except that item, so Refresh can run again at any
 * time.
 */
#include "earlier/screens/battle/DescriptionView_Deprecate.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/items/Talent.h"
#include "earlier/screens/battle/EarlierHeroInventoryWindow.h"
#include "earlier/screens/battle/ItemLines.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ElementDescriptionSlot, elementIcon, elementText, elementTextPro);
ZORVAN_FIELDS(ElementRequireSlot, surfficentImage, insurfficentImage, requireText, requireWord);

ZORVAN_DESCRIBE(DescriptionSlot_Deprecate) {
    ZORVAN_REQUIRED(skillSlot, title, descriptionView, descriptionSource, textColorDefinition);
    ZORVAN_OPTIONAL(upgradeIcon, stoneCostText, _stoneValidColor, _stoneInvalidColor);
}

ZORVAN_DESCRIBE(DescriptionView_Deprecate) {
    ZORVAN_REQUIRED(slotSource);
    ZORVAN_OPTIONAL(elementSlotSource);
}

void ElementDescriptionSlot::Reset() { Widgets::Hide(elementIcon, elementText, elementTextPro); }

void DescriptionSlot_Deprecate::SetSkill(Skill* value) {
    _item = Cast<Item>(value);
    Refresh();
}

// An item whose GetSource returns null is treated like no item. Lines and price are cleared before
// the early return, so an emptied slot doesn't keep the text of the item it showed before.
void DescriptionSlot_Deprecate::Refresh() {
    Item* item = _item && _item->GetSource() ? _item.Get() : nullptr;
    skillSlot->SetSkill(item);
    title->SetText(item ? GetShownTitle(*item) : "");
    Widgets::DestroyChildren(descriptionView);
    Widgets::SetShown(stoneCostText, item && item->itemAttachStoneCoster);
    if (!item) return;

    title->color = textColorDefinition->GetColor(item->currentQuality);
    // The first callback adds one label per line, colored by the quality of that line and not of
    // the item. The second one adds the separating mark, and adds nothing if there is no template
    // for it.
    ForEachItemLine(
        *item,
        [this](const PropertyText& line) {
            AnyLabel& label = Widgets::AddEntry(descriptionSource, descriptionView);
            label.SetText(line.text);
            label.color = textColorDefinition->GetColor(line.quality);
        },
        [this] {
            if (upgradeIcon) Widgets::AddEntry(upgradeIcon, descriptionView);
        });
    if (!stoneCostText) return;
    stoneCostText->SetText(std::to_string(item->GetStoneCost()));
    stoneCostText->color = item->CanAttach() ? _stoneValidColor : _stoneInvalidColor;
}

void DescriptionView_Deprecate::Show(const SkillGroup* skillGroup) {
    // Clearing comes before the null check, so passing null leaves the view empty.
    Cancel();
    if (!skillGroup) return;
    // A ProxySkill at the head of the group gets no slot of its own, but the group's subskills are
    // still listed.
    if (!Cast<ProxySkill>(skillGroup->skill)) AddSlot(skillGroup->skill);
    for (Skill* skill : skillGroup->subSkills) AddSlot(skill);
}

void DescriptionView_Deprecate::Show(Talent* talent) {
    Cancel();
    if (talent) AddSlot(talent);
}

void DescriptionView_Deprecate::AddSlot(Skill* skill) { Widgets::AddEntry(slotSource, &GetNode()).SetSkill(skill); }

} // namespace Zorvan::Game::Earlier
