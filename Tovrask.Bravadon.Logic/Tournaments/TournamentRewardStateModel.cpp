#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewardStateModel.h"

#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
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
      config(config)
{
}

std::string TournamentRewardStateModel::PlacementText() const
{
    if (PlayerPlacement == 0)
        return {};
    if (!TournamentConfig->IsBestOfX())
        return "#" + std::to_string(PlayerPlacement);
    return Localizer::Instance().GetText(PlayerWon() ? config.victoryLocalizationKey : config.defeatLocalizationKey);
}

void TournamentRewardStateModel::ClaimReward(const std::vector<const Config::CurrencyCatalogEntry*>& linkedCurrencies)
{
    for (const Config::CurrencyCatalogEntry* currency : linkedCurrencies)
        application.Banker.GiveCurrency({currency, Reward.RewardAmount.value_or(0)});
}

void TournamentRewardStateModel::FinishTournament()
{
    if (currentPlayer->IsInTournament())
        application.Tournament.Handler.SetTournamentStep(Data::TournamentStep::Finish, *TournamentConfig);
}
}
