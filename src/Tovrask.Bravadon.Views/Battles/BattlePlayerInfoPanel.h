#pragma once

#include "Tovrask.Bravadon.Views/Battles/BattleIconListUiView.h"
#include "Tovrask.Bravadon.Views/Home/HeroDetailsUiView.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankBadgeUiView.h"

namespace Tovrask::Bravadon::Views
{

// One of the two who meet, before and after their battle.
class BattlePlayerInfoPanel : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isEnemy MEMBER isEnemy NOTIFY isEnemyChanged)

public:
    Event<>& OnAddFriendButtonClicked() { return addFriendButton->OnClicked; }

    void SetData(const Data::TournamentPlayerViewData& player, bool isOpponent);
    HeroDetailsUiView& HeroStats() const { return *heroStats; }
    BattleIconListUiView& ArtifactList() const { return *artifactList; } // It is hidden.
    BattleIconListUiView& SynergyList() const { return *synergyList; }   // It is hidden.

    void SwitchAddFriendButton(bool canBeAsked); // Else it says that the request is on its way.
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
