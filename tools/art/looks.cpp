#include "tools/art/looks.h"

#include <fmt/format.h>

#include <sstream>
#include <stdexcept>
#include <vector>

#include "tools/art/letters.h"
#include "tools/art/replaced.h"

namespace {

const std::string ink = fmt::format("#{:06X}", inkColour & 0xFFFFFF);

struct Metal {
    const char *name, *top, *middle, *bottom;
};
constexpr Metal metals[] = {
    {"steel", "#FFFFFF", "#C9D2E8", "#8C98BC"},
    {"gold", "#FFF3A8", "#FFC93B", "#E0860F"},
    {"bronze", "#FFF0C4", "#EFB45C", "#A8621F"},
    {"red", "#FFD6C4", "#FF7A66", "#CC2F3B"},
    {"leather", "#FFDCC8", "#F0705E", "#A62C40"},
    {"green", "#E4FFB0", "#8EDB4E", "#3F9A33"},
    {"teal", "#DDFFF6", "#5FE3CF", "#1C9C90"},
    {"blue", "#D8F4FF", "#6BC0FF", "#2A6FD6"},
    {"gem", "#F0FFFF", "#7FE6FF", "#2B82DC"},
    {"purple", "#F0DEFF", "#B98BFF", "#7440DC"},
    {"pink", "#FFE0FA", "#FF8AEA", "#B53ACB"},
    {"white", "#FFFFFF", "#FFFFFF", "#FFFFFF"},
    {"locked", "#A892C4", "#8A74A8", "#6A5588"},
    // The rarities, for ingots.
    {"common", "#F1EEF6", "#C9C3D4", "#9D95AE"},
    {"uncommon", "#D3F7B4", "#A5DD77", "#5FA83C"},
    {"rare", "#C4E9FF", "#84CCFF", "#3F86DF"},
    {"epic", "#E6D2FF", "#C69BFF", "#8554E2"},
    {"legendary", "#FFF0B4", "#FFDD6B", "#F2A123"},
    {"mythic", "#FFCFC3", "#FF9C86", "#DE4A4A"},
    {"exotic", "#CFFFF5", "#8CF3E2", "#2FB5A6"},
    {"immortal", "#FFD0F8", "#FF9BEF", "#C24BD4"},
};

const Metal& FindMetal(std::string_view name) {
    for (const Metal& metal : metals)
        if (metal.name == name) return metal;
    throw std::runtime_error(fmt::format("no metal is called \"{}\"", name));
}

std::string Gradient(const char* id, const char* top, const char* middle, const char* bottom) {
    return fmt::format(
        "<linearGradient id='{}' gradientUnits='userSpaceOnUse' x1='0' y1='20' x2='0' y2='492'>"
        "<stop offset='0' stop-color='{}'/><stop offset='.5' stop-color='{}'/><stop offset='1' "
        "stop-color='{}'/>"
        "</linearGradient>",
        id, top, middle, bottom);
}

std::string Filled(const std::string& silhouette, std::string_view fill) {
    return Replaced(silhouette, "currentColor", fill);
}

std::string Forged(const std::string& body, const Metal& metal, bool bare, double stroke = 44) {
    // Shrinks the icon, so that its stroke stays inside the box.
    const double scale = 1 - stroke / 440, left = 256 * (1 - scale);
    std::string svg = Gradient("metal", metal.top, metal.middle, metal.bottom) +
                      fmt::format("<g transform='translate({} {}) scale({})'>", left, left - 2.6, scale);
    if (!bare)
        svg += fmt::format(
            "<g id='ink' stroke='{0}' stroke-width='{2}' stroke-linejoin='round'>{1}</g>"
            "<use href='#ink' y='10'/>",
            ink, Filled(body, ink), stroke);
    return svg + Filled(body, "url(#metal)") + "</g>";
}

std::string Token(const std::string& icon, const Metal& metal) {
    return Gradient("rim", metal.top, metal.middle, metal.bottom) +
           Gradient("face", metal.middle, metal.middle, metal.top) +
           fmt::format(
               "<circle cx='256' cy='256' r='240' fill='{}'/>"
               "<circle cx='256' cy='256' r='216' fill='url(#rim)'/>"
               "<circle cx='256' cy='256' r='166' fill='{}'/>"
               "<circle cx='256' cy='262' r='160' fill='url(#face)'/>"
               "<g transform='translate(150 152) scale(.414)'>{}</g>",
               ink, metal.bottom, Filled(icon, metal.bottom));
}

std::string Card(const std::string& icon) {
    std::string lines;
    for (int at = 118; at < 430; at += 69) lines += fmt::format("M{0} 60V452M60 {0}H452", at);
    return Gradient("sheet", "#63BBFF", "#3F92EE", "#2463C8") +
           fmt::format(
               "<g transform='rotate(-7 256 256)'>"
               "<rect x='46' y='46' width='420' height='420' rx='52' fill='{}'/>"
               "<rect x='70' y='70' width='372' height='372' rx='30' fill='url(#sheet)'/>"
               "<path d='{}' stroke='#fff' stroke-width='6' opacity='.28'/>"
               "<g transform='translate(124 124) scale(.516)'>{}</g></g>",
               ink, lines, Filled(icon, "#fff"));
}

std::string Ingot(const std::string& bar, const std::string& icon, const Metal& metal) {
    return Forged(bar, metal, false) +
           fmt::format(
               "<g transform='translate(150 160) scale(.42)'><g stroke='{0}' stroke-width='90' "
               "stroke-linejoin='round'>{1}</g>{2}</g>",
               ink, Filled(icon, ink), Filled(icon, "#fff"));
}

}  // namespace

LookMaker::LookMaker(const std::filesystem::path& packages)
    : _packages(packages),
      _emoji(packages / "@iconify-json/fluent-emoji/icons.json"),
      _silhouettes(packages / "@iconify-json/game-icons/icons.json") {}

std::string LookMaker::Silhouette(std::string_view name) {
    return _silhouettes.Body(name.starts_with("g:") ? name.substr(2) : name);
}

Look LookMaker::Compose(const std::string& recipe) {
    std::istringstream words(recipe);
    std::string kind, name, metal;
    bool bare = false, mirror = false;
    while (words >> kind && (kind == "bare" || kind == "mirror")) (kind == "bare" ? bare : mirror) = true;
    Look look;
    if (kind == "token" && words >> name >> metal) {
        look.svg = Token(Silhouette(name), FindMetal(metal));
    } else if (kind == "card" && words >> name) {
        look.svg = Card(Silhouette(name));
    } else if (kind == "ingot" && words >> name >> metal) {
        look.svg = Ingot(Silhouette("metal-bar"), Silhouette(name), FindMetal(metal));
    } else if (kind == "text" && words >> name >> metal) {
        const double stroke = bare ? 44 : 88;  // letters without an outline keep their usual size
        look.svg = Forged(TextAsSvg(_packages, name), FindMetal(metal), bare, stroke);
    } else if (kind.starts_with("g:") && words >> metal) {
        look.svg = Forged(Silhouette(kind), FindMetal(metal), bare);
    } else {
        look = {_emoji.Body(kind), !bare};
    }
    if (words >> name) throw std::runtime_error(fmt::format("\"{}\" is too much", name));
    if (mirror) look.svg = Mirrored(look.svg);
    return look;
}
