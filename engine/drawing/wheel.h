#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/drawing/surface.h"
#include "engine/physics/Eye.h"

// The roulette wheel as WheelSpace has it, seen from above and a little from the front. Its pictures are 1040 x 960
// units large, the axis of the wheel in their middle.
inline constexpr Vec2 wheelPictureSize{1040, 960};
inline const Eye wheelEye{{0, 16, -7.6f}, {0, 0.35f, -0.1f}, 2080};

// The numbers in the order of the pockets, clockwise.
inline constexpr int wheelNumbers[] = {0, 32, 15, 19, 4, 21, 2,  25, 17, 34, 6,  27, 13, 36, 11, 30, 8, 23, 10,
                                       5, 24, 16, 33, 1, 20, 14, 31, 9,  22, 18, 29, 7,  28, 12, 35, 3, 26};
bool isRed(int number);

bool isBowl(const std::string& name);  // "roulette-bowl": all that stands still
Surface drawBowl(int width, int height);

// The turning part, over the bowl.
class RotorPicture {
public:
    RotorPicture(int width, int height);
    int width() const { return width_; }
    int height() const { return height_; }
    // `turning`: by how many degrees it turns while the picture is seen, which blurs it.
    Surface draw(float degrees, float turning) const;

private:
    struct Spot {
        std::uint32_t pixel;       // in the picture
        std::uint16_t turn, ring;  // where on the rotor: 65536 for a whole turn; a row of the paint
        std::uint8_t light, gloss;
    };
    int width_, height_;
    std::vector<Spot> spots_;
};
std::shared_ptr<const RotorPicture> rotorPicture(int width, int height);

// Whatever has to be worked out before the wheel is seen: else it would stand still as it begins to turn.
void prepareWheel(float pixelsPerUnit);
