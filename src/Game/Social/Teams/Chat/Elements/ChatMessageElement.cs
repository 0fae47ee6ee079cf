/*
 * Gives the rows of the team chat their common frame: sender, bubble, name and height. A subclass
 * builds its template with Begin, BuildBubble and BuildName, which also fill the optional fields
 * that the drawing methods use later. For each message SetData stores it, draws the sender's
 * picture and lets SetDataImpl fill in the rest and answer the height. Rows without a picture
 * leave senderProfile null, and the drawing of the profile then does nothing.
 */
using static Orbolo.TeamKit;

namespace Orbolo;

/// <summary>Shows one kind of message. The base draws the sender's picture, which opens his profile.</summary>
public abstract class ChatMessageElement : Component
{
    /// <summary>What a row keeps free above and below its bubble.</summary>
    protected const float Gap = 7;

    const float PictureSize = 72, PictureX = 54, BubbleX = 108, Edge = 20;

    [Bound(Optional = true)] internal ProfileCard? senderProfile;
    [Bound(Optional = true)] internal Button? profileButton;

    /// <summary>Decorates the sender's name, where there is one.</summary>
    [Bound(Optional = true)] internal PremiumTextHelper? premiumTextHelper;

    /// <summary>
    /// Set by DrawSenderProfile for the tap on the picture; stays null in a row without one.
    /// </summary>
    string? senderId;

    public ChatMessage Message { get; private set; }
    public float Height { get; private set; }
    public RectTransform RectTr => gameObject.rect;

    /// <summary>
    /// Searched for among the parents at each use, so it follows the row when it is moved to
    /// another list.
    /// </summary>
    protected IChatItemClickListener? Listener => transform.GetComponentInParentRecursive<IChatItemClickListener>();

    protected override void OnDisable() => premiumTextHelper.Live()?.ClearNameDeco();

    /// <summary>Answers its height.</summary>
    [FailureValue(0f)]
    public float SetData(ChatMessage message)
    {
        // Has to come first, because DrawSenderName reads Message while SetDataImpl runs.
        Message = message;
        DrawSenderProfile(message.SenderId);
        return Height = Math.Max(0, SetDataImpl(message));
    }

    public string GetChatUId() => Message.UId;

    /// <summary>
    /// Prefers the member's present name, so a renamed member shows the new one in old messages
    /// too. The name stored in the message serves when the sender is no longer found or his name is
    /// blank.
    /// </summary>
    public static string GetSenderName(ChatMessage message) =>
        Service.FindMember(message.SenderId)?.UserName is var name && !string.IsNullOrWhiteSpace(name) ? name : message.Sender;

    /// <summary>
    /// The first match wins, so the order of the cases matters. 59.5 minutes give "59 min ago", 90
    /// minutes "1h 30m ago" and 36 hours "1d 12h ago". A send time ahead of the server's clock
    /// gives a negative span, which reads "Just now".
    /// </summary>
    public static string GetSenderTime(ChatMessage message) => (TeamDBController.GetServerTime() - message.SendTime) switch
    {
        { TotalMinutes: < 1 } => LocalizationHelper.GetString("Just now")!,
        { TotalMinutes: < 60 } ago => LocalizedStringFormatter.Format("{0} min ago", ago.Minutes),
        { TotalDays: < 1 } ago => LocalizedStringFormatter.Format("{0}h {1}m ago", ago.Hours, ago.Minutes),
        var ago => LocalizedStringFormatter.Format("{0}d {1}h ago", ago.Days, ago.Hours),
    };

    public void DrawSenderProfile(string senderId)
    {
        if (senderProfile == null)
            return;
        this.senderId = senderId;
        if (senderId == Service.GetBand().MyUserId)
        {
            senderProfile.SetMyData();
            senderProfile.SetEmblem(CollectionManager.Profile.equippedEmblem, ProfileCard.EmblemAnchor.BottomRight);
        }
        else if (Service.FindMember(senderId)?.Common is { } common)
        {
            senderProfile.SetData(common.GetInt(ProfileManager.AvatarKey, 1), common.GetInt(ProfileManager.FrameKey, 1));
            senderProfile.SetEmblem(common.GetString("CollectionEmblem"), ProfileCard.EmblemAnchor.BottomRight);
        }
        else
            senderProfile.SetDefaultData();
    }

    /// <summary>
    /// A sender who isn't found among the members, such as one who has left, opens nothing.
    /// </summary>
    public void OnClickSenderProfile()
    {
        if (senderId == Service.MyData.UId)
            Scene.ShowPopup(nameof(ProfilePopup), new ProfilePopup.Param(ProfileManager.Instance.GetMyProfileInfo()!, isMe: true));
        else if (Service.FindMember(senderId) is { } member)
            TeamInfoPopup.ShowProfile(member);
    }

    protected abstract float SetDataImpl(ChatMessage message);

    /// <summary>With his decoration, if he is still a member.</summary>
    protected void DrawSenderName(Label label)
    {
        label.Text = GetSenderName(Message);
        premiumTextHelper!.ApplyNameDeco(label, Service.FindMember(Message.SenderId)?.GetNameDeco() ?? default);
    }

    /// <summary>The root of an element's template.</summary>
    protected static T Begin<T>(float height, Component? parent = null) where T : ChatMessageElement, new() =>
        GameObject.Rect(typeof(T).Name, parent.Live()?.transform).rect.Sized(PageWidth, height).Add<T>();

    /// <summary>The sender's picture, and a bubble that points at it and is as high as the row.</summary>
    /// <param name="tone">Ends the names of its pictures.</param>
    protected Image BuildBubble(string tone, bool isMine = false, float width = PageWidth - BubbleX - Edge)
    {
        var (corner, side) = isMine ? (ChildAlign.UpperRight, -1) : (ChildAlign.UpperLeft, 1);
        var holder = this.Rect("Sender", PictureSize, PictureSize).At(side * PictureX, -Gap - 38, corner);
        senderProfile = holder.PlayerPicture(PictureSize);
        profileButton = holder.AsTapArea().OnClick(OnClickSenderProfile);

        var far = PageWidth - BubbleX - width;
        var bubble = this.Box("chat_bubble_" + tone, 0, 0).Fill(isMine ? far : BubbleX, Gap, isMine ? BubbleX : far, Gap).Named("Bubble");
        // The bubble starts Gap below the row's top, so -38 in it is level with the picture's -45
        // in the row.
        bubble.Picture("chat_tail_" + tone).At(side * -5, -38, corner).transform.LocalScale = new(side, 1, 1);
        return bubble;
    }

    protected Label BuildName(Image bubble, Tone tone, float x, float y, float width)
    {
        var name = bubble.Label("", new(24, tone.Line()), width).AsTyped().FromLeft(x, y).Named("Name");
        premiumTextHelper = name.Add<PremiumTextHelper>();
        return name;
    }
}
