#pragma once

#include "Host.Qt/Text/TextComponent.h"

namespace Tovrask::Bravadon::Views
{

// Over the screens around a tournament's battles: which tournament it is, and where.
class TournamentAndLeagueHeaderUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void Initialize(const std::string& tournament, const std::string& league)
    {
        tournamentText->SetText(tournament);
        leagueText->SetText(league);
    }

private:
    HOST_PART(TextComponent, tournamentText)
    HOST_PART(TextComponent, leagueText)
};

}
