#include <SDL.h>
#include <SDL_image.h>
#include <SDL_opengl.h>
#include <malloc.h>

#include <filesystem>
#include <future>

#include "base/log.h"
#include "engine/folders.h"
#include "engine/page_memory.h"
#include "engine/window.h"
#include "engine/window_events.h"

namespace {

struct Ender {
    void operator()(SDL_Window* window) const { SDL_DestroyWindow(window); }
    void operator()(SDL_Renderer* renderer) const { SDL_DestroyRenderer(renderer); }
    void operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
template <class T>
using Owned = std::unique_ptr<T, Ender>;

[[noreturn]] void Fail(const char* what) {
    throw std::runtime_error(fmt::format("{}: {}", what, SDL_GetError()));
}

// Graphics cards take this format without conversion.
constexpr Uint32 TEXTURE_FORMAT = SDL_PIXELFORMAT_ARGB8888;

// Adds copies of the page in half and quarter size, for pictures that are drawn small: plain linear filtering
// skips pixels there and leaves ragged edges. Needs OpenGL: OpenGL ES does not take this format.
void AddSmallCopies(SDL_Texture* texture, Owned<SDL_Surface> page) {
    auto store = reinterpret_cast<decltype(&glPixelStorei)>(SDL_GL_GetProcAddress("glPixelStorei"));
    auto add = reinterpret_cast<decltype(&glTexImage2D)>(SDL_GL_GetProcAddress("glTexImage2D"));
    auto set = reinterpret_cast<decltype(&glTexParameterf)>(SDL_GL_GetProcAddress("glTexParameterf"));
    if (!store || !add || !set || SDL_GL_BindTexture(texture, nullptr, nullptr) != 0) return;
    constexpr int copies = 2;
    for (int level = 1; level <= copies; ++level) {
        Owned<SDL_Surface> half(
            SDL_CreateRGBSurfaceWithFormat(0, page->w / 2, page->h / 2, 32, TEXTURE_FORMAT));
        SDL_SoftStretchLinear(page.get(), nullptr, half.get(), nullptr);
        store(GL_UNPACK_ROW_LENGTH, half->w);  // SDL leaves the value of its last picture
        add(GL_TEXTURE_2D, level, GL_RGBA8, half->w, half->h, 0, GL_BGRA, GL_UNSIGNED_BYTE, half->pixels);
        page = std::move(half);
    }
    set(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, copies);
    set(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    set(GL_TEXTURE_2D, GL_TEXTURE_LOD_BIAS, -0.75f);  // sharper: uses the full size down to 0.4 of it
    SDL_GL_UnbindTexture(texture);
}

// Opening OpenGL takes 60 MB and a tenth of a second, so first see whether there may be a card at all.
bool MayHaveGraphicsCard() {
    return std::ranges::any_of(std::array{"/dev/dri", "/dev/nvidiactl", "/dev/dxg"}, [](const char* device) {
        std::error_code ignored;
        return std::filesystem::exists(device, ignored);
    });
}

// Without a card OpenGL runs on the processor, where our own drawing takes a quarter of its time.
bool LacksGraphicsCard() {
    auto get = reinterpret_cast<decltype(&glGetString)>(SDL_GL_GetProcAddress("glGetString"));
    const GLubyte* name = get ? get(GL_RENDERER) : nullptr;
    return name && std::strstr(reinterpret_cast<const char*>(name), "llvmpipe");
}

// A portrait window between the desktop's bars. Desktops put the corner of its title bar at this place.
SDL_Rect FittingPlace() {
    SDL_Rect usable{0, 0, 1080, 1080};
    SDL_GetDisplayUsableBounds(0, &usable);
    int room = usable.h * 95 / 100;  // the rest is for the title bar
    int height = std::min({room, usable.w * 16 / 9, 1920});
    int width = height * 9 / 16;
    return {usable.x + (usable.w - width) / 2, usable.y + (room - height) / 2, width, height};
}

}

struct Window::Impl {
    Owned<SDL_Window> window;
    Owned<SDL_Renderer> renderer;
    std::vector<Owned<SDL_Texture>> textures;  // by page
    std::vector<int> indices;                  // of the triangles of all quads, made once
    WindowEvents events;
    bool isSoftware = false;                  // on machines without a graphics card
    bool isOpenGl = false;                    // not OpenGL ES
    PageMemory pages;                         // the pages, if isSoftware
    Owned<SDL_Texture> picture;               // the drawn frame, if isSoftware
    TileHashes pictureTiles;                  // what it shows
    const DrawList* waiting = nullptr;        // the list to draw into `picture`
    std::future<Owned<SDL_Surface>> reading;  // the page that is being read ahead
    int readPage = -1;                        // its number

