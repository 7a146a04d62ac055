#pragma once

#include <string>
#include <vector>

#include "earlier/affixes/Affix.h"
#include "earlier/affixes/SourceTarget.h"
#include "earlier/stats/PropertyNode.h"

namespace Zorvan::Game::Earlier {

/// Puts one entry on a stat of its parent, or of another skill or spell that content names. The entry's value follows
/// the quality of the affix's item, its stack and its scale.
class PropertyAffix : public Affix {
    ZORVAN_CLASS(PropertyAffix, Affix)
public:
    std::string key;                    ///< Names the stat that gets the entry.
    std::vector<std::string> extraKeys; ///< Further stats that get the same entry.

    void Init() override;
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    void DetachAll() override;
    bool Affect(Skill* target) override;
    bool Defect(Skill* target) override;
    bool Affect(Spell* target);
    bool Defect(Spell* target);
    /// These withdraw the entry, but keep the target on record.
    void DefectSkill(Skill& target);
    void DefectSpell(Spell& target);

    int GetStack() const override { return _stackNum; }
    void SetStack(int value) override;
    float GetScale() const override { return _scale; }
    void SetScale(float value) override;

    /// Returns the entry; null in this base class.
    virtual Property* GetProperty() const { return nullptr; }
    /// Makes the entry a stat of the table, under the key. Other affixes can then change it, and each Attach passes on
    /// what they have made of it.
    PropertyNode* HandleProperty(PropertyHandler& propertyHandler);
    /// Becomes a copy of another affix of its kind.
    virtual void Read(const PropertyAffix& source);

    // Texts for descriptions.

    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    /// Returns the text for the present quality of its item.
    std::string GetValueText() const;
    virtual std::string GetValueText(ItemQuality quality) const { return {}; }
    virtual std::string GetStackValueText(ItemQuality quality) const { return {}; }
    virtual std::string GetRankValueText(RandFloat rankValue, PropertyOp operation, bool isStackValue) const {
        return {};
    }
    virtual std::string GetFloatValueText(RandFloat value) const;
    /// Returns what so many stacks add.
    virtual RandFloat GetStackFloatValue(int stack) const { return {}; }

protected:
    int _stackNum = 0;
    float _scale = 100;

private:
    SpellSourceTarget _attach;
    std::string _attachName; ///< The name of a spell in the hero's inventory; it goes before _attach.
    int attachNameId = 0;
    Ref<PropertyNode> _propertyNode;
    std::vector<Ptr<Skill>> affectSkills;
    std::vector<Ptr<Spell>> affectSpells;

    /// The skill or the spell that gets the entry. At most one of the two is set.
    struct Target {
        Skill* skill = nullptr;
        Spell* spell = nullptr;
    };
    Target FindTarget(Skill* ofParent) const;
    template<class T> bool AddTo(T* target, std::vector<Ptr<T>>& affected);
    template<class T> void RemoveFrom(T& target);
};

/// What the three kinds of property affix have in common.
template<class Value> class TypedAffix : public PropertyAffix {
public:
    /// The values for the qualities above its item's own, one after the other.
    std::vector<Value> qualityValues;

    Value GetValue() const { return _value; }
    void SetValue(Value value);

    void Init() override;
    void Refresh() override;
    void ApplyRank(std::string_view rankKey, RandFloat rankValue, PropertyOp operation) override;
    ItemQuality GetMaxQuality() const override;
    Property* GetProperty() const override { return _property; }
    void Read(const PropertyAffix& source) override;

    using PropertyAffix::GetValueText;
    std::string GetValueText(ItemQuality quality) const override;
    std::string GetStackValueText(ItemQuality quality) const override { return ToText(_stackValue); }
    std::string GetRankValueText(RandFloat rankValue, PropertyOp operation, bool isStackValue) const override;
    std::string GetFloatValueText(RandFloat value) const override;
    RandFloat GetStackFloatValue(int stack) const override;

protected:
    Value _value{};
    Value _stackValue{}; ///< What each stack adds.
    PropertyOp _operation = PropertyOp::add;
    bool _percentData = std::is_same_v<Value, float>; ///< Descriptions show the value as a percentage.

private:
    Ref<TypedProperty<Value>> _property = MakeRef<TypedProperty<Value>>();

    bool IsOnOtherSkillThanItsItem() const;
    Value GetValueAt(ItemQuality quality) const;
    std::string ToText(Value value) const;
};
extern template class TypedAffix<float>;
extern template class TypedAffix<int>;
extern template class TypedAffix<RandInt>;

/// Changes a stat by a number that may have a fraction.
class FloatAffix : public TypedAffix<float> {
    ZORVAN_CLASS(FloatAffix, TypedAffix<float>)
};

/// Changes a stat by a whole number.
class IntAffix : public TypedAffix<int> {
    ZORVAN_CLASS(IntAffix, TypedAffix<int>)
};

/// Changes a stat that is a range of whole numbers, such as an attack.
class RandIntAffix : public TypedAffix<RandInt> {
    ZORVAN_CLASS(RandIntAffix, TypedAffix<RandInt>)
};

} // namespace Zorvan::Game::Earlier
