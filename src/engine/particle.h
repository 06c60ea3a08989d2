#pragma once
#include "base/random.h"
#include "engine/draw.h"

class ParticleView;

// A range from which a random number is drawn. Files write [2, 5], or 3 for a fixed number.
struct ChanceRange {
    float from = 0, to = 0;
    float Draw(Random& random) const { return random.Range(from, to); }
};
bool FromValue(const Value& value, ChanceRange& range);
Value ToValue(const ChanceRange& range);

// Small pictures that fly, change and vanish: sparks, coins, smoke. An effect is one file in
// assets/particles, with a list of parts that play at the same time.
struct ParticleEffect {
    struct Part {
        std::string picture;
        int count = 0;   // particles at once, after `delay`
        float rate = 0;  // further particles a second, for `seconds`
        float delay = 0;
        float seconds = 0;
        Vector2 position;  // middle of the box in which they start
        Vector2 area;      // size of this box
        ChanceRange life{1, 1};
        ChanceRange speed;
        ChanceRange direction{0, 360};  // degrees, counter-clockwise from the right
        ChanceRange turn;               // angle at the start
        ChanceRange spin;               // degrees a second
        bool along = false;             // point in the direction of flight instead
        Vector2 pivot{0.5f, 0.5f};      // the point of the picture that flies, and around which it turns
        ChanceRange size{1, 1};
        float gravity = 0;              // downwards
        float drag = 0;                 // share of the speed that is lost in a second
        float bounce = 0;               // share of the speed left after landing at the object's height
        std::vector<float> sizes{1};    // factors for `size` over their life, evenly spaced
        std::vector<float> alphas{1};   // transparency over their life
        std::vector<Color> colors{{}};  // over their life
        std::vector<Color> tints{{}};   // each particle gets one of them
        bool glow = false;              // adds light to what lies behind
        const Sprite* sprite = nullptr;
        FIELDS(picture, count, rate, delay, seconds, position, area, life, speed, direction, turn, spin,
               along, pivot, size, gravity, drag, bounce, sizes, alphas, colors, tints, glow)
    };

    std::vector<Part> parts;
    bool follows = false;   // particles move with the object; false: they stay behind in the world
    bool loops = false;     // until it is stopped
    bool realTime = false;  // goes on while the game is paused
    FIELDS(parts, follows, loops, realTime)

    float EmissionSeconds() const;  // until the last particle has started
    float Seconds() const;          // until the last one is gone
};

struct Particle {
    ParticleView* view = nullptr;  // null for an unused place
    const ParticleEffect::Part* part = nullptr;
    Vector2 position, velocity;
    float angle = 0, spin = 0;
    float size = 1;
    float scale = 1;  // of the object that plays the effect
    float ground = 0;
    float age = 0, life = 1;
    Color tint;
};

// All particles of the game. There are at most MOST: a new one then replaces the least visible.
class Particles {
public:
    static constexpr int MOST = 200;

    // Returns null and logs one line if the effect is missing or damaged.
    const ParticleEffect* Find(std::string_view key);
    // The same, but throws std::runtime_error.
    const ParticleEffect& Get(const std::string& key);

    Particle& Add(ParticleView& view);
    std::span<Particle> All() { return _all; }

private:
    std::map<std::string, std::unique_ptr<ParticleEffect>, std::less<>> _effects;  // null for a damaged one
    std::array<Particle, MOST> _all;
};
