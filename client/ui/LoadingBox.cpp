/*
 * Covers a scene change from start to end. StartLoadLevelAsync prepares the box and starts the
 * load routine, which puts the running load into async. From then on eachFrame reads the progress
 * from there, writes it out and starts the fade near the end.
 */
#include "client/ui/LoadingBox.h"

#include "client/core/OV_Config.h"
#include "client/ui/FadeManager.h"

SCRIPT(LoadingBox, HUDBox, txtProgress, txtTip)

void LoadingBox::Started() { OV_Config::Log("Loading box started."); }

void LoadingBox::StartLoadLevelAsync(std::string levelName) {
    Show();
    // The number is appended to the id, as 3 gives "ID_Tips03".
    txtTip->SetText("ID_Tips0" + std::to_string(client().randomInt(1, 7)));
    txtProgress->Text("0%");
    client().keep(object());  // outlives the scene that it replaces
    run(load(std::move(levelName)));
}

// The name is taken by value because the routine is suspended before it uses it; a reference would
// outlive the caller's string.
Routine LoadingBox::load(std::string levelName) {
    co_await seconds(2);
    async = loadScene(levelName);
    while (!async->done) co_await nextFrame();
    OV_Config::Log("Loading complete");
    // The delay lets the finished progress stay visible for a moment.
    callLater(1, [this] { Hide(); });
}

void LoadingBox::eachFrame() {
    // Until load has set async, the "0%" written at the start stands.
    if (!async) return;
    // The exchange lets the fade start once, in the first frame above 0.8, though later frames
    // pass the test too.
    if (async->progress > 0.8f && !std::exchange(bLoaded, true)) the<FadeManager>().FadeOut();
    // The cast cuts off the fraction: 0.856 shows as 85%.
    txtProgress->Text(std::to_string(static_cast<int>(async->progress * 100)) + "%");
}
