/*
 * Declares the list of clan members; opening the box and a change of membership both lead to
 * LoadMembers.
 */
#pragma once
#include "client/core/Request.h"
#include "client/ui/Adapter_Items.h"
#include "client/ui/BottomTabBox.h"

// Who is in the player's clan.
class Box_Members : public BottomTabBox {
public:
    static Box_Members* instance() { return sceneSingleton<Box_Members>(); }

    using BottomTabBox::Show;
    void Show() override;
    void Forget() override { adapterItems->ResetItems({}); }
    void OnScriptEnable() override;
    // The flag is ignored; the list is fetched anew either way.
    void OnClanMemberUpdated(bool) { LoadMembers(); }
    void callbackMembers(const WebRequest&);

    Ref<Adapter_PlayerItems> adapterItems;

private:
    void LoadMembers();
};
