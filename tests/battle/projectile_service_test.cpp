#include "battle/fighters/shots/projectile_service.h"

namespace {

constexpr float G = ProjectileService::GRAVITY;

void ExpectNear(Vector3 point, Vector3 expected) {
    EXPECT_NEAR(point.x, expected.x, 0.01f);
    EXPECT_NEAR(point.y, expected.y, 0.01f);
    EXPECT_NEAR(point.z, expected.z, 0.01f);
}

// The calculated speed leads to the end point, whatever the start and the end are.
TEST(ProjectileServiceTest, ThrowsLandAtTheirEndPoint) {
    using P = ProjectileService;
    struct Way {
        Vector3 start, end;
    };
    for (auto [start, end] : {Way{{0, 0, 0}, {10, 0, 0}},
                              {{-3, 1, 2}, {5, 3, -4}},
                              {{4, 6, 0}, {-4, 0, 0}},
                              {{0, 0, 0}, {0.5f, -2, 8}}}) {
        Vector3 low, high;
        ASSERT_TRUE(P::VelocitiesBySpeed(start, end, 15, low, high));
        EXPECT_LT(low.y, high.y);
        for (Vector3 velocity :
             {P::VelocityByA(start, end, -0.3f), P::VelocityByAngle(start, end, 60),
              P::VelocityByTime(start, end, 1.5f), P::VelocityByHeight(start, end, 2), low, high}) {
            float time = 0;
            EXPECT_TRUE(P::FlightTest(FlightTestMode::Both, time, start, end, velocity));
            ExpectNear(P::PositionAtTime(start, velocity, time, G), end);
            std::vector<Vector3> points = P::Positions(start, velocity, (end - start).Ground(), 5, G);
            ASSERT_EQ(points.size(), 5u);
            ExpectNear(points[2], P::PositionAtTime(start, velocity, time / 2, G));
            ExpectNear(points.back(), end);
        }
        Vector2 inPlane = P::VelocityByTime2D({start.x, start.y}, {end.x, end.y}, 1.5f);
        EXPECT_FLOAT_EQ(inPlane.y, P::VelocityByTime(start, end, 1.5f).y);
    }
    EXPECT_NEAR(P::VelocityByAngle2D({0, 0}, {-10, 0}, 45).x, -std::sqrt(5 * -G), 0.01f);
}

TEST(ProjectileServiceTest, CalculatesHowFarAndHowHighAThrowFlies) {
    using P = ProjectileService;
    using enum FlightTestMode;
    struct Flight {
        FlightTestMode mode;
        Vector3 end, velocity;
        float time;
        bool isThere;
    };
    for (auto [mode, end, velocity, expected, isThere] : {Flight{Horizontal, {6, 9, 0}, {3, 0, 0}, 2, true},
                                                          {Horizontal, {6, 0, 0}, {0, 5, 0}, INFINITY, false},
                                                          {VerticalA, {0, 0, 0}, {1, 9.81f, 0}, 0, true},
                                                          {VerticalB, {0, 0, 0}, {1, 9.81f, 0}, 2, true},
                                                          {VerticalB, {0, 5, 0}, {1, 9.81f, 0}, -1, false},
                                                          {VerticalA, {0, -5, 0}, {1, 0, 0}, -1, false},
                                                          {Both, {2, 1, 0}, {1, 9.81f, 0}, 2, false}}) {
        SCOPED_TRACE(ToText(mode));
        float time = 0;
        EXPECT_EQ(P::FlightTest(mode, time, {}, end, velocity), isThere);
        EXPECT_FLOAT_EQ(time, expected);
    }
    float angle = 0, steep = 0;
    EXPECT_FLOAT_EQ(P::ElevationalReach({}, 0, 10, angle), 100 / -G);
    EXPECT_FLOAT_EQ(angle, 45);
    EXPECT_EQ(P::ElevationalReach({}, 6, 10, angle), -1);
    EXPECT_EQ(angle, 0);
    for (Vector3 end : {Vector3{11, 0, 0}, {0, 1, 0}}) {  // out of reach; exactly above
        EXPECT_FALSE(P::AnglesBySpeed({}, end, 10, angle, steep));
        EXPECT_EQ(steep, 0);
    }
}

}
