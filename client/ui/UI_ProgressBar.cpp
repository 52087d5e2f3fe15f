/*
 * Fills a picture to a given share and, if objRunning is set, shows that object and colours the
 * bar by the share.
 */
#include "client/ui/UI_ProgressBar.h"

#include "client/ui/Utility.h"

SCRIPT(UI_ProgressBar, Script, imgProgressBar, objRunning)

static void reportMissing() { client().log("Progress bar needs to add into parent with image component"); }

void UI_ProgressBar::started() {
    if (!imgProgressBar) imgProgressBar = object().get<Picture>();
    if (!imgProgressBar) reportMissing();
}

void UI_ProgressBar::SetAmount(float percentage) {
    if (!imgProgressBar) return reportMissing();
    imgProgressBar->fill = percentage;
    if (!objRunning) return;
    objRunning->setActive(percentage > 0 && percentage < 1);
    // 0.5 gives "good", 0.6 and 0.7 "money", 0.8 and above "late". Without objRunning the colour
    // is left alone.
    imgProgressBar->colour = Utility::Named(percentage < 0.6f ? "good" : percentage < 0.8f ? "money" : "late");
}
