#pragma once
#include <string>
#include <vector>

#include "engine/engine.h"

class Space;

// Screen ratios, colours in numbers, wrapped texts.
class Utility {
public:
    // v in parts of the screen, its y growing downwards.
    static Vec3 ScreenToWorldPoint(Vec3 v);
    static Vec3 WorldToScreenPoint(Vec3 v);

    // 0 for 8:5, 2 for 3:2, 3 for 4:3, 4 for 5:3, either way round; 1 for any other.
    static int CalculateAspectRatio();
    static int AspectRatioOf(int width, int height);
    static int GCD(int a, int b);
    static Vec3 GetOffsetPos();
    static float GetScaleRatio();

    static Colour Named(std::string_view colour);  // of the palette
    static int ColorToInt(Colour);
    static Colour IntToColor(int col);  // 0: a veil

    // These cubes pass through that one from now on.
    static void MakeCollisionIgnored(Space&, int cube, const std::vector<int>& others);

    static std::string lineWrap(const std::string& str, int charsPerLine, bool forceWrap);

    // The input is left empty.
    template <class T>
    static std::vector<T> ShuffleList(std::vector<T>& list) {
        std::vector<T> shuffled;
        while (!list.empty()) {
            const auto pick = list.begin() + client().randomInt(0, static_cast<int>(list.size()));
            shuffled.push_back(std::move(*pick));
            list.erase(pick);
        }
        return shuffled;
    }
};

inline bool GetActive(const SceneObject& object) { return object.activeInScene(); }
