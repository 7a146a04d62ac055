/*
 * Gives access by index to the curves of the sources and registers their fields for content. The
 * results point into the source itself, so they must not outlive it.
 */
#include "framework/animation/CurveSource.h"

#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(CurveSource);
ZORVAN_FIELDS(CurvesSource, curves);
ZORVAN_FIELDS(FloatCurve, curve);
ZORVAN_FIELDS(Vector2Curve, x, y);
ZORVAN_FIELDS(Vector3Curve, x, y, z);
ZORVAN_FIELDS(Vector4Curve, x, y, z, w);

namespace {

// The list ends with the call, but its pointers refer to members of the source and stay valid.
const Curve* Pick(int index, std::initializer_list<const Curve*> curves) {
    return NumberExtention::IsValidIndex(index, curves) ? curves.begin()[index] : nullptr;
}

} // namespace

// Adding or removing curves can invalidate the returned pointer.
const Curve* CurvesSource::GetItem(int index) const {
    return NumberExtention::IsValidIndex(index, curves) ? &curves[static_cast<std::size_t>(index)] : nullptr;
}
const Curve* Vector2Curve::GetItem(int index) const { return Pick(index, {&x, &y}); }
const Curve* Vector3Curve::GetItem(int index) const { return Pick(index, {&x, &y, &z}); }
const Curve* Vector4Curve::GetItem(int index) const { return Pick(index, {&x, &y, &z, &w}); }

} // namespace Zorvan::Runtime
