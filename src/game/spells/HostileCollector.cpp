/*
 * Keeps a list of the roles that a bullet touches and plays a hook for each of them. The source
 * creates a builder leaf and fills its onPlay. Build then gets a collector from the bullet's body
 * behavior and adds the builder's onPlay to the collector's own. When the builder is played, it
 * finds that collector again through the bullet in the probe.
 */
#include "game/spells/HostileCollector.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "game/ammo/CommonBullet.h"
#include "game/roles/BattleRole.h"
#include "tree/base/Lists.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(HostileCollectorBuilderSourceBranch, onPlay);

void HostileCollectorLeaf::Construct() {
    IntentSpellLeaf::Construct();
    ammoTargetContext->SetObject(GetObject());
    ammoTargetContext->SetContent(this);
}

void HostileCollectorLeaf::Init(FProbe* probe) {
    IntentSpellLeaf::Init(probe);
    hostileList.clear();
}

void HostileCollectorLeaf::Attach(FProbe* probe) {
    IntentSpellLeaf::Attach(probe);
    onPlay->Attach(ammoTargetContext);
}

void HostileCollectorLeaf::Play(FProbe* probe) {
    playList = hostileList;
    for (std::size_t i = 0; i < playList.size(); ++i) {
        BattleRoleBranch* role = playList[i];
        // Skips a role whose pointer is null or that an earlier hit of this pass removed. With A,
        // B and C copied and B removed while A is played, only A and C are played. A role added
        // meanwhile waits for the next Play.
        if (!role || std::find(hostileList.begin(), hostileList.end(), role) == hostileList.end()) continue;
        ammoTargetContext->SetParent(probe);
        // One context serves all roles, so a damage record set for the previous role must not
        // carry over to this one.
        ammoTargetContext->SetDamage(nullptr);
        ammoTargetContext->SetTargetRole(role);
        ammoTargetContext->SetWorldPosition(Vec3(role->GetPivotPosition(), 0));
        ExecutePlay(ammoTargetContext);
    }
}

void HostileCollectorLeaf::AddHostile(BattleRoleBranch* role) {
    // Keeping each role in the list once lets RemoveHostile get by with removing the first match.
    if (role && std::find(hostileList.begin(), hostileList.end(), role) == hostileList.end())
        hostileList.push_back(role);
}

void HostileCollectorLeaf::RemoveHostile(BattleRoleBranch* role) { RemoveFirst(hostileList, role); }

void HostileCollectorBuilderLeaf::Build(SkillBranch* component, FProbe* probe) {
    const auto* bullet = Cast<CommonBulletBranch>(component);
    if (!bullet) return;
    HostileCollectorLeaf* collector = bullet->GetLeaf()->GetBodyBehavior()->BuildHostileCollector();
    collector->Init(probe);
    collector->onPlay->AddProcedure(onPlay);
    // Attach comes last, so that the hook already holds the builder's procedure when its spells
    // are attached.
    collector->Attach(probe);
}

void HostileCollectorBuilderLeaf::Play(FProbe* probe) {
    const auto* bullet = probe ? Cast<CommonBulletBranch>(probe->GetObject()) : nullptr;
    if (HostileCollectorLeaf* collector = bullet ? bullet->GetLeaf()->GetBodyBehavior()->hostileCollectorPtr : nullptr)
        collector->Play(probe);
}

std::string HostileCollectorBuilderLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                          FProbe* probe) {
    return onPlay->DescribeProperty(propertyName, className, probe);
}

void HostileCollectorBuilderSourceBranch::DataLoaded() {
    SkillBuilderSourceBranch::DataLoaded();
    onPlay->LoadData();
}

SpellLeaf* HostileCollectorBuilderSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<HostileCollectorBuilderLeaf>(asking);
    leaf->Construct();
    onPlay->CreateAction(leaf->onPlay, asking, probe);
    return leaf;
}

std::string HostileCollectorBuilderSourceBranch::DescribeProperty(const std::string& propertyName,
                                                                  const std::string& className, FProbe* probe) {
    return onPlay->DescribeProperty(propertyName, className, probe);
}

} // namespace Zorvan::Game
