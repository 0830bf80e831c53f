#include "Tovrask.Bravadon.Controllers/Battles/DetailedDamageStateController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleNumberController.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleViewData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::DetailedDamageTab;
using Logic::TeamBattleStats;

namespace
{

float CalculatePercentage(float value, float highest) { return highest > 0 ? value / highest : 0; }

// All bars of a team are relative to its best champion.
Data::ChampionStatsViewData GetChampionViewData(const Data::ChampionBattleStatsData& champion,
    const TeamBattleStats& team, const Config::ChampionCatalogEntry& entry)
{
    const float highestDamage = team.GetHighest(DetailedDamageTab::DealtDamage);
    return {
        .Name = Localizer::Instance().GetText(entry.championNameKey),
        .CardData = MakeChampionCard({.CatalogEntry = &entry, .Level = champion.ChampionLevel}),
        .ChampionId = champion.ChampionId,
        .TotalDamageDealt = champion.TotalDamageDealt,
        .TotalDamagePercentage = CalculatePercentage(champion.TotalDamageDealt, highestDamage),
        .AutoAttackDamage = champion.AutoAttackDamage,
        .AutoAttackDamagePercentage = CalculatePercentage(champion.AutoAttackDamage, highestDamage),
        .AbilityDamage = champion.AbilityDamage,
        .AbilityDamagePercentage = CalculatePercentage(champion.AbilityDamage, highestDamage),
        .ReceivedDamage = champion.ReceivedDamage,
        .ReceivedDamagePercentage =
            CalculatePercentage(champion.ReceivedDamage, team.GetHighest(DetailedDamageTab::ReceivedDamage)),
        .HealingDone = champion.HealingDone,
        .HealingDonePercentage =
            CalculatePercentage(champion.HealingDone, team.GetHighest(DetailedDamageTab::HealingDone)),
        .IsDead = champion.IsDead,
    };
}

}

DetailedDamageStateController::DetailedDamageStateController(bool isPreviousBattle, Controllers::Context& context)
    : StateController(context, "DetailedDamageState", ScreenType::Opaque),
      isPreviousBattle(isPreviousBattle),
      model(context.Application, *context.User.CurrentPlayer())
{
}

void DetailedDamageStateController::OnCreate()
{
    StateController::OnCreate();
    Views::DetailedDamageStateUiView& view = UiView();
    BattleNumberController(view.BattleNumberUiView())
        .SetBattleNumber(model.Details->BattleNumber, model.TournamentConfig());
    Listen(view.OnCloseButtonClicked(),
        [this]
        {
            OnClose.Raise();
            PopState();
        });
    Listen(view.OnOpenRoundStatsButtonClicked(), [this] { UiView().ExpandEndOfRoundStats(); });
    Listen(view.OnCollapseRoundStatsButtonClicked(), [this] { UiView().CollapseEndOfRoundStats(); });

    view.ShowBattleResult(model.Details->BattleResult);
    ShowRoundStats();
    for (const auto tab :
        {DetailedDamageTab::DealtDamage, DetailedDamageTab::ReceivedDamage, DetailedDamageTab::HealingDone})
        Listen(view.OnTabClicked(tab), [this, tab] { SwitchToTab(tab); });
    ShowTab(model.CurrentTab);
}

void DetailedDamageStateController::ShowRoundStats()
{
    const Data::BattleDamageDetailsData& details = *model.Details;
    Data::BattleOverViewData data;
    data.BattleResult = details.BattleResult;
    data.RoundDamage = details.RoundDamage;
    data.ChampionsDamage = details.ChampionsDamage;
    data.HeroDamage = details.ZuzadavUduvav;
    data.RoundMultiplier = details.RoundMultiplier;
    if (isPreviousBattle)
    {
        UiView().SetupPreviousBattleStats(data);
        UiView().ExpandEndOfRoundStats();
    }
    else
    {
        UiView().SetupEndOfRoundStats(data);
        UiView().CollapseEndOfRoundStats();
    }
    if (model.ShowBriefStatisticsText())
        UiView().ShowOnlyOpponentDefeatedLabel(model.GetBriefStatisticsText());
}

void DetailedDamageStateController::FillTeam(
    Views::BattleStatsTeamUiView& view, const TeamBattleStats& team, DetailedDamageTab tab)
{
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    const Config::TournamentCatalogEntry& tournament = model.TournamentConfig().CatalogEntry;
    const bool hasUnknownLevels = &team == &model.Enemies && model.IsInIncursionEventTournament;

    // The damage that heroes receive is not counted.
    if (!team.Hero->HeroId.empty() && tab != DetailedDamageTab::ReceivedDamage)
    {
        const Config::HeroCatalogEntry& hero = Need(catalogs.HeroesCatalog->GetEntry(team.Hero->HeroId));
        Data::HeroStatsViewData data{
            .Name = Localizer::Instance().GetText(hero.heroNameKey),
            .TotalDamageDealt = team.Hero->TotalDamageDealt,
            .TotalDamageDealtPercentage =
                CalculatePercentage(team.Hero->TotalDamageDealt, team.GetHighest(DetailedDamageTab::DealtDamage)),
            .HealingDone = team.Hero->HealingDone,
            .HealingDonePercentage =
                CalculatePercentage(team.Hero->HealingDone, team.GetHighest(DetailedDamageTab::HealingDone)),
            .HeroViewData = GetHeroViewData(hero, team.Hero->HeroLevel, AssetFactory()),
        };
        data.HeroViewData.HideHeroLevel = tournament.hideHeroLevels;
        data.HeroViewData.UnknownLevel = hasUnknownLevels;
        view.SetupHeroCell(data, tab);
    }
    for (const Ref<Data::ChampionBattleStatsData>& champion : team.GetChampions(tab))
    {
        Data::ChampionStatsViewData data =
            GetChampionViewData(*champion, team, Need(catalogs.GetChampionOrMinionEntry(champion->ChampionId)));
        data.CardData.ChampionPanelData.UnknownLevel = hasUnknownLevels;
        data.HideChampionLevel = champion->IsMinion || tournament.hideChampionLevels;
        view.AddCell(data, tab);
    }
}

void DetailedDamageStateController::SwitchToTab(DetailedDamageTab tab)
{
    if (tab == model.CurrentTab)
        return;

    model.CurrentTab = tab;
    ShowTab(tab);
}

void DetailedDamageStateController::ShowTab(DetailedDamageTab tab)
{
    const bool isFirstTime = filledTabs.insert(tab).second;
    if (isFirstTime)
    {
        FillTeam(UiView().Tab(tab).AllyTeam(), model.Allies, tab);
        FillTeam(UiView().Tab(tab).EnemyTeam(), model.Enemies, tab);
    }
    UiView().SetCurrentTab(tab);
}

State NewDetailedDamageState(Context& context, bool isPreviousBattle)
{
    return std::make_shared<DetailedDamageStateController>(isPreviousBattle, context);
}

}
