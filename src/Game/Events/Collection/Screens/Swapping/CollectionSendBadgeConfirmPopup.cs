/*
 * Confirms the gift of a spare badge, sends it, and reports the outcome. RefreshSendState is the
 * single place that sets the button and the message; it runs on entering, every frame while open,
 * and around a send. The message comes from the current block if there is one, then from the last
 * failure, then from the plain question. SendAsync remembers viewVersion, and a reply that arrives
 * after the view has changed is dropped. Success closes the popup, and the toast follows once it
 * has left.
 */
namespace Orbolo;

/// <summary>Asks before a spare badge goes to a teammate, and sends it. Its button follows the rules from frame to frame.</summary>
public class CollectionSendBadgeConfirmPopup : BasePopupHandler
{
    internal const string NetworkKey = "Network is unstable. Please try after a while.";

    const string SentKey = "Badge Sent!", LaterKey = "Try again later";
    const float SentFontScale = 1.25f;

    [Bound] internal CollectionTeammateView requester = null!;
    [Bound] internal Label messageText = null!;
    [Bound] internal CollectionBadgeView badge = null!;
    [Bound] internal CustomButton sendButton = null!;

    CollectionSendTarget target;
    bool sending, isOpen, sent, displayedBusy;
    int viewVersion;
    CollectionSendBlock displayedBlock;
    string? failureNotice;

    /// <summary>
    /// Asked afresh on each read, so the answer can change between two uses in one method.
    /// </summary>
    CollectionSendBlock Block => CollectionShare.GetSendBlock(target.Request, target.BadgeIndex);

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        isOpen = true;
        viewVersion++;
        // Without a target the badge index is -1, so neither badge nor teammate is drawn unless
        // IsBadge accepts it.
        target = param as CollectionSendTarget? ?? new(default, -1);
        if (CollectionUserData.IsBadge(target.BadgeIndex))
        {
            badge.SetData(target.BadgeIndex);
            requester.Draw(target.Request.SenderId, target.Request.Sender);
        }
        RefreshSendState(force: true);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        isOpen = false;
        viewVersion++;
        return base.OnWillLeave();
    }

    public override ZelqResult OnDidLeave()
    {
        // Shown after leaving, so the toast does not compete with the popup. It depends on sent
        // being set before the close.
        if (sent)
            ToastPopup2.Instance.Live()?.Show(SentKey, fontScale: SentFontScale);
        return base.OnDidLeave();
    }

    /// <summary>
    /// Entering and leaving both raise the version. A send begun at version 1 finds 2 after the
    /// popup closes and is ignored. The null test covers a popup destroyed during the wait.
    /// </summary>
    public bool IsCurrentView(int version) => this != null && isOpen && viewVersion == version;

    public void OnClickSend()
    {
        // A click during a send starts no second one; it only redraws the busy state.
        if (sending || CollectionShare.IsBusy)
            RefreshSendState(force: true);
        else
            SendAsync().Forget();
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (isOpen)
            RefreshSendState(force: false);
    }

    /// <summary>
    /// The two numbers serve the daily limit alone, and the first is fixed at 0. With a limit of 5
    /// the text ends in 0/5; texts without placeholders ignore both.
    /// </summary>
    static string MessageOf(CollectionSendBlock block) => LocalizedStringFormatter.Format(block switch
    {
        CollectionSendBlock.GoldBadge => "Gold Badge cannot be sent!",
        CollectionSendBlock.NotDuplicate => "You need a spare badge to send one.",
        CollectionSendBlock.DailyLimitReached => "Daily Limit : {0}/{1}",
        CollectionSendBlock.CollectionCompleted => CollectionRoundRewardFlow.TitleKey,
        CollectionSendBlock.TeamUnavailable => "Join a team to send and request badges.",
        _ => LaterKey,
    }, 0, CollectionSharing.DailySendLimit);

    void RefreshSendState(bool force)
    {
        var block = Block;
        var busy = sending || CollectionShare.IsBusy;
        // Set before the early return, so the button is right on every frame even when the text
        // need not change.
        sendButton.Interactable = block == CollectionSendBlock.None && !busy;
        if (!force && block == displayedBlock && busy == displayedBusy)
            return;
        // A failure notice lasts until the block changes or a frame refresh sees the busy state
        // end. The forced refresh right after a failed send meets neither, provided the block is
        // the same, so the notice is shown.
        if (block != displayedBlock || !force && !busy)
            failureNotice = null;
        displayedBlock = block;
        displayedBusy = busy;
        var name = CollectionTeammateView.ResolveName(target.Request.SenderId, target.Request.Sender);
        RtlTextHelper.SetText(messageText, block != CollectionSendBlock.None
            ? MessageOf(block)
            : failureNotice ?? LocalizedStringFormatter.Format("You are about to send this badge to {0}", name));
    }

    [SkipExecTimeCheck]
    async Task SendAsync()
    {
        var version = viewVersion;
        failureNotice = null;
        sending = true;
        RefreshSendState(force: true);
        // The popup may close or the rules may change during this wait, so the view is checked
        // before any field is touched.
        var result = await CollectionShare.SendAsync(target.Request, target.BadgeIndex);
        if (!IsCurrentView(version))
            return;
        // Cleared before the last refresh, which would otherwise leave the button locked.
        sending = false;
        if (result == CollectionShareResult.Success)
        {
            sent = true;
            Scene.CloseByNamePopup(nameof(CollectionSendBadgeConfirmPopup));
            return;
        }
        failureNotice = result switch
        {
            CollectionShareResult.Blocked => MessageOf(Block),
            CollectionShareResult.Busy => LocalizationHelper.GetString(LaterKey),
            _ => LocalizationHelper.GetString(NetworkKey),
        };
        RefreshSendState(force: true);
    }

    [Template(nameof(CollectionSendBadgeConfirmPopup))]
    static GameObject Build() => PopupFrame.Build<CollectionSendBadgeConfirmPopup>("Send Badge", new(620, 820), (popup, body) =>
    {
        popup.badge = CollectionBadgeView.Build(body, 264).FromTop(0, 240);
        popup.requester = CollectionTeammateView.Build(body.Well(460, 124).FromTop(0, 468), 420, 88);
        popup.messageText = body.Label("", TextLook.Body, lines: 3).FromTop(0, 590);
        // A name is shown as it was typed.
        popup.messageText.ReadsTags = false;
        popup.sendButton = body.MainButton("Send", Tone.Blue).FromTop(0, 714).OnClick(popup.OnClickSend);
    }, Tone.Blue);
}
