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

// Functions that describe armies for analytics events.
namespace Tovrask::Bravadon::Analytics
{

Ref<Schema::PlayerInfo> GetPlayerInfo(
    int powerLevel, const Data::ArmyData& army, const Config::ArtifactsCatalog& artifacts, int selectedSlotIndex);

// Fills in the data of an existing OpponentInfo, which may be of a derived class.
void SetBaseOpponentInfoData(Schema::OpponentInfo& opponent, int powerLevel, const Data::TournamentPlayerData& player,
    const Config::ArtifactsCatalog& artifacts);

Ref<Schema::OpponentInfo> GetOpponentInfo(
    int powerLevel, const Data::TournamentPlayerData& player, const Config::ArtifactsCatalog& artifacts);
Ref<Schema::GuildOpponentInfo> GetGuildOpponentInfo(int powerLevel, const Data::TournamentPlayerData& player,
    const std::string& guildId, const Config::ArtifactsCatalog& artifacts);

}
