#pragma once
#include "client/ui/HUDBox.h"

struct WebRequest;

// The pause box of the table, and the one way off it: every reason to leave ends in LoadMenu.
class Box_Pause : public HUDBox {
public:
    static Box_Pause* instance() { return sceneSingleton<Box_Pause>(); }

    using HUDBox::Show;
    void Show() override;
    void OnScriptEnable() override;
    void eachFrame() override;
    void onQuitGame();
    void onCloseRoom();
    void onHowToPlay();
    void onMessageBoxOKClicked(int returnedCode);

    // Leaves the table for the main menu, or for the login screen. Run it on an object that outlives the table:
    // instance()->run(instance()->LoadMenu(1, false)). While it is under way, another one does nothing.
    Routine LoadMenu(float delay, bool bForceLogout);
    void LeaveForAnother();  // table, with no menu between them
    void LeaveRoom();        // or the way into one
    void LogoutAndGoToMenu();
    void GoBackAndLogout();
    void onSessionEnded(bool bAtTable) {
        if (bAtTable) LogoutAndGoToMenu();
    }
    void callbackLogout(const WebRequest&);

    Ref<FontSelector> txtRoomTitle, txtVersion, txtBuildCode, txtCredits, txtQuit;
    Ref<SceneObject> objCoins, objGems;
    Ref<UI_Button> btnQuitGame, btnHowToPlay, btnCloseRoom;

    void Quit();  // without a question: at once, or when the round has ended

private:
    void NameExit();
    void ClearTable();

    std::int64_t bankNamed = 0;  // by the question whether he leaves it
    bool bLeaving = false;
    bool bLogout = false;  // ends on the login screen
};
