#include "engine/particle_view.h"

#include "engine/frame_loop.h"

namespace {

constexpr float RADIANS = std::numbers::pi_v<float> / 180;

// The value at `part`, 0 to 1, of a list of evenly spaced values.
template <class T>
T Along(const std::vector<T>& values, float part) {
    float place = std::clamp(part, 0.0f, 1.0f) * static_cast<float>(values.size() - 1);
    size_t index = static_cast<size_t>(place);
    if (index + 1 >= values.size()) return values.back();
    return Lerp(values[index], values[index + 1], place - static_cast<float>(index));
}

// Particles that start together share the range of angles evenly: a burst is round even with few of them.
float DrawAngle(const ChanceRange& range, int number, int count, Random& random) {
    if (number >= count) return range.Draw(random);
    float slice = (range.to - range.from) / static_cast<float>(count);
    return range.from + slice * (static_cast<float>(number) + random.Range(0.0f, 1.0f));
}

}

void ParticleView::Bind() {
    if (!_key.empty()) SetEffect(_key);
}

void ParticleView::Enabled() {
    if (_playsAtOnce) Play();
}

void ParticleView::SetEffect(std::string_view key) {
    Clear();
    _key = key;
    _effect = Single<Particles>().Find(key);
    _begun.assign(_effect ? _effect->parts.size() : 0, 0);
}

void ParticleView::Play() {
    _time = 0;
    std::ranges::fill(_begun, 0);
    _isPlaying = _effect;
}

void ParticleView::Stop() { _isPlaying = false; }

void ParticleView::Clear() {
    Stop();
    if (_living == 0) return;
    for (Particle& particle : Single<Particles>().All()) {
        if (particle.view == this) Forget(particle);
    }
}

void ParticleView::Forget(Particle& particle) {
    particle.view = nullptr;
    --_living;
}

void ParticleView::Animate(float seconds) {
    if (!_effect) return;
    if (_effect->realTime) seconds = Single<FrameLoop>().RealDeltaTime();
    if (_living > 0) {
        for (Particle& particle : Single<Particles>().All()) {
            if (particle.view == this) Move(particle, seconds);
        }
    }
    if (_isPlaying) Emit(seconds);
}

void ParticleView::Emit(float seconds) {
    _time += seconds;
    for (size_t index = 0; index < _begun.size(); ++index) {
        const ParticleEffect::Part& part = _effect->parts[index];
        float since = _time - part.delay;
        if (since < 0) continue;
        int due = part.count + static_cast<int>(part.rate * std::min(since, part.seconds));
        for (; _begun[index] < due; ++_begun[index]) Begin(part, _begun[index]);
    }
    float end = _effect->EmissionSeconds();
    if (_time < end) return;
    if (!_effect->loops) {
        _isPlaying = false;
    } else if (end > 0) {
        _time = std::fmod(_time, end);
        std::ranges::fill(_begun, 0);
    }
}

void ParticleView::Begin(const ParticleEffect::Part& part, int number) {
    Particle& particle = Single<Particles>().Add(*this);
    ++_living;
    Random& random = Single<LooksRandom>();
    const Placement world = _effect->follows ? Placement() : GetObject().World();
    Vector2 corner = part.area * 0.5f;
    Vector2 start =
        part.position + Vector2{random.Range(-corner.x, corner.x), random.Range(-corner.y, corner.y)};
    float direction = DrawAngle(part.direction, number, part.count, random) * RADIANS;
    particle.part = &part;
    particle.scale = world.Scale().y;
    particle.position = world.Apply(start);
    particle.velocity =
        Vector2{std::cos(direction), std::sin(direction)} * (part.speed.Draw(random) * particle.scale);
    particle.ground = world.y;
    particle.angle = DrawAngle(part.turn, number, part.count, random);
    particle.spin = part.spin.Draw(random);
    particle.size = part.size.Draw(random);
    particle.life = std::max(part.life.Draw(random), 0.001f);
    particle.tint = part.tints[random.Range(0, static_cast<int>(part.tints.size()))];
}

void ParticleView::Move(Particle& particle, float seconds) {
    const ParticleEffect::Part& part = *particle.part;
    particle.age += seconds;
    if (particle.age >= particle.life) {
        Forget(particle);
        return;
    }
    particle.velocity.y -= part.gravity * particle.scale * seconds;
    particle.velocity = particle.velocity * std::max(1 - part.drag * seconds, 0.0f);
    particle.position += particle.velocity * seconds;
    particle.angle += particle.spin * seconds;
    if (part.bounce > 0 && particle.position.y < particle.ground && particle.velocity.y < 0) {
        particle.position.y = particle.ground;
        particle.velocity = {particle.velocity.x * part.bounce, -particle.velocity.y * part.bounce};
    }
}

void ParticleView::Draw(DrawList& list) const {
    if (_living == 0) return;
    const Placement base = _effect->follows ? GetObject().World() : Placement();
    for (const Particle& particle : Single<Particles>().All()) {
        if (particle.view != this || !particle.part->sprite) continue;
        const ParticleEffect::Part& part = *particle.part;
        float passed = particle.age / particle.life;
        float size = particle.size * particle.scale * Along(part.sizes, passed);
        float angle =
            part.along ? std::atan2(particle.velocity.y, particle.velocity.x) / RADIANS : particle.angle;
        Color tint = color * particle.tint * Along(part.colors, passed);
        tint.a *= Along(part.alphas, passed);
        Rect place = part.sprite->fill.place;
        place.x += (0.5f - part.pivot.x) * part.sprite->size.x;
        place.y += (0.5f - part.pivot.y) * part.sprite->size.y;
        list.AddPart(part.sprite->fill, place, base * Placement::From(particle.position, angle, {size, size}),
                     tint, part.glow ? Blend::Add : Blend::Normal);
    }
}
