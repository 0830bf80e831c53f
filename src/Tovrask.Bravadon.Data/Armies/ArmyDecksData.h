#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct ArmyData;
struct CharacterStaminaData;

// Armies to switch between.
struct ArmyDeckData : Record
{
    static constexpr int NumberOfSlots = 3;

    List<Ref<ArmyData>> Decks;
    int SelectedDeckIndex = 0;
    bool IsCustomCollection = false; // Upgrades of the player's own characters do not reach it.
    RECORD_TYPE
};

struct ArmyDecksData : Record
{
    Map<std::string, Ref<ArmyDeckData>> ArmyDecks;
    std::string SelectedId;
    RECORD_TYPE
};

struct ArmyCharacterData : Record
{
    std::string Id;
    int Level = 0;
    Ref<CharacterStaminaData> StaminaData;
    RECORD_TYPE

    ArmyCharacterData() = default;
    ArmyCharacterData(std::string id, int level) : Id(std::move(id)), Level(level) {}
};

// Characters and levels that a tournament lends in place of the player's collection.
struct ArmyCollectionData : Record
{
    List<Ref<ArmyCharacterData>> Champions;
    List<Ref<ArmyCharacterData>> Heroes;
    RECORD_TYPE
};

}
