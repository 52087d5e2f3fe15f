/*
 * Turns one entry of the list's numbers into text.
 */
#include "client/ui/List.h"

SCRIPT(List, Script)

std::string List::getListContent(int index) const {
    // A negative index becomes a huge size_t, so at() throws for it as it does for 10 and above.
    return std::to_string(contents.at(static_cast<std::size_t>(index)));
}
