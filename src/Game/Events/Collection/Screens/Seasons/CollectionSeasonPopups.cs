/*
 * Opens and closes a collection season with two popups that share one layout. The abstract base
 * builds the poster, sign, countdown, texts and button, and its Draw fills them from a season id,
 * a round and two text keys. CollectionOpenPopup draws the saved round and, on leaving, records
 * whether the player continued. CollectionEndPopup pins the ended season's definition on the art
 * first, and clears the saved notice when it leaves. Both buttons close with ContinueResult, and
 * the bookkeeping is done in OnWillLeave, not in the click handlers.
 */
namespace Orbolo;

/// <summary>What the popups at the two ends of a season share: its poster, its name on the sign, two sentences and a button.</summary>
public abstract class CollectionSeasonPopup : BasePopupHandler
{
    /// <summary>
    /// The result both popups hand back when they are closed by their button.
    /// </summary>
    public const string ContinueResult = "continue";

    [Bound] internal TitleHolder title = null!;
    [Bound(Optional = true)] internal Label? deluxeTitle;
    [Bound] internal Label headline = null!, description = null!, playLabel = null!;
    [Bound] internal CustomButton playButton = null!;
    [Bound] internal TimerHolder seasonTimer = null!;
    [Bound] internal GameObject closeButton = null!;

    public override bool HandleEscapeKey => false;

    /// <summary>
    /// Covers rounds 2 and up: 2 gives the Deluxe name, 3 and beyond give Ultra. Draw also calls it
    /// for round 1, where the label it fills has been hidden.
    /// </summary>
    public static string RoundNameKey(int round) => round > 2 ? "Ultra" : CollectionEmblem.DeluxeRoundName;

    public static string TitleOf(string theme, int round)
    {
        // The theme is translated first and then set into the translated pattern, so a language
        // can put the name before or after the word for the collection.
        var name = LocalizedStringFormatter.Format("{0} Collection", LocalizationHelper.GetString(theme));
        return round > 1 ? $"{name}\n<size=60%>{LocalizationHelper.GetString(RoundNameKey(round))}</size>" : name;
    }

    /// <summary>The name moves up to make room for the round.</summary>
    public static void ApplyDeluxeTitleLayout(TitleHolder? holder, Label label, bool deluxe)
    {
        // Only the height is changed and the horizontal place is kept. The label is shown or
        // hidden here as well, so callers need not do it.
        label.Shown(deluxe).Rect.AnchoredPosition = label.Rect.AnchoredPosition with { Y = -16 };
        if (holder.Live()?.transform.FindChild("Text").Live() is not RectTransform text)
            return;
        // Both cases are written out, so a popup drawn again for round 1 returns to the taller,
        // centred name.
        text.AnchoredPosition = text.AnchoredPosition with { Y = deluxe ? 27 : 10 };
        text.SetHeight(deluxe ? 52 : 70);
    }

    private protected void Draw(string? seasonId, int round, string headlineKey, string descriptionKey)
    {
        var theme = CollectionSeasonSchedule.ThemeNameOf(seasonId);
        // The title is already translated by TitleOf, hence needLocalize is false. The round is
        // left out of it when deluxeTitle exists, since that label carries it.
        title.SetTitle(TitleOf(theme, deluxeTitle != null ? 1 : round), needLocalize: false);
        if (deluxeTitle != null)
        {
            ApplyDeluxeTitleLayout(title, deluxeTitle, round > 1);
            deluxeTitle.Write(RoundNameKey(round));
        }
        headline.Write(headlineKey, LocalizationHelper.GetString(theme)!);
        description.Write(descriptionKey);
        playLabel.Write("Continue");
    }

    private protected static GameObject Build<T>(Func<T, Action> onContinue) where T : CollectionSeasonPopup, new() =>
        PopupFrame.Build<T>(null, new(620, 860), (popup, body) =>
        {
            // The poster comes first so that the countdown and the two sentences, placed within
            // its height, are drawn on top of it.
            body.SeasonArt(CollectionSeasonArtKind.OpenPopupImage, 580, 440).FromTop(0, 240).Twinkles(520, 380);
            var sign = body.SeasonArt(CollectionSeasonArtKind.Title, 440, 150).FromTop(0, 6);
            sign.Mode = ImageMode.Sliced;
            popup.title = sign.Rect("Title").At(0, -4).Add<TitleHolder>();
            popup.title.titleText = popup.title.Label("", TextLook.Title, 380);
            popup.deluxeTitle = popup.title.Label("", new(30, Tint.Hex(0xFFE27A), Outline: Tone.Red), 300).Named("Round");
            popup.seasonTimer = body.Countdown().FromTop(0, 460);
            popup.headline = body.Label("", TextLook.Heading, 560, lines: 2).FromTop(0, 534);
            popup.description = body.Label("", TextLook.Message, 520, lines: 2).FromTop(0, 620);
            // Each subclass passes a function from popup to handler, because the popup does not
            // exist until the frame has been built.
            popup.playButton = body.MainButton("Continue").FromTop(0, 752).OnClick(onContinue(popup));
            popup.playLabel = popup.playButton.GetInChildren<Label>(includeInactive: true)!;
            popup.closeButton = body.FrameClose().gameObject;
        });
}

/// <summary>Announces a season, or its next round. It counts as seen only when the player has continued.</summary>
public class CollectionOpenPopup : CollectionSeasonPopup
{
    /// <summary>
    /// Set by OnClickPlay and read by NoteSeen; it also keeps a second tap from closing again.
    /// </summary>
    bool continued;

