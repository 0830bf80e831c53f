#include "Base/Json.h"
#include "Base/RepositoryFiles.h"
#include "Tools.Sounds/SoundFile.h"
#include "Tools.Sounds/SoundRecipe.h"
#include "Tools.Sounds/Synthesizer.h"

#include <cstdio>
#include <filesystem>
#include <fstream>

namespace
{

void WriteFile(const std::filesystem::path& path, const std::string& content)
{
    // A plain file name has no parent folder, but its absolute path has one.
    std::filesystem::create_directories(std::filesystem::absolute(path).parent_path());
    std::ofstream file(path, std::ios::binary);
    if (!file.write(content.data(), static_cast<std::streamsize>(content.size())).flush())
        throw Base::IoException("Cannot write " + path.string() + ".");
}

}

// Generates a sound file from a recipe. The build runs this program.
int main(int argumentCount, char** arguments)
{
    if (argumentCount != 3)
    {
        std::fprintf(stderr, "Usage: Sounds RECIPE FILE\n");
        return 1;
    }
    const auto fail = [&](int line, const std::exception& error)
    {
        std::fprintf(stderr, "%s:%d: error: %s\n", arguments[1], line, error.what());
        return 1;
    };
    try
    {
        const auto recipe = Sounds::ReadRecipe(Base::ReadFile(arguments[1]));
        const Sounds::Stereo sound = Sounds::PlayRecipe(*recipe);
        Sounds::CheckHeard(sound, recipe->loops);
        WriteFile(arguments[2], Sounds::WriteSound(sound, recipe->loops));
        return 0;
    }
    catch (const Base::JsonException& error)
    {
        return fail(error.Line(), error);
    }
    catch (const std::exception& error)
    {
        return fail(1, error);
    }
}
