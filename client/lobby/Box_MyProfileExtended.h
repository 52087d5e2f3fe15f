#pragma once
#include "client/lobby/Box_MyProfile.h"
#include "client/ui/UI_InputField.h"

class MySortableItem;
class OV_MySellableItem;

// The signed-in player's profile.
class Box_MyProfileExtended : public Box_MyProfile {
public:
    static Box_MyProfileExtended* instance() { return sceneSingleton<Box_MyProfileExtended>(); }

    using Box_MyProfile::Show;
    void Show() override;
    void Started() override;
    void InitialiseData() override;
    void UpdateBadge(const std::string& badgeURL) { ShowBadge(badgeURL); }
    std::string GetRankText(const std::string& strRankType, int playerRankPoints) const;

    // ---- the six things on show
    void OnSellableItemDeleted();  // they are read anew
    void onViewAllGifts();
    void onMySellableItemClicked(const OV_MySellableItem&) {}

    // ---- the status message
    void onEditNote();
    void onCancelEdit();
    void LockInput();  // editing has ended: what is new is sent

    void onChangeNickname();
    void onLogout();
    void onMessageBoxOKClicked(int returnedCode);

    Ref<UI_InputField> inputEditNote;
    Ref<UI_Button> btnViewAllGifts, btnLogout, btnEditNote, btnCancelEdit, btnChangeNickname;
    Refs<MySortableItem> sortableItems;
    Ref<FontSelector> txtVersion, txtBundleCode, txtDeviceID, txtBuildCode, txtLocation;
    Ref<FontSelector> txtReferralID, txtEmail, txtFBID, txtGiftPoints, txtVIP;
    Ref<FontSelector> txtPhNoOoredoo, txtPhNoTelenor, txtPhNoMPT, txtPhNoMyTel;
    Ref<SceneObject> objOoredoo, objTelenor, objMPT, objMyTel;
    Ref<SceneObject> objVerifiedOoredoo, objVerifiedTelenor, objVerifiedMPT, objVerifiedMyTel;
    std::string strOriNote;  // the status as it stood in the field when editing began

private:
    void ShowPhoneNumbers();
    void ShowEditing(bool val);
    Task<> runGetItems();
    Task<> runStatusUpdate(std::string strText);
    Task<> runLogout();
};
