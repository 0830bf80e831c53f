#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct ArmyData;
struct CharacterStaminaData;

// Saved armies between which the player can switch.
struct ArmyDeckData : Record
{
    static constexpr int NumberOfSlots = 3;

    List<Ref<ArmyData>> Decks;
    int SelectedDeckIndex = 0;
    bool IsCustomCollection = false; // if true, upgrades of the player's own characters do not change these armies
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

// The characters, with their levels, that replace the player's collection in a tournament.
struct ArmyCollectionData : Record
{
    List<Ref<ArmyCharacterData>> Champions;
    List<Ref<ArmyCharacterData>> Heroes;
    RECORD_TYPE
};

}
