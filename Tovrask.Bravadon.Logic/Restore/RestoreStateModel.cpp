#include "Tovrask.Bravadon.Logic/Restore/RestoreStateModel.h"

#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Localization/TmpExtensions.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHeaderModel.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

Data::RestoreUiData GetRestoreUiData(const ApplicationContext& application, const Data::PlayerUserData& player)
{
    const Config::Catalogs& catalogs = application.Catalogs;
    const Config::CurrenciesCatalog& currencies = *catalogs.CurrenciesCatalog;
    const auto* league = catalogs.LeaguesCatalog->GetEntry(player.League->ActiveLeagueId);
    const auto* avatar = catalogs.AvatarsCatalog->GetEntry(GetEquippedAvatarId(player));
    const auto* frame = catalogs.AvatarFramesCatalog->GetEntry(GetEquippedAvatarFrameId(player));
    const std::optional<DateTime>& lastActiveDay = player.AppUsage->LastActiveDay;
    return {
        .PlayerName = GetNameWithFlag(application, player, *player.User, Localization::TmpStyle::Sprite),
        .DateText = lastActiveDay ? lastActiveDay->ToLocal().ToText() : "",
        .ArenaText =
            Localizer::Instance().GetText("restore.arena", static_cast<int>(player.League->UnlockedLeagues.size())),
        .LeagueName = league ? Localizer::Instance().GetText(league->nameKey) : "",
        .Avatar = avatar ? avatar->icon : AssetReference(),
        .AvatarFrame = frame ? frame->frame : AssetReference(),
        .PrestigePoints = GetCurrencyBalance(player, currencies.prestigePointsEntry->id),
        .SoftCurrency = GetCurrencyBalance(player, currencies.softCurrency->id),
        .PremiumCurrency = GetCurrencyBalance(player, currencies.premiumCurrency->id),
    };
}

}
