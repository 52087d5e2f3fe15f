#pragma once
#include "client/core/OV_HelpItem.h"
#include "client/ui/HUDBox.h"
#include "client/ui/Menu.h"
#include "client/ui/PoolObject.h"

class ContentSizeTopper;
enum class GameType : int;

// The topics of the help, from a file of the game.
class Menu_Help : public Menu {
public:
    void SetupMenu() override;
    void onBack() override;

    std::string objHelpItem;  // the layout of a topic's row
    std::string assetHelp;
    Ref<SceneObject> parentItems;

private:
    bool bInitialised = false;
};

class HelpItem : public PoolObject {
public:
    void Initialise(const OV_HelpItem& topic);
    void onHelp();

    Ref<UI_Button> btnHelp;
    Ref<FontSelector> txtTitle;
    OV_HelpItem myHelpItem{"", ""};
};

class Box_HelpDetails : public HUDBox {
public:
    static Box_HelpDetails* instance() { return sceneSingleton<Box_HelpDetails>(); }

    using HUDBox::Show;
    void Show(const OV_HelpItem& topic);
    void onBack() override;

    Ref<FontSelector> txtTitle, txtDescription;
};

// How the chosen game is played.
class Box_Help : public HUDBox {
public:
    static Box_Help* instance() { return sceneSingleton<Box_Help>(); }

    using HUDBox::Show;
    void Show() override;
    void ChangeSize();
    static std::string NameOf(GameType);  // as the texts call it
    void onBack() override;

    std::string ruleTamrel, ruleTexasPoker, ruleSlot;  // pictures
    Ref<Picture> imgRule;
    Ref<FontSelector> txtTitle, txtDescription;
    Ref<ContentSizeTopper> contentSizeTopper;
};
