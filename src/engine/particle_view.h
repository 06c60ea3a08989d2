#pragma once
#include "engine/particle.h"

// Plays a particle effect at the position of its object, by default each time the object becomes active.
class ParticleView : public Drawable {
public:
    // Changes the effect without playing it.
    void SetEffect(std::string_view key);

    void Play();   // from the beginning; particles in flight stay
    void Stop();   // no new particles; those in flight end by themselves
    void Clear();  // removes all particles
    void Restart() { Clear(), Play(); }
    bool IsOver() const { return !_isPlaying && _living == 0; }
    float Duration() const { return _effect ? _effect->Seconds() : 0; }
    int Living() const { return _living; }

    void Bind() override;
    void Enabled() override;
    void Disabled() override { Clear(); }
    void Animate(float seconds) override;
    void Draw(DrawList& list) const override;

    template <class F>
    void Fields(F& f) {
        f(_key, "effect");
        f(_playsAtOnce, "playsAtOnce");
        f(color, "color");
    }

private:
    friend class Particles;

    void Emit(float seconds);
    void Begin(const ParticleEffect::Part& part, int number);
    void Move(Particle& particle, float seconds);
    void Forget(Particle& particle);

    std::string _key;
    bool _playsAtOnce = true;
    const ParticleEffect* _effect = nullptr;
    std::vector<int> _begun;  // number of particles started, for each part
    float _time = 0;
    bool _isPlaying = false;
    int _living = 0;
};
