#include "Tovrask.Bravadon.Logic/Restore/RestoreStateModel.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Localization/TmpExtensions.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHeaderModel.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

Data::RestoreUiData GetRestoreUiData(const ApplicationContext& application, const Data::PlayerUserData& player,
    AssetBundles::IAssetLoaderFactory& assets)
{
    const Config::Catalogs& catalogs = application.Catalogs;
    const Config::CurrenciesCatalog& currencies = *catalogs.CurrenciesCatalog;
    const auto* league = catalogs.LeaguesCatalog->GetEntry(player.League->ActiveLeagueId);
    const LeagueIntermediateMilestonesList milestones(application.Configurations);
    const std::optional<DateTime>& lastActiveDay = player.AppUsage->LastActiveDay;
    return {
        .PlayerName = GetNameWithFlag(application, player, *player.User, Localization::TmpStyle::Sprite),
        .DateText = lastActiveDay ? FormatAll(Culture::Current(), "{0}", {lastActiveDay->ToLocal()}) : "",
        .ArenaText =
            Localizer::Instance().GetText("restore.arena", static_cast<int>(player.League->UnlockedLeagues.size())),
        .LeagueName = league ? Localizer::Instance().GetText(league->nameKey) : "",
        .PlayerAvatarViewData =
            AvatarViewDataLoader(catalogs, assets).GetCurrentPlayerViewData(player, /*hideRankedBadge=*/false),
        .LeagueRange = milestones.HasLeague(player.League->ActiveLeagueId)
                           ? milestones.GetCurrentProgressionRange(player)
                           : std::pair(0, 0),
        .PrestigePoints = GetCurrencyBalance(player, currencies.prestigePointsEntry->id),
        .SoftCurrency = GetCurrencyBalance(player, currencies.softCurrency->id),
        .PremiumCurrency = GetCurrencyBalance(player, currencies.premiumCurrency->id),
    };
}

}
