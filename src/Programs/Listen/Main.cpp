/*
 * Turns each sound recipe named on the command line into sound, prints its measurements on one
 * line and then plays it. Recipes are handled one after the other, and the next is not read until
 * the wait for the current one is over. An exception from any step reaches the handler of `main`,
 * so the recipes after a broken one are not played.
 */
#include "Base/RepositoryFiles.h"
#include "Host.Qt/Audio/AudioDevice.h"
#include "Host/ApplicationEvents.h"
#include "Host/Audio/AudioClip.h"
#include "Host/Audio/AudioSource.h"
#include "Host/FrameLoop.h"
#include "Tools.Sounds/SoundFile.h"
#include "Tools.Sounds/SoundRecipe.h"
#include "Tools.Sounds/Synthesizer.h"

#include <QtCore/QCommandLineParser>
#include <QtCore/QCoreApplication>

#include <cstdio>

namespace
{

// Blocks for longer than the sound lasts: 2.3 s of sound wait 3 s, and exactly 2 s also wait 3 s.
void Play(const std::string& soundFile)
{
    Host::FrameLoop frames;
    // Declared before the device and the source, which are built on it, so that both are destroyed
    // before the mixer.
    Host::AudioMixer mixer(frames);
    Host::ApplicationEvents events;
    const Host::AudioDevice device(mixer, events);
    Host::AudioSource source(mixer);
    source.SetClip(std::make_shared<Host::AudioClip>(soundFile));
    source.Play();
    // The device plays in another thread, so this thread waits for the end. The length is rounded up to whole seconds.
    QThread::sleep(1 + static_cast<unsigned long>(source.Clip()->Length()));
}

void PrintMeasurements(const QString& path, const Sounds::Stereo& sound, bool loops)
{
    // The cast keeps the fraction: half of SampleRate in samples gives 0.50 s, not 0.
    std::printf("%-40s %5.2f s  %5.1f LUFS, on a phone %5.1f  peak %5.1f dB", qPrintable(path),
        static_cast<double>(sound.left.size()) / Sounds::SampleRate, Sounds::LoudnessOf(sound),
        Sounds::LoudnessOnPhone(sound), Sounds::PeakOf(sound));
    if (loops)
    {
        const Sounds::Moment softest = Sounds::SoftestSecondOf(sound);
        std::printf("  softest second %5.1f LUFS, after %.1f s  seam %5.1f dB", softest.loudness, softest.start,
            Sounds::SeamOf(sound));
    }
    std::printf("\n");
}

void Listen(const QString& path)
{
    const auto recipe = Sounds::ReadRecipe(Base::ReadFile(path.toStdString()));
    const Sounds::Stereo sound = Sounds::PlayRecipe(*recipe);
    PrintMeasurements(path, sound, recipe->loops);
    Play(Sounds::WriteSound(sound, recipe->loops));
}

}

// Plays sound recipes, so that their authors can listen to them.
int main(int argumentCount, char** arguments)
try
{
    QCoreApplication application(argumentCount, arguments);
    QCommandLineParser parser;
    parser.addHelpOption();
    parser.addPositionalArgument("recipes", "Such as content/sounds/battle/Strike.json.");
    parser.process(application);
    for (const QString& recipe : parser.positionalArguments())
        Listen(recipe);
    return 0;
}
catch (const std::exception& error)
{
    std::fprintf(stderr, "error: %s\n", Base::Describe(error).c_str());
    return 1;
}
