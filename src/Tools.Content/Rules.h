#pragma once

#include "Base/Record.h"

#include <functional>
#include <span>
#include <string>

namespace Content
{

// Reports a problem in an authored object. `near` is a key or a value that helps to find the line of the problem. If
// `near` is empty, the problem concerns the whole file.
using Complain = std::function<void(const std::string& near, const std::string& text)>;

// A rule for authored objects that the types of their members cannot express.
struct Rule
{
    const Base::RecordTable* type;
    void (*check)(const Base::Record& object, const Complain& complain);
};

std::span<const Rule> Rules();

bool IsCatalog(const Base::Record& object);

}
