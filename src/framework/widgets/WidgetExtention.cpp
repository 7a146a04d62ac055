#include "framework/widgets/WidgetExtention.h"

#include "framework/basics/TransformExtention.h"

namespace Zorvan::Runtime {

Quat WidgetExtention::Rotation(Direction d) {
    if (!Vertical(d) && !Horizontal(d)) return Quat(1, 0, 0, 0);
    return TransformExtention::Rotation2D(Vertical(d) ? Vec2(0, AxisSign(d)) : Vec2(AxisSign(d), 0));
}

} // namespace Zorvan::Runtime
