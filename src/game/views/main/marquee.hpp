#pragma once
// The server's notice, which runs across the screen: "<f>https://…</f>开服大吉#7#24|海面平静". Parts have a colour of
// the palette and a size of their own; a tap opens the link.
#include <string>
#include <vector>

#include "platform/widgets.hpp"

struct Notice {
    std::vector<RichText::Run> runs;
    std::string url;
    static Notice read(const std::string& text);
};

class Marquee {
public:
    explicit Marquee(Node* strip);
    void createMarquee(const std::string& notice);

private:
    Ref<> strip_;
    std::string url_;
};
