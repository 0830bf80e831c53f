#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Data/Battles/BattleViewData.h"
#include "Tovrask.Bravadon.Views/Battles/EndOfRoundStatsUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"
#include "Tovrask.Bravadon.Views/Home/HeroDetailsUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// How a battle ended: first a banner, then what it cost.
class BattleOverStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnAdvanceButtonClicked() { return advanceButton->OnClicked; }
    Base::Event<> OnBattleResultTimelineFinished;
    Base::Event<>& OnMoreStatsButtonClicked() { return moreStatsButton->OnClicked; }

    void SetHeroes(const std::string& playerHeroId, const std::string& enemyHeroId); // An empty id shows nobody.

    // The loser's hero loses its health while the result is shown.
    void SetPlayers(const Data::TournamentPlayerViewData& player, const Data::TournamentPlayerViewData& enemy,
        Data::BattleResult battleResult);
    void ShowBattleResult(Data::BattleResult battleResult);
    void SkipBattleResult(); // to its end
    void ShowDamageDetails(const Data::BattleOverViewData& data);
    std::string BriefStatistics() const { return damageDetails->BriefStatistics(); }

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    Host::Director& GetBattleResultDirector(Data::BattleResult battleResult) const;

    HOST_PART(Director, playerWonDirector)
    HOST_PART(Director, playerLostDirector)
    HOST_PART(Director, playerDrawDirector)
    VIEW_PART(HeroDetailsUiView, playerInfoPanel)
    VIEW_PART(HeroDetailsUiView, enemyInfoPanel)
    VIEW_PART(Figure, playerHero)
    VIEW_PART(Figure, enemyHero)
    VIEW_PART(EndOfRoundStatsUiView, damageDetails)
    VIEW_PART(ButtonComponent, moreStatsButton)
    VIEW_PART(ButtonComponent, advanceButton)

    Host::Director* result = nullptr; // Null when it has ended.
    Subscription resultEnd;
};

}
