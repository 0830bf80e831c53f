#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"

namespace Tovrask::Bravadon::Config
{

RECORD(GameModeViewConfig, Record,
    REQUIRED(tournamentIcon),
    FIELD(leaderboardHeaderPrefab),
    FIELD(leaderboardRowUiViewPrefab),
    FIELD(leaderboardRowWithoutHealthUiViewPrefab),
    FIELD(matchmakingFlavourUiViewPrefab),
    FIELD(battleStateHeader),
    FIELD(battleOverViewWinPrefab),
    FIELD(battleOverViewDrawPrefab),
    FIELD(battleOverViewLosePrefab),
    FIELD(tournamentHeaderPrefab),
    FIELD(homeDecorationsPrefab),
    FIELD(battleIntroOutroPlayerInfoPanel),
    FIELD(hubMusicEventData),
    FIELD(battleOverMusicData),
    FIELD(tournamentMusicEventData),
    FIELD(opponentStateHeaderPanels),
    FIELD(tournamentStandings),
    FIELD(tournamentHeroStatsOverridePrefab),
    FIELD(tournamentArtifactsPanelPrefab))

}
