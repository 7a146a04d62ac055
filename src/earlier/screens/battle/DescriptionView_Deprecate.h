#pragma once

#include "earlier/Forward.h"
#include "framework/texts/CultureText.h"
#include "game/items/descriptions/ItemColorDefinition.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

class EarlierSkillSlot;
class Talent;

/// Would show the element of an item, but shows nothing: it only hides its own image and texts.
class ElementDescriptionSlot : public Widget {
    ZORVAN_CLASS(ElementDescriptionSlot, Widget)
public:
    void Refresh() override { Reset(); }
    virtual void Reset();

private:
    Ptr<Image> elementIcon;
    Ptr<AnyLabel> elementText, elementTextPro;
};

/// Would show an element that an item needs, but shows nothing.
class ElementRequireSlot : public ElementDescriptionSlot {
    ZORVAN_CLASS(ElementRequireSlot, ElementDescriptionSlot)

private:
    Ptr<Image> surfficentImage, insurfficentImage; ///< Content may set these images, but nothing uses them.
    Ptr<AnyLabel> requireText;                     ///< Content may set it, but nothing uses it.
    CultureText requireWord;                       ///< Content may set it, but nothing uses it.
};

/// Shows the icon, the title, the price and the description of one item.
class DescriptionSlot_Deprecate : public Widget {
    ZORVAN_CLASS(DescriptionSlot_Deprecate, Widget)
public:
    /// Sets the item that the slot describes, and redraws the slot. If `value` isn't an item, the slot is empty.
    void SetSkill(Skill* value);
    void Refresh() override;

private:
    Ptr<EarlierSkillSlot> skillSlot;
    Ptr<AnyLabel> title;
    Ptr<Node> descriptionView;       ///< The parent node of the description's lines.
    Ptr<AnyLabel> descriptionSource; ///< The template for one line of the description.
    Ptr<ItemColorDefinition> textColorDefinition;
    /// The template for the mark that separates an item's current level from its next level in the description. May be
    /// null.
    Ptr<Image> upgradeIcon;
    Ptr<AnyLabel> stoneCostText;
    Color _stoneValidColor{1, 1, 1, 1}, _stoneInvalidColor{1, 1, 1, 1};
    Ptr<Item> _item;
};

/// Shows the description of a talent, or the descriptions of all skills in a group one below the other.
class DescriptionView_Deprecate : public Widget {
    ZORVAN_CLASS(DescriptionView_Deprecate, Widget)
public:
    void Show(const SkillGroup* skillGroup);
    void Show(Talent* talent);
    /// Removes all descriptions.
    void Cancel() { Widgets::DestroyChildren(&GetNode()); }

private:
    Ptr<DescriptionSlot_Deprecate> slotSource;
    Ptr<ElementDescriptionSlot> elementSlotSource; ///< Content may set it, but nothing uses it.

    void AddSlot(Skill* skill);
};

} // namespace Zorvan::Game::Earlier
