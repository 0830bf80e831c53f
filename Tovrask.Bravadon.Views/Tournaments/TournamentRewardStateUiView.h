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
    Q_PROPERTY(Host::ImageComponent* artifactIcon MEMBER artifactIcon REQUIRED)
    Q_PROPERTY(Host::Director* meltdownDirector MEMBER meltdownDirector REQUIRED)

public:
    using SceneObject::SceneObject;

    void SetIcon(const AssetReference& icon);
    Host::Director& MeltdownDirector() const { return *meltdownDirector; }

private:
    Host::ImageComponent* artifactIcon = nullptr;
    Host::Director* meltdownDirector = nullptr;
};

// The player's place at the end of a tournament, and what it brings. Then the artifacts melt down and bring more.
class TournamentRewardStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::TournamentAndLeagueHeaderUiView* tournamentAndLeagueHeaderUiView MEMBER
            tournamentAndLeagueHeaderUiView REQUIRED)
    Q_PROPERTY(Host::TextComponent* placementText MEMBER placementText REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::Figure* playerHero MEMBER playerHero REQUIRED)
    Q_PROPERTY(Host::SceneObject* victory MEMBER victory REQUIRED) // what only a winner gets to see
    Q_PROPERTY(Host::SceneObject* rewardPanel MEMBER rewardPanel REQUIRED)
    Q_PROPERTY(Host::TextComponent* coinsAwardedText MEMBER coinsAwardedText REQUIRED)
    Q_PROPERTY(QQuickItem* artifactSpots MEMBER artifactSpots REQUIRED)
    Q_PROPERTY(QQmlComponent* artifactUiViewPrefab MEMBER artifactUiViewPrefab REQUIRED) // a MeltingArtifactUiView
    Q_PROPERTY(
        Tovrask::Bravadon::Timeline::TimelineSequenceListComponent* artifactTimelines MEMBER artifactTimelines REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* continueButton MEMBER continueButton REQUIRED)
    Q_PROPERTY(Host::Director* placementDirector MEMBER placementDirector REQUIRED)
    Q_PROPERTY(Host::Director* artifactsMeltdownDirector MEMBER artifactsMeltdownDirector REQUIRED)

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

    Views::TournamentAndLeagueHeaderUiView* tournamentAndLeagueHeaderUiView = nullptr;
    Host::TextComponent* placementText = nullptr;
    Figure* playerHero = nullptr;
    Host::SceneObject* victory = nullptr;
    Host::SceneObject* rewardPanel = nullptr;
    Host::TextComponent* coinsAwardedText = nullptr;
    QQuickItem* artifactSpots = nullptr;
    QQmlComponent* artifactUiViewPrefab = nullptr;
    Timeline::TimelineSequenceListComponent* artifactTimelines = nullptr;
    ButtonComponent* continueButton = nullptr;
    Host::Director* placementDirector = nullptr;
    Host::Director* artifactsMeltdownDirector = nullptr;

    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> placementCoins;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> artifactCoins;
    Subscriptions subscriptions;
};

}
