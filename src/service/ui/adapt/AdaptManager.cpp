/*
 * Compares the screen's orientation with the last known one in every frame, and tells the
 * registered adapters when it differs. The shared manager and the one for the identity screens
 * each do this for their own list.
 */
#include "service/ui/adapt/AdaptManager.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/StartUp.h"
#include "engine/ui/Screen.h"
#include "service/ui/adapt/AdaptBase.h"

namespace Quorlimend::ScreenAdapt {

ZORVAN_AT_START(Zorvan::StartUp::Add(Zorvan::StartUp::Moment::AfterFirstScene, &AdaptManager::MakeAll));

namespace {

template<class Manager> void MakeManager() {
    // Each manager class has its own Instance, so one existing manager does not prevent the
    // creation of the other.
    if (Manager::Instance) return;
    Zorvan::Node& node = Zorvan::Node::Make("ScreenAdaptManager");
    node.Add<Manager>();
    Zorvan::Scenes::Keep(node);
}

} // namespace

void AdaptManager::MakeAll() {
    MakeManager<AdaptManager>();
    MakeManager<RealName::ScreenAdapt::AdaptManager>();
}

bool AdaptManager::IsLandscape() {
    const Zorvan::Vec2 size = Zorvan::Screen::GetSize();
    // A square screen counts as portrait.
    return size.y < size.x;
}

void AdaptManager::Register(IAdaptBase& adapter) {
    if (std::ranges::count(adaptBases, &adapter) > 0) return;
    adaptBases.push_back(&adapter);
    // Calls just the new adapter, so that it gets the present layout without waiting for a turn.
    Tell({&adapter});
}

void AdaptManager::Remove(IAdaptBase& adapter) { std::erase(adaptBases, &adapter); }

void AdaptManager::OnCreate() {
    BecomeInstance();
    currentIsLandscape = IsLandscape();
}

void AdaptManager::OnFrame() {
    if (IsLandscape() == currentIsLandscape) return;
    currentIsLandscape = !currentIsLandscape;
    // A copy of the list, since an adapter may create or destroy other adapters.
    Tell(std::vector(adaptBases));
}

// Every adapter gets OnChange before the first gets OnLandscape or OnPortrait. The list is
// searched again before each call, because an earlier call may have removed the adapter, and its
// pointer must then not be used.
void AdaptManager::Tell(const std::vector<IAdaptBase*>& adapters) const {
    for (const auto news :
         {&IAdaptBase::OnChange, currentIsLandscape ? &IAdaptBase::OnLandscape : &IAdaptBase::OnPortrait})
        for (IAdaptBase* adapter : adapters)
            if (std::ranges::count(adaptBases, adapter) > 0) (adapter->*news)();
}

} // namespace Quorlimend::ScreenAdapt
