#pragma once

#include <string>
#include <vector>

#include "game/ammo/CommonBullet.h"
#include "game/dungeon/gadgets/InteractorAsset.h"
#include "game/items/descriptions/CommonDescriptor.h"
#include "game/items/descriptions/ItemWidgetStream.h"

namespace Zorvan::Game {

class GateLeaf;
class InteractorDescriptorLeaf;

/// A promise or a warning below the text of an interactor. The side tells which of the two it is.
struct TeamArticle {
    std::string text;
    ETeamCategory team{};
    bool elite = false;
};

/// What the panel shows of the interactor at which the player stands.
class InteractorWidgetStream : public CommonSkillWidgetStream {
    ZORVAN_CLASS(InteractorWidgetStream, CommonSkillWidgetStream)
public:
    std::string titleString, articleString;
    std::vector<TeamArticle> articleList;
    Ptr<Sprite> iconSprite, buttonIconSprite;
    Ptr<InteractorDescriptorLeaf> descriptorPointer;

    void Clear(FProbe* probe = nullptr) override;
    void AddArticle(std::string text, ETeamCategory team, bool elite) {
        articleList.push_back({std::move(text), team, elite});
    }
};

/// Writes the title, the text and the icons of an interactor.
class InteractorDescriptorLeaf : public CommonSkillDescriptorLeaf {
    ZORVAN_CLASS(InteractorDescriptorLeaf, CommonSkillDescriptorLeaf)
public:
    const FInteractorDescribeDefine* descriptionData = nullptr;

    /// Fills in the stream, which must be an InteractorWidgetStream.
    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    virtual void FillInfo(InteractorWidgetStream& stream, FProbe* probe);
    static std::string FillArticle(const std::string& article, IPropertyDescribable& descriptor, FProbe* probe);
};

/// Writes the text of a gate. It adds the prize and the rune of the combat behind the gate.
class GateDescriptorLeaf : public InteractorDescriptorLeaf {
    ZORVAN_CLASS(GateDescriptorLeaf, InteractorDescriptorLeaf)
public:
    void FillInfo(InteractorWidgetStream& stream, FProbe* probe) override;
    void SetGate(GateLeaf* value);

private:
    GateLeaf* thisGate = nullptr;
};

} // namespace Zorvan::Game
