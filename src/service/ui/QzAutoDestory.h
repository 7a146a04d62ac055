#pragma once

#include "engine/scene/Component.h"

namespace OstraCommon::UI {

/// Destroys the node of this component after d_time seconds, even if the node is hidden at that moment.
class QzAutoDestory : public Zorvan::Component {
    ZORVAN_CLASS(QzAutoDestory, Zorvan::Component)
public:
    float d_time = 1; ///< The time until the node is destroyed, in seconds of game time. If negative, the node is kept.

    ~QzAutoDestory() override { CancelDestroy(); }

    /// Starts the countdown after which the node is destroyed. Does nothing if the countdown is running already.
    void OnTaken();
    void DoDestory() { GetNode().Destroy(); }
    void CancelDestroy() { pending.Stop(); }

    void OnStart() override { OnTaken(); }

private:
    Zorvan::RoutineHandle pending;

    Zorvan::Routine DestroyAfter(float seconds);
};

} // namespace OstraCommon::UI
