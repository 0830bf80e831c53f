#pragma once

#include "Tovrask.Bravadon.Analytics/Schema/BattleRecords.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct TournamentPlayerData;
}

// Armies as events describe them.
namespace Tovrask::Bravadon::Analytics
{

Ref<Schema::PlayerInfo> GetPlayerInfo(
    int powerLevel, const Data::ArmyData& army, const Config::ArtifactsCatalog& artifacts, int selectedSlotIndex);

// Fills what the caller has made: an OpponentInfo or one derived from it.
void SetBaseOpponentInfoData(Schema::OpponentInfo& opponent, int powerLevel, const Data::TournamentPlayerData& player,
    const Config::ArtifactsCatalog& artifacts);

Ref<Schema::OpponentInfo> GetOpponentInfo(
    int powerLevel, const Data::TournamentPlayerData& player, const Config::ArtifactsCatalog& artifacts);
Ref<Schema::GuildOpponentInfo> GetGuildOpponentInfo(int powerLevel, const Data::TournamentPlayerData& player,
    const std::string& guildId, const Config::ArtifactsCatalog& artifacts);

}
