/*
 * Plays the way from a level back to the lobby and checks what appears there: the celebrating
 * node, its chest, the flying gains and the counts in the bars. Begin sets up a made player,
 * WinAndGoOn carries a won level as far as the lobby scene, and the tests then watch the show from
 * its first moments. The order matters, since a long wait on the way would miss states that last a
 * moment. The last test goes round through lost levels instead and looks for objects that stay in
 * memory.
 */
using System.Runtime.CompilerServices;
using Orbolo.DoubleTicket;

namespace Orbolo.Tests;

public class LobbyReturnJourney : Journey
{
    /// <summary>
    /// The cast throws while another kind of scene is current, so read it once the lobby has come.
    /// </summary>
    static LevelSceneHandler Lobby => (LevelSceneHandler)Scene.CurrentScene()!;

    static bool IsGainFlying => Active<RectTransform>().Exists(part => part.gameObject.Name == "Gain");

    void WinAndGoOn()
    {
        ClearLevel().OnClickNext();
        // The clear popup may still be up after the click, so it counts as nothing yet. Another
        // popup or the lobby itself ends the wait.
        WaitUntil(static () => Scene.IsInLevelScene || Scene.CurrentPopup.Live() is not (null or ClearPopupHandler), "nothing follows");
        // An offer may follow the win. Waiting for the screen to rest would let the lobby's show go by.
        if (!Scene.IsInLevelScene)
        {
            WaitUntil(static () => !IsLocked, "the offer stays locked");
            Scene.CurrentPopup!.OnClickClose();
        }
        WaitUntil(static () => Scene.IsInLevelScene, "the lobby doesn't come");
    }

    [Fact]
    public void The_node_celebrates_the_chest_opens_the_marker_jumps_and_the_gains_fly()
    {
        const int level = 100;
        Begin(new() { Level = level });
        WinAndGoOn();
        var node = Active<LevelButton>().Single(button => button.LevelNumber == level);
        var chest = Active<ChestLevelButton>().Single(button => button.LevelNumber == level);
        // Checked before the wait, so that a node which arrives already celebrated fails.
        Assert.False(node.unlockObj.ActiveSelf);
        WaitUntil(() => node.unlockObj.ActiveSelf && node.clearFirstFxStar!.ActiveSelf, "the node doesn't celebrate");
        Assert.True(chest.chestImg.gameObject.ActiveSelf);

        var rewards = DismissUntil<RewardChestNewPopup>();
        Picture("map-chest");
        Assert.False(chest.chestImg.gameObject.ActiveSelf);
        Leave();
        // The variable is never set again, so the wait relies on a destroyed component comparing
        // equal to null.
        WaitUntil(() => rewards == null, "the rewards stay");
        WaitUntil(static () => IsGainFlying, "no gain flies");
        Seconds(.3f);
        Picture("gains");
        Assert.True(Find<LevelMapNavigator>().transform.Parent == LevelNavigatorController.Instance.LastUnlockedTr);
        DismissUntil<ReadyPopup>();
        See($"{level + 1}");
    }

    [Fact]
    public void The_chest_of_a_level_that_was_left_and_resumed_opens_too()
    {
        Begin(new() { Level = 100 });
        Shoot(1);
        Kill();
        // The killed level must be resumed by itself, or the win below would prove nothing about
        // resumed levels.
        Assert.True(Scene.IsInPlayScene);
        WinAndGoOn();
        DismissUntil<RewardChestNewPopup>();
        See("Congratulations!");
    }

    [Fact]
    public void A_tap_plays_the_gains_twice_as_fast()
    {
        Begin(new() { Level = 61, HasServer = false });
        WinAndGoOn();
        WaitUntil(static () => IsGainFlying, "no gain flies");
        Assert.Equal(1, Tweens.TimeScale);
        TapAt(Screen.Size / 2);
        Assert.Equal(2, Tweens.TimeScale);
        DismissUntil<ReadyPopup>();
        // The time scale is static, so a tap's doubling must be gone when the show is over.
        Assert.Equal(1, Tweens.TimeScale);
    }

    [Fact]
    public void Coins_that_a_popup_gave_show_once_it_is_gone()
    {
        const int Gift = 50;
        Begin(new() { Level = 61, Coins = 1000, HasServer = false });
        Await(Lobby.overlayHandler.UpdateCollectEventBanner()); // from now on the bar doesn't follow the wallet by itself
        Scene.ShowPopup("SettingPopup", null);
        WaitFor<SettingHandler>();
        Wallet.Gain(Common.ITEM_COIN, Gift, "test");
        Dismiss();
        Seconds(1);
        Assert.Equal($"{1000 + Gift:N0}", Lobby.CoinBar.GetCountText().Text);

        var ticket = Lobby.playButton.DoubleTicketIconComponent.gameObject;
        Assert.False(ticket.ActiveSelf);
        Wallet.Gain(DoubleTicketBuffManager.ItemId, 1, "test");
        // No frame runs between the gain and this check, so the icon has to react within the call
        // to Gain.
        Assert.True(ticket.ActiveSelf);
    }

    [Theory]
    [InlineData(120, true)]
    [InlineData(12, true)]
    [InlineData(12, false)]
    public void Trips_to_a_level_and_back_leave_no_object_behind(int level, bool hasServer)
    {
        const int Trips = 8;
        FrameSeconds = 1 / 15f;
        Begin(new() { Level = level, HasServer = hasServer });
        var noted = new List<WeakReference>();
        var counts = new List<(int Nodes, int Loggers)>();
        for (var trip = 0; trip < Trips; trip++)
        {
            NoteAll(noted);
            Shoot(1);
            NoteAll(noted);
            LoseLevel();
            NoteAll(noted);
            Dismiss();
            counts.Add((
                SceneTree.AllRoots().Sum(root => root.AllInChildren<Transform>(includeInactive: true).Count), CommonLogEventSender.Count));
        }
        GC.Collect();
        // With 8 trips this compares the sixth (index 5) with the last. Growth in the first five
        // isn't judged, as things may be loaded once and kept.
        Assert.Equal(counts[Trips / 2 + 1], counts[^1]);
        // A destroyed component that outlives the collection is still held by something. The list
        // holds weak references and so keeps none alive itself.
        Assert.DoesNotContain(noted, static part => part.Target is Component { IsDestroyed: true });
    }

    /// <summary>
    /// Kept out of line so that its temporaries leave the stack with it and can't keep a component
    /// alive during GC.Collect.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static void NoteAll(List<WeakReference> noted)
    {
        foreach (var root in SceneTree.AllRoots())
            noted.AddRange(root.AllInChildren<Component>(includeInactive: true).Select(static part => new WeakReference(part)));
    }
}
