#include "battle/fighters/shots/projectile_service.h"

namespace {

constexpr float DEGREES = 180 / std::numbers::pi_v<float>;
constexpr float G = ProjectileService::GRAVITY;

Vector3 InSpace(Vector2 point) { return {point.x, point.y, 0}; }
Vector2 InPlane(Vector3 point) { return {point.x, point.y}; }

// Returns a direction of length 1, or zero if the way leads straight up or down.
Vector3 GroundDirection(Vector3 way) {
    constexpr float nothing = 0.00001f;
    float distance = way.Ground();
    return distance > nothing ? Vector3{way.x / distance, 0, way.z / distance} : Vector3();
}

}

// ---- the speed to start with ----

Vector3 ProjectileService::VelocityByA(Vector3 start, Vector3 end, float a) {
    Vector3 way = end - start;
    float distance = way.Ground(), speed = std::sqrt(G / (2 * a));
    return Vector3{way.x / distance, way.y / distance - distance * a, way.z / distance} * speed;
}

Vector3 ProjectileService::VelocityByAngle(Vector3 start, Vector3 end, float elevationAngle) {
    Vector3 way = end - start;
    float distance = way.Ground(), slope = std::tan(elevationAngle / DEGREES);
    float speed = std::sqrt(G / ((way.y / distance - slope) / distance * 2));
    return Vector3{way.x / distance, slope, way.z / distance} * speed;
}

Vector2 ProjectileService::VelocityByAngle2D(Vector2 start, Vector2 end, float elevationAngle) {
    return InPlane(VelocityByAngle(InSpace(start), InSpace(end), elevationAngle));
}

Vector3 ProjectileService::VelocityByTime(Vector3 start, Vector3 end, float time) {
    return (end - start) * (1 / time) - Vector3{0, 0.5f * G * time, 0};
}

Vector2 ProjectileService::VelocityByTime2D(Vector2 start, Vector2 end, float time) {
    return InPlane(VelocityByTime(InSpace(start), InSpace(end), time));
}

Vector3 ProjectileService::VelocityByHeight(Vector3 start, Vector3 end, float heightFromEnd) {
    auto fall = [](float height) { return std::sqrt(-2 * height / G); };
    float rise = end.y + heightFromEnd - start.y;
    return VelocityByTime(start, end, rise >= 0 ? fall(rise) + fall(heightFromEnd) : fall(start.y - end.y));
}

bool ProjectileService::AnglesBySpeed(Vector3 start, Vector3 end, float speed, float& lowAngle,
                                      float& highAngle) {
    lowAngle = highAngle = 0;
    Vector3 way = end - start;
    float distance = way.Ground(), k = 2 * speed * speed / (distance * G);
    float root = std::sqrt(k * k - 4 * (1 - way.y * k / distance));
    if (!std::isfinite(root)) return false;
    lowAngle = std::atan((-k - root) / 2) * DEGREES;
    highAngle = std::atan((root - k) / 2) * DEGREES;
    return true;
}

bool ProjectileService::VelocitiesBySpeed(Vector3 start, Vector3 end, float speed, Vector3& lowAngleV,
                                          Vector3& highAngleV) {
    float low = 0, high = 0;
    lowAngleV = highAngleV = {};
    if (!AnglesBySpeed(start, end, speed, low, high)) return false;
    auto at = [speed, ahead = GroundDirection(end - start)](float angle) {
        float up = ahead.Ground() * std::sin(angle / DEGREES);
        return (ahead * std::cos(angle / DEGREES) + Vector3{0, up, 0}) * speed;
    };
    lowAngleV = at(low);
    highAngleV = at(high);
    return true;
}

// ---- on its way ----

Vector3 ProjectileService::PositionAtTime(Vector3 origin, Vector3 originVelocity, float time,
                                          float gAcceleration) {
    return origin + originVelocity * time + Vector3{0, 0.5f * gAcceleration * time * time, 0};
}

std::vector<Vector3> ProjectileService::Positions(Vector3 origin, Vector3 originVelocity, float distance,
                                                  int count, float gAcceleration) {
    std::vector<Vector3> positions;
    for (int index = 0; index < count; ++index) {
        float part = index > 0 ? static_cast<float>(index) / static_cast<float>(count - 1) : 0;
        float time = index > 0 ? distance / originVelocity.Ground() * part : 0;
        positions.push_back(PositionAtTime(origin, originVelocity, time, gAcceleration));
    }
    return positions;
}

// ---- how far it comes ----

bool ProjectileService::VerticalFlightTest(Vector2& timesOfFlight, Vector3 start, Vector3 end,
                                           Vector3 startVelocity) {
    timesOfFlight = {-1, -1};
    float up = startVelocity.y, under = up * up - 2 * G * (start.y - end.y);
    if (under < 0) return false;
    timesOfFlight = {(std::sqrt(under) - up) / G, (-up - std::sqrt(under)) / G};
    return true;
}

bool ProjectileService::FlightTest(FlightTestMode testMode, float& timeOfFlight, Vector3 start, Vector3 end,
                                   Vector3 startVelocity) {
    constexpr float exactly = 0.04f;
    float distance = (end - start).Ground(), speed = startVelocity.Ground();
    timeOfFlight = distance > 0 ? distance / speed : 0;
    if (testMode == FlightTestMode::Horizontal) return std::isfinite(timeOfFlight);
    if (testMode == FlightTestMode::Both) {
        float height = PositionAtTime(start, startVelocity, timeOfFlight, G).y;
        return std::abs(height - end.y) < exactly;
    }
    Vector2 times;
    bool isHighEnough = VerticalFlightTest(times, start, end, startVelocity);
    timeOfFlight = testMode == FlightTestMode::VerticalA ? times.x : times.y;
    if (isHighEnough && timeOfFlight >= 0) return true;
    timeOfFlight = -1;
    return false;
}

float ProjectileService::ElevationalReach(Vector3 start, float endElevation, float speed) {
    float k = 2 * speed * speed / G;
    float square = k * k / 4 + k * (endElevation - start.y);
    return square < 0 ? -1 : std::sqrt(square);
}

float ProjectileService::ElevationalReach(Vector3 start, float endElevation, float speed, float& angle) {
    float reach = ElevationalReach(start, endElevation, speed);
    angle = reach < 0 ? 0 : std::atan(-speed * speed / G / reach) * DEGREES;
    return reach;
}
