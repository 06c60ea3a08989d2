#pragma once
#include "base/random.h"
#include "engine/draw.h"

class ParticleView;

// A number drawn by chance from a range; files write [2, 5], or 3 for always the same.
struct ChanceRange {
    float from = 0, to = 0;
    float Draw(Random& random) const { return random.Range(from, to); }
};
bool FromValue(const Value& value, ChanceRange& range);
Value ToValue(const ChanceRange& range);

// Small pictures that fly off, change and vanish: sparks, coins, smoke. An effect is one file of
// assets/particles, a list of parts that play together.
struct ParticleEffect {
    struct Part {
        std::string picture;
        int count = 0;   // at once, after `delay`
        float rate = 0;  // and so many a second, for `seconds`
        float delay = 0;
        float seconds = 0;
        Vector2 position;  // the middle of the box in which they begin
        Vector2 area;      // and its size
        ChanceRange life{1, 1};
        ChanceRange speed;
        ChanceRange direction{0, 360};  // degrees, counter-clockwise from the right
        ChanceRange turn;               // how they lie at first
        ChanceRange spin;               // degrees a second
        bool along = false;             // lie along their flight instead
        Vector2 pivot{0.5f, 0.5f};      // the point of the picture that flies, and around which it turns
        ChanceRange size{1, 1};
        float gravity = 0;              // downwards
        float drag = 0;                 // share of the speed lost in a second
        float bounce = 0;               // share of the speed left after they hit the height of the object
        std::vector<float> sizes{1};    // over their life, evenly spaced; times `size`
        std::vector<float> alphas{1};   // the same
        std::vector<Color> colors{{}};  // over their life
        std::vector<Color> tints{{}};   // one of them by chance
        bool glow = false;              // adds light to what lies behind
        const Sprite* sprite = nullptr;
        FIELDS(picture, count, rate, delay, seconds, position, area, life, speed, direction, turn, spin,
               along, pivot, size, gravity, drag, bounce, sizes, alphas, colors, tints, glow)
    };

    std::vector<Part> parts;
    bool follows = false;   // moves with its object; else what has flown off stays in the world
    bool loops = false;     // until it is stopped
    bool realTime = false;  // goes on while the game's time is held
    FIELDS(parts, follows, loops, realTime)

    float EmissionSeconds() const;  // until the last one has begun
    float Seconds() const;          // until the last one is gone
};

struct Particle {
    ParticleView* view = nullptr;  // null for a free place
    const ParticleEffect::Part* part = nullptr;
    Vector2 position, velocity;
    float angle = 0, spin = 0;
    float size = 1;
    float scale = 1;  // of the object that sent it out
    float ground = 0;
    float age = 0, life = 1;
    Color tint;
};

// All particles of the game. There are never more than MOST: then the least visible one makes room.
class Particles {
public:
    static constexpr int MOST = 200;

    // Null, and one line in the log, for an effect that does not exist or is wrong.
    const ParticleEffect* Find(std::string_view key);
    // Throws std::runtime_error.
    const ParticleEffect& Get(const std::string& key);

    Particle& Add(ParticleView& view);
    std::span<Particle> All() { return _all; }

private:
    std::map<std::string, std::unique_ptr<ParticleEffect>, std::less<>> _effects;  // null for a wrong one
    std::array<Particle, MOST> _all;
};
