#include "Tovrask.Bravadon.Storage/Armies/ArmyDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(ChampionPositionDocument, Record,
    FIELD(X, "x"),
    FIELD(Y, "y"))

RECORD(ChampionStatisticAdjustmentsDocument, Record,
    FIELD(Attack, "a"),
    FIELD(AttackSpeed, "aS"),
    FIELD(Health, "h"),
    FIELD(Defense, "d"))

RECORD(PlacedChampionDocument, Record,
    FIELD(Position, "p"),
    FIELD(Id, "id"),
    FIELD(Level, "l"),
    FIELD(StatisticAdjustments, "sAs"),
    FIELD(X, "x"),
    FIELD(Y, "y"))

RECORD(HeroDocument, Record,
    FIELD(Id, "id"),
    FIELD(Level, "l"),
    FIELD(HealthRatio, "hR"),
    FIELD(HealthLostInLastBattle, "hLILB"),
    FIELD(HealthWonInLastBattle, "hWILB"))

RECORD(ArtifactDocument, Record,
    FIELD(Id, "id"),
    FIELD(Count, "c"))

RECORD(BattleModifierDocument, Record,
    FIELD(Id, "id"),
    FIELD(TargetClassOrigin, "tCO"),
    FIELD(Amount, "a"))

RECORD(ArmyDocument, Record,
    FIELD(Champions, "cs"),
    FIELD(Hero, "h"),
    FIELD(HeroArtifacts, "hA"),
    FIELD(Artifacts, "as"),
    FIELD(BattleModifiers, "bM"),
    FIELD(HasToShowArmyIncreaseSize, "hTSAIs"))

}
