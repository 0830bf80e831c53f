#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(ArmyDeckData, Record,
    FIELD(Decks),
    FIELD(SelectedDeckIndex),
    FIELD(IsCustomCollection))

RECORD(ArmyDecksData, Record,
    FIELD(ArmyDecks),
    FIELD(SelectedId))

RECORD(ArmyCharacterData, Record,
    FIELD(Id),
    FIELD(Level),
    FIELD(StaminaData))

RECORD(ArmyCollectionData, Record,
    FIELD(Champions),
    FIELD(Heroes))

}
