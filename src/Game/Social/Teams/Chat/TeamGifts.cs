namespace Orbolo;

/// <summary>Claims teammates' gifts. One is paid when the server has said yes, once, whatever the screen shows by then.</summary>
public static class TeamGifts
{
    const string Tag = "premiumpass_gift";

    static readonly Dictionary<string, (ChatMessage Gift, Action<RewardInfo> Show)> unanswered = [];

    /// <param name="show">Hears of what was paid.</param>
    public static Task<DBResult> Claim(ChatMessage gift, Action<RewardInfo> show)
    {
        TeamDBController.OnGiftClaimAnswered -= OnAnswered;
        TeamDBController.OnGiftClaimAnswered += OnAnswered;
        unanswered[gift.UId] = (gift, show);
        return TeamKit.Service.ReceiveGiftRequestAsync(TeamKit.Service.MyData.UId, gift.UId, gift.GiftId);
    }

    static void OnAnswered(bool success, string chatId)
    {
        if (!unanswered.Remove(chatId ?? "", out var claim) || !success)
            return;
        if (claim.Gift.Reward?.FirstOrDefault() is { Key: { } itemId, Value: var count })
        {
            var reward = new RewardInfo(itemId, count);
            RewardManager.GiveRewards(TillowStatus.EARN, Tag, Tag, reward);
            CoinStatusBarHandler.UpdateAll();
            claim.Show(reward);
        }
        BadgeWrapper.TryRemoveAndUpdate($"{TeamRoot.GiftBadgePath}/{chatId}");
    }
}
