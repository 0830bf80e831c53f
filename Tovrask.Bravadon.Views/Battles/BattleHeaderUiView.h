#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/SkewedRectangleComponent.h"

namespace Tovrask::Bravadon::Views
{

// Both players' names, and how much health their teams have left.
class BattleHeaderUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::TextComponent* playerNameText MEMBER playerNameText REQUIRED)
    Q_PROPERTY(Host::TextComponent* opponentNameText MEMBER opponentNameText REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::SkewedRectangleComponent* playerSkewedRectangleComponent MEMBER
            playerSkewedRectangleComponent REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::SkewedRectangleComponent* opponentSkewedRectangleComponent MEMBER
            opponentSkewedRectangleComponent REQUIRED)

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

private:
    Host::TextComponent* playerNameText = nullptr;
    Host::TextComponent* opponentNameText = nullptr;
    SkewedRectangleComponent* playerSkewedRectangleComponent = nullptr;
    SkewedRectangleComponent* opponentSkewedRectangleComponent = nullptr;
};

}
