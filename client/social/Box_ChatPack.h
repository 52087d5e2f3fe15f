/*
 * Declares the box that shows and sells table phrases. The three buy handlers pair a pack name
 * with its price member and pass both to Buy. The prices start at 0 and are handed out by
 * reference in ShowPhrases, so Show has to run before a handler is used.
 */
#pragma once
#include <array>

#include "client/ui/HUDBox.h"

// Phrases for the table in four packs. The first is free, the others are bought
// with gems.
class Box_ChatPack : public HUDBox {
public:
    static Box_ChatPack* instance() { return sceneSingleton<Box_ChatPack>(); }
    static constexpr const char *strBasicPack = "chat_pack_basic", *strProPack = "chat_pack_pro",
                                *strAdvancedPack = "chat_pack_advanced", *strExtremePack = "chat_pack_extreme";
    static bool Owns(const std::string& pack);

    void OnScriptEnable() override;
    void onBack() override;
    using HUDBox::Show;
    void Show() override;
    void onBuyPro() { Buy(strProPack, gemsPro); }
    void onBuyAdvanced() { Buy(strAdvancedPack, gemsAdvanced); }
    void onBuyExtreme() { Buy(strExtremePack, gemsExtreme); }
    void onChatItemClicked(std::string user_id, std::string message);

    Ref<SceneObject> parentBasic, parentPro, parentAdvanced, parentExtreme;
    Ref<UI_Button> btnBuyPro, btnBuyAdvanced, btnBuyExtreme;
    int gemsBasic = 0, gemsPro = 0, gemsAdvanced = 0, gemsExtreme = 0;
    std::string curChatPack;  // being bought; empty: none

private:
    void ShowPhrases(const std::string& pack, SceneObject* parent, int& gems);
    void UpdateButtons();
    void Buy(const std::string& pack, int gems);
    // Takes the name by value: the coroutine outlives the temporary string that a buy handler
    // makes from the constant.
    Task<> Pay(std::string pack, int gems);
};
