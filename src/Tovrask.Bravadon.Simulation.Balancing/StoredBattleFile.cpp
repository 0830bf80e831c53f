#include "Tovrask.Bravadon.Simulation.Balancing/StoredBattleFile.h"

#include "Base/Format.h"
#include "Host/DiskFiles.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/ReplayFileStore.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"

#include <filesystem>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

Ref<ReplayStorage::Replay> ReadReplay(const std::filesystem::path& path)
{
    std::error_code ignored; // A file that cannot be accessed counts as missing.
    if (std::filesystem::is_directory(path, ignored))
        throw IoException("It is a folder.");
    if (!std::filesystem::is_regular_file(path, ignored))
        throw IoException("There is no such file.");

    Host::DiskFiles folder(std::filesystem::absolute(path).parent_path().string());
    return ReplayStorage::ReplayFileStore(folder).Get(path.filename().string());
}

void CheckHero(
    std::string_view team, const ReplayStorage::Hero* hero, const AllSpecifications& specifications, Heroes heroes)
{
    if (!hero && heroes == Heroes::Optional)
        return;
    if (!hero || hero->HeroId.empty())
        throw FormatException(Format("{0} names no hero.", team));

    const auto highest = std::ssize(Need(specifications.GetHeroById(hero->HeroId)->LevelMultipliers).HealthMultiplier);
    if (hero->Level < 1 || hero->Level > highest)
        throw FormatException(
            Format("The hero of {0} has level {1}, but the levels are 1 to {2}.", team, hero->Level, highest));
}

void CheckTeam(
    std::string_view team, const ReplayStorage::Army& army, const AllSpecifications& specifications, Heroes heroes)
{
    if (army.Champions.empty())
        throw FormatException(Format("{0} is missing or has no champions.", team));

    for (const auto& champion : army.Champions)
        if (!champion || champion->Level < 1)
            throw FormatException(Format("A champion of {0} has no level.", team));
    CheckHero(team, army.Hero.Get(), specifications, heroes);
}

void CheckReplay(const Ref<ReplayStorage::Replay>& replay, const AllSpecifications& specifications, Heroes heroes)
{
    if (!replay)
        throw FormatException("It contains no battle.");

    CheckTeam("TeamA", *replay->TeamA, specifications, heroes);
    const GameModeSpecification* mode = specifications.GetGameModeSpecificationById(replay->GameModeSystemId);
    const bool facesOnlyZombies =
        dynamic_cast<const ZombieHordeGameModeSpecification*>(mode) && replay->TeamB->Champions.empty();
    if (!facesOnlyZombies)
        CheckTeam("TeamB", *replay->TeamB, specifications, heroes);
    // The constructor sets up the battle. It throws if anything else in the replay is wrong.
    ReplayPlayer{replay, specifications};
}

}

Ref<ReplayStorage::Replay> ReadStoredBattle(
    const std::string& path, const AllSpecifications& specifications, Heroes heroes)
{
    try
    {
        const Ref<ReplayStorage::Replay> replay = ReadReplay(path);
        CheckReplay(replay, specifications, heroes);
        return replay;
    }
    catch (const Exception& error)
    {
        throw StoredBattleException(Format("{0} cannot be played. {1}", path, error.Message()));
    }
}

}
