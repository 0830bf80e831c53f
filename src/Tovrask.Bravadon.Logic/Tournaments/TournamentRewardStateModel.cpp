#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewardStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

TournamentRewardStateModel::TournamentRewardStateModel(ApplicationContext& application,
    Ref<Data::PlayerUserData> player, const Config::TournamentRewardStateConfig& config,
    const TournamentRewardModelParams& parameters)
    : TournamentConfig(application.Tournament.ConfigurationProvider.GetCurrentConfig()),
      PlayerPlacement(
          parameters.SkipTournamentPlacement ? 0 : GetTournamentEndPlayerPlacement(*player->CurrentTournament())),
      Reward(parameters.OverrideReward ? *parameters.OverrideReward
                                       : CalculateCurrentTournamentReward(*player, application)),
      application(application),
      currentPlayer(std::move(player)),
      config(config),
      standings(parameters.FriendlyBattleStandings)
{
    if (parameters.SkipTournamentPlacement)
        return;

    const std::string& arenaId = currentPlayer->CurrentTournament()->Parameters->ArenaId;
    TournamentAndLeagueHeaderModel.emplace(
        *TournamentConfig, Need(application.Catalogs.ArenasCatalog->GetEntry(arenaId)));
    const Ref<Data::RankChangeData> change = TryGetRankChangeData();
    if (change && TournamentConfig->CatalogEntry.IsRanked())
        TrophiesAmount = change->ToRank->Trophies - (change->FromRank ? change->FromRank->Trophies : 0);
}

Data::TournamentRewardStateViewData TournamentRewardStateModel::GetViewData() const
{
    const Data::HeroData& hero = *currentPlayer->Army->Hero;
    Data::TournamentRewardStateViewData data{
        .PlayerWon = PlayerWon(), .PlacementText = GetPlacementText(), .HeroId = hero.Id};
    data.IsDuel = PlayerPlacement > 0 && TournamentConfig->IsBestOfX();
    if (data.IsDuel)
        data.Standings = standings;

    const Ref<Data::GuildsData>& guilds = currentPlayer->Social->Guilds;
    if (TournamentConfig->CatalogEntry.IsOfGuilds() && guilds && guilds->TournamentCrowns)
    {
        data.TournamentCrowns = Data::GuildCrownsViewData{
            .PlacementCrowns = guilds->TournamentCrowns->PlacementCrowns,
            .TotalCrowns = guilds->TournamentCrowns->TotalCrowns(),
            .RemainingHealth = PlayerWon() ? std::optional(hero.HealthRatio) : std::nullopt,
        };
    }
    return data;
}

Ref<Data::RankChangeData> TournamentRewardStateModel::TryGetRankChangeData() const
{
    return TryGetRankChangeByType(*currentPlayer, Data::RankChangeType::Tournament);
}

Ref<Data::RankChangeData> TournamentRewardStateModel::TryGetRankChangeToShow() const
{
    const Ref<Data::RankChangeData> change = TryGetRankChangeData();
    return change && !IsOnMythicRank(*change, application.Configurations.InitializationConfig.Get()) ? change : nullptr;
}

std::string TournamentRewardStateModel::GetPlacementText() const
{
    if (PlayerPlacement == 0) // The screen shows no placement.
        return {};
    if (!TournamentConfig->IsBestOfX())
        return "#" + std::to_string(PlayerPlacement);
    return Localizer::Instance().GetText(PlayerWon() ? config.victoryLocalizationKey : config.defeatLocalizationKey);
}

void TournamentRewardStateModel::FinishTournament() { SetTournamentFinished(application, currentPlayer); }

void SetTournamentFinished(ApplicationContext& application, const Ref<Data::PlayerUserData>& player)
{
    if (!player->IsInTournament())
    {
        // The screen has shown the reward of an event that the player left earlier. This reward is now paid.
        if (player->Events)
            player->Events->UnpaidPrestige.reset();
        application.Players.SavePlayerSoon(player);
        return;
    }

    // The first tournament is marked as done now, because the game may be closed before the player has seen the last
    // reward.
    if (!player->CurrentTournament()->IsOfPrologue() && !application.OnboardingContext.WasFirstPvpDone())
        application.OnboardingContext.CompletePvpTournament();

    const auto tournament = application.Tournament.ConfigurationProvider.GetCurrentConfig();
    if (tournament->CatalogEntry.IsRanked())
        TryDequeueTournamentRankChange(*player, application.Configurations.InitializationConfig.Get());
    if (tournament->CatalogEntry.IsOfGuilds() && application.Social)
        application.Social->GuildsSeason.FinishTournament();
    application.Tournament.Handler.SetTournamentStep(Data::TournamentStep::Finish, *tournament);
}

}
