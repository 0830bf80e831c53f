#pragma once

#include "Base/Errors.h"
#include "Base/Event.h"
#include "Host.Qt/Scene/SceneObject.h"
#include "Tovrask.Bravadon.Views/Effects/FxData.h"

#include <typeindex>

namespace Host
{
class Director;
}

namespace Tovrask::Timers
{
class Timer;
}

namespace Tovrask::Bravadon::Views
{

// One effect of a character. Its child directors are alternatives: each time, one of them is chosen at random.
//   ChampionAttackFxComponent { priority: 3; Director { ... } Director { ... } }
class FxComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Place the component of an event.")
    Q_PROPERTY(int priority MEMBER priority)
    Q_PROPERTY(FxBlendType blendType MEMBER blendType)
    Q_PROPERTY(float minimumDelay MEMBER minimumDelay) // seconds; the delay is random between both values
    Q_PROPERTY(float maximumDelay MEMBER maximumDelay)
    Q_PROPERTY(float probability MEMBER probability) // percent

public:
    enum FxBlendType
    {
        Override, // Only the effect with the smallest priority plays. With equal priorities, the newest effect plays.
        Additive
    };
    Q_ENUM(FxBlendType)

    explicit FxComponent(QQuickItem* parent = nullptr);
    ~FxComponent() override;

    Base::Event<FxComponent*> OnPlay;    // Raised when the effect's timeline has begun.
    Base::Event<FxComponent*> OnStopped; // Raised when the effect no longer plays.

    const std::string& Id() const { return id; } // unique among all components
    int Priority() const { return priority; }
    FxBlendType BlendType() const { return blendType; }
    bool IsPlaying() const { return isPlaying; } // also true during the delay
    Host::Director* CurrentlyPlayingDirector() const;
    bool CanPlay() const; // Random: the next call may return another result.

    virtual std::type_index DataType() const = 0; // the class of the data that this effect needs
    virtual void Play(FxDataPointer fxData); // The data is null if no event caused the effect, as for idle actions.
    void Stop();                             // Also cancels an effect that is still delayed.

protected:
    const std::vector<Host::Director*>& Directors() const { return directors; }
    virtual void PlayRandomTimeline(FxDataPointer fxData);

    void OnCreated() override;
    void OnDisabled() override;

    template<class T>
    static const T& GetData(const FxDataPointer& fxData)
    {
        const FxData* given = fxData.get();
        if (const T* data = dynamic_cast<const T*>(given))
            return *data;

        const std::string found = given ? Base::NameOf(typeid(*given)) : "none";
        throw Base::ArgumentException("Invalid data type, found " + found + ", expected " + Base::NameOf(typeid(T)));
    }

private:
    void EndDelay();
    void ReportStop();
    void OnDirectorStopped(Host::Director* director);

    const std::string id;
    int priority = 0;
    FxBlendType blendType = Override;
    float minimumDelay = 0;
    float maximumDelay = 0;
    float probability = 100;

    std::vector<Host::Director*> directors;
    Base::Subscriptions directorSubscriptions;
    Host::Director* currentDirector = nullptr;
    std::shared_ptr<Timers::Timer> delay;
    bool isPlaying = false;
};

// Defines a component that only plays its timelines, for example ChampionDeathFxComponent for ChampionDeathFxData.
#define PLAIN_FX_COMPONENT(Event) PLAIN_FX_COMPONENT_FOR(Event##FxComponent, Event##FxData)
#define PLAIN_FX_COMPONENT_FOR(Component, Data)                                                                        \
    class Component : public Tovrask::Bravadon::Views::FxComponent                                                     \
    {                                                                                                                  \
        Q_OBJECT                                                                                                       \
        QML_ELEMENT                                                                                                    \
                                                                                                                       \
    public:                                                                                                            \
        using FxComponent::FxComponent;                                                                                \
                                                                                                                       \
        std::type_index DataType() const override { return typeid(Data); }                                             \
    };

}
