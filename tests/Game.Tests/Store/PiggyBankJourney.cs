/*
 * Checks that coins won for the piggy bank are added exactly once, across kills, a replaced save
 * and two devices. A cleared level wins coins that enter the bank later, in the lobby or at the
 * next start, and the tests interrupt the game in between. BeginWithBank prepares a bank that is
 * already open.
 */
using ZelqPlatform.Sorvanic;

namespace Orbolo.Tests;

/// <summary>What a level wins for the piggy bank is in it once, though the game ends before the lobby has put it in.</summary>
public class PiggyBankJourney : AccountJourney
{
    static int Bank => PiggyBankManager.GetCoin();

    /// <summary>
    /// A level wins 100 coins, or 200 with a double ticket, and the bank holds at most 700: 650
    /// becomes 700 and a full bank stays as it is. The last case kills the game after the coins
    /// have begun to arrive.
    /// </summary>
    [Theory]
    [InlineData(300, 400)]
    [InlineData(300, 500, true)]
    [InlineData(650, 700)]
    [InlineData(700, 700)]
    [InlineData(300, 400, false, true)]
    public void The_coins_of_a_level_come_once(int before, int after, bool hasTicket = false, bool areComing = false)
    {
        BeginWithBank(before, hasTicket ? 1 : 0);
        ClearLevel();
        if (areComing)
            WaitUntil(() =>
            {
                if (!IsLocked)
                    Scene.CurrentPopup.Live()?.OnClickClose();
                return Bank > before;
            }, "the coins don't come");
        // The first start may still have to add the coins. The second shows that they aren't added
        // again.
        for (var start = 0; start < 2; start++)
        {
            Kill();
            Assert.Equal(after, Bank);
        }
    }

    [Fact]
    public void Another_save_brings_its_own_bank()
    {
        BeginWithBank(300);
        ClearLevel();
        Assert.True(SorvanicHelper.SaveExternalDataToClient(CopyWith(clearedLevels: 40, coins: 5000)));
        Restart();
        // The 100 coins were won in the save that has just been replaced, so they must not be
        // added to the bank of the new one.
        Assert.Equal(300, Bank);
    }

    /// <summary>Copies that show the same levels and coins are told apart by what is unsent.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Coins_that_come_with_a_start_ask_nobody_which_copy_stays(bool isOtherNewer, bool isOfflineFirst)
    {
        BeginOnBoth(level: 30);
        ClearLevel();
        Upload();
        // The first device takes over the uploaded copy and changes just the avatar, so the
        // server's copy becomes newer while levels and coins stay equal.
        if (isOtherNewer)
        {
            GoTo(first);
            Sync(KeepServer);
            ProfileManager.Instance.MyAvaterIdx = 5;
            SorvanicWrapper.UploadClientData(SorvanicWrapper.UserDataKey);
            Upload();
        }
        Quit();
        Server.IsDown = isOfflineFirst;
        Folder = second;
        StartUndisturbed();
        // The start itself adds the 100 coins, before any sync and even while the server is down.
        Assert.Equal(100, Bank);
        Sync();
        Server.IsDown = false;
        Upload();
        // If the other device has uploaded since, its copy wins, and that was taken before the
        // coins entered the bank, so 0 remains. Otherwise this device's 100 is kept. Both devices
        // must end up with the same amount.
        var expected = isOtherNewer ? 0 : 100;
        Assert.Equal(expected, Bank);
        GoTo(first);
        Sync(KeepServer);
        Assert.Equal(expected, Bank);
    }

    void BeginWithBank(int coins, int tickets = 0) => Begin(new()
    {
        Level = 30,
        Items = { [DoubleTicket.DoubleTicketBuffManager.ItemId] = tickets },
        Saved = () =>
        {
            // The popup counts as seen and the bank as READY, so the tests start with a bank in
            // use rather than one being introduced.
            BasePopupHandler.SetHaveEverSeen(PiggyBankPopupHandler.PopupName, true);
            PiggyBankManager.State = PIGGYBANK_STATE.READY;
            PiggyBankManager.SetCoin(coins, dataSync: false);
        },
    });
}
