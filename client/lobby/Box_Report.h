#pragma once
#include "client/account/OV_Player.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_InputField.h"
#include "client/ui/UI_ToggleButton.h"

// A complaint about another player.
class Box_Report : public HUDBox {
public:
    static Box_Report* instance() { return sceneSingleton<Box_Report>(); }

    using HUDBox::Show;
    void Show(const OV_Player& player);
    void Started() override;
    void onToggleCheat() { Choose(Cheating, "ID_ReportCheat"); }
    void onToggleRude() { Choose(Rudeness, "ID_ReportRude"); }
    void onToggleOthers() { Choose(Other, "ID_ReportOthers"); }
    void onReport();
    void callbackReport(const WebRequest&);

    Ref<UI_ToggleButton> toggleCheat, toggleRude, toggleOthers;
    Ref<UI_Button> btnReport;
    Ref<UI_InputField> inputMessage;
    OV_Player player;
    enum Reason { Cheating, Rudeness, Other };
    int selectedIndex = Cheating;
    std::string messageToReport = "ID_ReportCheat";  // the staff knows the untranslated id, too

private:
    void Choose(Reason reason, const char* id);
};
