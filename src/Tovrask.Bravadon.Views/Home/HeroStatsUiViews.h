#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Controls/SkewedRectangleComponent.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Data
{
struct HeroData;
}

namespace Tovrask::Bravadon::Views
{

// Shows how much health or how many lives a hero has left.
class HeroStatsBaseUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Place the health or the lives.")

public:
    using SceneObject::SceneObject;

    // The hero may be null. If the change is animated, the previous health is shown until the timeline plays.
    virtual void SetData(const Data::HeroData* hero, bool showHealth, bool animateHealthChange) = 0;
};

class HeroStatsUiView : public Tovrask::Bravadon::Views::HeroStatsBaseUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void SetData(const Data::HeroData* hero, bool showHealth, bool animateHealthChange) override;
    void EndHealthChange() { ShowHealth(healthTrack->FinalValue); }

    Host::Director& HealthChangeDirector() const { return *healthChangeDirector; }
    // These timelines show the lost or gained health as a number that flies out of the bar.
    Host::Director& DamageTextDirector() const { return *damageTextDirector; }
    Host::Director& HealTextDirector() const { return *healTextDirector; }

protected:
    void OnCreated() override;

private:
    void ShowHealth(float ratio);

    HOST_PART(SceneObject, healthPanel)
    VIEW_PART(SkewedRectangleComponent, healthFill)
    HOST_PART(TextComponent, healthText)
    HOST_PART(TextComponent, percentageText)
    HOST_PART(TextComponent, damageText)
    HOST_PART(TextComponent, healText)
    HOST_PART(Director, healthChangeDirector)
    HOST_PART(Director, damageTextDirector)
    HOST_PART(Director, healTextDirector)
    float maxHealth = 0;
    std::string percentageFormat = "{0}%";
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> healthTrack;
};

// For duels: each lost battle costs one life.
class HeroStatsLivesUiView : public Tovrask::Bravadon::Views::HeroStatsBaseUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int livesTotal MEMBER livesTotal NOTIFY livesChanged)
    Q_PROPERTY(int livesLeft MEMBER livesLeft NOTIFY livesChanged)

public:
    void Initialize(int numberOfLives) { livesTotal = numberOfLives; }
    void SetData(const Data::HeroData* hero, bool showHealth, bool animateHealthChange) override;

Q_SIGNALS:
    void livesChanged();

private:
    int livesTotal = 0;
    int livesLeft = 0;
};

}
