/*
 * Buys the second avatar of the list, puts it on, and finds the money short for the third. Each
 * step opens a screen through shows, acts on it, waits for it to settle and then looks at the
 * screen, the player's gems or the profile.
 */
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/avaters/Menu_AvaterDetails.h"
#include "client/avaters/Menu_Avaters.h"
#include "client/core/OV_Profile.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/UI_Image.h"
#include "online/backend/Accounts.h"
#include "tests/support/Phone.h"

template <class Screen>
static void shows(Phone& phone) {
    phone.does([] {
        MainMenuManager::instance()->DestroyBox();
        auto* menu = sceneSingleton<Screen>();
        menu->ActivateMenu();
        menu->SetupMenu();
    });
    phone.waits(1);
}

TEST(Avaters, AreBoughtOnceAndWorn) {
    Phone phone;
    phone.signsIn();
    // 45 gems pay for row 1 at 30 and leave 15, which is too little for row 2.
    phone.gets("gems", 45);
    shows<Menu_Avaters>(phone);
    phone.picture("avatars");
    // The click has to come first: shows is told no row, so the details screen can learn only from
    // the click which avatar it is about.
    const auto open = [&](std::size_t row) {
        phone.does([row] { sceneSingleton<Menu_Avaters>()->itemsList[row]->onItemClicked(); });
        phone.waits(1);
        shows<Menu_AvaterDetails>(phone);
    };
    open(0);
    EXPECT_TRUE(phone.sees("In use"));
    phone.does([] { sceneSingleton<Menu_AvaterDetails>()->onBack(); });
    phone.waits(1);
    open(1);
    phone.picture("avatar-for-sale");
    phone.taps("btnBuy");
    phone.waits(2);
    EXPECT_FALSE(phone.seesObject("btnBuy"));
    EXPECT_EQ(phone.player().gems, 15);
    phone.taps("btnUse");
    phone.waits(1);
    EXPECT_EQ(phone.does([] { return std::string(OV_Profile::AvaterID); }), "avater-2");
    EXPECT_TRUE(phone.sees("In use"));
    EXPECT_TRUE(phone.does([] { return sceneSingleton<GenericAvater>()->objHead->imgIcon->image != nullptr; }));
    phone.picture("avatar");
    phone.does([] { sceneSingleton<Menu_AvaterDetails>()->onBack(); });
    phone.waits(1);
    open(2);
    phone.taps("btnBuy");
    phone.waits(1);
    EXPECT_TRUE(phone.sees("You don't have enough money for this."));
}
