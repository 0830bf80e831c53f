#include "Tovrask.Bravadon.Logic/Matchmaking/GenericMatchmakingModel.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

std::string HintKey(int number) { return "power_meter.hint" + std::to_string(number); }

}

GenericMatchmakingModel::GenericMatchmakingModel(const Data::PlayerUserData& currentPlayer,
    const Config::Catalogs& catalogs, const TournamentConfig& config, bool showInfoTooltip, std::string_view arenaId)
    : TournamentCatalogEntry(config.CatalogEntry),
      CurrentRankCatalogEntry(
          currentPlayer.ClassicRank() ? catalogs.RanksCatalog->GetEntry(currentPlayer.ClassicRank()->RankId) : nullptr),
      ShowInfoTooltip(showInfoTooltip),
      SearchingText(Localizer::Instance().GetText(config.CatalogEntry.matchmakingSearchingTextKey)),
      ShowSingleOpponent(config.CatalogEntry.showSingleOpponent),
      IsRankedGameMode(config.CatalogEntry.IsRanked()),
      TournamentAndLeagueHeaderModel(config, Need(catalogs.ArenasCatalog->GetEntry(arenaId)))
{
}

MatchmakingHintsModel::MatchmakingHintsModel()
{
    while (Localizer::Instance().HasText(HintKey(numberOfHints + 1)))
        numberOfHints++;
}

std::string MatchmakingHintsModel::GetRandomHint() const
{
    return numberOfHints > 0 ? Localizer::Instance().GetText(HintKey(Random::Range(1, numberOfHints + 1))) : "";
}

}
