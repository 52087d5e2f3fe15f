#pragma once
#include <string>
#include <vector>

class Canvas;
class SceneObject;

// What a person would stumble over on the screen as it is now: targets too small for a finger or over each other, parts
// sticking out, texts cut off, pictures missing; with a canvas to draw on also texts that hardly stand out from what
// lies behind them. Each as "path: what". To be asked on the client's thread.
std::vector<std::string> stumbles(const SceneObject& root, Canvas* = nullptr);
