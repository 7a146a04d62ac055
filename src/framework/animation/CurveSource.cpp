#include "framework/animation/CurveSource.h"

#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(CurveSource);
ZORVAN_DESCRIBE(CurvesSource) { type.Field("curves", &CurvesSource::curves); }
ZORVAN_DESCRIBE(FloatCurve) { type.Field("curve", &FloatCurve::curve); }
ZORVAN_DESCRIBE(Vector2Curve) { type.Field("x", &Vector2Curve::x).Field("y", &Vector2Curve::y); }
ZORVAN_DESCRIBE(Vector3Curve) {
    type.Field("x", &Vector3Curve::x).Field("y", &Vector3Curve::y).Field("z", &Vector3Curve::z);
}
ZORVAN_DESCRIBE(Vector4Curve) {
    type.Field("x", &Vector4Curve::x).Field("y", &Vector4Curve::y);
    type.Field("z", &Vector4Curve::z).Field("w", &Vector4Curve::w);
}

namespace {

const Curve* Pick(int index, std::initializer_list<const Curve*> curves) {
    return NumberExtention::IsValidIndex(index, curves) ? curves.begin()[index] : nullptr;
}

} // namespace

const Curve* CurvesSource::GetItem(int index) const {
    return NumberExtention::IsValidIndex(index, curves) ? &curves[static_cast<std::size_t>(index)] : nullptr;
}
const Curve* Vector2Curve::GetItem(int index) const { return Pick(index, {&x, &y}); }
const Curve* Vector3Curve::GetItem(int index) const { return Pick(index, {&x, &y, &z}); }
const Curve* Vector4Curve::GetItem(int index) const { return Pick(index, {&x, &y, &z, &w}); }

} // namespace Zorvan::Runtime
