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

/// An additional line in the description of an interactor. The line is a warning if `team` is Hostile, otherwise an
/// advantage.
struct TeamArticle {
    std::string text;
    ETeamCategory team{};
    bool elite = false;
};

/// The view model for the description of an interactor.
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

    /// Fills the view model. `stream` must be an InteractorWidgetStream.
    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    virtual void FillInfo(InteractorWidgetStream& stream, FProbe* probe);
    static std::string FillArticle(const std::string& article, IPropertyDescribable& descriptor, FProbe* probe);
};

/// Writes the description of a gate, with the prize and the rune of the combat behind it.
class GateDescriptorLeaf : public InteractorDescriptorLeaf {
    ZORVAN_CLASS(GateDescriptorLeaf, InteractorDescriptorLeaf)
public:
    void FillInfo(InteractorWidgetStream& stream, FProbe* probe) override;
    void SetGate(GateLeaf* value);

private:
    GateLeaf* thisGate = nullptr;
};

} // namespace Zorvan::Game
