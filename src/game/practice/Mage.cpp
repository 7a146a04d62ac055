/*
 * Turns the player's input into walking, aiming and the use of wands. MageLeaf::Construct creates
 * the input leaf and gives it the mage's own object, through which the input finds its way back to
 * the mage. Steer only stores a direction, which Update passes to Walk. A button's number is also
 * the index of its wand.
 */
#include "game/practice/Mage.h"

#include "engine/animation/Animator.h"
#include "engine/animation/HashName.h"
#include "engine/core/Describe.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/render/Window.h"
#include "tree/item/Item.h"
#include "tree/item/Wand.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(MageInputLeaf) {}
ZORVAN_DESCRIBE(MageLeaf) {}
ZORVAN_DESCRIBE(MageBranch) {
    type.Field("buttons", &MageBranch::buttons);
    type.Field("wands", &MageBranch::wands);
    type.Field("hand", &MageBranch::hand);
}

MageBranch& MageInputLeaf::GetMage() const { return static_cast<MageBranch&>(*GetObject()); }
const std::vector<std::string>* MageInputLeaf::GetButtons() const { return &GetMage().buttons; }

void MageInputLeaf::Use(FPlayerInputProbeContext* context) {
    MageLeaf* mage = GetMage().GetLeaf();
    WandBranch* wand = mage->GetWand(context->GetButtonId());
    // A dead mage starts nothing, and a button without a wand does not even cause the gesture.
    if (!wand || !mage->IsAlive()) return;
    mage->Wave(true);
    wand->Use(context);
}

void MageInputLeaf::Cancel(FPlayerInputProbeContext* context) {
    MageLeaf* mage = GetMage().GetLeaf();
    // Health is not asked for here, so a cancel also ends the gesture of a mage that has died
    // meanwhile.
    mage->Wave(false);
    if (WandBranch* wand = mage->GetWand(context->GetButtonId())) wand->Cancel(context);
}

void MageInputLeaf::Axis(FPlayerInputProbeContext* context) { GetMage().GetLeaf()->Steer(context->GetAxis()); }

void MageLeaf::Construct() {
    FighterLeaf::Construct();
    auto* input = New<MageInputLeaf>();
    input->SetObject(GetObject());
    SetPlayerInput(input);

    auto& mage = static_cast<MageBranch&>(*GetObject());
    for (const Ptr<ItemAbility>& wandClass : mage.wands) {
        ItemAbility* item = ItemSourceChunk::SpawnItem(wandClass, mage.hand, nullptr, nullptr);
        WandBranch* wand = item ? item->GetWandBranch() : nullptr;
        if (wand) wand->SetRoleObject(&mage);
        // Null is stored too, so the other wands keep their numbers: if the second of three yields
        // no wand, number 2 still finds the third.
        wands.push_back(wand);
    }
}

WandBranch* MageLeaf::GetWand(int number) const {
    // A negative number becomes a huge index here, so the one comparison below turns it away as
    // well.
    const auto index = static_cast<std::size_t>(number);
    return index < wands.size() ? wands[index].Get() : nullptr;
}

void MageLeaf::Update(float, FProbe*) {
    Walk(steering);
    if (IsAlive()) Aim();
}

void MageLeaf::Wave(bool value) {
    if (Animator* body = static_cast<MageBranch&>(*GetObject()).body) body->SetBool(HashName("attack"), value);
}

void MageLeaf::Aim() {
    const auto& mage = static_cast<MageBranch&>(*GetObject());
    Node* hand = mage.hand;
    const Camera* camera = Camera::GetMain();
    if (!hand || !camera) return;

    const Vec2 stick(Input::GetAxis("Aim Horizontal"), Input::GetAxis("Aim Vertical"));
    const Vec2 pointer = Input::GetPointer();
    // Flips y before the camera converts it: in a window 1080 high, a pointer at 100 becomes 980.
    const Vec2 onScreen(pointer.x, static_cast<float>(Window::GetSize().y) - pointer.y);
    const Vec2 way = stick != Vec2(0) ? stick : Vec2(camera->ToWorldPoint(onScreen) - hand->GetPosition());
    // Within 0.1 of the hand the last aim stays, which also keeps a zero length out of normalize.
    if (glm::length(way) > 0.1f) aim = glm::normalize(way);
    // An aim of (0, 1) gives 90 degrees and (-1, 0) gives 180.
    hand->SetRotation(RotationAbout({0, 0, 1}, glm::degrees(std::atan2(aim.y, aim.x))));
    if (mage.body) mage.body->GetNode().SetLocalRotation(RotationAbout({0, 1, 0}, aim.x < 0 ? 180 : 0));
}

} // namespace Zorvan::Game
