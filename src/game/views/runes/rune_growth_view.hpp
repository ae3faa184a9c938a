/*
 * Declares the view in which a worn rune is fed, along with the state that its steps share: the
 * place shown, the chosen food, the level before the request and whether the effect is playing.
 */
#pragma once
// A worn rune grows by devouring others.
#include "game/manager/view.hpp"
#include "game/screens/runes.hpp"

class RunelvView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void setSelectIndex(const RunePlace& place);
    void leaf(int way);
    void updateinfo(const PackItem& rune);
    void setSelectList(const PackItems& chosen);
    bool checkmax(const PackItem& rune, bool countMatters) const;
    void choose();
    void chooseForMe();
    void press();
    void send();
    void setServerCallBack(const FeedRuneReply& reply);

    std::shared_ptr<PackItem> curData() const;

    RunePlace place_{1, 1};
    PackItems chosen_;
    std::int64_t levelBefore_{};
    bool playing_{};
};
