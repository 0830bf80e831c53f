#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Battles/BattleNumberUiView.h"
#include "Tovrask.Bravadon.Views/Controls/SkewedRectangleComponent.h"

namespace Tovrask::Bravadon::Views
{

// Who fights, and how much health both teams have left.
class BattleHeaderUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetPlayerName(const std::string& name) { playerNameText->SetText(name); }
    void SetOpponentName(const std::string& name) { opponentNameText->SetText(name); }

    // From 0 to 1.
    void SetPlayerTeamHpPercentage(float share) { playerSkewedRectangleComponent->SetFillAmount(share); }
    void SetOpponentTeamHpPercentage(float share) { opponentSkewedRectangleComponent->SetFillAmount(share); }
    void ResetCumulativeHpBars()
    {
        SetPlayerTeamHpPercentage(1);
        SetOpponentTeamHpPercentage(1);
    }

    Views::BattleNumberUiView& BattleNumberUiView() const { return *battleNumberUiView; }

private:
    HOST_PART(TextComponent, playerNameText)
    HOST_PART(TextComponent, opponentNameText)
    VIEW_PART(SkewedRectangleComponent, playerSkewedRectangleComponent)
    VIEW_PART(SkewedRectangleComponent, opponentSkewedRectangleComponent)
    VIEW_PART(BattleNumberUiView, battleNumberUiView)
};

}
