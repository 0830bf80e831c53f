#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
enum class UpgradeCharacterType;
struct Catalogs;
struct ChampionsCatalog;
}

namespace Tovrask::Bravadon::Data
{

struct ArmyData;
struct BattleDamageDetailsData;
struct ChampionBattleStatsData;
struct EventBaseData;
struct TournamentPlayerData;

// The reward of a guild quest. The game never grants it.
struct GameTaskCustomRewardData : Record
{
    int RunesAmount = 0;
    int GuildSoftCurrencyAmount = 0;
    int GuildPremiumCurrencyAmount = 0;
    RECORD_TYPE
};

// A quest. The game reports its events to all active quests, and each kind of quest counts the events that concern it.
struct GameTaskData : Record
{
    std::string Id;
    int Amount = 0; // the target for Count
    int Count = 0;  // Changed by SetCount.
    Ref<GameTaskCustomRewardData> CustomReward;
    bool WasCollected = false;
    bool NotificationPending = false; // The target is reached, but the player was not notified yet.
    bool IsRepeatable = false;
    bool IsBattlePassTask = false;
    RECORD_TYPE

    void SetCount(int count); // keeps the count between 0 and the target
    bool IsDone() const { return Count == Amount; }

    virtual void OnEndBattle(
        const TournamentPlayerData&, const Config::ChampionsCatalog&, const BattleDamageDetailsData&)
    {
    }
    virtual void OnEndTournament(bool /*didWin*/) {}
    virtual void OnCurrencyChange(std::string_view /*currencyId*/, int /*amount*/, bool /*gainCurrency*/) {}
    virtual void OnOpenChest() {}
    virtual void OnUpgradeCharacter(Config::UpgradeCharacterType) {}
    virtual void OnClaimArtifact(int /*claimedArtifactTier*/) {}
    virtual void OnEventCompleted(bool /*didWin*/, const EventBaseData*) {}
    virtual void OnRankReached(std::string_view /*currentRankId*/, const Config::Catalogs&) {}

    virtual std::string ToString() const; // For developer menus and error messages.
    virtual std::string AnalyticsDescription() const;

protected:
    GameTaskData() = default;
    void Advance(int steps = 1);
};

// Counts battles. The quest may require a certain champion, hero, class or origin. The quest generator sets at most one
// of these conditions.
struct FormationConditionGameTaskData : GameTaskData
{
    std::string ChampionCondition;
    std::string HeroCondition;
    std::string OriginCondition;
    std::string ClassCondition;
    RECORD_TYPE

    bool HasCondition() const;
    bool AreFormationConditionsMet(const ArmyData& army, const Config::ChampionsCatalog& champions) const;

    // Counts the hero and the surviving champions that match the condition. Returns 0 after a lost battle.
    int GetAliveCharactersWithCondition(bool wonBattle, std::string_view heroId,
        const Config::ChampionsCatalog& champions, const List<Ref<ChampionBattleStatsData>>& championsData) const;

    std::string FormationConditionToString() const;
    std::string ToString() const override;
    std::string AnalyticsDescription() const override;

protected:
    FormationConditionGameTaskData() = default;
};

struct PlayBattleGameTaskData : FormationConditionGameTaskData
{
    bool WinCondition = false;
    RECORD_TYPE

    void OnEndBattle(const TournamentPlayerData& player, const Config::ChampionsCatalog& champions,
        const BattleDamageDetailsData& details) override;
    std::string ToString() const override;
};

// Counts battles that the player did not lose, if a character that matches the condition survived. Without a condition,
// no battle counts.
struct DealDamageGameTaskData : FormationConditionGameTaskData
{
    RECORD_TYPE

    void OnEndBattle(const TournamentPlayerData& player, const Config::ChampionsCatalog& champions,
        const BattleDamageDetailsData& details) override;
};

struct PlayTournamentGameTaskData : GameTaskData
{
    bool WinCondition = false;
    RECORD_TYPE

    void OnEndTournament(bool didWin) override;
    std::string ToString() const override;
};

struct OpenChestGameTaskData : GameTaskData
{
    RECORD_TYPE

    void OnOpenChest() override { Advance(); }
};

struct GainCurrencyGameTaskData : GameTaskData
{
    std::string CurrencyId;
    RECORD_TYPE

    void OnCurrencyChange(std::string_view currencyId, int amount, bool gainCurrency) override;
};

struct SpendCurrencyGameTaskData : GameTaskData
{
    std::string CurrencyId;
    RECORD_TYPE

    void OnCurrencyChange(std::string_view currencyId, int amount, bool gainCurrency) override;
};

struct ClaimArtifactGameTaskData : GameTaskData
{
    static constexpr int HighestTier = 3;

    bool MaxTierRequired = false; // not used; only the highest tier counts
    RECORD_TYPE

    void OnClaimArtifact(int claimedArtifactTier) override;
};

struct UpgradeCharacterGameTaskData : GameTaskData
{
    Config::UpgradeCharacterType UpgradeCharacterTypeCondition{};
    RECORD_TYPE

    void OnUpgradeCharacter(Config::UpgradeCharacterType upgradedCharacterType) override;
};

// Counts won dungeons.
struct PlayEventGameTaskData : GameTaskData
{
    RECORD_TYPE

    void OnEventCompleted(bool didWin, const EventBaseData* eventInProgress) override;
};

struct ReachNextRankGameTaskData : GameTaskData
{
    std::string RankToReach;
    RECORD_TYPE

    void OnRankReached(std::string_view currentRankId, const Config::Catalogs& catalogs) override;
};

}
