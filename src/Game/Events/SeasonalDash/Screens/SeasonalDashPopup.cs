/*
 * Opens or ends a season's dash for the player, with one popup for both. OnWillEnter reads the
 * kind from the parameter, sets isStart and isLocked, and updates the season's state through
 * SetUpStart or CloseWindow. Draw then dresses the popup for the season asked for. The two flags
 * stay in use until the popup closes, where they decide whether the progress page follows.
 */
namespace Orbolo;

public enum SeasonalDashPopupEnterType { START = 0, END = 1 }

/// <param name="isNoticeOnly">An end that only informs, and leaves the season's state alone.</param>
public sealed record SeasonalDashPopupParam(SeasonalDashPopupEnterType type, SeasonType seasonType, bool isNoticeOnly);

/// <summary>Announces a season's dash, also to those who are still below its level, and says goodbye when it is over.</summary>
public class SeasonalDashPopup : BasePopupHandler
{
    [Bound] internal Image bg = null!, scenery = null!, ribbon = null!;
    [Bound] internal Label desc1 = null!, desc2 = null!;
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal CustomButton btnInfo = null!, btnPlay = null!;
    [Bound] internal LockedStart lockedStateRoot = null!;

    /// <summary>
    /// Set on entry before anything reads them: the texts, the start-up and the way out depend on
    /// them.
    /// </summary>
    bool isStart, isLocked;

    public override ZelqResult OnWillEnter(object? param)
    {
        // The parameter is matched before the base sees it, and one of another type, or null,
        // closes the popup.
        if (param is not SeasonalDashPopupParam asked)
        {
            DebugWrapper.LogError("SeasonalDashInfoPopup Param is Invalid!");
            ClosePopup();
            return ZelqResult.Failure;
        }
        base.OnWillEnter(param);
        isStart = asked.type == SeasonalDashPopupEnterType.START;
        // An end is never locked, because the level is asked about for a start alone.
        isLocked = lockedStateRoot.Show(
            isStart && !LiveOpsExposureHelper.IsAvailableLevel(SeasonalDash.UnlockLevel), SeasonalDash.UnlockLevel);
        timer.gameObject.SetActive(isStart);
        btnInfo.gameObject.SetActive(isStart);
        // An end closes the season's window unless it is just a notice; a start never does.
        if (isStart)
            SetUpStart();
        else if (!asked.isNoticeOnly)
            SeasonalDash.CloseWindow();
        return Draw(asked.seasonType);
    }

    public override void OnClickEscape() => OnClickCloseOrAdvance();

    public override void OnClickOutside()
    {
        if (CanEscape())
            OnClickCloseOrAdvance();
    }

    [Template(nameof(SeasonalDashPopup))]
    static GameObject Build() => EventFrame.Start<SeasonalDashPopup>(SeasonalDashKit.Look, "", (popup, start) =>
    {
        popup.bg = start.Hero;
        popup.scenery = start.Scenery();
        popup.scenery.Rect.AnchoredPosition = new(0, 190); // so that the globe stands before the hills
        popup.ribbon = start.Title.Whitened();
        popup.desc1 = start.Panel.Label("", TextLook.Heading, 540).FromTop(0, 500);
        popup.desc2 = start.Message.FromTop(0, 570);
        popup.timer = start.Timer().EndsInvitation();
        // The main button and the close button share one handler, so closing the invitation also
        // leads an unlocked player to the progress page.
        popup.btnPlay = start.Button.OnClick(popup.OnClickCloseOrAdvance);
        popup.btnInfo = start.Info().OnClick(popup.ShowSeasonalTutorialPopup);
        popup.lockedStateRoot = LockedStart.Build(start);
        start.TakeClose().OnClick(popup.OnClickCloseOrAdvance);
    }, room: 30);

    static void ClosePopup() => Scene.CloseByNamePopup(nameof(SeasonalDashPopup));

    void SetUpStart()
    {
        // A locked player gets just a timer to look at; joining, its log entry and the seen mark
        // wait for an unlocked start.
        if (isLocked)
        {
            SeasonalDash.EnsureTimerForLockedPreview();
        }
        else
        {
            SeasonalDash.NoteOpeningSeen();
            SeasonalDash.SetJoinTime();
            SeasonalDash.SendEventLog("Join", 0);
        }
        // Comes after both branches, since the locked one has to ensure the timer before it can be
        // shown.
        timer.SetTimer(TimerKeys.SeasonalDash);
    }

    ZelqResult Draw(SeasonType seasonType)
    {
        var (title, bgName, startKey) = SeasonalDash.GetDashTitleAndBgName(seasonType);
        // A season without a title leaves the template undressed and still counts as a success.
        if (string.IsNullOrWhiteSpace(title))
            return ZelqResult.Success;
        // The background is required, so the popup closes without it. The scenery is optional and
        // keeps its current picture if none is found.
        if (SeasonalDashKit.Find(bgName) is not { } picture)
        {
            ClosePopup();
            return ZelqResult.Failure;
        }
        // Looked up by the type asked for, not taken from the running season, because a goodbye
        // can concern one that is over.
        var season = SeasonHelper.GetSeasonalData(seasonType)!;
        bg.Sprite = picture;
        scenery.Sprite = SeasonalDashKit.Find(season.SeasonalBgSprite) ?? scenery.Sprite;
        season.DressTitle(ribbon);
        btnPlay.UpdateText(isStart ? "Play" : "Continue");
        // The title is translated first and then set into the sentence, whose own pattern depends
        // on start or end.
        desc1.Write(isStart ? "{0} is here!" : "{0} is over!", LocalizationHelper.GetString(title));
        desc2.Write(isStart ? startKey : "Thanks for dashing with us!\nSee you at the next event!");
        return ZelqResult.Success;
    }

    void ShowSeasonalTutorialPopup() => Scene.ShowPopup(SeasonalDashKit.TutorialPopup);

    void OnClickCloseOrAdvance()
    {
        ClosePopup();
        // The season is asked again at the tap, since it may have ended while the invitation stood
        // open.
        if (isStart && !isLocked && SeasonalDash.IsInSeason)
            Scene.ShowPopup(SeasonalDashProgressPopupHandler.TemplateName);
    }
}
