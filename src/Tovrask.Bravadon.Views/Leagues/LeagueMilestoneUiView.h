#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueMapCellData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// A milestone on the path: a currency or a chest to claim, a feature to unlock, or a new card.
class LeagueMilestoneUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(State progress READ GetState NOTIFY lookChanged)
    Q_PROPERTY(bool isCard READ IsCard NOTIFY lookChanged)
    Q_PROPERTY(bool isNext READ IsNext NOTIFY lookChanged)

public:
    enum State
    {
        Locked,
        Claimable,
        Done
    };
    Q_ENUM(State)

    Event<>& OnClick() { return button->OnClicked; }

    const Data::LeaguePathRewardData& Data() const { return data.value(); }
    bool IsClaimedByTap() const;

    void SetData(const Data::LeaguePathRewardData& shown);
    bool TryUnlock(); // Returns false if the milestone is already unlocked.
    void ClaimReward();
    void OnLockedTap() { lockedTapDirector->PlayFromStart(); } // shows the points that are needed
    void OnRevealLeagueUnlock();
    void DisplayUnlockableState(const std::string& titleText);

Q_SIGNALS:
    void lookChanged();

private:
    State GetState() const;
    bool IsCard() const { return data && data->RewardData.RewardType == Data::LeaguesMapMilestoneType::CardUnlock; }
    bool IsNext() const { return data && data->ShowPrestigePointsPermanently; }

    VIEW_PART(ButtonComponent, button)
    HOST_PART(ImageComponent, image)
    HOST_PART(TextComponent, amountText)
    HOST_PART(TextComponent, unlockAmountText)
    HOST_PART(TextComponent, tooltipTitle)
    HOST_PART(Director, unlockedDirector)
    HOST_PART(Director, claimedDirector)
    HOST_PART(Director, revealDirector)
    HOST_PART(Director, fadeDirector)
    HOST_PART(Director, lockedTapDirector)
    HOST_PART(Director, tooltipDirector)
    std::optional<Data::LeaguePathRewardData> data;
};

}
