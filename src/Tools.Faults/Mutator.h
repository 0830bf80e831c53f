#pragma once

#include "Tools.Wanderer/Chance.h"

#include <string>

namespace Faults
{

// Damages a text. It changes bytes, or values of the JSON in the text. Wrong values get further into a program than
// wrong bytes.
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
