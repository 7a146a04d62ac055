#include "tree/spell/SkillListener.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SkillListenerNotifyLeaf) {}
ZORVAN_DESCRIBE(SkillListenerLeaf) {}
ZORVAN_DESCRIBE(SkillListenerBranch) {}
ZORVAN_DESCRIBE(SkillListenerNotifyBranch) {}

void SkillListenerNotifyLeaf::BindListener(ISkillListener* listener) {
    if (std::find(listenerList.begin(), listenerList.end(), listener) == listenerList.end())
        listenerList.push_back(listener);
}

void SkillListenerNotifyLeaf::Broadcast(SkillBranch* component, FProbe* probe) {
    for (std::size_t i = 0; i < listenerList.size(); ++i) listenerList[i]->Receive(component, probe);
}

} // namespace Zorvan::Game
