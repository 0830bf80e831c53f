#include "Tovrask.Bravadon.Config/AssetKinds.h"

#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.Audio/AudioEventData.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSmithy/GuildBlacksmithBackendConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Battles/BattleViewConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/SpriteCatalogs.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonStateConfigs.h"
#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Config/Events/EventsStateConfigs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeagueViewConfig.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Navigation/MessageBoxContentCatalog.h"
#include "Tovrask.Bravadon.Config/News/NewsSite.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogActorViewConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/TutorialConfig.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/PowerLevel/StatTextConfigs.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Config/Settings/L10NContexts.h"
#include "Tovrask.Bravadon.Config/Settings/TextToolkitSettings.h"
#include "Tovrask.Bravadon.Config/Shop/CouponCodes.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/ShopCurrencyConfig.h"
#include "Tovrask.Bravadon.Config/SpecialOffers/SpecialOffersDefaultConfig.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifierViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"
#include "Tovrask.Localization/LocalizationAsset.h"
#include "Tovrask.Localization/TranslationsConfig.h"
#include "Tovrask.Plinthor/Backend/Configuration/CommonBackendConfiguration.h"
#include "Tovrask.ShitList/ShitListExplorer.h"
#include "Tovrask.Store/StoreProducts.h"

namespace Tovrask::Bravadon::Config
{

using AssetBundles::KindOf;

std::span<const AssetBundles::AssetKind> AssetKinds()
{
    static constexpr AssetBundles::AssetKind kinds[] = {
        KindOf<StartupStateConfig>("startup"),
        KindOf<Tovrask::Localization::LocalizationAsset>("texts/"),

        KindOf<ScreenStatesCatalog>("catalogs/ScreenStates"),
        KindOf<ChampionsCatalog>("catalogs/Champions"),
        KindOf<HeroesCatalog>("catalogs/Heroes"),
        KindOf<ArenasCatalog>("catalogs/Arenas"),
        KindOf<ArtifactsCatalog>("catalogs/Artifacts"),
        KindOf<BattleModifiersCatalog>("catalogs/BattleModifiers"),
        KindOf<TournamentModifiersCatalog>("catalogs/TournamentModifiers"),
        KindOf<CurrenciesCatalog>("catalogs/Currencies"),
        KindOf<SynergiesCatalog>("catalogs/Synergies"),
        KindOf<ChestsCatalog>("catalogs/Chests"),
        KindOf<MinionsCatalog>("catalogs/Minions"),
        KindOf<LeaguesCatalog>("catalogs/Leagues"),
        KindOf<TileModifierUnitCatalog>("catalogs/TileModifierUnit"),
        KindOf<ClassesCatalog>("catalogs/Classes"),
        KindOf<OriginsCatalog>("catalogs/Origins"),
        KindOf<RaritiesCatalog>("catalogs/Rarities"),
        KindOf<IapsCatalog>("catalogs/Iaps"),
        KindOf<GameTasksCatalog>("catalogs/GameTasks"),
        KindOf<TournamentsCatalog>("catalogs/Tournaments"),
        KindOf<UnlockablesCatalog>("catalogs/Unlockables"),
        KindOf<RanksCatalog>("catalogs/Ranks"),
        KindOf<AvatarsCatalog>("catalogs/Avatars"),
        KindOf<AvatarFramesCatalog>("catalogs/AvatarFrames"),
        KindOf<SeasonsCatalog>("catalogs/Seasons"),
        KindOf<MessageBoxContentCatalog>("catalogs/MessageBoxContent"),
        KindOf<EventsCatalog>("catalogs/Events"),
        KindOf<FriendlyChallengeCatalog>("catalogs/FriendlyChallenge"),
        KindOf<DungeonIslandsCatalog>("catalogs/DungeonIslands"),
        KindOf<OverrideChampionsCatalog>("catalogs/OverrideChampions"),
        KindOf<FormationTemplatesCatalog>("catalogs/FormationTemplates"),
        KindOf<GuildRolesCatalog>("catalogs/GuildRoles"),
        KindOf<GuildCrestIconCatalog>("catalogs/GuildCrestIcon"),
        KindOf<GuildCrestPatternCatalog>("catalogs/GuildCrestPattern"),
        KindOf<GuildCrestFrameCatalog>("catalogs/GuildCrestFrame"),
        KindOf<StandingNumberCatalog>("catalogs/StandingNumber"),
        KindOf<GameplayModesCatalog>("catalogs/GameplayModes"),
        KindOf<SpeechDialogCatalog>("catalogs/SpeechDialog"),
        KindOf<OnboardingStepsCatalog>("catalogs/OnboardingSteps"),

        KindOf<Audio::AudioEventData>("audio/"),
        KindOf<Audio::AudioGroupData>("audioGroups/"),
        KindOf<ShitList::ShitListExplorer>("nameFilters/"),
        KindOf<ShitList::ShitListData>("bannedWords/"),

        KindOf<ScreenStateCatalogEntry>("screens/"),
        KindOf<ChampionCatalogEntry>("champions/"),
        KindOf<ChampionCatalogEntry>("minions/"),
        KindOf<ChampionCatalogEntry>("bosses/"),
        KindOf<HeroCatalogEntry>("heroes/"),
        KindOf<ArtifactsCatalogEntry>("artifacts/"),
        KindOf<SynergyCatalogEntry>("synergies/"),
        KindOf<CurrencyCatalogEntry>("currencies/"),
        KindOf<ClassCatalogEntry>("classes/"),
        KindOf<OriginsCatalogEntry>("origins/"),
        KindOf<BattleModifierCatalogEntry>("battleModifiers/"),
        KindOf<TournamentCatalogEntry>("tournaments/"),
        KindOf<GameModeViewConfig>("gameModeViews/"),
        KindOf<FriendlyChallengeViewConfig>("challengeViews/"),
        KindOf<BattleStageConfig>("stages/"),
        KindOf<BoostTooltipConfig>("settings/BoostTooltip"),
        KindOf<GuildFortressVisualisationConfig>("settings/GuildFortress"),
        KindOf<LeaguesOrderConfig>("settings/LeaguesOrder"),
        KindOf<PowerLevelConfig>("settings/PowerLevel"),
        KindOf<PrologueConfig>("settings/Prologue"),
        KindOf<ShopCurrencyConfig>("settings/ShopCurrency"),
        KindOf<SpecialOffersDefaultConfig>("settings/SpecialOffers"),
        KindOf<TournamentBalancingConfiguration>("settings/Balancing"),
        KindOf<TextToolkitSettings>("settings/Text"),
        KindOf<Tovrask::Localization::TranslationsConfig>("settings/Translations"),
        KindOf<TutorialConfig>("settings/Tutorial/"),
        KindOf<BackendConfigs::CdnItemConfigs>("defaults/"),
        KindOf<Plinthor::CdnConfigurations>("cdnConfigurations/"),

        // Data for the views: how things look, and texts with numbers.
        KindOf<ChampionDetailsViewConfig>("championDetails/"),
        KindOf<ChampionViewConfig>("championViews/"),
        KindOf<ChampionMaterialOverrideConfig>("figureLooks/"),
        KindOf<HeroViewConfig>("heroViews/"),
        KindOf<PreBattleHeroViewConfig>("heroBackgrounds/"),
        KindOf<SpeechDialogActorViewConfig>("speakers/"),
        KindOf<ArtifactViewConfig>("artifactViews/"),
        KindOf<RaritiesViewConfig>("rarityViews/"),
        KindOf<CurrencyViewConfig>("currencyViews/"),
        KindOf<TokenCurrencyViewConfig>("tokenViews/"),
        KindOf<ChestViewConfig>("chestViews/"),
        KindOf<ChestUiViewConfig>("chestUiViews/"),
        KindOf<SynergyViewConfig>("synergyViews/"),
        KindOf<TournamentModifierViewConfig>("tournamentModifierViews/"),
        KindOf<ArenaViewConfig>("arenaViews/"),
        KindOf<DungeonIslandPopupViewConfig>("islandViews/"),
        KindOf<EventsPopupStateViewConfig>("eventViews/"),
        KindOf<BoardViewConfig>("boardViews/"),
        KindOf<LeagueViewConfig>("leagueViews/"),
        KindOf<LeagueUnlockableUiViewConfig>("unlockableViews/"),
        KindOf<RankViewConfig>("rankViews/"),
        KindOf<TierViewConfig>("tierViews/"),
        KindOf<TileModifierUnitViewConfig>("tileUnitViews/"),
        KindOf<GuildLegalComplianceFullViewConfig>("guildRules/"),
        KindOf<GuildLegalComplianceViewConfig>("guildRulePages/"),

        // Data for the local server.
        KindOf<BackendConfigs::CdnItemConfigs>("server/Tables"),
        KindOf<NewsSite>("server/News"),
        KindOf<CouponCodes>("server/Coupons"),
        KindOf<BackendConfigs::BackendInitializationConfig>("server/Configuration"),

        KindOf<BackendConfigs::GuildBlacksmithBackendConfig>("Developer/armory-schedule-mock-config"),
        KindOf<L10NContexts>("Developer/LocalizationFilters"),
        KindOf<Store::StoreProducts>("store/Products"),

        // Parts that several objects use.
        KindOf<Simulation::ChampionLevelMultipliersSpecification>("shared/championLevels/"),
        KindOf<Simulation::HeroLevelMultipliersSpecification>("shared/heroLevels/"),
        KindOf<Simulation::ClassSpecification>("shared/classes/"),
        KindOf<Simulation::AttackSpecification>("shared/attacks/"),
        KindOf<Simulation::AbilitySpecification>("shared/abilities/"),
        KindOf<Simulation::ProjectileSpecification>("shared/projectiles/"),
        KindOf<Simulation::TileModifierUnitSpecification>("shared/tileUnits/"),
        KindOf<Simulation::ReceiverSpecification>("shared/receivers/"),
        KindOf<Simulation::LogicalModifierSpecification>("shared/rules/"),
        KindOf<Simulation::ModifierSpecificationBase>("shared/modifiers/"),
    };
    return kinds;
}

}
