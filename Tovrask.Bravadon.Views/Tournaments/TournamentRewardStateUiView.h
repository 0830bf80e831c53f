#pragma once

#include "Tovrask.Bravadon.Data/Tournaments/TournamentRewardStateViewData.h"
#include "Tovrask.Bravadon.Timeline/SequenceListTrack.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentAndLeagueHeaderUiView.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

class MeltingArtifactUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetIcon(const AssetReference& icon);
    Host::Director& MeltdownDirector() const { return *meltdownDirector; }

private:
    HOST_PART(ImageComponent, artifactIcon)
    HOST_PART(Director, meltdownDirector)
};

// The player's place at the end of a tournament, and what it brings. Then the artifacts melt down and bring more.
class TournamentRewardStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    static constexpr size_t ArtifactSpotsCount = 8;

    Base::Event<> OnContinueButton; // Presses before the end only show the next part.

    Views::TournamentAndLeagueHeaderUiView& TournamentAndLeagueHeaderUiView() const
    {
        return *tournamentAndLeagueHeaderUiView;
    }

    void Initialize(const Data::TournamentRewardStateViewData& data);
    void StartIntroAnimation() { placementDirector->PlayFromStart(); }

protected:
    void OnCreated() override;

private:
    void FireContinueButtonEvent();
    void UpdateCoinsAwardedText(float coinsAwarded);

    VIEW_PART(TournamentAndLeagueHeaderUiView, tournamentAndLeagueHeaderUiView)
    HOST_PART(TextComponent, placementText)
    VIEW_PART(Figure, playerHero)
    HOST_PART(SceneObject, victory) // what only a winner gets to see
    HOST_PART(SceneObject, rewardPanel)
    HOST_PART(TextComponent, coinsAwardedText)
    PART(QQuickItem, artifactSpots)
    PART(QQmlComponent, artifactUiViewPrefab) // a MeltingArtifactUiView
    PART(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent, artifactTimelines)
    VIEW_PART(ButtonComponent, continueButton)
    HOST_PART(Director, placementDirector)
    HOST_PART(Director, artifactsMeltdownDirector)

    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> placementCoins;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> artifactCoins;
    Subscriptions subscriptions;
};

}
