/*
 * Draws the banners for team events in two kinds. A start banner is fixed when its template is
 * built and has a button whose action each subclass supplies; a result banner takes a name and a
 * score out of the message with the subclass's Pattern and hands them to TeamChatMvpNameLine. The
 * subclasses at the end supply texts, patterns and templates, and the two Build methods do the
 * layout. None of these rows builds a sender's picture or name, so the base's profile drawing
 * leaves them alone.
 */
using System.Text.RegularExpressions;

namespace Orbolo;

/// <summary>The banner with which the server tells a team of an event, in that event's colours.</summary>
public abstract class TeamChatEventNotice : ChatMessageElement
{
    public const float RowHeight = 130;

    protected const float TextX = 132;

    protected Image BuildBanner(string theme, string title, float titleY, float titleSize)
    {
        var banner = this.Picture("chat_banner_" + theme);
        banner.Label(title, new(titleSize, Pal.White, Outline: Tone.Blue), 370).FromLeft(TextX, titleY).Aligned(TextAlign.Left);
        return banner;
    }
}

/// <summary>An event has begun; the button leads to it.</summary>
public abstract class TeamChatEventStart : TeamChatEventNotice
{
    [Bound] internal Button openButton = null!;

    /// <summary>
    /// Nothing in the row depends on the message, so only the height is answered.
    /// </summary>
    protected override float SetDataImpl(ChatMessage message) => RowHeight;

    protected abstract void OnClickOpen();

    protected static GameObject Build<T>(string theme, string title) where T : TeamChatEventStart, new()
    {
        var element = Begin<T>(RowHeight);
        var banner = element.BuildBanner(theme, title, 55, 38);
        element.openButton = banner.Button("Open", Tone.Yellow, 146, 68).At(-91, 2, ChildAlign.MiddleRight)
            .OnClick(element.OnClickOpen);
        return element.gameObject;
    }
}

/// <summary>An event is over; it names who did most for the team.</summary>
public abstract class TeamChatEventResult : TeamChatEventNotice
{
    [Bound] internal Label userNameText = null!, scoreText = null!;

    /// <summary>Finds the name and the score.</summary>
    protected abstract string Pattern { get; }

    /// <summary>
    /// Takes the place of the base's clearing: the decoration here sits on the label itself, and
    /// these rows have no premiumTextHelper.
    /// </summary>
    protected override void OnDisable() => TeamChatMvpNameLine.Clear(userNameText);

    protected override float SetDataImpl(ChatMessage message)
    {
        var match = Regex.Match(message.Message, Pattern);
        // Without a match the whole message stands in the place of the name, and group 2 is empty,
        // which leaves the score blank.
        TeamChatMvpNameLine.Draw(userNameText, scoreText, match.Success ? match.Groups[1].Value : message.Message, match.Groups[2].Value);
        return RowHeight;
    }

    protected static GameObject Build<T>(string theme, string title) where T : TeamChatEventResult, new()
    {
        var element = Begin<T>(RowHeight);
        var banner = element.BuildBanner(theme, title, 32, 28);
        banner.Icon("icon_crown", 76).At(-62, 4, ChildAlign.MiddleRight);
        var line = banner.Row(10, 440, 52).FromLeft(TextX, 76).Named("Best");
        line.Align = ChildAlign.MiddleLeft;
        line.SetsWidths = true;
        element.userNameText = line.Label("", new(34, Pal.White, Outline: Tone.Yellow), 240).AsTyped();
        element.scoreText = line.Label("", new(30, Pal.White), 180);
        // TeamChatMvpNameLine.FitSizes works out both sizes together, and labels that size
        // themselves would upset their ratio.
        element.userNameText.AutoSizes = element.scoreText.AutoSizes = false;
        return element.gameObject;
    }
}

public class TeamChatTeamChestStart : TeamChatEventStart
{
    public const string Prefix = "The team event has started";
    public const string TemplateName = "Band_ChatTeamChestStart";

    protected override void OnClickOpen()
    {
        // The chest's banner belongs to the lobby, so in any other scene the tap does nothing.
        if (Scene.CurrentScene() is LevelSceneHandler lobby)
            lobby.overlayHandler.OnClickBandChestBanner();
    }

    [Template(TemplateName)]
    static GameObject BuildChest() => Build<TeamChatTeamChestStart>("chest", "Team Chest starts!");
}

public class TeamChatTeamChestResult : TeamChatEventResult
{
    public const string Prefix = "The user with the highest score is ";
    public const string TemplateName = "band_ChatTeamChestResult";

    /// <summary>
    /// Repeats the text of Prefix with the rest of the sentence, so a change to one has to be made
    /// in the other.
    /// </summary>
    protected override string Pattern => @"The user with the highest score is (.*) \((\d+) points\)\.";

    [Template(TemplateName)]
    static GameObject BuildChest() => Build<TeamChatTeamChestResult>("chest", "Top lantern collector");
}

public class TeamChatTeamBattleStart : TeamChatEventStart
{
    public const string Prefix = "Team Match starts!";
    public const string TemplateBaseName = "Band_ChatTeamBattleStart";

    protected override void OnClickOpen() => TeamBattleEntry.Open(default, "auto");

    /// <summary>
    /// Both templates of this class open the same entry; they differ only in theme and title. This
    /// one shows Prefix as its title, so a change there is seen on the banner.
    /// </summary>
    [Template(TemplateBaseName + "_teammatch")]
    static GameObject BuildMatch() => Build<TeamChatTeamBattleStart>("teammatch", Prefix);

    [Template(TemplateBaseName + "_cookoff")]
    static GameObject BuildCookoff() => Build<TeamChatTeamBattleStart>("cookoff", "Team Cook-off starts!");
}

public class TeamChatTeamBattleResult : TeamChatEventResult
{
    public const string Prefix = "Team Match MVP: ";
    public const string TemplateBaseName = "Band_ChatTeamBattleResult";

    /// <summary>
    /// The greedy first group runs up to the last number in brackets, so a name may hold brackets
    /// itself: "Team Match MVP: Bo (7) (120)" gives "Bo (7)" and 120. The cook-off banner reads its
    /// messages with this pattern too.
    /// </summary>
    protected override string Pattern => @"Team Match MVP: (.*) \((\d+)\)";

    [Template(TemplateBaseName + "_teammatch")]
    static GameObject BuildMatch() => Build<TeamChatTeamBattleResult>("teammatch", "Team Match MVP");

    [Template(TemplateBaseName + "_cookoff")]
    static GameObject BuildCookoff() => Build<TeamChatTeamBattleResult>("cookoff", "Team Cook-off MVP");
}
