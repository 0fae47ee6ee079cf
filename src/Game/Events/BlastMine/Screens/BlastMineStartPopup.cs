/*
 * Invites the player to join the day's first round, or shows the locked state instead. OnWillEnter
 * works out both flags, which later decide whether Log reports the answer, while the start button
 * joins through StartRound as a new entry.
 */
namespace Orbolo;

/// <summary>Invites to the day's first round. Its parameter is true when it opens by itself.</summary>
public class BlastMineStartPopup : BlastMineInvitationPopup
{
    [Bound] internal LockedStart lockedStateRoot = null!;

    bool isLocked, isFromForcePopup;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // A null or other parameter counts as opened by hand.
        isFromForcePopup = param is true;
        SetTexts(LocalizationHelper.GetString(BlastMineTexts.StartTitle), BlastMineTexts.StartDesc);
        isLocked = lockedStateRoot.ShowFor(Manager);
        // With the start locked there is no offer to decline, so the button for that goes away.
        notNowBtn.gameObject.SetActive(!isLocked);
        stages.Apply(Manager.CurrentStage, isRetry: false);
        return ZelqResult.Success;
    }

    public void OnClickStart() => StartRound(isFromForcePopup, isNewJoin: true);

    protected override void Log(bool started)
    {
        // Reports the answer only for an invitation that opened by itself and could be accepted.
        if (isFromForcePopup && !isLocked)
            BlastMineLogger.SendStart(Manager.CurrentStage, Manager.CurrentTier, started);
    }

    [Template(nameof(BlastMineStartPopup))]
    static GameObject Build() => Build<BlastMineStartPopup>((popup, start) =>
    {
        start.Button.OnClick(popup.OnClickStart);
        popup.lockedStateRoot = LockedStart.Build(start);
    });
}
