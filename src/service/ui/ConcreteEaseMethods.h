#pragma once

/// The easing equations. Each takes the time t, the initial value b, the change c and the duration d, which must be
/// positive.
namespace OstraCloudSave::UI::Tween::ConcreteEaseMethods {

float Linear(float t, float b, float c, float d);

float BackEaseIn(float t, float b, float c, float d);
float BackEaseOut(float t, float b, float c, float d);
float BackEaseInOut(float t, float b, float c, float d);

float BounceEaseIn(float t, float b, float c, float d);
float BounceEaseOut(float t, float b, float c, float d);
float BounceEaseInOut(float t, float b, float c, float d);

float CircleEaseIn(float t, float b, float c, float d);
float CircleEaseOut(float t, float b, float c, float d);
float CircleEaseInOut(float t, float b, float c, float d);

float CubicEaseIn(float t, float b, float c, float d);
float CubicEaseOut(float t, float b, float c, float d);
float CubicEaseInOut(float t, float b, float c, float d);

float ElasticEaseIn(float t, float b, float c, float d);
float ElasticEaseOut(float t, float b, float c, float d);
float ElasticEaseInOut(float t, float b, float c, float d);

float ExpoEaseIn(float t, float b, float c, float d);
float ExpoEaseOut(float t, float b, float c, float d);
float ExpoEaseInOut(float t, float b, float c, float d);

float QuadEaseIn(float t, float b, float c, float d);
float QuadEaseOut(float t, float b, float c, float d);
float QuadEaseInOut(float t, float b, float c, float d);

float QuartEaseIn(float t, float b, float c, float d);
float QuartEaseOut(float t, float b, float c, float d);
float QuartEaseInOut(float t, float b, float c, float d);

float QuintEaseIn(float t, float b, float c, float d);
float QuintEaseOut(float t, float b, float c, float d);
float QuintEaseInOut(float t, float b, float c, float d);

float SineEaseIn(float t, float b, float c, float d);
float SineEaseOut(float t, float b, float c, float d);
float SineEaseInOut(float t, float b, float c, float d);

// In the functions below, s says how far the movement overshoots its end.

float BackEaseInFull(float t, float b, float c, float d, float s);
float BackEaseOutFull(float t, float b, float c, float d, float s);
float BackEaseInOutFull(float t, float b, float c, float d, float s);

// In the functions below, a is the amplitude and p the period. 0 means the default.

float ElasticEaseInFull(float t, float b, float c, float d, float a, float p);
float ElasticEaseOutFull(float t, float b, float c, float d, float a, float p);
float ElasticEaseInOutFull(float t, float b, float c, float d, float a, float p);

} // namespace OstraCloudSave::UI::Tween::ConcreteEaseMethods
