#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

enum class BattleResult;
struct ArmyData;
struct UserData;

// The player or an opponent in a tournament.
struct TournamentPlayerData
{
    bool IsCurrentPlayer = false;
    std::string Id;
    Ref<UserData> User;
    Ref<ArmyData> Army;
    bool UnknownLevel = false; // If true, the hero's level is shown as "?".
    std::string RankId;
    std::string SocialId;
    std::string AvatarId;
    std::string FrameId;

    bool WonLastBattle() const; // true if the hero lost no health
};

struct TournamentPlayerPositionData
{
    TournamentPlayerData Player;
    int NumberOfCurrentRound = 0;
    int NumberOfLastPlayedBattle = 0;
    bool IsEliminated = false;
};

// How a round ended.
struct TournamentFinishData
{
    int64_t RoundDuration = 0; // in milliseconds; in seconds after a battle against a horde
    int DamageDoneToHero = 0;
    float HeroHealthPercentage = 0;
    Data::BattleResult BattleResult{};
    bool WasBattleSpeedUpActivated = false;

    virtual ~TournamentFinishData() = default;
};

struct ZombieApocalypseTournamentFinishData : TournamentFinishData
{
    int NumberOfZombiesDefeated = 0;
    int BestTimeInSeconds = 0;
    int CurrentTimeInSeconds = 0;
};

}
