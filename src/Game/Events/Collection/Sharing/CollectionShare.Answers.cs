using ZelqPlatform.Band.Database.ZelquarServer;

namespace Orbolo;

// That a request or a send has left says nothing: the line may just have died. It counts once the server has answered. Until then it is
// noted on the device, so that the chat log settles one that arrived and whose answer didn't.
partial class CollectionShare
{
    const float AnswerSeconds = 5;

    /// <summary>Holds the id of the player's request before.</summary>
    static string RequestNote => $"CollectionOpenRequest_{Teams.MyData.UId}";

    /// <summary>Charges the noted requests and sends that the chat shows as done.</summary>
    public static void SettleUnanswered(List<ChatMessage> chats)
    {
        if (isBusy)
            return;
        if (Preferences.Has(RequestNote) && OwnRequestIn(chats) is { UId: not null } own && own.UId != Preferences.GetText(RequestNote))
            ChargeRequest(own.SendTime);
        foreach (var request in chats.FindAll(static chat => IsForAlbum(chat, Album)
            && chat.contributors?.Contains(Teams.MyData.UId) == true))
            if (Preferences.Has(SendNote(request)))
                ChargeSend(request);
    }

    static string SendNote(ChatMessage request) => $"CollectionOpenSend_{Teams.MyData.UId}_{request.UId}";

    static ChatMessage OwnRequestIn(List<ChatMessage> chats) =>
        chats.FindLast(static chat => chat.Type == ChatType.ItemRequest && chat.SenderId == Teams.MyData.UId);

    [NonTryCatchable]
    static CollectionShareResult ChargeRequest(DateTime madeAt)
    {
        using var _ = Preferences.Together();
        Preferences.Delete(RequestNote);
        CollectionSharing.StartCooldown(Album, madeAt);
        return Save();
    }

    [NonTryCatchable]
    static CollectionShareResult ChargeSend(ChatMessage request)
    {
        using var _ = Preferences.Together();
        Preferences.Delete(SendNote(request));
        return CollectionSharing.TrySend(Album, CollectionManager.Table, request.itemIndex, TimeHelper.NowUtc) == CollectionSendBlock.None
            ? Save()
            : CollectionShareResult.Blocked;
    }

    [NonTryCatchable]
    static async Task<bool> IsRequestAccepted(Func<Task<DBResult>> send)
    {
        bool? answer = null;
        void Hear(bool success, string message) => answer = success;
        TeamDBController.OnRequestGiftRequestedAction.AddListener(Hear);
        var isAccepted = await IsAccepted(RequestNote, OwnRequestIn(Teams.Chats).UId ?? "", send, () => answer);
        TeamDBController.OnRequestGiftRequestedAction.RemoveListener(Hear);
        return isAccepted;
    }

    [NonTryCatchable]
    static async Task<bool> IsSendAccepted(ChatMessage request, Func<Task<DBResult>> send)
    {
        bool? answer = null;
        void Hear(bool success, string message, ChatLogData? chat) => answer = chat is null || chat._id == request.UId ? success : answer;
        TeamDBController.OnTransferGiftRequestedAction.AddListener(Hear);
        var isAccepted = await IsAccepted(SendNote(request), "", send, () => answer);
        TeamDBController.OnTransferGiftRequestedAction.RemoveListener(Hear);
        return isAccepted;
    }

    /// <summary>The note stays unless it is certain that nothing has happened.</summary>
    /// <param name="answer">Null until the server has spoken.</param>
    [SkipExecTimeCheck]
    static async Task<bool> IsAccepted(string note, string noteText, Func<Task<DBResult>> send, Func<bool?> answer)
    {
        var isFirstTry = !Preferences.Has(note);
        if (isFirstTry)
            Preferences.SetText(note, noteText);
        Preferences.Save();

        var hasLeft = (await send()).error == DBErrorCode.None;
        if (hasLeft)
            await Deadline.Until(() => answer() is not null, AnswerSeconds);
        if (isFirstTry && (!hasLeft || answer() == false))
            Preferences.Delete(note);
        return hasLeft && answer() == true;
    }
}
