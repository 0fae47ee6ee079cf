namespace Orbolo;

/// <summary>
/// Claims teammates' gifts. One is paid when the server has said yes, once, whatever the screen shows by then. A claim is noted on
/// the device before it is sent, so that the next chat log settles one whose answer was lost.
/// </summary>
public static class TeamGifts
{
    const string Tag = "premiumpass_gift";

    static readonly Dictionary<string, Action<RewardInfo>> watchers = [];

    static TeamDBController Service => TeamKit.Service;

    /// <param name="show">Hears of what was paid.</param>
    public static async Task<DBResult> Claim(ChatMessage gift, Action<RewardInfo> show)
    {
        TeamDBController.OnGiftClaimAnswered -= OnAnswered;
        TeamDBController.OnGiftClaimAnswered += OnAnswered;
        if (Service.ChatDict.TryGetValue(gift.UId, out var known) && known.CanReceiveReward)
        {
            watchers[gift.UId] = show;
            Preferences.SetInt(NoteOf(gift.UId), 1);
            Preferences.Save();
        }
        return await Service.ReceiveGiftRequestAsync(Service.MyData.UId, gift.UId, gift.GiftId);
    }

    /// <summary>Pays the noted claims that the server shows as taken.</summary>
    public static void SettleUnanswered(IEnumerable<ChatMessage> chats)
    {
        foreach (var gift in chats.Where(static chat => chat is { Type: ChatType.Gift, CanReceiveReward: false }))
            SorvanicHelper.AfterSync(() => OnAnswered(success: true, gift.UId)).Forget();
    }

    static string NoteOf(string chatId) => $"TEAM_GIFT_CLAIM_{Service.MyData.UId}_{chatId}";

    static void OnAnswered(bool success, string chatId)
    {
        if (Preferences.GetInt(NoteOf(chatId)) == 0)
            return;
        watchers.Remove(chatId, out var show);
        using var together = Preferences.Together();
        Preferences.Delete(NoteOf(chatId));
        if (!success)
            return;
        if (Service.ChatDict.TryGetValue(chatId, out var gift) && gift.Reward?.FirstOrDefault() is { Key: { } itemId, Value: var count })
        {
            var reward = new RewardInfo(itemId, count);
            RewardManager.GiveRewards(TillowStatus.EARN, Tag, Tag, reward);
            CoinStatusBarHandler.UpdateAll();
            show?.Invoke(reward);
        }
        BadgeWrapper.TryRemoveAndUpdate($"{TeamRoot.GiftBadgePath}/{chatId}");
    }
}
