#include "client/core/HiResScreenShots.h"

#include <fmt/chrono.h>

#include "engine/drawing/canvas.h"
#include "engine/interface/input.h"

SCRIPT(HiResScreenShots, Script, resWidth, resHeight, TakeScreenshot)

void HiResScreenShots::eachFrame() {
    if (client().input->typed() == "k") TakeScreenshot();
}

void HiResScreenShots::TakeScreenshot() {
    const auto now = std::chrono::system_clock::to_time_t(client().utc());
    const std::string path =
        fmt::format("{}/Resources{:%Y-%m-%d_%H-%M-%S}.png", client().dataFolder, fmt::localtime(now));
    Canvas canvas(resWidth, resHeight);
    canvas.draw(client().root);
    canvas.save(path);
    client().log("Took screenshot to: " + path);
}
