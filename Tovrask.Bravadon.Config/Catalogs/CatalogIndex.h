#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{

// Points at every catalog of the game.
struct CatalogIndex : Record
{
    using AssetReference = AssetBundles::AssetReference;

    AssetReference screenStatesCatalog;
    AssetReference championsCatalog;
    AssetReference heroesCatalog;
    AssetReference arenasCatalog;
    AssetReference artifactsCatalog;
    AssetReference currenciesCatalog;
    AssetReference synergiesCatalog;
    AssetReference chestsCatalog;
    AssetReference minionsCatalog;
    AssetReference leaguesCatalog;
    AssetReference tileModifierUnitCatalog;
    AssetReference classesCatalog;
    AssetReference originsCatalog;
    AssetReference raritiesCatalog;
    AssetReference iapsCatalog;
    AssetReference gameTasksCatalog;
    AssetReference tournamentsCatalog;
    AssetReference unlockablesCatalog;
    AssetReference ranksCatalog;
    AssetReference avatarsCatalog;
    AssetReference avatarFramesCatalog;
    AssetReference seasonsCatalog;
    AssetReference messageBoxContentCatalog;
    AssetReference battleModifiersCatalog;
    AssetReference tournamentModifiersCatalog;
    AssetReference eventsCatalog;
    AssetReference friendlyChallengeCatalog;
    AssetReference dungeonIslandsCatalog;
    AssetReference overrideChampionsCatalog;
    AssetReference formationTemplatesCatalog;
    AssetReference gameplayModesCatalog;
    AssetReference guildRolesCatalog;
    AssetReference guildCrestIconCatalog;
    AssetReference guildCrestPatternCatalog;
    AssetReference guildCrestFrameCatalog;
    AssetReference standingNumberCatalog;
    AssetReference speechSpeechDialogCatalog;
    AssetReference onboardingStepsCatalog;
    RECORD_TYPE
};

}
