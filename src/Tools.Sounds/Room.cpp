#include "Tools.Sounds/Room.h"

#include <array>
#include <cmath>

namespace Sounds
{

namespace
{

struct Sample
{
    double left = 0, right = 0;
};

// Eight echoes that feed each other. Their lengths have no common divisor, so that no pitch stands out.
class Room
{
public:
    explicit Room(float seconds)
    {
        for (size_t i = 0; i < Count; ++i)
        {
            // After `seconds`, all repetitions of an echo together have reduced its strength to Silence.
            const double partPerRepetition =
                static_cast<double>(lengths[i]) / (SampleRate * static_cast<double>(seconds));
            echoes[i].line.resize(lengths[i]);
            echoes[i].keptShare = std::pow(Silence, partPerRepetition);
        }
    }

    // Plays a sample in the room, and returns the echoes of earlier samples.
    Sample Next(const Sample& played)
    {
        std::array<double, Count> strengths{};
        double sum = 0;
        for (size_t i = 0; i < Count; ++i)
        {
            Echo& echo = echoes[i];
            echo.muffled += Brightness * (echo.line[echo.position] - echo.muffled); // Walls absorb high sounds.
            strengths[i] = echo.muffled * echo.keptShare;
            sum += strengths[i];
        }
        Sample heard;
        for (size_t i = 0; i < Count; ++i)
        {
            Echo& echo = echoes[i];
            const bool isLeft = i % 2 == 0;
            (isLeft ? heard.left : heard.right) += strengths[i];
            // The sum mixes the echoes. If twice its average is subtracted, their energy stays the same.
            echo.line[echo.position] = strengths[i] - sum * 2 / Count + (isLeft ? played.left : played.right);
            echo.position = (echo.position + 1) % echo.line.size();
        }
        return heard;
    }

private:
    static constexpr size_t Count = 8;
    static constexpr size_t lengths[Count] = {1433, 1601, 1867, 2053, 2251, 2399, 2617, 2797};
    static constexpr double Brightness = 0.45;
    static constexpr double Silence = 0.001; // An echo with a thousandth of its strength counts as silent.

    struct Echo
    {
        std::vector<double> line;
        size_t position = 0;
        double muffled = 0;   // the last sample, without its high sounds
        double keptShare = 0; // share of the strength that is left after each repetition
    };
    std::array<Echo, Count> echoes;
};

// Removes low sounds, which would only rumble.
struct WithoutBass
{
    static constexpr double Share = 0.02; // removes sounds below about 150 hertz

    double Apply(double sample)
    {
        bass += Share * (sample - bass);
        return sample - bass;
    }

    double bass = 0;
};

}

void AddRoom(Stereo& sound, float amount, float seconds, bool loops)
{
    constexpr double LoudestEcho = 0.5; // factor for the echo if `amount` is 1
    Room room(seconds);
    WithoutBass left, right;
    const auto playInRoom = [&](size_t i) {
        return room.Next({left.Apply(sound.left[i]), right.Apply(sound.right[i])});
    };

    if (loops)
    {
        // The beginning of a loop already needs the echo of its end. So the loop is first played once without being
        // changed.
        for (size_t i = 0; i < sound.left.size(); ++i)
            playInRoom(i);
    }
    for (size_t i = 0; i < sound.left.size(); ++i)
    {
        const Sample echo = playInRoom(i);
        sound.left[i] += static_cast<float>(amount * LoudestEcho * echo.left);
        sound.right[i] += static_cast<float>(amount * LoudestEcho * echo.right);
    }
}

}
