/*
 * Checks that pictures from the web land in the widget that asked for them, are kept on disk and
 * are not fetched again without need. PictureServer takes the place of the phone's web: requests
 * queue in send() and are answered from poll(), which the fixture adds to the phone's incoming
 * calls. The first pixel of each picture has a colour computed from its address, so seen() can
 * tell from that pixel alone whose picture a widget shows.
 */
#include "client/ui/UI_Image.h"

#include <random>
#include <thread>

#include "client/core/OV_CacheManager.h"
#include "engine/drawing/image.h"
#include "engine/interface/list.h"
#include "engine/storage/files.h"
#include "engine/web/web.h"
#include "tests/support/Deployment.h"
#include "tests/ui/Diary.h"
#include "tests/ui/Screen.h"

// Answers each address with a picture of its own, the later ones sooner, as a network does.
class PictureServer : public Web {
public:
    // The top byte is always set, so no address gives 0, which seen() returns for a widget without
    // an image.
    static std::uint32_t colourOf(const std::string& url) {
        return 0xff000000U | static_cast<std::uint32_t>(std::hash<std::string>{}(url)) % 0xffffff;
    }
    void send(WebRequest request, Done done) override {
        ++asked;
        // The number is how many polls to wait: the first request gets 19 and the nineteenth 1, so
        // among requests sent together the later ones overtake. The twentieth starts again with
        // 20.
        waiting_.emplace_back(20 - asked % 20, std::move(request), std::move(done));
    }
    void poll() override {
        std::vector<std::tuple<int, WebRequest, Done>> ready;
        for (auto& w : waiting_)
            if (--std::get<0>(w) <= 0) ready.push_back(std::move(w));
        // Clears the queue before an answer is handed out, because done() may send a new request
        // and so change waiting_. The entries moved from are still found, as moving an int leaves
        // its value.
        std::erase_if(waiting_, [](auto& w) { return std::get<0>(w) <= 0; });
        for (auto& [time, request, done] : ready) {
            const bool known = request.url.find("/people/") != std::string::npos;
            request.responseCode = known ? 200 : 404;
            if (known) request.text = pictureOf(request.url);
            done(std::move(request));
        }
    }
    int asked = 0;

private:
    static std::string pictureOf(const std::string& url) {  // as large as a real one
        std::vector<std::uint32_t> pixels(32 * 32, colourOf(url));
        std::minstd_rand noise(1);
        // Starts at 1 to leave the colour in pixel 0. Noise hardly compresses, which keeps the PNG
        // large.
        for (std::size_t i = 1; i < pixels.size(); ++i) pixels[i] = 0xff000000U | static_cast<std::uint32_t>(noise());
        return Image(32, 32, std::move(pixels)).png();
    }
    std::vector<std::tuple<int, WebRequest, Done>> waiting_;
};

class NetPictures : public Screen {
protected:
    NetPictures() {
        std::string folder = ::testing::TempDir() + "picturesXXXXXX";
        // mkdtemp() writes the name over the X's in the string itself, so it needs a writable one.
        // Each test gets a new, empty folder and with it an empty cache.
        phone.dataFolder = mkdtemp(folder.data());
        phone.web = std::make_unique<PictureServer>();
        phone.incoming.push_back([this] { phone.web->poll(); });
    }
    ~NetPictures() override { std::filesystem::remove_all(phone.dataFolder); }
    const Deployment hosts{R"({"PictureHosts": "pictures.example"})"};
    PictureServer& server() { return static_cast<PictureServer&>(*phone.web); }
    static std::string address(std::size_t i) {
        return "https://pictures.example/people/" + std::to_string(i) + "/picture?type=large";
    }
    static std::uint32_t seen(const UI_Image& widget) {
        return widget.imgIcon->image ? widget.imgIcon->image->pixels().at(0) : 0;
    }
};

TEST_F(NetPictures, EveryRowOfALongListShowsItsOwn) {
    auto& list = shows<ListView>("<ListView row='FacePicture' rect='fill'/>");
    list.bind = [](SceneObject& row, std::size_t i) {
        // check() reads this name back to know which address the row should show.
        row.name = std::to_string(i);
        auto* face = row.get<UI_Image>();
        face->AssignDefault("face");
        face->LoadImage(address(i));
    };
    list.reset(100);
    const auto check = [&] {
        for (auto* face : list.object().below<UI_Image>())
            EXPECT_EQ(seen(*face), PictureServer::colourOf(address(std::stoul(face->object().name))));
    };
    for (int way : {1, -1})
        for (int i = 0; i < 40; ++i) {
            list.moveBy(static_cast<float>(way) * 900);
            waits(0.05);
        }
    waits(3);
    check();
    list.scrollTo(50);
    waits(3);
    check();

    // Stops at every third row; the rows in view around it must load too, since all hundred are
    // looked up below.
    for (std::size_t i = 0; i < 100; i += 3) {
        list.scrollTo(i);
        waits(0.1);
    }
    waits(3);
    std::thread([this] {  // the next start
        // This Client is given nothing of the first but its folder, so the pictures have to be
        // found through what was written there.
        Client client;
        client.dataFolder = phone.dataFolder;
        for (std::size_t i = 0; i < 100; ++i) EXPECT_TRUE(OV_CacheManager::HasCachedImage(address(i))) << i;
    })
        .join();
}

TEST_F(NetPictures, TellWhenTheyAreThere) {
    auto& diary = shows<Diary>("<Diary/>");
    auto& face = shows<UI_Image>("<FacePicture/>");
    face.AssignDefault("face");
    face.LoadImage(address(1), false, &diary.object());
    waits(3);
    EXPECT_EQ(diary.read(), "picture picture") << "when it has come, and when it is shown from the cache";
    face.LoadImage(address(1), false, &diary.object());
    waits(1);
    EXPECT_EQ(diary.read(), "picture");
    EXPECT_EQ(server().asked, 1);

    writeFile(OV_CacheManager::GetLocalURL(address(1)), std::string(5000, '?') + address(1));  // damaged: it comes anew
    face.AssignDefault("face");
    face.LoadImage(address(1));
    waits(3);
    EXPECT_EQ(seen(face), PictureServer::colourOf(address(1)));
    EXPECT_EQ(server().asked, 2);
    diary.read();

    // There is no /people/ in this address, so the server answers 404.
    face.LoadImage("https://pictures.example/none.png", false, &diary.object());
    waits(3);
    EXPECT_EQ(diary.read(), "");
    EXPECT_EQ(seen(face), 0U) << "the default picture";
    const int asked = server().asked;
    for (const char* bad : {"", "file:///etc/passwd", "ftp://pictures.example/people/1"}) face.LoadImage(bad);
    waits(1);
    EXPECT_EQ(server().asked, asked);
}
