#include "Tools.Sounds/Room.h"

#include <array>
#include <cmath>

namespace Sounds
{

namespace
{

// Eight echoes that feed each other. Their lengths have no common divisor, so that no pitch stands out.
class Room
{
public:
    explicit Room(float seconds)
    {
        for (size_t i = 0; i < Count; ++i)
        {
            echoes[i].line.resize(lengths[i]);
            echoes[i].loss =
                std::pow(0.001, static_cast<double>(lengths[i]) / (SampleRate * static_cast<double>(seconds)));
        }
    }

    void Next(double left, double right, double& wetLeft, double& wetRight)
    {
        double sum = 0;
        for (Echo& echo : echoes)
        {
            echo.dull += Brightness * (echo.line[echo.place] - echo.dull); // Walls absorb high sounds.
            sum += echo.dull * echo.loss;
        }
        wetLeft = wetRight = 0;
        for (size_t i = 0; i < Count; ++i)
        {
            Echo& echo = echoes[i];
            const double heard = echo.dull * echo.loss;
            (i % 2 == 0 ? wetLeft : wetRight) += heard;
            echo.line[echo.place] = heard - sum * 2 / Count + (i % 2 == 0 ? left : right);
            echo.place = (echo.place + 1) % echo.line.size();
        }
    }

private:
    static constexpr size_t Count = 8;
    static constexpr size_t lengths[Count] = {1433, 1601, 1867, 2053, 2251, 2399, 2617, 2797};
    static constexpr double Brightness = 0.45;

    struct Echo
    {
        std::vector<double> line;
        size_t place = 0;
        double dull = 0;
        double loss = 0;
    };
    std::array<Echo, Count> echoes;
};

// Removes low sounds, which would only rumble.
struct WithoutBass
{
    double below = 0;
    double Apply(double sample) { return sample - (below += 0.02 * (sample - below)); }
};

}

void AddRoom(Stereo& sound, float amount, float seconds, bool loops)
{
    Room room(seconds);
    WithoutBass left, right;
    for (int pass = loops ? 0 : 1; pass < 2; ++pass) // In a loop, the first pass only fills the room.
    {
        for (size_t i = 0; i < sound.left.size(); ++i)
        {
            double wetLeft, wetRight;
            room.Next(left.Apply(sound.left[i]), right.Apply(sound.right[i]), wetLeft, wetRight);
            if (pass == 0)
                continue;
            sound.left[i] += static_cast<float>(amount * 0.5 * wetLeft);
            sound.right[i] += static_cast<float>(amount * 0.5 * wetRight);
        }
    }
}

}
