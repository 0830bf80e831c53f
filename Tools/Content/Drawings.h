#pragma once

namespace Content
{

struct Asset;
class Problems;

// Refuses drawings that Qt would show otherwise than a browser does, or not at all.
void ReadDrawing(Asset& asset, Problems& problems);

}
