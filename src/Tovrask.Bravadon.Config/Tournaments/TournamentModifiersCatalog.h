#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

struct BattleModifierCatalogEntry;

enum class ClassOriginType
{
    Class,
    Origin,
};
ENUM_TYPE(ClassOriginType)

struct TournamentModifierConfig : Record
{
    RECORD_TYPE

protected:
    TournamentModifierConfig() = default;
};

// Limits the number of champions of a class or origin.
struct ClassOriginLimitModifierConfig : TournamentModifierConfig
{
    ClassOriginType classOriginType = ClassOriginType::Class;
    RECORD_TYPE
};

// Forbids champions of a class or origin.
struct ClassOriginNotAllowedModifierConfig : TournamentModifierConfig
{
    ClassOriginType classOriginType = ClassOriginType::Class;
    RECORD_TYPE
};

// Adds a battle modifier for a class or origin.
struct EnableBattleModifierConfig : TournamentModifierConfig
{
    const BattleModifierCatalogEntry* battleModifierCatalogEntry = nullptr;
    RECORD_TYPE
};

// Changes the size limit of the armies.
struct ArmySizeLimitOverrideModifierConfig : TournamentModifierConfig
{
    RECORD_TYPE
};

struct TournamentModifierCatalogEntry : CatalogEntry
{
    const TournamentModifierConfig* config = nullptr;
    AssetReference viewConfig;
    RECORD_TYPE
};

struct TournamentModifiersCatalog : Catalog<TournamentModifierCatalogEntry>
{
    AssetReference modifierInfoTooltipUiView;
    const TournamentModifierCatalogEntry* armySizeLimitTournamentModifier = nullptr;
    RECORD_TYPE
};

}
