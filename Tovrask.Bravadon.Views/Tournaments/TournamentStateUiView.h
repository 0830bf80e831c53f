#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Home/HubUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentHeaderUiView.h"

namespace Tovrask::Bravadon::Views
{

// What lies around the board while the player arranges the army.
class TournamentStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::HubUiView* hubUiView MEMBER hubUiView REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Views::TournamentHeaderUiView* tournamentHeaderUiView MEMBER tournamentHeaderUiView REQUIRED)
    Q_PROPERTY(Host::Director* tournamentSlowInDirector MEMBER tournamentSlowInDirector REQUIRED)
    Q_PROPERTY(Host::Director* battleStartUiDirector MEMBER battleStartUiDirector REQUIRED)

public:
    Views::HubUiView& HubUiView() const { return *hubUiView; }
    Views::TournamentHeaderUiView& TournamentHeaderUiView() const { return *tournamentHeaderUiView; }

    void PlaySlowTournamentIn() { tournamentSlowInDirector->PlayFromStart(); }
    void PlayBattleStart() { battleStartUiDirector->PlayFromStart(); }

private:
    Views::HubUiView* hubUiView = nullptr;
    Views::TournamentHeaderUiView* tournamentHeaderUiView = nullptr;
    Host::Director* tournamentSlowInDirector = nullptr;
    Host::Director* battleStartUiDirector = nullptr;
};

}
