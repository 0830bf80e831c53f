#pragma once

#include "Base/Event.h"
#include "Host.Qt/Sprites/SpriteLayer.h"
#include "Host.Qt/Timelines/Calm.h"
#include "Host.Qt/Timelines/ITimeControl.h"
#include "Host/Curve.h"

#include <random>

namespace Host
{

struct Frame;

// Many small pictures that fly away from (0, 0), such as sparks, dust or stars. One item draws all of them.
//   Particles { sources: ["sprites/effects/Spark.svg"]; burst: 12; speed: 300; lifetime: 0.5; sizes: [0, 1, 1, 0] }
// Lengths are in units, times in seconds, angles in degrees: 0 flies to the right, -90 flies up.
class Particles : public Host::SpriteLayer, public Host::ITimeControl
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int burst MEMBER burst)          // number of particles that start at once with Play(), at medium quality
    Q_PROPERTY(double rate MEMBER rate)         // number of particles that start per second, at medium quality
    Q_PROPERTY(double duration MEMBER duration) // seconds in which new particles start; 0: until Stop()
    Q_PROPERTY(int limit MEMBER limit)          // maximum number of particles at a time
    Q_PROPERTY(double lifetime MEMBER lifetime)
    Q_PROPERTY(double variation MEMBER variation) // 0.2: lifetime, speed and size differ by up to a fifth
    Q_PROPERTY(QSizeF area MEMBER area)           // the area around (0, 0) in which particles start
    Q_PROPERTY(double direction MEMBER direction)
    Q_PROPERTY(double spread MEMBER spread) // 360: in all directions
    Q_PROPERTY(double speed MEMBER speed)
    Q_PROPERTY(double drag MEMBER drag) // share of its speed that a particle loses per second
    Q_PROPERTY(double gravity MEMBER gravity)
    Q_PROPERTY(double size MEMBER size) // width of the pictures
    Q_PROPERTY(double spin MEMBER spin) // maximum speed of rotation in degrees per second, in both directions
    Q_PROPERTY(bool pointsForward MEMBER pointsForward) // The pictures fly with their right side first.
    Q_PROPERTY(Host::Curve sizes MEMBER sizes)          // size factors over the lifetime, which counts from 0 to 1
    Q_PROPERTY(Host::Curve opacities MEMBER opacities)
    Q_PROPERTY(QColor startColor READ StartColor WRITE SetStartColor)
    Q_PROPERTY(QColor endColor MEMBER endColor)     // color at the end of the lifetime; if not set, the color stays
    Q_PROPERTY(bool staysBehind MEMBER staysBehind) // Particles do not move with the item, so they form a trail.
    Q_PROPERTY(bool playsWhenEnabled MEMBER playsWhenEnabled)
    Q_PROPERTY(bool isOrnament MEMBER isOrnament) // with playsWhenEnabled: stops some seconds after the last touch

public:
    explicit Particles(QQuickItem* parent = nullptr);

    void Play();  // Starts again. Existing particles keep flying.
    void Stop();  // No new particles start.
    void Clear(); // Removes all particles.
    bool IsPlaying() const { return isPlaying; }
    int Count() const { return static_cast<int>(particles.size()); }

    // Advances the particles by this time. A restart removes all particles and plays the same sequence from the
    // beginning.
    void Simulate(double seconds, bool restarts = false);

    QColor StartColor() const { return startColor; }
    void SetStartColor(QColor color) { startColor = color; } // for particles that start from now on

    void StartControl() override;
    void SetControlTime(double seconds, double passedSeconds) override;
    void StopControl() override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Particle
    {
        QPointF position;
        QPointF velocity;
        float age = 0;
        float lifetime = 1;
        float size = 1;
        float rotation = 0;
        float spin = 0;
        int frame = 0;
        QColor color;
    };

    void Step(const Frame& frame);
    void AddParticle();
    void Move(Particle& particle, double seconds) const;
    void MoveParticlesBack();
    void Show();
    double Random(double from, double to);
    double Vary(double value);

    int burst = 0;
    double rate = 0;
    double duration = 0;
    int limit = 200;
    double lifetime = 1;
    double variation = 0.2;
    QSizeF area{0, 0};
    double direction = -90;
    double spread = 360;
    double speed = 100;
    double drag = 0;
    double gravity = 0;
    double size = 20;
    double spin = 0;
    bool pointsForward = false;
    Curve sizes = Curve::Constant(1);
    Curve opacities = Curve::Constant(1);
    QColor startColor = Qt::white;
    QColor endColor;
    bool staysBehind = false;
    bool playsWhenEnabled = false;
    bool isOrnament = false;

    std::vector<Particle> particles;
    std::minstd_rand random;
    std::optional<QPointF> placeInLastFrame; // position of (0, 0) on the stage in the last frame
    double playedSeconds = 0;
    double dueParticles = 0; // may be a fraction
    Calm calm;
    bool isPlaying = false;
    bool isControlled = false; // true while a timeline controls the particles
    Base::Subscription frames;
};

}
