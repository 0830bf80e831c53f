#include "Base/Format.h"
#include "Tools.Faults/Fault.h"
#include "Tools.Faults/Mutator.h"

namespace Faults
{

using Base::Format;

namespace
{

constexpr int VariantsOfDamage = 15;
constexpr size_t LongestStory = 300;
constexpr std::string_view CopyEnd = ".copy.json";

// Returns "player.json" for "player.copy.json".
std::string OriginalOf(const std::string& copy) { return copy.substr(0, copy.size() - CopyEnd.size()) + ".json"; }

// A file was damaged while the game was closed. A copy may have the same damage.
class OneDamagedFile : public Fault
{
public:
    using Fault::Fault;

    void OnStart(Traveller&, MemoryFiles& disk) override
    {
        if (moments.HasHappened())
            return; // The files were damaged before an earlier run of the game.

        for (const auto& [path, content] : disk.files)
        {
            if (path == "clock")
                continue; // The tests keep the simulated time in this file.
            const bool isCopy = path.ends_with(CopyEnd);
            for (int variant = 1; variant <= VariantsOfDamage; ++variant)
            {
                if (moments.ShouldHappen(Format("{0} is damaged, variant {1}", path, variant)))
                    return Damage(disk, path, variant);
                if (isCopy &&
                    moments.ShouldHappen(Format("{0} and its original are damaged, variant {1}", path, variant)))
                {
                    isLost = true; // No undamaged copy is left from which the game could restore the file.
                    Damage(disk, path, variant);
                    return Damage(disk, OriginalOf(path), variant);
                }
            }
        }
    }

    // If a file and its copy are damaged, the player may lose something, but must see a message about it.
    bool MayLose(const Traveller& traveller) const override { return isLost && traveller.HasSeen("MessageBoxState"); }

    std::string Story() const override { return story; }

private:
    void Damage(MemoryFiles& disk, const std::string& path, int variant)
    {
        std::string& content = disk.files.at(path);
        content = Mutator(/*seed=*/variant).Mutate(content);
        story += "\nThe damaged " + path + ": " + content.substr(0, LongestStory);
    }

    bool isLost = false;
    std::string story;
};

}

std::unique_ptr<Fault> DamagedFile(Moments& moments) { return std::make_unique<OneDamagedFile>(moments); }

}
