#pragma once
// What the server says no with: the statuses that any feature uses, or that both sides know by name. Those of a single
// feature stand beside its messages. What the player reads for each is in the table status_codes.

namespace status {
enum Code : int {
    somethingFailed = 1,
    tooLittleGold = 20010001,
    tooFewDiamonds = 20010005,
    tooFewBadges = 20010006,
    usedUp = 20010206,
    bagFull = 21030001,
    notYet = 21030004,
    notUsable = 21030008,
    wrongAmount = 21030009,
    notHere = 21030010,
    tooFewItems = 21050004,

    // The connection ends.
    lineClosed = 20010101,
    playedElsewhere = 20010102,
    loggedOut = 20010103,
    accountClosed = 21090001,
    addressClosed = 21090002,
    signLost = 21090005,

    // Accounts and names.
    noRole = 21010001,
    nameTaken = 21010002,
    nameBlank = 21010003,
    nameNotProper = 21010004,
    accountBarred = 21010005,
    nameTooLong = 20010233,
};
}
