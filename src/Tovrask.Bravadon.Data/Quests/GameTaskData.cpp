#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"

namespace Tovrask::Bravadon::Data
{

namespace
{

bool IsOfOrigin(std::string_view championId, std::string_view origin, const Config::ChampionsCatalog& champions)
{
    const Config::ChampionCatalogEntry* champion = champions.GetEntry(championId);
    return champion && Need(champion->origin).id == origin;
}

bool IsOfClass(std::string_view championId, std::string_view championClass, const Config::ChampionsCatalog& champions)
{
    const Config::ChampionCatalogEntry* champion = champions.GetEntry(championId);
    return champion && Need(champion->championClass).id == championClass;
}

}

RECORD(GameTaskCustomRewardData, Record,
    FIELD(RunesAmount),
    FIELD(GuildSoftCurrencyAmount),
    FIELD(GuildPremiumCurrencyAmount))

RECORD(FormationConditionGameTaskData, GameTaskData,
    FIELD(ChampionCondition),
    FIELD(HeroCondition),
    FIELD(OriginCondition),
    FIELD(ClassCondition))

RECORD(PlayBattleGameTaskData, FormationConditionGameTaskData,
    FIELD(WinCondition))

RECORD(DealDamageGameTaskData, FormationConditionGameTaskData)

RECORD(PlayTournamentGameTaskData, GameTaskData,
    FIELD(WinCondition))

RECORD(OpenChestGameTaskData, GameTaskData)

RECORD(GainCurrencyGameTaskData, GameTaskData,
    FIELD(CurrencyId))

RECORD(SpendCurrencyGameTaskData, GameTaskData,
    FIELD(CurrencyId))

RECORD(ClaimArtifactGameTaskData, GameTaskData,
    FIELD(MaxTierRequired))

RECORD(UpgradeCharacterGameTaskData, GameTaskData,
    FIELD(UpgradeCharacterTypeCondition))

RECORD(PlayEventGameTaskData, GameTaskData)

RECORD(ReachNextRankGameTaskData, GameTaskData,
    FIELD(RankToReach))

using GameTasks = Classes<PlayBattleGameTaskData, DealDamageGameTaskData, PlayTournamentGameTaskData,
    OpenChestGameTaskData, GainCurrencyGameTaskData, SpendCurrencyGameTaskData, ClaimArtifactGameTaskData,
    UpgradeCharacterGameTaskData, PlayEventGameTaskData, ReachNextRankGameTaskData>;
RECORD_FAMILY(GameTaskData, Record, GameTasks,
    FIELD(Id),
    FIELD(Amount),
    FIELD(Count),
    FIELD(CustomReward),
    FIELD(WasCollected),
    FIELD(NotificationPending),
    FIELD(IsRepeatable),
    FIELD(IsBattlePassTask))

void GameTaskData::SetCount(int count)
{
    if (count >= Amount)
        NotificationPending = true; // set only once, because Advance does not change a completed quest
    // std::clamp does not allow a negative Amount, which a wrong table of the server could contain.
    Count = std::min(std::max(count, 0), Amount);
}

void GameTaskData::Advance(int steps)
{
    if (!IsDone())
        SetCount(Count + std::min(steps, Amount - Count)); // Count + steps could overflow.
}

std::string GameTaskData::ToString() const
{
    return Format("{0}, Collected: {1}", GameTaskData::AnalyticsDescription(), WasCollected);
}

std::string GameTaskData::AnalyticsDescription() const { return Format("Id: {0}, Amount: {1}", Id, Amount); }

bool FormationConditionGameTaskData::HasCondition() const
{
    return !ChampionCondition.empty() || !HeroCondition.empty() || !OriginCondition.empty() || !ClassCondition.empty();
}

bool FormationConditionGameTaskData::AreFormationConditionsMet(
    const ArmyData& army, const Config::ChampionsCatalog& champions) const
{
    const auto isAny = [&](const auto& matches)
    {
        return std::any_of(
            army.Champions.begin(), army.Champions.end(), [&](const auto& champion) { return matches(champion->Id); });
    };
    if (!ChampionCondition.empty() && !army.ContainsChampion(ChampionCondition))
        return false;
    if (!HeroCondition.empty() && army.Hero->Id != HeroCondition)
        return false;
    if (!OriginCondition.empty() && !isAny([&](const auto& id) { return IsOfOrigin(id, OriginCondition, champions); }))
        return false;

    return ClassCondition.empty() || isAny([&](const auto& id) { return IsOfClass(id, ClassCondition, champions); });
}

int FormationConditionGameTaskData::GetAliveCharactersWithCondition(bool wonBattle, std::string_view heroId,
    const Config::ChampionsCatalog& champions, const List<Ref<ChampionBattleStatsData>>& championsData) const
{
    if (!wonBattle)
        return 0;
    if (!championsData)
        throw ArgumentNullException("championsData");

    int count = 0;
    if (!HeroCondition.empty() && heroId == HeroCondition)
        ++count; // In a won battle, the hero always survives.

    bool isRequiredChampionAlive = false; // A required champion counts only once, even if the army has several copies.
    for (const auto& champion : championsData) // A quest has at most one condition, so no champion counts twice.
    {
        if (champion->IsDead)
            continue;
        const std::string& id = champion->ChampionId;
        if (!ChampionCondition.empty() && id == ChampionCondition)
            isRequiredChampionAlive = true;
        if (!OriginCondition.empty() && IsOfOrigin(id, OriginCondition, champions))
            ++count;
        if (!ClassCondition.empty() && IsOfClass(id, ClassCondition, champions))
            ++count;
    }
    return isRequiredChampionAlive ? count + 1 : count;
}

std::string FormationConditionGameTaskData::FormationConditionToString() const
{
    // A quest has at most one condition. So the parts need no separator.
    const auto part = [](const char* name, const std::string& condition)
    { return condition.empty() ? std::string() : name + condition; };
    return part("ChampionCondition: ", ChampionCondition) + part("HeroCondition: ", HeroCondition) +
           part("OriginCondition: ", OriginCondition) + part("ClassCondition: ", ClassCondition);
}

std::string FormationConditionGameTaskData::ToString() const
{
    return GameTaskData::ToString() + ", " + FormationConditionToString();
}

std::string FormationConditionGameTaskData::AnalyticsDescription() const
{
    return GameTaskData::AnalyticsDescription() + ", " + FormationConditionToString();
}

void PlayBattleGameTaskData::OnEndBattle(
    const TournamentPlayerData& player, const Config::ChampionsCatalog& champions, const BattleDamageDetailsData&)
{
    if (WinCondition && !player.WonLastBattle())
        return;
    if (AreFormationConditionsMet(*player.Army, champions))
        Advance();
}

std::string PlayBattleGameTaskData::ToString() const
{
    return Format("{0}, WinCondition: {1}, {2}", GameTaskData::ToString(), WinCondition, FormationConditionToString());
}

// Counts the battle if a required character has survived. The amount of damage does not matter.
void DealDamageGameTaskData::OnEndBattle(const TournamentPlayerData& player, const Config::ChampionsCatalog& champions,
    const BattleDamageDetailsData& details)
{
    if (IsDone() || !details.AllyTeamStats)
        return;

    const int survivors = GetAliveCharactersWithCondition(
        player.WonLastBattle(), player.Army->Hero->Id, champions, details.AllyTeamStats);
    if (survivors >= 1)
        Advance();
}

void PlayTournamentGameTaskData::OnEndTournament(bool didWin)
{
    if (didWin || !WinCondition)
        Advance();
}

std::string PlayTournamentGameTaskData::ToString() const
{
    return Format("{0}, WinCondition: {1}", GameTaskData::ToString(), WinCondition);
}

void GainCurrencyGameTaskData::OnCurrencyChange(std::string_view currencyId, int amount, bool gainCurrency)
{
    if (gainCurrency && currencyId == CurrencyId)
        Advance(amount);
}

void SpendCurrencyGameTaskData::OnCurrencyChange(std::string_view currencyId, int amount, bool gainCurrency)
{
    if (!gainCurrency && currencyId == CurrencyId)
        Advance(amount);
}

void ClaimArtifactGameTaskData::OnClaimArtifact(int claimedArtifactTier)
{
    if (claimedArtifactTier == HighestTier)
        Advance();
}

void UpgradeCharacterGameTaskData::OnUpgradeCharacter(Config::UpgradeCharacterType upgradedCharacterType)
{
    if (UpgradeCharacterTypeCondition == Config::UpgradeCharacterType::Any ||
        UpgradeCharacterTypeCondition == upgradedCharacterType)
        Advance();
}

void PlayEventGameTaskData::OnEventCompleted(bool didWin, const EventBaseData* eventInProgress)
{
    if (didWin && dynamic_cast<const DungeonEventData*>(eventInProgress))
        Advance();
}

void ReachNextRankGameTaskData::OnRankReached(std::string_view currentRankId, const Config::Catalogs& catalogs)
{
    const Config::RanksCatalog& ranks = Need(catalogs.RanksCatalog);
    if (ranks.GetRankIndex(currentRankId) >= ranks.GetRankIndex(RankToReach))
        Advance();
}

}
