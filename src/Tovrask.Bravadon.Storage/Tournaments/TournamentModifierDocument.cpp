/*
 * Describes four kinds of tournament modifiers as one family with a common base. Each kind lists
 * only its own members, because Id is listed once, for the base.
 */
#include "Tovrask.Bravadon.Storage/Tournaments/TournamentModifierDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(AddBattleModifierDocument, TournamentModifierDocument,
    FIELD(TargetClassOrigin, "tCO"),
    FIELD(Amount, "a"))

RECORD(ArmySizeLimitOverrideDocument, TournamentModifierDocument,
    FIELD(NumberOfChampions, "nOC"))

RECORD(ClassOriginLimitDocument, TournamentModifierDocument,
    FIELD(ClassOriginId, "cOI"),
    FIELD(AllowedChampions, "aC"))

RECORD(ClassOriginNotAllowedDocument, TournamentModifierDocument,
    FIELD(ClassOriginId, "cOI"))

using TournamentModifierDocuments = Classes<AddBattleModifierDocument, ArmySizeLimitOverrideDocument,
    ClassOriginLimitDocument, ClassOriginNotAllowedDocument>;
// A new kind must also be added to the Classes list, since a C++ base does not know its
// subclasses.
RECORD_FAMILY(TournamentModifierDocument, Record, TournamentModifierDocuments,
    FIELD(Id, "id"))

}
