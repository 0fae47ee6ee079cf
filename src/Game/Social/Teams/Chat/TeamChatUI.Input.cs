/*
 * Handles writing in the team chat and the requests that the buttons of rows raise. A submission
 * from the field and a click on the send button meet in OnChatFinished, which gives the text to
 * Submit; that runs its checks in a fixed order before it sends. Rows come in through
 * OnClickAnswerRequestJoin and OnClickGiftRequest. Server requests from here go through Report,
 * which awaits them and turns some error codes into toasts.
 */
using static Orbolo.TeamKit;

namespace Orbolo;

// Writing, and what the buttons of rows ask for.
public partial class TeamChatUI
{
    const int MaxChatTextLength = 500;

    [Bound] internal TextField chatInputField = null!;

    /// <summary>Takes the other's place in the Windows Store, where a template has one.</summary>
    [Bound(Optional = true)] internal TextField? chatInputField_UWP;

    [Bound] internal Button chatButton = null!;

    /// <summary>The field ends after each submission; a text that was kept then is not given up.</summary>
    int submittedInFrame = -1;

    protected override void OnCreate()
    {
        if (!ApplicationUtil.IsWindowsStore || chatInputField_UWP == null)
            return;
        chatInputField.gameObject.SetActive(false);
        chatInputField_UWP.gameObject.SetActive(true);
        // From here on chatInputField means the store's field, so that OnStart hooks the events of
        // the one in use.
        chatInputField = chatInputField_UWP;
    }

    protected override void OnStart()
    {
        chatInputField.Submitted.Add(OnChatFinished);
        chatInputField.Changed.Add(OnChatTyping);
        chatInputField.Ended.Add(OnChatCancelled);
        chatButton.OnClick(OnClickChatInputField);
        CacheKeyboardState();
    }

    /// <summary>Sends what is written, or else lets the player write.</summary>
    public void OnClickChatInputField()
    {
        if (chatInputField.Text.Length > 0)
            OnChatFinished(chatInputField.Text);
        else if (!chatInputField.IsTyping)
            chatInputField.Activate();
    }

    public void OnChatTyping(string text)
    {
        // The cut must not split a surrogate pair. With a high surrogate at index 499 the text is
        // cut to 499 characters, otherwise to 500.
        if (text.Length <= MaxChatTextLength)
            return;
        Toast("Maximum character limit is 500.");

        // The server would drop a longer one without a word.
        chatInputField.SetWithoutEvent(
            text[..(char.IsHighSurrogate(text[MaxChatTextLength - 1]) ? MaxChatTextLength - 1 : MaxChatTextLength)]);
    }

    public void OnChatCancelled(string text)
    {
        // When the pointer is over the send button the text must stay, because the click reads it
        // from the field. Leaving the field in any other way, outside the frame of a submission,
        // empties it.
        var goesToSendButton = EventSystem.Over != null && EventSystem.Over.transform.IsInside(chatButton.transform);
        if (submittedInFrame != Time.Frame && !goesToSendButton)
            chatInputField.Text = "";
    }

    public void OnChatFinished(string text)
    {
        submittedInFrame = Time.Frame;
        Submit(text);
        // The next update begun by Redraw or by a chat change passes this on as instant: false, so
        // the list glides down; UpdateChatAsync sets it to true again when it is done.
        isForceBottom = false;
    }

    /// <param name="buttonIndex">1 accepts.</param>
    public void OnClickAnswerRequestJoin(ChatMessage message, int buttonIndex)
    {
        if (InputNamePopup.IsUnderMaintenance())
            return;
        using (new ScreenMultiLock(LoadingMessage))
            Report(buttonIndex == 1 ? Service.AcceptJoinRequestAsync(message) : Service.DeclineJoinRequestAsync(message)).Forget();
    }

    public void OnClickGiftRequest(ChatMessage message, Vector2 buttonPosition)
    {
        if (InputNamePopup.IsUnderMaintenance())
            return;
        using (new ScreenMultiLock(LoadingMessage))
            Report(TeamGifts.Claim(message, reward => ShowGain(reward, buttonPosition))).Forget();
    }

    void Submit(string text)
    {
        // The order decides what becomes of the text. Under the Chat restriction or maintenance it
        // stays in the field, so the player can try again; under a ban it is cleared. Once past
        // these checks the field is emptied even if nothing is sent: three spaces skip the
        // maintenance check, clear the field and go no further, and a text that the word filter
        // rejects is cleared with a toast.
        if (Controllers.IsRestricted(Restrictions.Chat))
        {
            Scene.ShowPopup(nameof(AgeRestrictedPopup), new AgeRestrictedPopup.Param(AgeRestrictedPopup.RestrictTypes.CHAT));
            return;
        }
        if (TrovaneHelper.BanInfos.FirstOrDefault(ban => ban.Reason == RestrictionType.TeamChatBan) is { } ban)
        {
            chatInputField.Text = "";
            chatInputField.Deactivate();
            var until = ban.GetExpiredAtLocalString();
            ToastFormat(until.Length == 0 ? "Team chat is restricted." : "Team chat is restricted until {0}", until);
            return;
        }
        if (!string.IsNullOrWhiteSpace(text) && InputNamePopup.IsUnderMaintenance())
            return;

        chatInputField.Text = "";
        if (BadWordFilter.IsContainBadWord(text))
            Toast("Inappropriate text!");
        else if (!string.IsNullOrWhiteSpace(text))
            Report(Service.SendNormalChatMessageAsync(text)).Forget();
    }

    static async Task Report(Task<DBResult> request)
    {
        // The order of the cases matters. With cheats enabled, a code that is not named above that
        // case is shown raw, TransactionFail included; without them TransactionFail becomes the
        // network message and the remaining codes stay silent.
        var error = (await request).error;
        var complaint = error switch
        {
            DBErrorCode.None => null,
            DBErrorCode.TeamIsFull => TeamIsFull,
            DBErrorCode.AlreadyHasJoinedTeam => "This user already joined another team.",
            _ when Profile.IsEnableCheat => $"{error}",
            DBErrorCode.TransactionFail => UnstableNetwork,
            _ => null,
        };
        if (complaint is not null)
            Toast(complaint);
    }

    void ShowGain(RewardInfo reward, Vector2 position)
    {
        // The answer to a claim can come after the player has left the chat. TeamGifts has given
        // the reward before it calls this, so only the animation and sound are dropped.
        if (this == null || !IsActiveAndEnabled)
            return;
        var taken = PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, transform);
        if (taken.HasError())
            return;
        var icon = taken.Data.Scaled(1);
        icon.DrawNewReward(reward);
        icon.transform.Position = new(position, 0);
        icon.transform.DoFloatAndFadeOut().OnComplete(() => Destroy(icon.gameObject));
        SoundWrapper.Play("common_getcoin");
    }
}
