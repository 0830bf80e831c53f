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

// At most so many champions of a class or origin.
struct ClassOriginLimitModifierConfig : TournamentModifierConfig
{
    ClassOriginType classOriginType = ClassOriginType::Class;
    RECORD_TYPE
};

// No champions of a class or origin.
struct ClassOriginNotAllowedModifierConfig : TournamentModifierConfig
{
    ClassOriginType classOriginType = ClassOriginType::Class;
    RECORD_TYPE
};

// A battle modifier for a class or origin.
struct EnableBattleModifierConfig : TournamentModifierConfig
{
    const BattleModifierCatalogEntry* battleModifierCatalogEntry = nullptr;
    RECORD_TYPE
};

// Armies of another size.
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