    public static bool IsDeluxeRound => CollectionManager.Data.round > 1;

    public static string HeadlineKey(int round) => round switch
    {
        <= 1 => "{0} Collection has started!",
        2 => "Deluxe {0} Collection has started!",
        _ => "Ultra {0} Collection has started!",
    };

    public static string DescriptionKey(int round) => round switch
    {
        <= 1 => "Collect badges to complete all sets and get Grand Prize!",
        2 => "Collect badges to complete all sets to get even better rewards!",
        _ => "Collect badges to complete sets to claim amazing rewards!",
    };

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var data = CollectionManager.Data;
        closeButton.SetActive(false);
        var season = param as CollectionSeasonInfo?;
        // The pattern accepts only an id with at least one character, so null and "" both lead to
        // the saved season id.
        var seasonId = season?.SeasonId is { Length: > 0 } given ? given : data.seasonId;
        // The end time is null when no season was passed in; the timer then has only the id to go
        // by.
        seasonTimer.SetTimer(seasonId, season?.EndUtc);
        Draw(seasonId, data.round, HeadlineKey(data.round), DescriptionKey(data.round));
        return ZelqResult.Success;
    }

    public void OnClickPlay()
    {
        if (continued)
            return;
        // Must be set before the close, as leaving the popup is what makes NoteSeen read it.
        continued = true;
        Scene.CloseImmediate(ContinueResult);
    }

    public override void OnClickOutside()
    {
        // A tap outside counts as continuing, not as dismissing, but only while CanEscape allows
        // it.
        if (CanEscape())
            OnClickPlay();
    }

    public override ZelqResult OnWillLeave()
    {
        NoteSeen();
        return base.OnWillLeave();
    }

    void NoteSeen()
    {
        var data = CollectionManager.Data;
        // True only for the first time the player continues. It has to be taken before joinLogged
        // is raised two lines below.
        var isJoin = continued && !data.joinLogged;
        // Closing in some other way writes false, so the announcement remains unseen. joinLogged
        // is only ever raised here, never lowered.
        data.startPopupShown = continued;
        data.joinLogged |= continued;
        if (!CollectionManager.SaveOrReload())
            DebugWrapper.LogError("CollectionOpenPopup::시작 안내 표식 저장 실패 — 참여 로그를 보내지 않는다");
        else if (isJoin)
            CollectionLog.SendJoin(data, forced: true);
    }

    [Template(nameof(CollectionOpenPopup))]
    static GameObject Build() => Build<CollectionOpenPopup>(static popup => popup.OnClickPlay);
}

/// <summary>Says goodbye to a season, in that season's own look.</summary>
public class CollectionEndPopup : CollectionSeasonPopup
{
    const string FinishedKey = "Finished!", FarewellKey = "See you next season!";

    public static string HeadlineKey(int round) => round switch
    {
        <= 1 => "{0} Collection is ended!",
        2 => "Deluxe {0} Collection is ended!",
        _ => "Ultra {0} Collection is ended!",
    };

    /// <summary>One that is read for this popup alone goes with it.</summary>
    public static CollectionSeasonDefinition? ResolveEndedDefinition(string seasonId)
    {
        // Avoids a second load when the season that ended is still the current one. Null is passed
        // on after the error is logged, and Pin accepts it.
        var definition = CollectionSeasonContext.CurrentSeasonId == seasonId
            ? CollectionSeasonContext.Current
            : CollectionSeasonDefinition.Load(seasonId);
        if (definition is null)
            DebugWrapper.LogError($"CollectionEndPopup::끝난 시즌 {seasonId} 의 정의가 없다 — 그림이 빈다");
        return definition;
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // An argument wins over the saved notice, so the popup can also be opened for a season
        // that the data does not mention.
        var (seasonId, round) = param as CollectionEndedSeason? ?? CollectionEndNotice.Read(CollectionManager.Data);
        Pin(ResolveEndedDefinition(seasonId));
        Draw(seasonId, round, HeadlineKey(round), FarewellKey);
        // Replaces the countdown with a fixed word, as an ended season has no time left to count.
        DrawFinished();
        return ZelqResult.Success;
    }

    public void DrawFinished() => seasonTimer.Shown(true).SetTimerText(FinishedKey, localise: true);

    public void OnClickContinue() => Scene.CloseImmediate(ContinueResult);

    public override ZelqResult OnWillLeave()
    {
        // The notice goes before the save, so that the save stores its absence.
        CollectionEndNotice.Clear(CollectionManager.Data);
        CollectionManager.SaveOrReload();
        return base.OnWillLeave();
    }

    public override ZelqResult OnDidLeave()
    {
        // Waits until the popup has left, so the art keeps the ended season's look while the popup
        // is closing.
        ReleaseEndedDefinition();
        return base.OnDidLeave();
    }

    public void ReleaseEndedDefinition() => Pin(null);

    /// <summary>
    /// Inactive binders are included, so hidden art gets the same definition and is released with
    /// the rest.
    /// </summary>
    void Pin(CollectionSeasonDefinition? definition) =>
        AllInChildren<CollectionSeasonArtBinder>(includeInactive: true).ForEach(binder => binder.Pin(definition));

    [Template(nameof(CollectionEndPopup))]
    static GameObject Build() => Build<CollectionEndPopup>(static popup => popup.OnClickContinue);
}
