#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/SpriteCatalogs.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Navigation/MessageBoxContentCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(Catalogs, Record,
    FIELD(ScreenStatesCatalog),
    FIELD(ChampionsCatalog),
    FIELD(HeroesCatalog),
    FIELD(ArenasCatalog),
    FIELD(ArtifactsCatalog),
    FIELD(BattleModifiersCatalog),
    FIELD(TournamentModifiersCatalog),
    FIELD(CurrenciesCatalog),
    FIELD(SynergiesCatalog),
    FIELD(ChestsCatalog),
    FIELD(MinionsCatalog),
    FIELD(LeaguesCatalog),
    FIELD(TileModifierUnitCatalog),
    FIELD(ClassesCatalog),
    FIELD(OriginsCatalog),
    FIELD(RaritiesCatalog),
    FIELD(IapsCatalog),
    FIELD(GameTasksCatalog),
    FIELD(TournamentsCatalog),
    FIELD(UnlockablesCatalog),
    FIELD(RanksCatalog),
    FIELD(AvatarsCatalog),
    FIELD(AvatarFramesCatalog),
    FIELD(SeasonsCatalog),
    FIELD(MessageBoxContentCatalog),
    FIELD(EventsCatalog),
    FIELD(FriendlyChallengeCatalog),
    FIELD(DungeonIslandsCatalog),
    FIELD(OverrideChampionsCatalog),
    FIELD(FormationTemplatesCatalog),
    FIELD(GuildRolesCatalog),
    FIELD(GuildCrestIconCatalog),
    FIELD(GuildCrestPatternCatalog),
    FIELD(GuildCrestFrameCatalog),
    FIELD(StandingNumberCatalog),
    FIELD(GameplayModesCatalog),
    FIELD(SpeechDialogCatalog),
    FIELD(OnboardingStepsCatalog))

const ChampionCatalogEntry* Catalogs::GetChampionOrMinionEntry(std::string_view id) const
{
    if (const ChampionCatalogEntry* champion = Need(ChampionsCatalog).GetEntry(id))
        return champion;
    if (const ChampionCatalogEntry* minion = Need(MinionsCatalog).GetEntry(id))
        return minion;
    return Need(OverrideChampionsCatalog).GetEntry(id);
}

}
