#pragma once

#include <vector>

#include "engine/content/Assets.h"
#include "engine/core/Curve.h"

namespace Zorvan::Runtime {

/// Curves from a content file, which several timelines can share.
class CurveSource : public Asset {
    ZORVAN_CLASS(CurveSource, Asset)
public:
    /// Returns a curve, or null if there is none with this index.
    virtual const Curve* GetItem(int index) const { return nullptr; }
    virtual std::vector<Curve> GetData() const { return {}; }
    /// Returns the number of curves.
    virtual int GetLength() const { return 0; }
};

/// A source with any number of curves.
class CurvesSource : public CurveSource {
    ZORVAN_CLASS(CurvesSource, CurveSource)
public:
    std::vector<Curve> curves = std::vector<Curve>(1);

    const Curve* GetItem(int index) const override;
    std::vector<Curve> GetData() const override { return curves; }
    int GetLength() const override { return static_cast<int>(curves.size()); }
};

/// A source with one curve, which it returns for every index.
class FloatCurve : public CurveSource {
    ZORVAN_CLASS(FloatCurve, CurveSource)
public:
    Curve curve;

    const Curve* GetItem(int index) const override { return &curve; }
    std::vector<Curve> GetData() const override { return {curve}; }
    int GetLength() const override { return 1; }
};

/// A source with a curve for each axis of the plane.
class Vector2Curve : public CurveSource {
    ZORVAN_CLASS(Vector2Curve, CurveSource)
public:
    Curve x, y;

    const Curve* GetItem(int index) const override;
    std::vector<Curve> GetData() const override { return {x, y}; }
    int GetLength() const override { return 2; }
};

/// A source with a curve for each axis of space.
class Vector3Curve : public CurveSource {
    ZORVAN_CLASS(Vector3Curve, CurveSource)
public:
    Curve x, y, z;

    const Curve* GetItem(int index) const override;
    std::vector<Curve> GetData() const override { return {x, y, z}; }
    int GetLength() const override { return 3; }
};

/// A source with four curves, for example for the parts of a color.
class Vector4Curve : public CurveSource {
    ZORVAN_CLASS(Vector4Curve, CurveSource)
public:
    Curve x, y, z, w;

    const Curve* GetItem(int index) const override;
    std::vector<Curve> GetData() const override { return {x, y, z, w}; }
    int GetLength() const override { return 4; }
};

} // namespace Zorvan::Runtime
