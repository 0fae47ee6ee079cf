/*
 * Decides which messages the chat shows and answers the table's questions about them.
 * CalculateDisplayableChats rebuilds ChatMsgs, filtered and in order of time; the TableViewOn
 * methods, attached in OnEnable, then give the count, size and row for an index in that list.
 * Sizes are asked for by index without the row itself, so they come from hidden samples, which
 * have to agree with the heights that the rows give themselves. Talk sizes and item request
 * heights are cached, since finding them means measuring a text or creating a template.
 */
using static Orbolo.TeamKit;

namespace Orbolo;

// Which messages are shown, and how high their rows are.
public partial class TeamChatUI
{
    const float FIXED_WIDTH = 720;

    /// <summary>By template.</summary>
    static readonly Dictionary<string, float> itemRequestHeights = [];

    /// <summary>Never shown; it measures talk.</summary>
    [Bound] internal TeamChatNormal chatNormal = null!;

    /// <summary>Never shown; each is as large as a row of its kind.</summary>
    [Bound] internal RectTransform chatSystem = null!, chatReqJoin = null!, chatReward = null!;
    [Bound] internal RectTransform chatTeamChestStart = null!, chatTeamChestResult = null!, chatTeamBattleStart = null!,
        chatTeamBattleResult = null!;

    /// <summary>By message: each new one would have a hundred measured again.</summary>
    [NotCopied] readonly Dictionary<string, Vector2> talkSizes = [];

    /// <summary>
    /// Gathered once for each pass, so that IsDisplayable need not search the whole chat again for
    /// every message.
    /// </summary>
    readonly record struct DisplayFilter(
        MemberRank myRank, bool isBattleOngoing, DateTime systemMessageCutTime,
        string? lastChestResultUId, string? lastBattleStartUId, string? lastBattleResultUId);

    /// <summary>
    /// The list is emptied before the checks, so a failed call leaves nothing shown instead of the
    /// old messages. It fails when there is no chat list or when the player is not among the
    /// members.
    /// </summary>
    ZelqResult CalculateDisplayableChats(List<ChatMessage>? allChats)
    {
        ChatMsgs.Clear();
        if (allChats is null)
            return new(ZelqResultType.Fail, "Unnecessary Handling");
        if (Service.FindMember(Service.MyData.UId) is not { } me)
        {
            DebugWrapper.CheckAssert(false, static () => "TeamChatUI.CalculateDisplayableChats :: the player is not in the team");
            return new(ZelqResultType.Fail, "Have To Monitor");
        }

        var filter = new DisplayFilter(
            me.Rank,
            TeamBattleFsm.IsRunning(TeamBattleHelper.State),
            _systemMessageCutTime,
            FindLatestSystemMessage(allChats, TeamChatTeamChestResult.Prefix).UId,
            FindLatestSystemMessage(allChats, TeamChatTeamBattleStart.Prefix).UId,
            FindLatestSystemMessage(allChats, TeamChatTeamBattleResult.Prefix).UId);
        // OrderBy is stable: messages with the same SendTime keep the order they have in allChats.
        ChatMsgs.AddRange(allChats.Where(chat => IsDisplayable(chat, filter)).OrderBy(chat => chat.SendTime));
        return ZelqResult.Success;
    }

    /// <summary>
    /// MaxBy throws on an empty sequence of a value type, so DefaultIfEmpty supplies a blank
    /// message. Its null UId does no harm, as it is compared only with notices of this prefix, and
    /// then there are none.
    /// </summary>
    static ChatMessage FindLatestSystemMessage(List<ChatMessage> allChats, string prefix) =>
        allChats.Where(chat => chat.EventPrefix() == prefix).DefaultIfEmpty().MaxBy(chat => chat.SendTime);

