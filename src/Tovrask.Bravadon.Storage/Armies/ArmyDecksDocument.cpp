#include "Tovrask.Bravadon.Storage/Armies/ArmyDecksDocument.h"

#include "Tovrask.Bravadon.Storage/Armies/ArmyDocument.h"
#include "Tovrask.Bravadon.Storage/Characters/CharacterDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(ArmyDeckDocument, Record,
    FIELD(Decks, "ds"),
    FIELD(SelectedDeckIndex, "sDI"),
    FIELD(IsCustomCollection, "iCC"))

RECORD(ArmyDecksDocument, Record,
    FIELD(ArmyDecks, "aDs"),
    FIELD(SelectedId, "sId"))

RECORD(ArmyCharacterDocument, Record,
    FIELD(Id, "id"),
    FIELD(Level, "l"),
    FIELD(StaminaData, "s"))

RECORD(ArmyCollectionDocument, Record,
    FIELD(Champions, "c"),
    FIELD(Heroes, "h"))

}
