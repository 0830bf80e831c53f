#pragma once

#include "Base/Record.h"

#include <functional>
#include <span>
#include <string>

namespace Content
{

// Tells what is wrong with an authored object. The line is found by `near`, a key or a value; empty: the whole file.
using Complain = std::function<void(const std::string& near, const std::string& text)>;

// What the game relies on and the classes of the members cannot say.
struct Rule
{
    const Base::RecordTable* type;
    void (*check)(const Base::Record& object, const Complain& complain);
};

std::span<const Rule> Rules();

}
