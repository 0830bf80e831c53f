#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Controls/LocalizedText.h"

namespace Tovrask::Bravadon::Views
{

// Shows how many champions are on the board, and how many are allowed.
class ChampionPlaceLimitUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    enum class AnimationState
    {
        LimitNotReached,
        LimitReached,
        LimitExceededWithExcessUnits,
    };

    using SceneObject::SceneObject;

    void SetNewChampionLimitStatus(int placed, int limit);
    void SetSomeMarked(bool areSomeMarked); // Champions are marked if a rule forbids them to fight.
    static AnimationState GetAnimationState(int placed, int limit);

    // shows the old limit (one lower), or the new limit if the army already fills it
    void ShowBeforeIncrease(int placed, int newLimit);
    void PlayChampionLimitIncreased(int placed, int newLimit); // Shows the old limit, then animates how it grows.
    void PlayZeroChampionsPlaced() { PlayWarning("champion_limit.nobody"); }
    void PlayRoomLeft() { PlayWarning("champion_limit.room_left"); }
    void PlayChampionLimitExceeded() { limitExceededDirector->PlayFromStart(); }

    void SetDescriptionTextsAllowed(bool areAllowed);

protected:
    void OnCreated() override;
    void OnDisabled() override { currentAnimationState.reset(); }

private:
    struct Status
    {
        int placed = 0;
        int limit = 0;
    };

    void PlayWarning(std::string_view key);
    void ShowDescriptions();
    void TryChangeAnimationState(AnimationState state);

    HOST_PART(TextComponent, unitCounterText)
    HOST_PART(SceneObject, limitNotReachedDescriptionText)
    HOST_PART(SceneObject, limitExceededDescriptionText)
    HOST_PART(SceneObject, markedDescriptionText)
    VIEW_PART(LocalizedText, warningText) // explains why no battle begins
    HOST_PART(Director, limitNotReachedDirector)
    HOST_PART(Director, limitReachedDirector)
    HOST_PART(Director, limitExceededWithExcessUnitsDirector)
    HOST_PART(Director, limitExceededDirector)
    HOST_PART(Director, zeroChampionsPlacedDirector)
    HOST_PART(Director, championPlaceLimitIncreasedDirector)
    HOST_PART(TextComponent, newArmySizeAnimatedText)

    std::optional<AnimationState> currentAnimationState; // If null, the next status always starts its timeline.
    bool descriptionTextsAllowed = true;
    bool someMarked = false;
    std::optional<Status> statusAfterIncrease; // null unless the increase is being animated
};

}
