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

// What FlightTest() checks: whether a throw gets as far as its end (Horizontal), as high as its end on its
// way down (VerticalB) or up (VerticalA), or exactly there (Both).
#define FLIGHT_TEST_MODES(X) X(Horizontal, 0) X(VerticalB, 1) X(VerticalA, 2) X(Both, 3)
DEFINE_ENUM(FlightTestMode, FLIGHT_TEST_MODES)

// Calculates how thrown things fly when only gravity acts on them. Angles are in degrees above the ground.
class ProjectileService {
public:
    static constexpr float GRAVITY = -9.81f;

    // ---- the start velocity for a flight to `end` ----

    // Along the parabola y = a x², where `a` is below 0.
    static Vector3 VelocityByA(Vector3 start, Vector3 end, float a);
    static Vector3 VelocityByAngle(Vector3 start, Vector3 end, float elevationAngle);
    static Vector2 VelocityByAngle2D(Vector2 start, Vector2 end, float elevationAngle);
    static Vector3 VelocityByTime(Vector3 start, Vector3 end, float time);
    static Vector2 VelocityByTime2D(Vector2 start, Vector2 end, float time);
    // The highest point is `heightFromEnd` above the end. From a start above that, the object only falls.
    static Vector3 VelocityByHeight(Vector3 start, Vector3 end, float heightFromEnd);
    // Finds the two angles that lead to `end` at this speed, a flat and a steep one. Returns false, and
    // zeros, if `end` is too far.
    static bool AnglesBySpeed(Vector3 start, Vector3 end, float speed, float& lowAngle, float& highAngle);
    static bool VelocitiesBySpeed(Vector3 start, Vector3 end, float speed, Vector3& lowAngleV,
                                  Vector3& highAngleV);

    // ---- on its way ----

    static Vector3 PositionAtTime(Vector3 origin, Vector3 originVelocity, float time, float gAcceleration);
    // Returns `count` points, evenly spread over this distance on the ground.
    static std::vector<Vector3> Positions(Vector3 origin, Vector3 originVelocity, float distance, int count,
                                          float gAcceleration);

    // ---- how far it comes ----

    // Calculates when the flight is as high as `end`: on its way up (x) and down (y), in seconds. Times
    // before the start are below 0.
    static bool VerticalFlightTest(Vector2& timesOfFlight, Vector3 start, Vector3 end, Vector3 startVelocity);
    static bool FlightTest(FlightTestMode testMode, float& timeOfFlight, Vector3 start, Vector3 end,
                           Vector3 startVelocity);
    // Returns how far the flight gets on ground of this height, or -1 if it does not get so high. `angle` is
    // the one that leads there.
    static float ElevationalReach(Vector3 start, float endElevation, float speed);
    static float ElevationalReach(Vector3 start, float endElevation, float speed, float& angle);
};
