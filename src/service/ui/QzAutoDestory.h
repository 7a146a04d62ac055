#pragma once

#include "engine/scene/Component.h"

namespace OstraCommon::UI {

/// Destroys its node a while after it has started, also if the node was hidden meanwhile.
class QzAutoDestory : public Zorvan::Component {
    ZORVAN_CLASS(QzAutoDestory, Zorvan::Component)
public:
    float d_time = 1; ///< Seconds of game time. With a negative one the node stays.

    ~QzAutoDestory() override { CancelDestroy(); }

    /// Schedules the destruction, unless one is pending.
    void OnTaken();
    void DoDestory() { GetNode().Destroy(); }
    void CancelDestroy() { pending.Stop(); }

    void OnStart() override { OnTaken(); }

private:
    Zorvan::RoutineHandle pending;

    Zorvan::Routine DestroyAfter(float seconds);
};

} // namespace OstraCommon::UI
