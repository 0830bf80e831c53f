#pragma once

#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"

namespace Tovrask::Bravadon::Config
{
struct BattleHintsConfig;
struct Catalogs;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class IArmySizeLimitModel;

// Chooses a short hint that helps a beginner with the board.
class BattleHubHintsModel
{
public:
    BattleHubHintsModel(Ref<Data::PlayerUserData> player, const ApplicationContext& application,
        const Config::BattleHintsConfig& config, const IArmySizeLimitModel& armySizeLimit);

    static constexpr std::array HintLocalizations = {"hint.add_more_champions", "hint.level_up_legend",
        "hint.level_up_champions", "hint.melee_front", "hint.high_champions"};

    std::optional<std::string> GetHint(); // The returned hint counts as shown.
    void DecreaseNumberOfHintsShown();

private:
    const char* GetHintKey() const; // null if there is no hint
    bool CanUpgradeCurrentHero() const;
    bool CanAnyChampionBeUpgraded() const;

    const Ref<Data::PlayerUserData> player;
    const Config::Catalogs& catalogs;
    const Config::BattleHintsConfig& config;
    const IArmySizeLimitModel& armySizeLimit;
    const ChampionUpgrader championUpgrader;
    const HeroUpgrader heroUpgrader;
};

}
