#include "Tovrask.Bravadon.Logic/Tournaments/TournamentParametersCreator.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/Mappers/RewardMapper.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

List<Ref<ArmyCharacterData>> GetObtained(
    const Map<std::string, Ref<CharacterLevelData>>& characters, std::optional<int> levelOverride)
{
    List<Ref<ArmyCharacterData>> obtained;
    for (const auto& [id, level] : characters)
        if (level->Level >= 1)
            obtained.Add(New<ArmyCharacterData>(id, levelOverride.value_or(level->Level)));
    return obtained;
}

}

Ref<TournamentParametersData> CreateTournamentParameters(
    const TournamentParametersCreatorSettings& settings, const PlayerUserData& player, const Config::Catalogs& catalogs)
{
    const auto& type = Need(catalogs.TournamentsCatalog->GetEntry(settings.TournamentTypeId));
    const auto& league = GetActiveLeague(player, catalogs);
    const auto parameters = New<TournamentParametersData>(
        settings.TournamentTypeId, settings.ArenaId.empty() ? Need(league.arena).id : settings.ArenaId);
    parameters->CustomArmyDeckId = settings.CustomArmyDeckId;
    parameters->Modifiers = {settings.Modifiers.begin(), settings.Modifiers.end()};
    if (settings.ArmySizeLimit > 0)
        parameters->Modifiers.Add(New<ArmySizeLimitOverrideData>(
            settings.ArmySizeLimit, Need(catalogs.TournamentModifiersCatalog->armySizeLimitTournamentModifier).id));
    for (const Config::BattleRewardOverrideEntry& reward : type.battleRewardsOverride)
        parameters->OverridenBattleRewards.Add(ToBattleRewardData(reward));
    if (!settings.UseCustomCollection)
        return parameters;

    const auto collection = New<ArmyCollectionData>();
    collection->Heroes = GetObtained(player.UnlockedHeroLevels, settings.HeroLevelOverride);
    collection->Champions = GetObtained(player.UnlockedChampionLevels, settings.ChampionLevelOverride);
    const ArmyCharacterData& hero = *collection->Heroes.front();
    parameters->CustomArmyCollection = collection;
    parameters->CustomArmyDeck = MakeDecksWithHeroOnly(hero.Id, hero.Level);
    parameters->CustomArmyDeck->IsCustomCollection = true;
    return parameters;
}

}
