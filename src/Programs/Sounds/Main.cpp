#include "Base/Json.h"
#include "Base/RepositoryFiles.h"
#include "Tools.Sounds/SoundFile.h"
#include "Tools.Sounds/SoundRecipe.h"
#include "Tools.Sounds/Synthesizer.h"

#include <cstdio>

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
        Base::WriteFile(arguments[2], Sounds::WriteSound(sound, recipe->loops));
        return 0;
    }
    catch (const Base::JsonException& error)
    {
        return fail(error.Line(), error);
    }
    catch (const std::exception& error)
    {
        return fail(/*line=*/1, error); // The error concerns the whole recipe.
    }
}
