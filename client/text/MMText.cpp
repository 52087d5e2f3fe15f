#include "client/text/MMText.h"

#include "engine/engine.h"

std::string MMText::shownText(std::string_view text) { NOT_BUILT(std::string(text)); }
std::string MMText::storedText(std::string_view text) { NOT_BUILT(std::string(text)); }
std::string MMText::processText(std::string_view text, int, bool, bool) { NOT_BUILT(std::string(text)); }
std::u16string MMText::Uni2XP(std::u16string s) { NOT_BUILT(s); }
std::u16string MMText::ZG2XP(std::u16string s) { NOT_BUILT(s); }
std::u16string MMText::XP2ZG(std::u16string s) { NOT_BUILT(s); }
std::u16string MMText::ShiftCodes(std::u16string s) { NOT_BUILT(s); }
