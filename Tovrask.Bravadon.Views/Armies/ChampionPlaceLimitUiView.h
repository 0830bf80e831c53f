#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

// How many champions stand on the board, and how many may.
class ChampionPlaceLimitUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::TextComponent* unitCounterText MEMBER unitCounterText REQUIRED)
    Q_PROPERTY(Host::SceneObject* limitNotReachedDescriptionText MEMBER limitNotReachedDescriptionText REQUIRED)
    Q_PROPERTY(Host::SceneObject* limitExceededDescriptionText MEMBER limitExceededDescriptionText REQUIRED)
    Q_PROPERTY(Host::Director* limitNotReachedDirector MEMBER limitNotReachedDirector REQUIRED)
    Q_PROPERTY(Host::Director* limitReachedDirector MEMBER limitReachedDirector REQUIRED)
    Q_PROPERTY(
        Host::Director* limitExceededWithExcessUnitsDirector MEMBER limitExceededWithExcessUnitsDirector REQUIRED)
    Q_PROPERTY(Host::Director* limitExceededDirector MEMBER limitExceededDirector REQUIRED)
    Q_PROPERTY(Host::Director* zeroChampionsPlacedDirector MEMBER zeroChampionsPlacedDirector REQUIRED)
    Q_PROPERTY(Host::Director* championPlaceLimitIncreasedDirector MEMBER championPlaceLimitIncreasedDirector REQUIRED)
    Q_PROPERTY(Host::TextComponent* newArmySizeAnimatedText MEMBER newArmySizeAnimatedText REQUIRED)

public:
    enum class AnimationState
    {
        LimitNotReached,
        LimitReached,
        LimitExceededWithExcessUnits,
    };

    using SceneObject::SceneObject;

    void SetNewChampionLimitStatus(int placed, int limit);
    static AnimationState GetAnimationState(int placed, int limit);

    void PlayChampionLimitIncreased(int placed, int newLimit);                       // by one
    void PlayZeroChampionsPlaced() { zeroChampionsPlacedDirector->PlayFromStart(); } // Nobody can fight.
    void PlayChampionLimitExceeded() { limitExceededDirector->PlayFromStart(); }

    void SetDescriptionTextsAllowed(bool areAllowed);

protected:
    void OnCreated() override;
    void OnDisabled() override { currentAnimationState.reset(); }

private:
    void ShowText(int placed, int limit);
    void ShowDescriptions();
    void TryChangeAnimationState(AnimationState state);

    Host::TextComponent* unitCounterText = nullptr;
    Host::SceneObject* limitNotReachedDescriptionText = nullptr;
    Host::SceneObject* limitExceededDescriptionText = nullptr;
    Host::Director* limitNotReachedDirector = nullptr;
    Host::Director* limitReachedDirector = nullptr;
    Host::Director* limitExceededWithExcessUnitsDirector = nullptr;
    Host::Director* limitExceededDirector = nullptr;
    Host::Director* zeroChampionsPlacedDirector = nullptr;
    Host::Director* championPlaceLimitIncreasedDirector = nullptr;
    Host::TextComponent* newArmySizeAnimatedText = nullptr;

    std::optional<AnimationState> currentAnimationState; // None: the next status plays its timeline in any case.
    bool descriptionTextsAllowed = true;
    std::optional<std::pair<int, int>> statusAfterIncrease; // while the increase is shown
};

}
