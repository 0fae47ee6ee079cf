/*
 * Follows the popup plan through the real lobby: how entries are numbered and named, what a kill,
 * a dead server or a replaced save does to it. Tests cause an entry, let AwaitEndOfPlan close its
 * popups and then read the context of the lobby's last runner.
 */
using Orbolo.PopupExposure;

namespace Orbolo.Tests.Exposure;

public class ExposureJourney : Journey
{
    static LevelSceneHandler Lobby => (LevelSceneHandler)Scene.CurrentScene()!;

    /// <summary>
    /// The runner outlives its session, so it can be read after the plan has ended.
    /// </summary>
    static PopupPlanRunner Plan => Lobby.LastExposureRunner!;

    /// <summary>
    /// The accepted policy version is the helper's own target, so this player has already agreed to
    /// the policy in force.
    /// </summary>
    static MadePlayer OldPlayer => new()
    {
        Level = 13,
        KeepsPopups = true,
        Saved = static () =>
        {
            Preferences.SetText("InstallVersion", "26.0101.00");
            Preferences.SetText("PrivacyPolicyAcceptedVersion", PrivacyPolicyConsentHelper.TargetVersion);
        },
    };

    void AwaitEndOfPlan()
    {
        // The ready popup may come late, since its level is read by a worker.
        DismissUntil(static () => !Lobby.HasExposureSession, "the plan doesn't end");
        Dismiss();
    }

    [Fact]
    public void Every_return_from_a_level_is_an_entry_and_a_new_day_begins_at_one()
    {
        Begin(new() { Level = 13 });
        AwaitEndOfPlan();
        Assert.Equal((1, EntryKind.Normal), (Plan.Context.Ordinal, Plan.Context.Kind));
        // The count is exact, so adding or removing a legacy row means changing it here.
        Assert.Equal(72, Lobby.Get<ForcePopupManager>()!.BuildLegacyRegistry().Count);
        Assert.Distinct(Lobby.BuildExposureRegistry().Select(row => row.Key));

        WinLevel();
        AwaitEndOfPlan();
        Assert.Equal((2, EntryKind.ReturnWin), (Plan.Context.Ordinal, Plan.Context.Kind));
        LoseLevel();
        AwaitEndOfPlan();
        Assert.Equal((3, EntryKind.ReturnLose), (Plan.Context.Ordinal, Plan.Context.Kind));
        Restart();
        AwaitEndOfPlan();
        Assert.Equal(4, Plan.Context.Ordinal);

        // The day change alone resets the count: the win that follows would otherwise be entry 5.
        Pass(days: 1);
        WinLevel();
        AwaitEndOfPlan();
        Assert.Equal(1, Plan.Context.Ordinal);
    }

    [Fact]
    public void A_notice_that_was_open_at_a_kill_comes_again_and_pays_once()
    {
        Begin(OldPlayer);
        WaitFor<NoticePopup>();
        Picture("notice");
        // With the notice open, refreshing the input lock must not allocate a single managed byte
        // on this thread.
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        Lobby.RefreshLobbyUiLockForFlow();
        Assert.Equal(allocated, GC.GetAllocatedBytesForCurrentThread());

        // Counted while the notice is still open, so a second booking after the kill would show as
        // a difference.
        var paid = Wallet.GetItemCount("lightning");
        Kill();
        WaitFor<NoticePopup>();
        AwaitEndOfPlan();
        Assert.Equal(paid, Wallet.GetItemCount("lightning"));

        Restart();
        AwaitEndOfPlan();
        Assert.DoesNotContain(Plan.Steps, step => step is { Key: "ShowNoticePopup", WasShown: true });
    }

    [Fact]
    public void With_a_dead_server_the_plan_ends_and_the_lobby_takes_input()
    {
        Begin(new() { Level = 13 });
        Server.IsDown = true;
        Restart();
        AwaitEndOfPlan();
        Tap("Play");
        WaitFor<ReadyPopup>();
    }

    [Fact]
    public void A_replaced_save_runs_the_plan_again_without_counting_an_entry()
    {
        Begin(new() { Level = 13 });
        AwaitEndOfPlan();
        // The task isn't awaited yet, because its popups need the frames and dismissals of the
        // next line to finish.
        var flow = Lobby.RunOverwriteExposureFlowAsync();
        AwaitEndOfPlan();
        Await(flow);
        Assert.Equal((1, EntryKind.ServerOverwrite), (Plan.Context.Ordinal, Plan.Context.Kind));
    }
}
