#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{

struct ArenasCatalog;
struct ArtifactsCatalog;
struct AvatarFramesCatalog;
struct AvatarsCatalog;
struct BattleModifiersCatalog;
struct ChampionCatalogEntry;
struct ChampionsCatalog;
struct ChestsCatalog;
struct ClassesCatalog;
struct CurrenciesCatalog;
struct DungeonIslandsCatalog;
struct EventsCatalog;
struct FormationTemplatesCatalog;
struct FriendlyChallengeCatalog;
struct GameTasksCatalog;
struct GameplayModesCatalog;
struct GuildCrestFrameCatalog;
struct GuildCrestIconCatalog;
struct GuildCrestPatternCatalog;
struct GuildRolesCatalog;
struct HeroesCatalog;
struct IapsCatalog;
struct LeaguesCatalog;
struct MessageBoxContentCatalog;
struct MinionsCatalog;
struct OnboardingStepsCatalog;
struct OriginsCatalog;
struct OverrideChampionsCatalog;
struct RanksCatalog;
struct RaritiesCatalog;
struct ScreenStatesCatalog;
struct SeasonsCatalog;
struct SpeechDialogCatalog;
struct StandingNumberCatalog;
struct SynergiesCatalog;
struct TileModifierUnitCatalog;
struct TournamentModifiersCatalog;
struct TournamentsCatalog;
struct UnlockablesCatalog;

// All catalogs, loaded once at the start.
struct Catalogs : Record
{
    const Config::ScreenStatesCatalog* ScreenStatesCatalog = nullptr;
    const Config::ChampionsCatalog* ChampionsCatalog = nullptr;
    const Config::HeroesCatalog* HeroesCatalog = nullptr;
    const Config::ArenasCatalog* ArenasCatalog = nullptr;
    const Config::ArtifactsCatalog* ArtifactsCatalog = nullptr;
    const Config::BattleModifiersCatalog* BattleModifiersCatalog = nullptr;
    const Config::TournamentModifiersCatalog* TournamentModifiersCatalog = nullptr;
    const Config::CurrenciesCatalog* CurrenciesCatalog = nullptr;
    const Config::SynergiesCatalog* SynergiesCatalog = nullptr;
    const Config::ChestsCatalog* ChestsCatalog = nullptr;
    const Config::MinionsCatalog* MinionsCatalog = nullptr;
    const Config::LeaguesCatalog* LeaguesCatalog = nullptr;
    const Config::TileModifierUnitCatalog* TileModifierUnitCatalog = nullptr;
    const Config::ClassesCatalog* ClassesCatalog = nullptr;
    const Config::OriginsCatalog* OriginsCatalog = nullptr;
    const Config::RaritiesCatalog* RaritiesCatalog = nullptr;
    const Config::IapsCatalog* IapsCatalog = nullptr;
    const Config::GameTasksCatalog* GameTasksCatalog = nullptr;
    const Config::TournamentsCatalog* TournamentsCatalog = nullptr;
    const Config::UnlockablesCatalog* UnlockablesCatalog = nullptr;
    const Config::RanksCatalog* RanksCatalog = nullptr;
    const Config::AvatarsCatalog* AvatarsCatalog = nullptr;
    const Config::AvatarFramesCatalog* AvatarFramesCatalog = nullptr;
    const Config::SeasonsCatalog* SeasonsCatalog = nullptr;
    const Config::MessageBoxContentCatalog* MessageBoxContentCatalog = nullptr;
    const Config::EventsCatalog* EventsCatalog = nullptr;
    const Config::FriendlyChallengeCatalog* FriendlyChallengeCatalog = nullptr;
    const Config::DungeonIslandsCatalog* DungeonIslandsCatalog = nullptr;
    const Config::OverrideChampionsCatalog* OverrideChampionsCatalog = nullptr;
    const Config::FormationTemplatesCatalog* FormationTemplatesCatalog = nullptr;
    const Config::GuildRolesCatalog* GuildRolesCatalog = nullptr;
    const Config::GuildCrestIconCatalog* GuildCrestIconCatalog = nullptr;
    const Config::GuildCrestPatternCatalog* GuildCrestPatternCatalog = nullptr;
    const Config::GuildCrestFrameCatalog* GuildCrestFrameCatalog = nullptr;
    const Config::StandingNumberCatalog* StandingNumberCatalog = nullptr;
    const Config::GameplayModesCatalog* GameplayModesCatalog = nullptr;
    const Config::SpeechDialogCatalog* SpeechDialogCatalog = nullptr;
    const Config::OnboardingStepsCatalog* OnboardingStepsCatalog = nullptr;
    RECORD_TYPE

    // Returns the entry of a champion, a summoned unit or a boss, or null for an unknown id.
    const ChampionCatalogEntry* GetChampionOrMinionEntry(std::string_view id) const;
};

}
