#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

struct LeagueCatalogEntry;
struct ScreenStateCatalogEntry;

enum class SpeechPosition
{
    Right,
    Left,
};
ENUM_TYPE(SpeechPosition)

struct SpeechDialogEntry : CatalogEntry
{
    std::string dialogKey;
    bool shouldPauseGame = false;
    bool usePriorityQueue = false;
    SpeechPosition actorPosition = SpeechPosition::Right;
    AssetReference actorViewConfig;
    std::vector<AssetReference> secondaryActorsViewConfig;
    float actorSize = 1;
    RECORD_TYPE
};

struct SpeechDialogCatalog : Catalog<SpeechDialogEntry>
{
    RECORD_TYPE
};

// Introduces a part of the game when the player is ready for it.
struct OnboardingStepCatalogEntry : CatalogEntry
{
    std::vector<const SpeechDialogEntry*> introDialogs;
    const ScreenStateCatalogEntry* specificState = nullptr; // null for any screen
    const LeagueCatalogEntry* unlockAtLeague = nullptr;
    int unlockAtTournament = 0; // number of casual tournaments that the player must have played
    RECORD_TYPE
};

struct OnboardingStepsCatalog : Catalog<OnboardingStepCatalogEntry>
{
    RECORD_TYPE
};

}
