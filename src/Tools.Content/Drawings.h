#pragma once

namespace Content
{

struct Asset;
class Problems;

// Finds mistakes in a drawing, and elements that Qt leaves out.
void CheckDrawing(Asset& asset, Problems& problems);

}
