/*
 * Gives the chat list its rows. SetData works out a template name from the message, swaps the
 * pooled element inside the row when that name differs from the one held, and makes the row as
 * high as the element reports; Abandon returns the element and then the row. The extension methods
 * at the end tell whose message it is and which team event a system notice is about, and filtering
 * and sizing in TeamChatUI rely on the same prefixes.
 */
namespace Orbolo;

public interface IChatItemClickListener
{
    /// <param name="buttonIndex">1 accepts, 0 declines.</param>
    void OnClickAnswerRequestJoin(ChatMessage message, int buttonIndex);

    /// <param name="buttonPosition">In the world.</param>
    void OnClickGiftRequest(ChatMessage message, Vector2 buttonPosition);
}

/// <summary>A row of the chat. It holds the element for its kind of message; both come from pools.</summary>
public class TeamChatListItem : Component
{
    public const string PoolName = "Band_TeamChatListItem";

    [NotCopied] ChatMessageElement? currElement;
    [NotCopied] string? currElementTemplateName;

    /// <summary>
    /// HeartRequest, JoinRequest and Gift build the name from the enum member: JoinRequest gives
    /// "Band_ChatJoinRequest", the very name in that element's Template attribute, so renaming the
    /// member would break the lookup. A system notice without a known prefix, or a type not listed,
    /// ends at TeamChatSystem.
    /// </summary>
    public static string ResolveElementTemplateName(ChatMessage message) => message.Type switch
    {
        ChatType.Normal => message.IsMine() ? TeamChatNormal.Mine : TeamChatNormal.Other,
        ChatType.ItemRequest => message.IsMine() ? TeamChatCollectionBadgeRequest.Mine : TeamChatCollectionBadgeRequest.Other,
        ChatType.HeartRequest or ChatType.JoinRequest or ChatType.Gift => $"Band_Chat{message.Type}",
        _ => message.EventPrefix() switch
        {
            TeamChatTeamChestStart.Prefix => TeamChatTeamChestStart.TemplateName,
            TeamChatTeamChestResult.Prefix => TeamChatTeamChestResult.TemplateName,
            TeamChatTeamBattleStart.Prefix =>
                TeamBattleHelper.ChatBannerTemplateName(TeamChatTeamBattleStart.TemplateBaseName, message.Extra),
            TeamChatTeamBattleResult.Prefix =>
                TeamBattleHelper.ChatBannerTemplateName(TeamChatTeamBattleResult.TemplateBaseName, message.Extra),
            _ => TeamChatSystem.TemplateName,
        },
    };

    public ZelqResult SetData(ChatMessage message)
    {
        var name = ResolveElementTemplateName(message);
        // An element of the same template is kept and only filled again. If a new one is needed
        // and cannot be had, the row keeps its old height and has no element.
        if (currElementTemplateName != name)
            ReleaseElement();
        if (currElement == null && TakeElement(name).HasError())
            return ZelqResult.Failure;
        gameObject.rect.SetHeight(currElement!.SetData(message));
        return ZelqResult.Success;
    }

    public ZelqResult Abandon()
    {
        // The element was taken with this row as its parent, so it has to go back to its own pool
        // before the row does.
        ReleaseElement();
        PoolWrapper.Abandon(gameObject);
        return ZelqResult.Success;
    }

    /// <summary>
    /// TeamChatUI.Replace finds the row of a message by this id; a row without a live element gives
    /// an empty string.
    /// </summary>
    public string GetChatUId() => currElement.Live()?.GetChatUId() ?? "";

    /// <summary>For a message that has just come.</summary>
    internal void PopIn() => Tween.Scale(currElement, from: .86f, to: 1, .25f).Ease(Ease.OutBack);

    ZelqResult TakeElement(string name)
    {
        var taken = PoolWrapper.GetItem(name, transform);
        if (taken.HasError())
            return ZelqResult.Failure;
        currElement = taken.Data.Get<ChatMessageElement>();
        // CheckAssert returns true when the condition does not hold. The object taken is then
        // handed back rather than left under the row.
        if (DebugWrapper.CheckAssert(currElement != null, () => $"TeamChatListItem.SetData :: {name} has no ChatMessageElement"))
        {
            PoolWrapper.Abandon(taken.Data);
            return ZelqResult.Failure;
        }
        currElementTemplateName = name;
        // ReleaseElement may have stopped a pop-in halfway, so the scale is set back to 1.
        currElement.Scaled(1).At(0, 0);
        return ZelqResult.Success;
    }

    void ReleaseElement()
    {
        if (currElement != null)
        {
            // A pop-in still running would go on scaling the element after it had gone to the
            // pool, or to another row.
            Tweens.Kill(currElement);
            PoolWrapper.Abandon(currElement.gameObject);
        }
        currElement = null;
        currElementTemplateName = null;
    }

    [Template(PoolName)]
    static GameObject Build() => GameObject.Rect("Row").rect.Sized(TeamKit.PageWidth, 100).Add<TeamChatListItem>().gameObject;
}

static class ChatMessageExtension
{
    /// <summary>
    /// The first match wins, so a prefix that begins with another must stand before it. A new event
    /// also needs its case in ResolveElementTemplateName, IsDisplayable and
    /// TableViewOnGetCellItemSize.
    /// </summary>
    static readonly string[] eventPrefixes =
        [TeamChatTeamChestStart.Prefix, TeamChatTeamChestResult.Prefix, TeamChatTeamBattleStart.Prefix, TeamChatTeamBattleResult.Prefix];

    public static bool IsMine(this ChatMessage message) => message.SenderId == TeamKit.Service.GetBand().MyUserId;

    /// <summary>The words by which the notice of a team event is known; null for any other message.</summary>
    public static string? EventPrefix(this ChatMessage message) => message.Type == ChatType.System
        ? Array.Find(eventPrefixes, prefix => message.Message?.StartsWith(prefix, StringComparison.Ordinal) == true)
        : null;
}
