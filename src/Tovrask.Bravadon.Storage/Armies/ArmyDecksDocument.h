#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct ArmyDocument;
struct CharacterStaminaDocument;

// Saved armies between which the player can switch.
struct ArmyDeckDocument : Record
{
    List<Ref<ArmyDocument>> Decks;
    int SelectedDeckIndex = 0;
    bool IsCustomCollection = false;
    RECORD_TYPE
};

struct ArmyDecksDocument : Record
{
    Map<std::string, Ref<ArmyDeckDocument>> ArmyDecks;
    std::string SelectedId;
    RECORD_TYPE
};

struct ArmyCharacterDocument : Record
{
    std::string Id;
    int Level = 0;
    Ref<CharacterStaminaDocument> StaminaData;
    RECORD_TYPE
};

// The characters, with their levels, that replace the player's collection in a tournament.
struct ArmyCollectionDocument : Record
{
    List<Ref<ArmyCharacterDocument>> Champions;
    List<Ref<ArmyCharacterDocument>> Heroes;
    RECORD_TYPE
};

}
