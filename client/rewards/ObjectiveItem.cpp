/*
 * Fills a goal with its two texts and shows it as not reached.
 */
#include "client/rewards/ObjectiveItem.h"

SCRIPT(ObjectiveItem, Script, icon, txtTitle, txtDescription, objTick, objCross)

void ObjectiveItem::Initialise(int, const std::string& strTitleID, const std::string& strDescID) {
    txtTitle->SetText(strTitleID);
    txtDescription->SetText(strDescID);
    objTick->setActive(false);
    objCross->setActive(true);
}
