#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Battles/BattleNumberUiView.h"
#include "Tovrask.Bravadon.Views/Controls/SkewedRectangleComponent.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.Bravadon.Views/PowerLevel/PowerLevelUiView.h"

namespace Tovrask::Bravadon::Views
{

// The header of a battle. It shows both players, and how much health their teams have left.
class BattleHeaderUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetPlayerName(const std::string& name) { playerNameText->SetText(name); }
    void SetOpponentName(const std::string& name) { opponentNameText->SetText(name); }

    // The share is from 0 to 1.
    void SetPlayerTeamHpPercentage(float share) { ShowHealth(*playerSkewedRectangleComponent, share); }
    void SetOpponentTeamHpPercentage(float share) { ShowHealth(*opponentSkewedRectangleComponent, share); }
    void ResetCumulativeHpBars()
    {
        SetPlayerTeamHpPercentage(1);
        SetOpponentTeamHpPercentage(1);
    }

    // If the reference is empty, no picture is shown.
    void SetGameModeSprite(const AssetReference& sprite) { ShowSprite(*gameModeImage, sprite); }
    void SetRankImages(const AssetReference& player, const AssetReference& enemy)
    {
        playerRankImage->SetActive(player.RuntimeKeyIsValid());
        enemyRankImage->SetActive(enemy.RuntimeKeyIsValid());
        ShowSprite(*playerRankImage, player);
        ShowSprite(*enemyRankImage, enemy);
    }

    PowerLevelUiView& PlayerPowerLevel() const { return *playerPowerLevel; }
    PowerLevelUiView& EnemyPowerLevel() const { return *enemyPowerLevel; }
    Views::BattleNumberUiView& BattleNumberUiView() const { return *battleNumberUiView; }

private:
    void ShowHealth(SkewedRectangleComponent& bar, float share)
    {
        bar.SetFillAmount(share);
        if (share < 1 && !hadFirstBlow)
        {
            hadFirstBlow = true;
            firstBlowDirector->PlayFromStart();
        }
    }

    HOST_PART(TextComponent, playerNameText)
    HOST_PART(TextComponent, opponentNameText)
    VIEW_PART(SkewedRectangleComponent, playerSkewedRectangleComponent)
    VIEW_PART(SkewedRectangleComponent, opponentSkewedRectangleComponent)
    VIEW_PART(BattleNumberUiView, battleNumberUiView)
    VIEW_PART(PowerLevelUiView, playerPowerLevel)
    VIEW_PART(PowerLevelUiView, enemyPowerLevel)
    HOST_PART(ImageComponent, gameModeImage)
    HOST_PART(ImageComponent, playerRankImage)
    HOST_PART(ImageComponent, enemyRankImage)
    // Plays at the first damage. It fades out the power levels, which estimate who wins.
    HOST_PART(Director, firstBlowDirector)
    bool hadFirstBlow = false;
};

}
