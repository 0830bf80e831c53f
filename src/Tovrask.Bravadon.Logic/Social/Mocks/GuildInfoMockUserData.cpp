#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildInfoMockUserData.h"

#include "Tovrask.Bravadon.Logic/RandomPicks.h"

#include <map>
#include <set>

namespace Tovrask::Bravadon::Logic::GuildInfoMockUserData
{

namespace
{

constexpr size_t NumberOfUserNames = 1499;
constexpr size_t LongestUserName = 16;

constexpr std::string_view FirstWords[] = {"Amber", "Ash", "Autumn", "Battle", "Bear", "Bitter", "Black", "Blaze",
    "Blood", "Bright", "Bronze", "Cinder", "Clear", "Cliff", "Cloud", "Cold", "Coven", "Crag", "Crow", "Dawn", "Deep",
    "Dew", "Dragon", "Dusk", "Eagle", "Earth", "Elder", "Ember", "Far", "Fern", "Fist", "Flame", "Flint", "Fog",
    "Forest", "Frost", "Frozen", "Gloom", "Gold", "Grand", "Grass", "Grim", "Hallowed", "Hawk", "Haze", "Heavy", "High",
    "Hill", "Iron", "Keen", "Laughing", "Light", "Lightning", "Lion", "Lone", "Marble", "Marsh", "Meadow", "Mist",
    "Moon", "Morning", "Moss", "Night", "Noble", "Oak", "Oat", "Pale", "Pine", "Proud", "Rain", "Raven", "Red", "River",
    "Rune", "Sacred", "Shadow", "Shield", "Silent", "Silver", "Skull", "Sky", "Snow", "Star", "Steel", "Stone", "Storm",
    "Stout", "Summer", "Sun", "Swift", "Thunder", "Tree", "True", "Wild", "Wind", "Winter", "Wolf", "Young"};

constexpr std::string_view SecondWords[] = {"arrow", "bane", "bark", "beam", "beard", "blade", "bloom", "bone", "bough",
    "bow", "brand", "breeze", "brooke", "brow", "claw", "crest", "dancer", "dream", "dust", "eye", "fall", "fallow",
    "fang", "flare", "forge", "gaze", "gem", "glade", "gleam", "grove", "guard", "hammer", "hand", "heart", "helm",
    "horn", "hunter", "keeper", "leaf", "mane", "mantle", "maw", "ore", "peak", "pelt", "rider", "ridge", "root",
    "runner", "scar", "seeker", "shade", "shard", "shine", "snout", "song", "spark", "spear", "spire", "splitter",
    "sprinter", "stream", "stride", "sword", "tail", "thorn", "vale", "walker", "ward", "watcher", "weaver", "whisper",
    "wing", "wood"};

std::string DrawName(FixedPoint::Random& random)
{
    std::string name(DrawAny(std::span(FirstWords), random));
    name += DrawAny(std::span(SecondWords), random);
    return name;
}

// Returns the same names in every run. Servers and saved tournaments refer to players by their index in this list.
// Therefore the fixed names keep their places, too, even the repeated "Richbeam".
std::vector<std::string> MakeUserNames()
{
    const std::map<size_t, std::string> fixedNames = {{0, "Meadowshine"}, {1, "Stoutheart"}, {2, "Rainclaw"},
        {3, "Truthash"}, {4, "Ravenpelt"}, {5, "Chestdream"}, {6, "Battlelight"}, {7, "Shieldhammer"}, {8, "Rivertree"},
        {9, "Younglight"}, {88, "Richbeam"}, {128, "Richbeam"}, {1496, "Sacredhand"}, {1497, "Covengaze"},
        {1498, "Noblehell"}};
    std::vector<std::string> names(NumberOfUserNames);
    std::set<std::string> taken;
    for (const auto& [place, name] : fixedNames)
    {
        names[place] = name;
        taken.insert(name);
    }

    FixedPoint::Random random(/*seed=*/0);
    for (std::string& name : names)
    {
        if (!name.empty()) // The name is fixed.
            continue;
        do
            name = DrawName(random);
        while (name.size() > LongestUserName || taken.contains(name));
        taken.insert(name);
    }
    return names;
}

}

const std::array<std::string_view, 20> MockGuildName = {"minions", "biggusguildus", "Guilt-y", "tr00pers", "B O A T",
    "ShhGonnaGuildsNow", "Vin la cvicek", "Vegans", "Meme Homies", "NoPierdo", "Tic Tac Paddy Wack",
    "Poshtar for the win", "OldiesGoldies", "ByeByeBackEnd", "RandomSaladGuilds", "Pillars", "Deatheaters",
    "Spicy Pandas", "EzPz", "Hades"};

const std::array<std::string_view, 20> MockGuildDescriptions = {
    "The cutest yellow midgets in the league!",
    "Out guild is much bigger than yours!",
    "Join us if you are guilt-y as well!",
    "Prepare for trouble and make it multiple!",
    "They see me boating, they hating.",
    "Join us now!",
    "For the horde!",
    "When answer to when meat is never.",
    "Obligatory to make and share one meme per week.",
    "No Pierdo",
    "Wack 1 Wack 2 Wack 3.",
    "Join only if you have Poshtar as your highest level champion.",
    "Only for the oldest ppls in GF!",
    "We are hiring please join!",
    "Join us for salad every other Wednesday.",
    "Our priorities are set straight like the pillars.",
    "Deatheaters did nothing wrong.",
    "Too hot for normal pandas.",
    "Here for the win.",
    "From the bottom we come to conquer the top.",
};

const std::vector<std::string>& MockUsersName()
{
    static const std::vector<std::string> names = MakeUserNames();
    return names;
}

}
