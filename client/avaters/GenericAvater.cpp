/*
 * Shows an avatar whose pictures come in a downloaded bundle, and a plate with its owner's name.
 * Show makes the figure visible and starts the download; ApplyBundle later puts the head and body
 * on it.
 */
#include "client/avaters/GenericAvater.h"

#include "client/catalogue/OV_Avater.h"
#include "client/text/FontSelector.h"
#include "client/ui/Notices.h"

SCRIPT(MyAvaterManager, Script, avater, customAvater, listener)
SCRIPT(GenericAvater, Avater3D, txtName, objName, BundleLoaded)

void GenericAvater::Show(const OV_Avater& avater) {
    client().log("Showing Generic avater : " + avater.content_url);
    Avater3D::Show(avater.content_url);
    // Has to follow Avater3D::Show, which activates the object: an inactive one loads nothing.
    LoadAvaterFromServer(avater);
    HideName();
}
void GenericAvater::Show(const std::string& contentURL, int version) { Show(OV_Avater(contentURL, version)); }

void GenericAvater::Hide() {
    ownerPlayerID.clear();
    Avater3D::Hide();
}

void GenericAvater::ShowName(const std::string& name) {
    objName->setActive(true);
    // Starts from nothing, so the plate grows each time it is shown.
    objName->scale = {};
    objName->tweenScale(1, 0.5f).ease(Ease::outQuart);
    txtName->Text(name);
}
void GenericAvater::HideName() { objName->setActive(false); }

void GenericAvater::LoadAvaterFromServer(const OV_Avater& avater) {
    if (avater.content_url.empty() || !object().activeInScene()) return;
    run(AssetBundleManager::downloadAssetBundle(avater.content_url, avater.version, &object()));
}

void GenericAvater::ApplyBundle(const AssetBundleManager::Bundle& bundle) {
    if (!bundle) {
        // The figure keeps the pictures it had.
        Notices::Toast("ID_BundleCantLoad");
        return;
    }
    // The head goes first, as AvaterLoadedFromServer expects.
    AvaterLoadedFromServer({bundle->LoadAsset("001_Head"), bundle->LoadAsset("002_Components")});
}
