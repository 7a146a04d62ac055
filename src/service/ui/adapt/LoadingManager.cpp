/*
 * Shares one indicator instance: the first request instantiates the prefab and passes its node to
 * Scenes::Keep, and later requests return the stored instance. Hiding only deactivates the node,
 * so the same instance can be shown again.
 */
#include "service/ui/adapt/LoadingManager.h"

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "service/common/ConcreteResources.h"

namespace Quorlimend::ScreenAdapt {

ZORVAN_REGISTER(LoadingManager);

LoadingManager* LoadingManager::GetInstance() {
    if (_instance) return _instance;
    if (const auto* prefab = OstraCommon::Wrapper::ConcreteResources().Load<LoadingManager>(PREFAB_PATH)) {
        _instance = &Zorvan::Instantiate(*prefab);
        Zorvan::Scenes::Keep(_instance->GetNode());
    }
    return _instance;
}

LoadingManager& LoadingManager::Show(Zorvan::Node* parent) {
    if (parent) GetNode().SetParent(parent, false);
    GetNode().SetActive(true);
    return *this;
}

LoadingManager& LoadingManager::Hide() {
    GetNode().SetActive(false);
    return *this;
}

void LoadingManager::Close() {
    // An instance that is no longer the stored one must not clear the pointer to its successor.
    if (_instance == this) _instance = nullptr;
    Destroy();
}

} // namespace Quorlimend::ScreenAdapt
