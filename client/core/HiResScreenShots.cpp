/*
 * Draws the whole scene tree into an off-screen canvas of its own size and saves that as a picture
 * when the key is typed.
 */
#include "client/core/HiResScreenShots.h"

#include "engine/drawing/canvas.h"
#include "engine/interface/input.h"
#include "engine/storage/dates.h"

SCRIPT(HiResScreenShots, Script, resWidth, resHeight, TakeScreenshot)

void HiResScreenShots::eachFrame() {
    if (client().input->typed() == "k") TakeScreenshot();
}

void HiResScreenShots::TakeScreenshot() {
    // "Resources" begins the file name and is no folder.
    const std::string path = client().dataFolder + localText(client().utc(), "/Resources%F_%H-%M-%S.png");
    Canvas canvas(resWidth, resHeight);
    canvas.draw(client().root);
    canvas.save(path);
    client().log("Took screenshot to: " + path);
}
