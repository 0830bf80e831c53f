#pragma once

#include "Host.Qt/Text/TextComponent.h"

namespace Tovrask::Bravadon::Views
{

// The score of a duel, beside its board.
class TournamentStandingsUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void Initialize(const std::string& standings) { standingsText->SetText(standings); }

private:
    HOST_PART(TextComponent, standingsText)
};

}
