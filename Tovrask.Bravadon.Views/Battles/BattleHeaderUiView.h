#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Battles/BattleNumberUiView.h"
#include "Tovrask.Bravadon.Views/Controls/SkewedRectangleComponent.h"

namespace Tovrask::Bravadon::Views
{

// Who fights, how much health both teams have left, and how long the battle still lasts.
class BattleHeaderUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetPlayerName(const std::string& name) { playerNameText->SetText(name); }
    void SetOpponentName(const std::string& name) { opponentNameText->SetText(name); }
    void SetPlayerPortrait(const AssetReference& sprite);
    void SetOpponentPortrait(const AssetReference& sprite);

    // From 0 to 1.
    void SetPlayerTeamHpPercentage(float share) { playerSkewedRectangleComponent->SetFillAmount(share); }
    void SetOpponentTeamHpPercentage(float share) { opponentSkewedRectangleComponent->SetFillAmount(share); }
    void ResetCumulativeHpBars()
    {
        SetPlayerTeamHpPercentage(1);
        SetOpponentTeamHpPercentage(1);
    }

    void SetBattleTimer(int seconds);
    Views::BattleNumberUiView& BattleNumberUiView() const { return *battleNumberUiView; }

private:
    HOST_PART(TextComponent, playerNameText)
    HOST_PART(TextComponent, opponentNameText)
    HOST_PART(ImageComponent, playerPortraitImage)
    HOST_PART(ImageComponent, opponentPortraitImage)
    VIEW_PART(SkewedRectangleComponent, playerSkewedRectangleComponent)
    VIEW_PART(SkewedRectangleComponent, opponentSkewedRectangleComponent)
    HOST_PART(TextComponent, timerText)
    VIEW_PART(BattleNumberUiView, battleNumberUiView)
    int shownSeconds = -1;
};

}
