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
    Q_PROPERTY(Host::TextComponent* playerNameText MEMBER playerNameText REQUIRED)
    Q_PROPERTY(Host::TextComponent* opponentNameText MEMBER opponentNameText REQUIRED)
    Q_PROPERTY(Host::ImageComponent* playerPortraitImage MEMBER playerPortraitImage REQUIRED)
    Q_PROPERTY(Host::ImageComponent* opponentPortraitImage MEMBER opponentPortraitImage REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::SkewedRectangleComponent* playerSkewedRectangleComponent MEMBER
            playerSkewedRectangleComponent REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::SkewedRectangleComponent* opponentSkewedRectangleComponent MEMBER
            opponentSkewedRectangleComponent REQUIRED)
    Q_PROPERTY(Host::TextComponent* timerText MEMBER timerText REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::BattleNumberUiView* battleNumberUiView MEMBER battleNumberUiView REQUIRED)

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
    Host::TextComponent* playerNameText = nullptr;
    Host::TextComponent* opponentNameText = nullptr;
    Host::ImageComponent* playerPortraitImage = nullptr;
    Host::ImageComponent* opponentPortraitImage = nullptr;
    SkewedRectangleComponent* playerSkewedRectangleComponent = nullptr;
    SkewedRectangleComponent* opponentSkewedRectangleComponent = nullptr;
    Host::TextComponent* timerText = nullptr;
    Views::BattleNumberUiView* battleNumberUiView = nullptr;
    int shownSeconds = -1;
};

}
