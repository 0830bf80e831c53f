#include "Host.Qt/Sprites/Particles.h"

#include "Host.Qt/Scene/Stage.h"
#include "Host/Platform.h"
#include "Host/Quality.h"

#include <cmath>

namespace Host
{

namespace
{

// Longer times are simulated in several steps of at most this length, in seconds.
constexpr double LongestStep = 1.0 / 30;

constexpr double LongestMove = 300; // units in one frame; an item that moves farther was placed somewhere else

QPointF Towards(double degrees, double length)
{
    const double angle = qDegreesToRadians(degrees);
    return {std::cos(angle) * length, std::sin(angle) * length};
}

QColor Between(const QColor& from, const QColor& to, float share)
{
    const auto mix = [&](float a, float b) { return std::lerp(a, b, share); };
    return QColor::fromRgbF(mix(from.redF(), to.redF()), mix(from.greenF(), to.greenF()), mix(from.blueF(), to.blueF()),
        mix(from.alphaF(), to.alphaF()));
}

}

Particles::Particles(QQuickItem* parent) : SpriteLayer(parent) {}

void Particles::Play()
{
    isPlaying = true;
    playedSeconds = 0;
    dueParticles = std::ceil(burst * ParticleShare()); // ParticleShare depends on the graphics quality.
}

void Particles::Stop() { isPlaying = false; }

void Particles::Clear()
{
    particles.clear();
    placeInLastFrame.reset(); // The item may move before the next particles start.
    Show();
}

void Particles::Simulate(double seconds, bool restarts)
{
    if (restarts)
    {
        random.seed(); // so that each restart shows the same particles
        particles.clear();
        Play();
    }

    while (seconds > 0)
    {
        const double step = std::min(seconds, LongestStep);
        seconds -= step;
        for (Particle& particle : particles)
            Move(particle, step);
        std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
        if (!isPlaying)
            continue;

        playedSeconds += step;
        dueParticles += rate * ParticleShare() * step;
        for (; dueParticles >= 1; --dueParticles)
            AddParticle();
        // Without a duration, a steady flow continues until Stop(), but a single burst is already over.
        isPlaying = duration <= 0 ? rate > 0 : playedSeconds < duration;
    }
    Show();
}

void Particles::StartControl()
{
    isControlled = true;
    Simulate(0, /*restarts=*/true);
}

void Particles::SetControlTime(double seconds, double passedSeconds)
{
    if (passedSeconds > 0)
        Simulate(passedSeconds);
    else
        Simulate(seconds, /*restarts=*/true); // The timeline has jumped to this time.
}

void Particles::StopControl()
{
    isControlled = false;
    Stop();
    Clear();
}

void Particles::OnEnabled()
{
    frames = Platform::Current().frames.During(FrameStage::Particles).Subscribe(this, &Particles::Step);
    calm = {}; // restarts the time after which an ornament comes to rest
    if (playsWhenEnabled)
        Play();
}

void Particles::OnDisabled()
{
    frames.End();
    Stop();
    Clear();
}

void Particles::Step(const Frame& frame)
{
    if (isOrnament && playsWhenEnabled)
    {
        const double relativeSpeed = calm.Follow(frame, isVisible());
        isPlaying = relativeSpeed == 1; // Some seconds after the last touch, no new particles start.
    }
    if (frame.duration <= 0 || (!isPlaying && particles.empty()))
        return;
    if (staysBehind)
        MoveParticlesBack();
    if (!isControlled)
        Simulate(frame.duration);
}

// Moves the particles against the item's own movement, so that they keep their places on the stage. But if the item was
// placed somewhere else, its particles move with it.
void Particles::MoveParticlesBack()
{
    const QQuickItem& stage = Stage::Current().Root();
    const QPointF place = mapToItem(&stage, QPointF{});
    const std::optional<QPointF> oldPlace = std::exchange(placeInLastFrame, place);
    const bool wasPlacedElsewhere = !oldPlace || QLineF(*oldPlace, place).length() >= LongestMove;
    if (wasPlacedElsewhere)
        return;

    const QPointF wayBack = mapFromItem(&stage, *oldPlace); // The item itself is at (0, 0).
    for (Particle& particle : particles)
        particle.position += wayBack;
}

double Particles::Random(double from, double to) { return std::uniform_real_distribution(from, to)(random); }

double Particles::Vary(double value) { return value * Random(1 - variation, 1 + variation); }

void Particles::AddParticle()
{
    if (Count() >= limit)
        return;

    const double angle = direction + Random(-spread / 2, spread / 2);
    particles.push_back({.position = {Random(-0.5, 0.5) * area.width(), Random(-0.5, 0.5) * area.height()},
        .velocity = Towards(angle, Vary(speed)),
        .lifetime = static_cast<float>(Vary(lifetime)),
        .size = static_cast<float>(Vary(size)),
        .rotation = spin == 0 ? 0 : static_cast<float>(Random(0, 360)), // Only pictures that spin may start tilted.
        .spin = static_cast<float>(Random(-spin, spin)),
        .frame = Sources().isEmpty() ? 0 : static_cast<int>(random() % Sources().size()),
        .color = startColor});
}

void Particles::Move(Particle& particle, double seconds) const
{
    particle.age += seconds;
    particle.velocity *= std::pow(1 - std::clamp(drag, 0.0, 1.0), seconds);
    particle.velocity.ry() += gravity * seconds;
    particle.position += particle.velocity * seconds;
    particle.rotation += particle.spin * seconds;
}

void Particles::Show()
{
    std::vector<Sprite>& sprites = BeginSprites();
    for (const Particle& particle : particles)
    {
        const float share = particle.age / particle.lifetime;
        QColor tint = endColor.isValid() ? Between(particle.color, endColor, share) : particle.color;
        tint.setAlphaF(std::clamp(tint.alphaF() * opacities.At(share), 0.0f, 1.0f));
        const double flight = qRadiansToDegrees(std::atan2(particle.velocity.y(), particle.velocity.x()));
        sprites.push_back({.frame = particle.frame,
            .center = particle.position,
            .width = particle.size * sizes.At(share),
            .rotation = pointsForward ? static_cast<float>(flight) : particle.rotation,
            .tint = tint});
    }
    EndSprites();
}

}
