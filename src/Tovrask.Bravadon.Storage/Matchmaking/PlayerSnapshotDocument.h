#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct BattleDocument;

// Used until version 1.1.50. The upgrade of older saves still reads it.
struct PlayerSnapshotDocument : Record
{
    std::string PlayerName;
    std::string SelectedCountryFlag;
    std::string CatalogVersion;
    std::string TournamentId;
    int TournamentNumber = 0;
    std::string TournamentType;
    bool TournamentFinished = false;
    std::string LeagueId;
    int BoardWidth = 0;
    int BoardHeight = 0;
    List<Ref<BattleDocument>> Battles;
    RECORD_TYPE
};

}
