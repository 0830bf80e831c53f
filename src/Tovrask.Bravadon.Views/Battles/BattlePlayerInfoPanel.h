#pragma once

#include "Tovrask.Bravadon.Views/Battles/BattleIconListUiView.h"
#include "Tovrask.Bravadon.Views/Home/HeroDetailsUiView.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankBadgeUiView.h"

namespace Tovrask::Bravadon::Views
{

// The panel of one of the two players, shown before and after their battle.
class BattlePlayerInfoPanel : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isEnemy MEMBER isEnemy NOTIFY isEnemyChanged)

public:
    Event<>& OnAddFriendButtonClicked() { return addFriendButton->OnClicked; }

    void SetData(const Data::TournamentPlayerViewData& player, bool isOpponent);
    HeroDetailsUiView& HeroStats() const { return *heroStats; }
    BattleIconListUiView& ArtifactList() const { return *artifactList; } // This list is never shown.
    BattleIconListUiView& SynergyList() const { return *synergyList; }   // This list is never shown.

    void SwitchAddFriendButton(bool canBeAsked); // If false, the panel shows that the request was sent.
    void DisableAddFriendButtons();

Q_SIGNALS:
    void isEnemyChanged();

private:
    VIEW_PART(HeroDetailsUiView, heroStats)
    VIEW_PART(BattleIconListUiView, artifactList)
    VIEW_PART(BattleIconListUiView, synergyList)
    VIEW_PART(ButtonComponent, addFriendButton)
    HOST_PART(SceneObject, friendRequestSentButton)
    VIEW_PART(RankBadgeUiView, rank)
    bool isEnemy = false;
};

}
