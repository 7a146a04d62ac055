#pragma once

#include <string>
#include <vector>

#include "engine/core/Values.h"
#include "game/items/equipment/CultivateEquip.h"
#include "tree/base/Describable.h"
#include "tree/item/ItemRoute.h"

namespace Zorvan::Game {

class CultivateItemArchiveSerializer;
class EquipAttributeSourceBranch;
class ModifierBoardLeaf;

/// The attributes of a class of weapons, which all weapons of the class share.
struct FStableAttributeDefine {
    Ptr<EquipAttributeSourceBranch> _mainAttribute;
    std::vector<Ptr<EquipAttributeSourceBranch>> _subAttributes;

    static void Describe(RecordBuilder<FStableAttributeDefine>& record);
};

/// The base of the equipment whose attributes follow from its class and its levels. Runes can attach to it; their
/// attributes are then added to those with which the hero fights.
class StableEquipLeaf : public Routable<CultivateEquipLeaf>, public IAttachmentPort, public IPropertyDescribable {
    ZORVAN_CLASS(StableEquipLeaf, Routable<CultivateEquipLeaf>)
public:
    StableEquipLeaf();
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Generate(FProbe* probe = nullptr) override;
    void Serialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) override;
    void Deserialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Creates the attributes for the present levels.
    void CreateAttribute(FProbe* probe = nullptr);
    float GetMainRank() const { return static_cast<float>(GetMainLevel()); }
    float GetSubRank() const { return static_cast<float>(GetSubLevel()); }
    ModifierBoardLeaf* GetModifierBoard() const { return modifierBoardLeaf; }

protected:
    const FStableAttributeDefine* attributeDefineData = nullptr;

private:
    ModifierBoardLeaf* modifierBoardLeaf = nullptr;
};

} // namespace Zorvan::Game
