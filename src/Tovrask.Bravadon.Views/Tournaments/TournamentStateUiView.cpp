/*
 * Adds the parts that depend on the game mode to the screen, and lays the hero buttons over the
 * heroes. Each part is created from a template below a parent that the screen already has. The
 * header and the artifacts panel are kept in fields for the getters. Nothing here follows a moving
 * hero or camera, so SetHeroButtonPosition has to be called again after a move.
 */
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
    // An inactive button keeps its old place and size, so it must be active before this call.
    if (!hero || !button.IsActive())
        return;

    const Host::Camera::ScreenPoint feetOnScreen = camera.WorldToScreen(hero->Position());
    // A second point, one tile to the right, is converted too, because the distance between both
    // points gives the tile size in the parent's units.
    const Host::Vector2 oneTileRight{feetOnScreen.point.x + feetOnScreen.pixelsPerTile, feetOnScreen.point.y};

    // The button's size and position are in units of its parent.
    const Host::Screen& screen = Host::Stage::Current().Screen();
    const QPointF feet = screen.PointIn(*button.parentItem(), feetOnScreen.point);
    // With feet at (400, 300) and a tile size of 100, the button becomes 120 wide and 150 high and
    // is placed at (340, 150). The feet are then at the middle of its lower edge.
    const double tileSize = screen.PointIn(*button.parentItem(), oneTileRight).x() - feet.x();
    button.setSize(HeroSizeInTiles * tileSize);
    button.setPosition(feet - QPointF(button.width() / 2, button.height()));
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
    ArtifactsPanelUiView& usualPanel = *artifactPanelUiView;
    artifactPanelUiView = As<ArtifactsPanelUiView>(&panel.Create(usualPanel.Parent()));
    artifactPanelUiView->setPosition(usualPanel.position());
    artifactPanelUiView->setScale(usualPanel.scale());
    // The width changes with the window, so the custom panel follows the width of the usual panel.
    artifactPanelUiView->bindableWidth().setBinding(usualPanel.bindableWidth().makeBinding());
    // The usual panel is hidden but not destroyed, because the width of the custom panel is still
    // bound to it.
    usualPanel.SetActive(false);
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
