#pragma once

#include "Tools.Wanderer/Chance.h"

#include <string>

namespace Faults
{

// Damages a text: bytes of it, or values of the JSON that it holds, which gets further into a program.
class Mutator
{
public:
    explicit Mutator(uint64_t seed) : chance(seed) {}

    std::string Mutate(std::string text);

    Wandering::Chance chance;

private:
    struct Span
    {
        size_t start;
        size_t length;
    };

    void ChangeBytes(std::string& text);
    void ChangeValue(std::string& text);
    Span AnyValue(const std::string& json);
};

}
