#pragma once

#include "earlier/Forward.h"
#include "framework/texts/CultureText.h"
#include "game/items/descriptions/ItemColorDefinition.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

class EarlierSkillSlot;
class Talent;

/// Stands for the element of an item. It only ever hides its parts.
class ElementDescriptionSlot : public Widget {
    ZORVAN_CLASS(ElementDescriptionSlot, Widget)
public:
    void Refresh() override { Reset(); }
    virtual void Reset();

private:
    Ptr<Image> elementIcon;
    Ptr<AnyLabel> elementText, elementTextPro;
};

/// Stands for an element that an item needs.
class ElementRequireSlot : public ElementDescriptionSlot {
    ZORVAN_CLASS(ElementRequireSlot, ElementDescriptionSlot)

private:
    Ptr<Image> surfficentImage, insurfficentImage;
    Ptr<AnyLabel> requireText;
    CultureText requireWord;
};

/// Shows one item with its icon, its title, the lines of its description and its price.
class DescriptionSlot_Deprecate : public Widget {
    ZORVAN_CLASS(DescriptionSlot_Deprecate, Widget)
public:
    /// Sets the item that the slot describes, and redraws it. A skill that is no item leaves the slot empty.
    void SetSkill(Skill* value);
    void Refresh() override;

private:
    Ptr<EarlierSkillSlot> skillSlot;
    Ptr<AnyLabel> title;
    Ptr<Node> descriptionView;       ///< The parent of the lines.
    Ptr<AnyLabel> descriptionSource; ///< The template of a line.
    Ptr<ItemColorDefinition> textColorDefinition;
    Ptr<Image> upgradeIcon; ///< The template that stands between the lines of two levels. May be null.
    Ptr<AnyLabel> stoneCostText;
    Color _stoneValidColor{1, 1, 1, 1}, _stoneInvalidColor{1, 1, 1, 1};
    Ptr<Item> _item;
};

/// Describes a talent or all skills of a group, one below the other, as its children.
class DescriptionView_Deprecate : public Widget {
    ZORVAN_CLASS(DescriptionView_Deprecate, Widget)
public:
    void Show(const SkillGroup* skillGroup);
    void Show(Talent* talent);
    /// Empties the view.
    void Cancel() { Widgets::DestroyChildren(&GetNode()); }

private:
    Ptr<DescriptionSlot_Deprecate> slotSource;
    Ptr<ElementDescriptionSlot> elementSlotSource;

    void AddSlot(Skill* skill);
};

} // namespace Zorvan::Game::Earlier
