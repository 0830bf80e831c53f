#pragma once

namespace Tovrask::Bravadon::Logic
{

enum class RequestTaskStatus
{
    Completed,
    Failed,
};

}
