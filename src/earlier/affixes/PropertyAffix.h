#pragma once

#include <string>
#include <vector>

#include "earlier/affixes/Affix.h"
#include "earlier/affixes/SourceTarget.h"
#include "earlier/stats/PropertyNode.h"

namespace Zorvan::Game::Earlier {

/// Changes one stat, such as attack or maximum health. By default, this is a stat of the parent skill. Content can
/// choose another skill or spell. The amount depends on the quality of the affix's item, on the stack count and on the
/// scale.
class PropertyAffix : public Affix {
    ZORVAN_CLASS(PropertyAffix, Affix)
public:
    std::string key; ///< The name of the stat to change.
    /// Names of additional stats. They are changed by the same amount as the stat that "key" names.
    std::vector<std::string> extraKeys;

    void Init() override;
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    void DetachAll() override;
    bool Affect(Skill* target) override;
    bool Defect(Skill* target) override;
    bool Affect(Spell* target);
    bool Defect(Spell* target);
    /// Removes this affix's change from the target's stats, but keeps the target in affectSkills or affectSpells.
    void DefectSkill(Skill& target);
    void DefectSpell(Spell& target);

    int GetStack() const override { return _stackNum; }
    void SetStack(int value) override;
    float GetScale() const override { return _scale; }
    void SetScale(float value) override;

    /// Returns the Property object with which this affix changes a stat. The base class returns null.
    virtual Property* GetProperty() const { return nullptr; }
    /// Adds the amount of this affix to the table as a stat, which other affixes can then change. Returns the new stat,
    /// or null if this affix has no amount.
    PropertyNode* HandleProperty(PropertyHandler& propertyHandler);
    /// Copies the settings of "source". The amount is copied only if both affixes are of the same class.
    virtual void Read(const PropertyAffix& source);

    // Texts for descriptions.

    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    /// Returns the amount as text, for the item's current quality.
    std::string GetValueText() const;
    virtual std::string GetValueText(ItemQuality quality) const { return {}; }
    virtual std::string GetStackValueText(ItemQuality quality) const { return {}; }
    virtual std::string GetRankValueText(RandFloat rankValue, PropertyOp operation, bool isStackValue) const {
        return {};
    }
    virtual std::string GetFloatValueText(RandFloat value) const;
    /// Returns the amount that the given number of stacks adds.
    virtual RandFloat GetStackFloatValue(int stack) const { return {}; }

protected:
    int _stackNum = 0;
    float _scale = 100;

private:
    SpellSourceTarget _attach;
    std::string _attachName; ///< If set, the affix changes the hero's spell of this name, and _attach is ignored.
    int attachNameId = 0;
    Ref<PropertyNode> _propertyNode;
    std::vector<Ptr<Skill>> affectSkills;
    std::vector<Ptr<Spell>> affectSpells;

    /// The skill or spell whose stat is changed. At most one of the two pointers is set.
    struct Target {
        Skill* skill = nullptr;
        Spell* spell = nullptr;
    };
    Target FindTarget(Skill* ofParent) const;
    template<class T> bool AddTo(T* target, std::vector<Ptr<T>>& affected);
    template<class T> void RemoveFrom(T& target);
};

/// The base of FloatAffix, IntAffix and RandIntAffix, which differ in the type of the amount.
template<class Value> class TypedAffix : public PropertyAffix {
public:
    /// The amounts for the qualities above the item's base quality, in ascending order.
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
    Value _stackValue{}; ///< The amount that each stack adds.
    PropertyOp _operation = PropertyOp::add;
    bool _percentData = std::is_same_v<Value, float>; ///< If true, descriptions show the amount as a percentage.

private:
    Ref<TypedProperty<Value>> _property = MakeRef<TypedProperty<Value>>();

    bool IsOnOtherSkillThanItsItem() const;
    Value GetValueAt(ItemQuality quality) const;
    std::string ToText(Value value) const;
};
extern template class TypedAffix<float>;
extern template class TypedAffix<int>;
extern template class TypedAffix<RandInt>;

/// Changes a stat by a floating-point number.
class FloatAffix : public TypedAffix<float> {
    ZORVAN_CLASS(FloatAffix, TypedAffix<float>)
};

/// Changes a stat by a whole number.
class IntAffix : public TypedAffix<int> {
    ZORVAN_CLASS(IntAffix, TypedAffix<int>)
};

/// Changes a stat that is a range of whole numbers, such as an attack of 3 to 7.
class RandIntAffix : public TypedAffix<RandInt> {
    ZORVAN_CLASS(RandIntAffix, TypedAffix<RandInt>)
};

} // namespace Zorvan::Game::Earlier
