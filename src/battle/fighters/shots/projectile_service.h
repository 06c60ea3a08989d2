#pragma once
#include "base/enum_text.h"
#include "engine/geometry.h"

// A point or a speed in a space where y is the height.
struct Vector3 {
    float x = 0, y = 0, z = 0;

    Vector3 operator+(Vector3 other) const { return {x + other.x, y + other.y, z + other.z}; }
    Vector3 operator-(Vector3 other) const { return {x - other.x, y - other.y, z - other.z}; }
    Vector3 operator*(float factor) const { return {x * factor, y * factor, z * factor}; }
    float Ground() const { return std::hypot(x, z); }  // its length, seen from above
};

// What FlightTest asks: whether a throw gets as far as its end; as high, on its way down (B) or up (A); or
// exactly there.
#define FLIGHT_TEST_MODES(X) X(Horizontal, 0) X(VerticalB, 1) X(VerticalA, 2) X(Both, 3)
DEFINE_ENUM(FlightTestMode, FLIGHT_TEST_MODES)

// Where things fly that nothing holds but their weight. Angles are in degrees, up from the ground.
class ProjectileService {
public:
    static constexpr float GRAVITY = -9.81f;

    // ---- the speed to start with, to come down at `end` ----

    // On the parabola y = a x², whose a is below 0.
    static Vector3 VelocityByA(Vector3 start, Vector3 end, float a);
    static Vector3 VelocityByAngle(Vector3 start, Vector3 end, float elevationAngle);
    static Vector2 VelocityByAngle2D(Vector2 start, Vector2 end, float elevationAngle);
    static Vector3 VelocityByTime(Vector3 start, Vector3 end, float time);
    static Vector2 VelocityByTime2D(Vector2 start, Vector2 end, float time);
    // So far above the end at the highest point; a start above that falls at once.
    static Vector3 VelocityByHeight(Vector3 start, Vector3 end, float heightFromEnd);
    // Two ways lead there at one speed, a flat and a steep one. False, and zeros, when it is too far.
    static bool AnglesBySpeed(Vector3 start, Vector3 end, float speed, float& lowAngle, float& highAngle);
    static bool VelocitiesBySpeed(Vector3 start, Vector3 end, float speed, Vector3& lowAngleV,
                                  Vector3& highAngleV);

    // ---- on its way ----

    static Vector3 PositionAtTime(Vector3 origin, Vector3 originVelocity, float time, float gAcceleration);
    // So many points, evenly over this distance on the ground.
    static std::vector<Vector3> Positions(Vector3 origin, Vector3 originVelocity, float distance, int count,
                                          float gAcceleration);

    // ---- how far it comes ----

    // When it is as high as the end: on its way up (x) and down (y). Below 0 before it started.
    static bool VerticalFlightTest(Vector2& timesOfFlight, Vector3 start, Vector3 end, Vector3 startVelocity);
    static bool FlightTest(FlightTestMode testMode, float& timeOfFlight, Vector3 start, Vector3 end,
                           Vector3 startVelocity);
    // On the ground of this height; -1 when it does not get so high. The angle is the one that leads there.
    static float ElevationalReach(Vector3 start, float endElevation, float speed);
    static float ElevationalReach(Vector3 start, float endElevation, float speed, float& angle);
};