    ~Impl() {
        if (reading.valid()) reading.wait();  // get() would throw if the page is damaged
        textures.clear();
        picture.reset();
        renderer.reset();
        window.reset();
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }

    void OpenRenderer(Uint32 kind) {
        renderer.reset();  // a window has one at a time
        renderer.reset(SDL_CreateRenderer(window.get(), -1, kind));
        if (!renderer) Fail("The window cannot be drawn into");
        SDL_RendererInfo info{};
        SDL_GetRendererInfo(renderer.get(), &info);
        isSoftware = info.flags & SDL_RENDERER_SOFTWARE;
        isOpenGl = info.name == std::string_view("opengl");
    }

    void UpdateSize() {
        int width = 0, height = 0;
        SDL_GetRendererOutputSize(renderer.get(), &width, &height);
        Single<Screen>().SetPixels(width, height);
    }

    SDL_Texture* TextureOf(int number) {
        const std::vector<Page>& pages = Single<AssetStorage>().Pages();
        if (number < 0 || number >= static_cast<int>(pages.size())) return nullptr;
        if (!textures[number]) {
            bool isOnItsWay = reading.valid() && readPage == number;
            textures[number] = MakeTexture(
                pages[number], [&] { return isOnItsWay ? reading.get() : ReadPage(pages[number]); });
        }
        return textures[number].get();
    }

