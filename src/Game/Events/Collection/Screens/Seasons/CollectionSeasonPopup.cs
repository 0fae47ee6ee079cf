/*
 * Holds the layout and texts that the season's opening and closing popups have in common. Build
 * creates the parts once for a subclass and wires the button to the handler that subclass names.
 * Each subclass then calls Draw from its own OnWillEnter with its season, round and text keys. The
 * theme name is looked up from the season id and goes into both the sign and the headline.
 */
namespace Orbolo;

/// <summary>What the popups at the two ends of a season share: its poster, its name on the sign, two sentences and a button.</summary>
public abstract class CollectionSeasonPopup : BasePopupHandler
{
    public const string ContinueResult = "continue";

    [Bound] internal TitleHolder title = null!;
    [Bound(Optional = true)] internal Label? deluxeTitle;
    [Bound] internal Label headline = null!, description = null!, playLabel = null!;
    [Bound] internal CustomButton playButton = null!;
    [Bound] internal TimerHolder seasonTimer = null!;
    [Bound] internal GameObject closeButton = null!;

    public override bool HandleEscapeKey => false;

    /// <summary>
    /// Meant for rounds above 1. Round 1 would also get the Deluxe name, so callers test the round
    /// or hide the label.
    /// </summary>
    public static string RoundNameKey(int round) => round > 2 ? "Ultra" : CollectionEmblem.DeluxeRoundName;

    public static string TitleOf(string theme, int round)
    {
        var name = LocalizedStringFormatter.Format("{0} Collection", LocalizationHelper.GetString(theme));
        // Round 1 gives the name alone; round 3 adds a second line at 60% size with the word for
        // Ultra.
        return round > 1 ? $"{name}\n<size=60%>{LocalizationHelper.GetString(RoundNameKey(round))}</size>" : name;
    }

    /// <summary>The name moves up to make room for the round.</summary>
    public static void ApplyDeluxeTitleLayout(TitleHolder? holder, Label label, bool deluxe)
    {
        label.Shown(deluxe).Rect.AnchoredPosition = label.Rect.AnchoredPosition with { Y = -16 };
        // The label is already placed by now; only the shift of the name is skipped when the
        // holder or its text is missing.
        if (holder.Live()?.transform.FindChild("Text").Live() is not RectTransform text)
            return;
        text.AnchoredPosition = text.AnchoredPosition with { Y = deluxe ? 27 : 10 };
        text.SetHeight(deluxe ? 52 : 70);
    }

    private protected void Draw(string? seasonId, int round, string headlineKey, string descriptionKey)
    {
        var theme = CollectionSeasonSchedule.ThemeNameOf(seasonId);
        // When the round has a label of its own, 1 is passed so that the title does not name the
        // round a second time.
        title.SetTitle(TitleOf(theme, deluxeTitle != null ? 1 : round), needLocalize: false);
        if (deluxeTitle != null)
        {
            ApplyDeluxeTitleLayout(title, deluxeTitle, round > 1);
            deluxeTitle.Write(RoundNameKey(round));
        }
        headline.Write(headlineKey, LocalizationHelper.GetString(theme));
        description.Write(descriptionKey);
        playLabel.Write("Continue");
    }

    private protected static GameObject Build<T>(Func<T, Action> onContinue) where T : CollectionSeasonPopup, new() =>
        PopupFrame.Build<T>(null, new(620, 860), (popup, body) =>
        {
            // Built first, as later siblings are drawn over earlier ones and the countdown and
            // texts overlap the poster.
            body.SeasonArt(CollectionSeasonArtKind.OpenPopupImage, 580, 440).FromTop(0, 240).Twinkles(520, 380);
            var sign = body.SeasonArt(CollectionSeasonArtKind.Title, 440, 150).FromTop(0, 6);
            sign.Mode = ImageMode.Sliced;
            popup.title = sign.Rect("Title").At(0, -4).Add<TitleHolder>();
            popup.title.titleText = popup.title.Label("", TextLook.Title, 380);
            popup.deluxeTitle = popup.title.Label("", new(30, Tint.Hex(0xFFE27A), Outline: Tone.Red), 300).Named("Round");
            popup.seasonTimer = body.Countdown().FromTop(0, 460);
            popup.headline = body.Label("", TextLook.Heading, 560, lines: 2).FromTop(0, 534);
            popup.description = body.Label("", TextLook.Message, 520, lines: 2).FromTop(0, 620);
            // onContinue is called here, while building, to obtain the handler; the handler itself
            // runs on a click.
            popup.playButton = body.MainButton("Continue").FromTop(0, 752).OnClick(onContinue(popup));
            popup.playLabel = popup.playButton.GetInChildren<Label>(includeInactive: true)!;
            popup.closeButton = body.FrameClose().gameObject;
        });
}
