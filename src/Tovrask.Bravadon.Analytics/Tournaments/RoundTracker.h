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

// One battle of the current tournament.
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

// Both armies, as the start of a round and a look at the opponent describe them.
void SetBattleConfiguration(
    const AnalyticsContext& analytics, const StartRoundEventArgs& args, Schema::BattleConfigurationData& data);

// When the round is over. An event may bring a record of its own.
void AddFinishRoundEvent(const AnalyticsContext& analytics, const Data::TournamentFinishData& finish,
    Ref<Schema::EventEndBattleData> eventData = nullptr);

const char* GetResultText(Data::BattleResult result); // "win"

// What the player chose of the round's rewards.
void AddRoundRewardsEvent(
    const AnalyticsContext& analytics, const Data::Reward& chosen, const Ref<Schema::BattleRewardsData>& offered);

}
