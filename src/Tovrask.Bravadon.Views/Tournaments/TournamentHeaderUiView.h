#pragma once

#include "Host.Qt/Scene/Lift.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/GameModes/GameModeSelectionRankedBordersUiView.h"
#include "Tovrask.Bravadon.Views/Home/HeroDetailsUiView.h"
#include "Tovrask.Bravadon.Views/PowerLevel/PowerLevelUiView.h"

#include <list>

namespace Tovrask::Bravadon::Views
{

// Shows the opponent at the top of the board. A button opens the standings. In tournaments without standings, the same
// button lets the player leave the tournament.
class TournamentHeaderUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool hasStandings MEMBER hasStandings NOTIFY hasStandingsChanged)
    Q_PROPERTY(bool hasOnlyTimer MEMBER hasOnlyTimer NOTIFY hasOnlyTimerChanged)

public:
    using SceneObject::SceneObject;

    Event<>& OnOpponentButtonClicked() { return opponentPanel->OnHeroClicked(); }
    Event<>& OnOptionsButtonClicked() { return optionsButton->OnClicked; }
    Event<> OnLeaderboardsButtonClicked;
    Event<> OnForfeitButtonClicked;

    void SetOpponentData(const Data::TournamentPlayerViewData& opponent);
    void OnlyShowOpponentName(const std::string& nameWithFlag);
    void HideOpponentView() { opponentPanel->SetActive(false); }
    void ShowOnlyTimer(bool isOnly); // used while the rewards need the rest of the space
    void SetDarkFactionHero() { opponentPanel->SetDarkFactionHero(); }
    // does nothing if the template has no place for the rank's decoration
    void SetRankedDecorationSprites(const Config::RankViewConfig* rank);
    HeroDetailsUiView& Opponent() const { return *opponentPanel; }
    QPointF OptionsPlace() const // in the safe area's coordinates, even while the header slides in
    {
        return mapFromItem(optionsButton, optionsButton->boundingRect().center());
    }
    Host::SceneObject& OpponentButtonHintPosition() const { return opponentPanel->HeroButton(); }
    PowerLevelUiView& OpponentPowerLevel() const { return *opponentPowerLevel; }

    CountdownTimerUiView& Timer() const { return *timer; }
    void ToggleTimer(bool isShown) { timer->SetActive(isShown); }
    void ToggleOptionsButton(bool isShown) { optionsButton->SetActive(isShown); }
    void SetForfeitButtonEnable(bool isShown) { rightActionButton->SetActive(isShown); }

    // Keeps the countdown and rightActionButton visible above the screen that is shown while the player waits.
    void SetOverlayOrder(int order);
    void RemoveOverlayOrder() { overlays.clear(); }

Q_SIGNALS:
    void hasStandingsChanged();
    void hasOnlyTimerChanged();

protected:
    void OnCreated() override;

private:
    VIEW_PART(HeroDetailsUiView, opponentPanel)
    VIEW_PART(PowerLevelUiView, opponentPowerLevel)
    VIEW_PART(ButtonComponent, rightActionButton)
    VIEW_PART(ButtonComponent, optionsButton)
    VIEW_PART(CountdownTimerUiView, timer)
    OPTIONAL_VIEW_PART(GameModeSelectionRankedBordersUiView, rankedBorders)
    bool hasStandings = true;
    bool hasOnlyTimer = false;
    std::list<Host::Lift> overlays;
};

// Shows the tournament and the round in focus mode.
class FocusModeHeaderUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetText(const std::string& text) { headerText->SetText(text); }

private:
    HOST_PART(TextComponent, headerText)
};

}