    /// <summary>
    /// Start and result notices of one event shut each other out. While a battle runs only its
    /// latest start is shown, and afterwards only the latest result; the chest's result is likewise
    /// limited to the latest. The cut time applies only to system notices without a known prefix.
    /// Join requests are for ranks above Member, as those of lower rank do not see them.
    /// </summary>
    static bool IsDisplayable(ChatMessage chat, DisplayFilter filter)
    {
        var isChestRunning = BandChestManager.Instance.managerState == BandChestManager.BandChestManagerState.Stable;
        return chat.Type switch
        {
            ChatType.None => false,
            ChatType.System => chat.EventPrefix() switch
            {
                TeamChatTeamChestStart.Prefix => isChestRunning,
                TeamChatTeamChestResult.Prefix => !isChestRunning && chat.UId == filter.lastChestResultUId,
                TeamChatTeamBattleStart.Prefix => filter.isBattleOngoing && chat.UId == filter.lastBattleStartUId,
                TeamChatTeamBattleResult.Prefix => !filter.isBattleOngoing && chat.UId == filter.lastBattleResultUId,
                _ => chat.SendTime >= filter.systemMessageCutTime,
            },
            ChatType.JoinRequest => filter.myRank > MemberRank.Member,
            ChatType.ItemRequest => CollectionShare.ShouldShowRequestBanner(chat),
            _ => true,
        };
    }

    int TableViewOnGetTotalCellItemCount() => ChatMsgs.Count;

    Vector2 TableViewOnGetCellItemSize(int index)
    {
        // The indexer below would throw on such an index, so the table gets an empty size instead.
        if (!Validator.Validate(index >= 0 && index < ChatMsgs.Count, $"TeamChatUI.TableViewOnGetCellItemSize :: invalid index {index}"))
            return Vector2.Zero;

        var chat = ChatMsgs[index];
        switch (chat.Type)
        {
            case ChatType.Normal:
                // A size is kept under the message's id until OnDisable clears the cache, so a
                // text that changed under the same id would keep its old size until then.
                return talkSizes.TryGetValue(chat.UId, out var size)
                    ? size
                    : talkSizes[chat.UId] = chatNormal.SetMessageTextAndCalculateSize(chat);
            case ChatType.System:
                // These cases must match those in ResolveElementTemplateName, or a row would be
                // given the space of another template.
                return chat.EventPrefix() switch
                {
                    TeamChatTeamChestStart.Prefix => chatTeamChestStart.Size,
                    TeamChatTeamChestResult.Prefix => chatTeamChestResult.Size,
                    TeamChatTeamBattleStart.Prefix => chatTeamBattleStart.Size,
                    TeamChatTeamBattleResult.Prefix => chatTeamBattleResult.Size,
                    _ => new(FIXED_WIDTH, chatSystem.Size.Y),
                };
            case ChatType.JoinRequest:
                return new(FIXED_WIDTH, chatReqJoin.Size.Y);
            case ChatType.Gift:
                return chatReward.Size;
            case ChatType.ItemRequest:
                return new(FIXED_WIDTH, GetItemRequestHeight(chat));
            default:
                DebugWrapper.LogError($"TeamChatUI.TableViewOnGetCellItemSize :: no size for {chat.Type}");
                return Vector2.Zero;
        }
    }

    /// <summary>
    /// Own requests and those of others have different templates, so each name is measured once, on
    /// an inactive sample that is destroyed afterwards. The cache is static and outlives the page.
    /// If the sample cannot be created or has no height, the height of chatSystem, 48 as Build
    /// makes it, is used and remembered.
    /// </summary>
    float GetItemRequestHeight(ChatMessage message)
    {
        var name = TeamChatListItem.ResolveElementTemplateName(message);
        if (itemRequestHeights.TryGetValue(name, out var height))
            return height;
        var sample = Templates.Create(name, transform, active: false).Live();
        height = sample != null && sample.rect.Size.Y > 0 ? sample.rect.Size.Y : chatSystem.Size.Y;
        Destroy(sample);
        return itemRequestHeights[name] = height;
    }

    /// <summary>
    /// Undone by TableViewOnReleaseCellItem. A null tells the table that the pool had no row to
    /// give.
    /// </summary>
    GameObject? TableViewOnGetCellItem(int index)
    {
        var taken = PoolWrapper.GetItem<TeamChatListItem>(TeamChatListItem.PoolName, tableView.Content);
        if (taken.HasError())
            return null;
        taken.Data.Scaled(1).SetData(ChatMsgs[index]);
        return taken.Data.gameObject;
    }

    static void TableViewOnReleaseCellItem(GameObject? row)
    {
        // The row goes back through its own Abandon, because that also returns the element inside
        // it to its pool.
        if (Validator.Validate(row != null, "TeamChatUI.TableViewOnReleaseCellItem :: the row is missing"))
            row.Get<TeamChatListItem>().Live()?.Abandon();
    }
}
