#include "Tovrask.Bravadon.Logic/GuildSeason/GuildWeeklySplitStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/WeekNumber.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifierGenerator.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

Data::GuildWeeklySplitData GuildWeeklySplitStateModel::GetUiViewData(
    bool shouldShowNavigationBar, int weekIndex, int weeksInSeason) const
{
    const Localizer& localizer = Localizer::Instance();
    return {
        .Title = localizer.GetText(config.titleLocalizationKey, WeekNumber(weekIndex), weeksInSeason),
        .ConditionsTitle = localizer.GetText(config.weeklyConditionsLocalizationKey, WeekNumber(weekIndex)),
        .RewardsTitle = localizer.GetText(config.weeklyRewardsLocalizationKey, WeekNumber(weekIndex)),
        .ShouldShowNavigationBar = shouldShowNavigationBar,
    };
}

List<Ref<Data::TournamentModifierData>> GuildWeeklySplitStateModel::GetBattleModifiers(
    const GuildsSeasonHandler& season, const Config::Catalogs& catalogs)
{
    auto modifiers = List<Ref<Data::TournamentModifierData>>::New();
    for (const auto& modifier : season.GetCurrentWeekTournamentModifiers(catalogs))
        modifiers.Add(GenerateTournamentModifier(*modifier, *catalogs.TournamentModifiersCatalog));
    return modifiers;
}

}