    // Reads pages ahead on another thread, one after the other, so that no frame waits for the disk.
    void ReadAhead() {
        if (reading.valid()) {
            if (reading.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
            TextureOf(readPage);
        }
        std::deque<int>& ahead = Single<AssetStorage>().PagesAhead();
        while (!ahead.empty() && textures[ahead.front()]) ahead.pop_front();  // drawn in the meantime
        if (ahead.empty()) return;
        readPage = ahead.front();
        ahead.pop_front();
        reading = std::async(std::launch::async, ReadPage, Single<AssetStorage>().Pages()[readPage]);
    }

    static Owned<SDL_Surface> ReadPage(const Page& page) {
        Owned<SDL_Surface> surface(
            SDL_CreateRGBSurfaceWithFormat(0, page.width, page.height, 32, TEXTURE_FORMAT));
        if (!surface) throw std::runtime_error(fmt::format("{}: {}", page.file, SDL_GetError()));
        PageFile(page).UnpackAll(static_cast<uint32_t*>(surface->pixels));
        return surface;
    }

    Owned<SDL_Texture> NewTexture(int access, int width, int height) {
        return Owned<SDL_Texture>(SDL_CreateTexture(renderer.get(), TEXTURE_FORMAT, access, width, height));
    }

    template <class Read>
    Owned<SDL_Texture> MakeTexture(const Page& page, Read read) {
        Owned<SDL_Texture> texture;
        Guarded([&] {
            if (page.file.empty()) {
                texture = NewTexture(SDL_TEXTUREACCESS_TARGET, page.width, page.height);
            } else {
                Owned<SDL_Surface> surface = read();
                texture.reset(SDL_CreateTextureFromSurface(renderer.get(), surface.get()));
                if (texture && isOpenGl) AddSmallCopies(texture.get(), std::move(surface));
            }
            if (!texture) Fail("A page cannot be shown");
        });
        if (!texture) {
            // A bright pixel instead of the page, so that the next frame does not try again.
            texture = NewTexture(SDL_TEXTUREACCESS_STREAMING, 1, 1);
            uint32_t pink = 0xffff40c0;
            SDL_UpdateTexture(texture.get(), nullptr, &pink, sizeof(pink));
        }
        return texture;
    }

    // ---- without a graphics card ----

    // The texture's own memory, whose address does not change.
    static Pixels PixelsOf(SDL_Texture* texture) {
        Pixels pixels;
        void* memory = nullptr;
        int pitch = 0;
        if (!texture || SDL_LockTexture(texture, nullptr, &memory, &pitch) != 0) return pixels;
        SDL_UnlockTexture(texture);
        SDL_QueryTexture(texture, nullptr, nullptr, &pixels.width, &pixels.height);
        pixels.first = static_cast<uint32_t*>(memory);
        return pixels;
    }

    void DrawWaiting() {
        const DrawList* list = std::exchange(waiting, nullptr);
        if (!list) return;
        const Screen& screen = Single<Screen>();
        SDL_Rect shown{0, 0, screen.PixelWidth(), screen.PixelHeight()};
        Pixels pixels = PixelsOf(picture.get());
        if (pixels.width != shown.w || pixels.height != shown.h) {
            picture = NewTexture(SDL_TEXTUREACCESS_STREAMING, shown.w, shown.h);
            if (!picture) Fail("The window cannot be drawn into");
            SDL_SetTextureBlendMode(picture.get(), SDL_BLENDMODE_NONE);
            pixels = PixelsOf(picture.get());
            pictureTiles.clear();
        }
        DrawPixels(*list, pixels, pages.Prepare(*list, pixels), &pictureTiles);
        // Keeps the size of the picture: the window may be larger.
        SDL_RenderCopy(renderer.get(), picture.get(), nullptr, &shown);
    }

    // ---- with a graphics card ----

    void ClearTargets(const DrawList& list) {
        for (const auto& [target, color] : list.cleared) {
            SDL_SetRenderTarget(renderer.get(), target < 0 ? nullptr : TextureOf(target));
            auto byte = [](float channel) { return static_cast<Uint8>(channel * 255); };
            SDL_SetRenderDrawColor(renderer.get(), byte(color.r), byte(color.g), byte(color.b),
                                   byte(color.a));
            SDL_RenderClear(renderer.get());
        }
        SDL_SetRenderTarget(renderer.get(), nullptr);
    }

    void DrawBatch(const DrawList& list, const DrawList::Batch& batch) {
        SDL_Texture* texture = TextureOf(batch.page);
        SDL_SetTextureBlendMode(texture, batch.blend == Blend::Add ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
        std::span quads(&list.vertices[batch.first], batch.count);
        static_assert(sizeof(DrawVertex) == sizeof(SDL_Vertex));
        int count = static_cast<int>(quads.size());
        for (int first = static_cast<int>(indices.size() / 6 * 4); first < count; first += 4) {
            for (int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
        }
        SDL_RenderGeometryRaw(renderer.get(), texture, &quads[0].x, sizeof(DrawVertex),
                              reinterpret_cast<const SDL_Color*>(&quads[0].r), sizeof(DrawVertex),
                              &quads[0].u, sizeof(DrawVertex), count, indices.data(), count / 4 * 6,
                              sizeof(int));
    }

    void DrawAll(const DrawList& list) {
        SDL_SetRenderDrawColor(renderer.get(), 0, 0, 0, 255);
        SDL_RenderClear(renderer.get());
        ClearTargets(list);
        int target = -1, clip = -1;
        for (const DrawList::Batch& batch : list.batches) {
            if (batch.target != target) {
                target = batch.target;
                SDL_SetRenderTarget(renderer.get(), target < 0 ? nullptr : TextureOf(target));
                SDL_RenderSetClipRect(renderer.get(), nullptr);  // each target keeps its last clip
                clip = -1;
            }
            if (batch.clip != clip) {
                clip = batch.clip;
                SDL_Rect box{};
                if (clip >= 0) {
                    const Rect& rect = list.clips[clip];
                    box = {static_cast<int>(rect.x), static_cast<int>(rect.y),
                           static_cast<int>(std::ceil(rect.width)), static_cast<int>(std::ceil(rect.height))};
                }
                SDL_RenderSetClipRect(renderer.get(), clip < 0 ? nullptr : &box);
            }
            DrawBatch(list, batch);
        }
        SDL_RenderSetClipRect(renderer.get(), nullptr);
        SDL_SetRenderTarget(renderer.get(), nullptr);
    }
};

Window::Window(const Options& options) : _impl(std::make_unique<Impl>()) {
    // Gives the memory of freed pictures back to the system, which malloc would otherwise keep.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    // All threads share one pool, so that sounds and saves fill the gaps that other objects leave.
    mallopt(M_ARENA_MAX, 1);
    // SDL stops batching when a driver is chosen by name, unless it is told not to.
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_SetHint(SDL_HINT_APP_NAME, TITLE);  // for the desktop's volume and energy settings
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0");  // so that SDL_QUIT only comes from signals
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("There is no display");
    // Without a display SDL chooses a driver that shows nothing. Only tests want that, and they name it.
    if (!SDL_GetHint(SDL_HINT_VIDEODRIVER) && SDL_GetCurrentVideoDriver() == std::string_view("offscreen"))
        throw std::runtime_error("There is no display. Start the game on a desktop.");
    // What is drawn in memory goes through OpenGL only on Wayland, where SDL has no other way to show it.
    bool isWayland = SDL_GetCurrentVideoDriver() == std::string_view("wayland");
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, isWayland ? "1" : "0");
    SDL_Rect place{SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.width, options.height};
    if (place.w <= 0 || place.h <= 0) place = FittingPlace();
    Uint32 flags =
        SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | (options.isHidden ? SDL_WINDOW_HIDDEN : 0u);
    _impl->window.reset(SDL_CreateWindow(options.title.c_str(), place.x, place.y, place.w, place.h, flags));
    if (!_impl->window) Fail("The window cannot be opened");
    Owned<SDL_Surface> icon(IMG_Load((Single<Folders>().assets + "/icon.svg").c_str()));
    SDL_SetWindowIcon(_impl->window.get(), icon.get());
    bool maySeeCard = !options.isHidden && MayHaveGraphicsCard();
    _impl->OpenRenderer(maySeeCard ? 0u : SDL_RENDERER_SOFTWARE);
    if (maySeeCard && LacksGraphicsCard()) _impl->OpenRenderer(SDL_RENDERER_SOFTWARE);
    _impl->UpdateSize();
    SDL_StopTextInput();  // on desktops it is on from the start
}

Window::~Window() = default;

void Window::SetVerticalSync(bool on) { SDL_RenderSetVSync(_impl->renderer.get(), on); }

void Window::SetSleepTimeout(int seconds) {
    if (seconds < 0) {
        SDL_DisableScreenSaver();
    } else {
        SDL_EnableScreenSaver();
    }
}

void Window::ReadEvents() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        bool isResized = event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED;
        if (isResized) _impl->UpdateSize();
        _impl->events.Read(event, _impl->window.get());
    }
}

void Window::Draw(const DrawList& list) {
    if (_impl->isSoftware) {
        _impl->waiting = &list;
        return;
    }
    size_t pages = Single<AssetStorage>().Pages().size();
    if (_impl->textures.size() < pages) _impl->textures.resize(pages);
    _impl->DrawAll(list);
    _impl->ReadAhead();
}

void Window::Present() {
    _impl->DrawWaiting();
    SDL_RenderPresent(_impl->renderer.get());
}

double Window::WaitForNextFrame() {
    double length = (_isResting && _impl->isSoftware ? 2.0 : 1.0) / _frameRate;
    double now = Single<DeviceClock>().Seconds();
    if (_lastFrame == 0) _lastFrame = now - length;
    double left = _nextFrame - now;
    if (left > 0.001) SDL_Delay(static_cast<Uint32>(left * 1000));
    now = Single<DeviceClock>().Seconds();
    // If a wait ends a little late the next one is shorter, but missed frames are not made up for.
    _nextFrame = std::max(_nextFrame + length, now);
    return now - std::exchange(_lastFrame, now);
}

void Window::SavePicture(const std::string& pngPath) {
    _impl->DrawWaiting();
    const Screen& screen = Single<Screen>();
    Owned<SDL_Surface> picture(SDL_CreateRGBSurfaceWithFormat(0, screen.PixelWidth(), screen.PixelHeight(),
                                                              32, SDL_PIXELFORMAT_ARGB8888));
    SDL_Rect shown{0, 0, screen.PixelWidth(), screen.PixelHeight()};
    if (!picture ||
        SDL_RenderReadPixels(_impl->renderer.get(), &shown, SDL_PIXELFORMAT_ARGB8888, picture->pixels,
                             picture->pitch) != 0 ||
        IMG_SavePNG(picture.get(), pngPath.c_str()) != 0) {
        Fail("The picture cannot be saved");
    }
}

void Window::ShowMessage(const std::string& text) {
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, TITLE, text.c_str(), nullptr);
}

std::unique_ptr<DeviceActions> OpenDeviceActions() {
    struct Actions : DeviceActions {
        void SetClipboard(const std::string& text) override {
            if (SDL_SetClipboardText(text.c_str()) != 0)
                LogHelper::LogErrorFormat("Nothing copied: {}", SDL_GetError());
        }
        void OpenWebAddress(const std::string& address) override {
            if (SDL_OpenURL(address.c_str()) != 0) {
                LogHelper::LogErrorFormat("{} cannot be opened: {}", address, SDL_GetError());
            }
        }
        void SetTextInput(bool isOn) override {
            DeviceActions::SetTextInput(isOn);
            isOn ? SDL_StartTextInput() : SDL_StopTextInput();
        }
    };
    return std::make_unique<Actions>();
}
