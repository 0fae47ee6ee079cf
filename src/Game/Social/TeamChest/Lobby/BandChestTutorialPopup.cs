/*
 * Explains the team chest to players who can't play it yet, and holds the popup with its rules.
 * The banner opens BandChestTutorialPopup for a low level, a missing team or a locked preview.
 * OnWillEnter picks the text and timer from the manager's state, and the Join button either closes
 * the popup or hands over to the scene beneath it.
 */
using ZelqModule.TimeUtility;

namespace ZelqPlatform.BandChest;

/// <summary>A page that can take a player to the teams.</summary>
public interface IBandChestClickJoinListener
{
    void OnClick();
}

/// <summary>Invites a player without a team, or tells from which level he can take part.</summary>
public class BandChestTutorialPopup : BasePopupHandler
{
    const string Invitation = "Join a team to collect lanterns\nand open chests with teammates!";
    const string Opening =
        "<size=36><material=MikadoBold_Normal_Blue_Outline_Shadow_Thin><color=white>Team Chest starts!</material></color></size>"
        + "\nOpen the chests with your teammates!";

    [Bound] internal CustomButton joinBtn = null!;
    [Bound] internal LockedStart lockedStateRoot = null!;
    [Bound] internal BandChestTimer timer = null!;
    [Bound] internal Label descriptionText = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        var manager = BandChestManager.Instance;
        // Show reports whether the locked look applies. A player who is still locked out keeps the
        // season's opening badge, because he hasn't seen the open event.
        if (!lockedStateRoot.Show(manager.managerState == BandChestManager.BandChestManagerState.LowLevel, manager.UnlockLevel))
            manager.SetSeasonOpenBadgeAsViewed();
        descriptionText.Write(TeamDBController.Instance.HasTeam() ? Opening : Invitation);
        timer.SetFinishTime(manager.State.ChestEndTime.ToDateTime());
        manager.NeedFirstShow = false;
        return base.OnWillEnter(param);
    }

    void OnClickJoin()
    {
        QNSoundHelper.Play(BandChestLook.ClickSound);
        // A player who already has a team has nothing to join, so the button just closes the
        // popup. Otherwise the current scene takes over if it implements
        // IBandChestClickJoinListener; in any other scene the tap only makes its sound.
        if (TeamDBController.Instance.HasTeam())
            Scene.CloseByNamePopup(nameof(BandChestTutorialPopup));
        else
            (Scene.CurrentScene() as IBandChestClickJoinListener)?.OnClick();
    }

    void OnClickBandChestInfo() => Scene.ShowPopup(nameof(BandChestInfoPopup));

    [Template(nameof(BandChestTutorialPopup))]
    static GameObject Build() => EventFrame.Start<BandChestTutorialPopup>(BandChestLook.Look, "", (popup, start) =>
    {
        popup.descriptionText = start.Message;
        popup.timer = start.Timer().EndsInvitation().AsContestTimer<BandChestTimer>();
        popup.joinBtn = start.Button.OnClick(popup.OnClickJoin);
        popup.lockedStateRoot = start.LockedButton();
        start.Info().OnClick(popup.OnClickBandChestInfo);
    }, button: "Join");
}

/// <summary>The rules of the team chest.</summary>
public class BandChestInfoPopup : SimpleTutorialPopup
{
    [Template(nameof(BandChestInfoPopup))]
    static GameObject BuildRules() => EventFrame.Help<BandChestInfoPopup>(BandChestLook.Look,
    [
        new(BandChestLook.Lantern, "Clear new levels to collect lanterns"),
        new("teamchest_open_3", "Open three chests with your team"),
        new("list_medal_01", "The top three collectors win a booster"),
    ]);
}
