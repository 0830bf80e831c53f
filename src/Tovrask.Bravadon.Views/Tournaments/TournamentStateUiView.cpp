#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"

#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/World/Camera.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr QSizeF HeroSizeInTiles{1.2, 1.5};

void PlaceOver(ButtonComponent& button, const Host::WorldObject* hero, const Host::Camera& camera)
{
    if (!hero || !button.IsActive())
        return;

    const Host::Screen& screen = Host::Stage::Current().Screen();
    const Host::Camera::ScreenPoint feet = camera.WorldToScreen(hero->Position());
    const QPointF point = screen.PointIn(*button.parentItem(), feet.point);
    const QPointF oneTileRight =
        screen.PointIn(*button.parentItem(), {feet.point.x + feet.pixelsPerTile, feet.point.y});
    const double tileSize = oneTileRight.x() - point.x();
    button.setSize(HeroSizeInTiles * tileSize);
    button.setPosition(point - QPointF(button.width() / 2, button.height()));
}

}

void TournamentStateUiView::InstantiateHeader(const ViewTemplate& header)
{
    tournamentHeaderUiView = As<Views::TournamentHeaderUiView>(&header.Create(headerParentTransform));
}

void TournamentStateUiView::InstantiateFocusModeHeader(const ViewTemplate& header, const std::string& text)
{
    focusModeHeaderParentTransform->SetActive(true);
    As<FocusModeHeaderUiView>(&header.Create(focusModeHeaderParentTransform))->SetText(text);
}

TournamentStandingsUiView& TournamentStateUiView::InstantiateTournamentStandings(const ViewTemplate& standings)
{
    return *As<TournamentStandingsUiView>(&standings.Create(tournamentStandingsParentTransform));
}

void TournamentStateUiView::InstantiateCustomArtifactsPanelUiView(const ViewTemplate& panel)
{
    ArtifactsPanelUiView& usual = *artifactPanelUiView;
    artifactPanelUiView = As<ArtifactsPanelUiView>(&panel.Create(usual.Parent()));
    artifactPanelUiView->setPosition(usual.position());
    artifactPanelUiView->setScale(usual.scale());
    artifactPanelUiView->bindableWidth().setBinding(usual.bindableWidth().makeBinding());
    usual.SetActive(false);
}

void TournamentStateUiView::SetHeroButtonPosition(
    const Host::WorldObject* playerHero, const Host::WorldObject* opponentHero, const Host::Camera& camera)
{
    PlaceOver(*worldPlayerHeroButton, playerHero, camera);
    PlaceOver(*worldOpponentHeroButton, opponentHero, camera);
}

void TournamentStateUiView::PlaySlowTournamentIn(bool isInstant)
{
    if (isInstant)
        tournamentSlowInDirector->PlayInstant();
    else
        tournamentSlowInDirector->PlayFromStart();
}

}
