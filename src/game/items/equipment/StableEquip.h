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

/// The attributes of a kind of weapon. All weapons of this kind share them.
struct FStableAttributeDefine {
    Ptr<EquipAttributeSourceBranch> _mainAttribute;
    std::vector<Ptr<EquipAttributeSourceBranch>> _subAttributes;

    static void Describe(RecordBuilder<FStableAttributeDefine>& record);
};

/// Base class for equipment whose attributes depend only on its kind and its levels. Runes can be attached to it. The
/// attributes of these runes are added to the hero's battle attributes.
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
    /// Creates the attributes of this equipment. Their values depend on its current main level and sub-level.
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
