#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHeaderModel.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Profile/CountryFlagsConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Localization/TmpExtensions.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

TournamentHeaderModel::TournamentHeaderModel(const ApplicationContext& application, Ref<PlayerUserData> currentPlayer,
    bool hideHeroLevels, bool showOptionsButton)
    : HideHeroLevels(hideHeroLevels),
      ShowOptionsButton(showOptionsButton),
      application(application),
      currentPlayer(std::move(currentPlayer))
{
}

bool TournamentHeaderModel::IsCampaignStage() const { return currentPlayer->CurrentTournament()->IsOfPrologue(); }

const Config::HeroCatalogEntry& TournamentHeaderModel::GetHeroCatalogEntryForPlayer(
    const TournamentPlayerData& player) const
{
    return Need(application.Catalogs.HeroesCatalog->GetEntry(player.Army->Hero->Id));
}

std::string TournamentHeaderModel::TryGetNameWithFlag(const UserData& user) const
{
    return GetNameWithFlag(application, *currentPlayer, user, Localization::TmpStyle::Sprite);
}

std::string GetNameWithFlag(const ApplicationContext& application, const PlayerUserData& currentPlayer,
    const UserData& user, std::string_view style)
{
    const CountryFlagHelper flags(*application.Configurations.Get(&BackendConfigs::CdnItemConfigs::CountryFlagsConfig),
        currentPlayer.User->FlagShortCode, application.Tournament.GetCountryCodeOverride());
    const std::string nickname = user.NameKey.empty() ? user.Name : Localizer::Instance().GetText(user.NameKey);
    return flags.TryGetNicknameWithFlag({.Nickname = nickname, .FlagToCheck = user.FlagShortCode, .Style = style});
}

}
