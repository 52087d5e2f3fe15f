/*
 * Turns a pull that is long and far enough into one call on the listener, and does nothing until
 * CalculateHeight has set one. While the content is beyond contentHeight, elapsedTime adds up;
 * once it is back within, forget makes ready for the next pull.
 */
#include "client/ui/ScrollviewController.h"

#include <cmath>

#include "client/ui/Messenger.h"
#include "engine/interface/placement.h"
#include "engine/interface/widgets.h"

SCRIPT(ScrollviewController, Script, contents, offsetPosY, bCompleted)

void ScrollviewController::enabled() {
    Messenger<TouchInfo>::AddListener("CancelledOnScreen", {this, &ScrollviewController::OnCancelledOnScreen});
}

// Leaves bShowingLoadingBar as it is, so a pull that has already called does not call again before
// forget has run.
void ScrollviewController::OnCancelledOnScreen(const TouchInfo&) {
    elapsedTime = 0;
    bRefreshing = bLoading = false;
}

void ScrollviewController::forget() {
    elapsedTime = 0;
    bRefreshing = bLoading = bShowingLoadingBar = false;
}

void ScrollviewController::eachFrame() {
    if (!listener || !contents) return;
    auto* area = contents->get<ScrollArea>();  // which moves its children, and keeps their edge on its own
    const float y = contents->rect.position.y + (area ? area->pulled : 0);
    // With a ScrollArea the limit is 0; without one, a content 600 high has a limit of 800 + 300 =
    // 1100.
    contentHeight = area ? 0 : offsetPosY + placeOf(*contents).size().y / 2;
    if (bCompleted || std::abs(y) <= contentHeight) return forget();
    (y > 0 ? bLoading : bRefreshing) = true;

    constexpr float pullTime = 0.5f, pullDistance = 150;
    elapsedTime += client().delta();
    if (elapsedTime < pullTime || bShowingLoadingBar || std::abs(y - contentHeight) < pullDistance) return;
    bShowingLoadingBar = true;
    listener->call(bLoading ? "OnNextPageFromScrollbar" : "OnRefreshFromScrollbar");
}
