#pragma once
// Who changes something announces it; whoever is interested hears it. Neither knows the other.
#include <functional>
#include <memory>
#include <vector>

// Ends with its owner: keep it as a member.
class Hearing {
public:
    Hearing() = default;
    explicit Hearing(std::shared_ptr<void> ear) : ear_(std::move(ear)) {}

private:
    std::shared_ptr<void> ear_;
};

class Announcements {
public:
    template <class Event, class Callback>
    [[nodiscard]] Hearing hear(Callback callback) {
        return add(key<Event>(), [callback = std::move(callback)](const void* event) mutable {
            callback(*static_cast<const Event*>(event));
        });
    }
    // Each listener runs in its own guard, in the order of hearing; those that begin meanwhile do not hear this one.
    template <class Event>
    void announce(const Event& event) {
        tell(key<Event>(), &event);
    }

private:
    using Ear = std::function<void(const void*)>;
    using Key = const void*;

    template <class Event>
    static Key key() {
        static const char unique{};
        return &unique;
    }
    Hearing add(Key key, Ear ear);
    void tell(Key key, const void* event);

    std::vector<std::pair<Key, std::weak_ptr<Ear>>> ears_;
    int telling_{};
};
Announcements& announcements();  // of the current client

// Features, scenes and screens hear for as long as they live:
//     hear(&MailView::showPage);                          void showPage(const MailsChanged&)
//     hear<MoneyChanged>([this](auto&) { updateMoney(); });
// and what a reply answers, where that makes a difference (net_mgr.hpp):
//     hear(&ChessboardView::setData);                     void setData(const ChessReply&, const ChessAsk& asked)
class Hearer {
protected:
    template <class Self, class Event>
    void hear(void (Self::*listener)(const Event&)) {
        hear<Event>([this, listener](const Event& event) { (static_cast<Self*>(this)->*listener)(event); });
    }
    template <class Self, class Reply, class Ask>
    void hear(void (Self::*listener)(const Reply&, const Ask&)) {
        hear<Reply>([this, listener](const Reply& reply) {
            (static_cast<Self*>(this)->*listener)(reply, questionOf<Ask>(reply));
        });
    }
    template <class Event, class Listener>
    void hear(Listener listener) {
        hearings_.push_back(announcements().hear<Event>(std::move(listener)));
    }
    void hearNoMore() { hearings_.clear(); }

private:
    std::vector<Hearing> hearings_;
};
