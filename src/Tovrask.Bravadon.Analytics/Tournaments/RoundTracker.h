#pragma once

#include "Tovrask.Bravadon.Analytics/Schema/BattleRecords.h"

namespace Tovrask::Bravadon::Data
{
enum class BattleResult;
struct ArmyData;
struct Reward;
struct TournamentFinishData;
struct TournamentPlayerData;
}

// Analytics events for one battle of the current tournament.
namespace Tovrask::Bravadon::Analytics
{

struct AnalyticsContext;

struct StartRoundEventArgs
{
    const Data::ArmyData& PlayerArmy;
    const Data::TournamentPlayerData& Enemy;
    int EnemyPowerLevel = 0;
    int PlayerPowerLevel = 0;
    int ArmySizeLimit = 0;
};
void AddStartRoundEvent(const AnalyticsContext& analytics, const StartRoundEventArgs& args);

// Describes both armies. Used when a round starts, and when the player looks at the opponent's army.
void SetBattleConfiguration(
    const AnalyticsContext& analytics, const StartRoundEventArgs& args, Schema::BattleConfigurationData& data);

// Call this when the round is over. For a tournament of a game event, `eventData` may already contain some of the data.
void AddFinishRoundEvent(const AnalyticsContext& analytics, const Data::TournamentFinishData& battleResult,
    Ref<Schema::EventEndBattleData> eventData = nullptr);

const char* GetResultText(Data::BattleResult result); // "win", "draw" or "defeat"

// Reports which of the offered rewards the player has chosen after the round.
void AddRoundRewardsEvent(
    const AnalyticsContext& analytics, const Data::Reward& chosen, const Ref<Schema::BattleRewardsData>& offered);

}
