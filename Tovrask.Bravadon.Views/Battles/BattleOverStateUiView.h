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
    Q_PROPERTY(Host::Director* playerWonDirector MEMBER playerWonDirector REQUIRED)
    Q_PROPERTY(Host::Director* playerLostDirector MEMBER playerLostDirector REQUIRED)
    Q_PROPERTY(Host::Director* playerDrawDirector MEMBER playerDrawDirector REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::HeroDetailsUiView* playerInfoPanel MEMBER playerInfoPanel REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::HeroDetailsUiView* enemyInfoPanel MEMBER enemyInfoPanel REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::Figure* playerHero MEMBER playerHero REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::Figure* enemyHero MEMBER enemyHero REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::EndOfRoundStatsUiView* damageDetails MEMBER damageDetails REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* moreStatsButton MEMBER moreStatsButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* advanceButton MEMBER advanceButton REQUIRED)

public:
    Base::Event<> OnAdvanceButtonClicked;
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
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Host::Director& GetBattleResultDirector(Data::BattleResult battleResult) const;

    Host::Director* playerWonDirector = nullptr;
    Host::Director* playerLostDirector = nullptr;
    Host::Director* playerDrawDirector = nullptr;
    HeroDetailsUiView* playerInfoPanel = nullptr;
    HeroDetailsUiView* enemyInfoPanel = nullptr;
    Figure* playerHero = nullptr;
    Figure* enemyHero = nullptr;
    EndOfRoundStatsUiView* damageDetails = nullptr;
    ButtonComponent* moreStatsButton = nullptr;
    ButtonComponent* advanceButton = nullptr;

    Host::Director* result = nullptr; // Null when it has ended.
    Subscription resultEnd;
    Subscription click;
};

}
