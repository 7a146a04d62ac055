#pragma once

#include <vector>

#include "engine/content/Assets.h"
#include "engine/core/Curve.h"

namespace Zorvan::Runtime {

/// Curves in a file of their own, which several timelines share.
class CurveSource : public Asset {
    ZORVAN_CLASS(CurveSource, Asset)
public:
    /// None when there is no such curve.
    virtual const Curve* GetItem(int index) const { return nullptr; }
    virtual std::vector<Curve> GetData() const { return {}; }
    virtual int GetLength() const { return 0; }
};

/// Any number of curves.
class CurvesSource : public CurveSource {
    ZORVAN_CLASS(CurvesSource, CurveSource)
public:
    std::vector<Curve> curves = std::vector<Curve>(1);

    const Curve* GetItem(int index) const override;
    std::vector<Curve> GetData() const override { return curves; }
    int GetLength() const override { return static_cast<int>(curves.size()); }
};

/// One curve, whatever the index.
class FloatCurve : public CurveSource {
    ZORVAN_CLASS(FloatCurve, CurveSource)
public:
    Curve curve;

    const Curve* GetItem(int index) const override { return &curve; }
    std::vector<Curve> GetData() const override { return {curve}; }
    int GetLength() const override { return 1; }
};

class Vector2Curve : public CurveSource {
    ZORVAN_CLASS(Vector2Curve, CurveSource)
public:
    Curve x, y;

    const Curve* GetItem(int index) const override;
    std::vector<Curve> GetData() const override { return {x, y}; }
    int GetLength() const override { return 2; }
};

class Vector3Curve : public CurveSource {
    ZORVAN_CLASS(Vector3Curve, CurveSource)
public:
    Curve x, y, z;

    const Curve* GetItem(int index) const override;
    std::vector<Curve> GetData() const override { return {x, y, z}; }
    int GetLength() const override { return 3; }
};

class Vector4Curve : public CurveSource {
    ZORVAN_CLASS(Vector4Curve, CurveSource)
public:
    Curve x, y, z, w;

    const Curve* GetItem(int index) const override;
    std::vector<Curve> GetData() const override { return {x, y, z, w}; }
    int GetLength() const override { return 4; }
};

} // namespace Zorvan::Runtime
