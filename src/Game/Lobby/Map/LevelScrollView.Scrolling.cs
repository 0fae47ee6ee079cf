/*
 * Reacts to the map's scrolling and manages the league that can take the clouds' place at its end.
 * The saved flag says whether the league is wanted, and leagueScene whether it is there, so
 * callers set the flag first and then load or unload. One of two scroll listeners is attached at a
 * time, swapped by the league methods; both lead to FollowScroll, which hides the overlay and
 * updates the play button. During a change of screen layout both are muted.
 */
namespace Orbolo;

// What follows from scrolling, and the league at the top of the map.
partial class LevelScrollView
{
    const string LeagueSceneTemplate = "Scenes/LeagueScene";
    const float LeagueScenePosRate = 1;

    /// <summary>A step of more units than this sends the overlay away.</summary>
    const float DefaultHideOverlayGab = 10, LeagueHideOverlayGab = 1;

    LeagueScene? leagueScene;
    /// <summary>
    /// The content's height at the last step heard, not where the scroll began.
    /// </summary>
    float prevScrollValue;
    bool isApplyingScreenLayout;

    /// <summary>The map ends with the league instead of the clouds. It is kept from run to run.</summary>
    public bool IsActiveLeagueScene
    {
        get => PlayerPrefsHelper.GetBool("IsActiveLeagueScene");
        set => PlayerPrefsHelper.SetBool("IsActiveLeagueScene", value);
    }

    public bool IsLeagueSceneLoaded => leagueScene != null;

    GameObject EndCell => leagueScene != null ? leagueScene.gameObject : comingSoonClouds.gameObject;

    public ZelqResult TryLoadLeagueScene()
    {
        if (!IsActiveLeagueScene || IsLeagueSceneLoaded)
            return ZelqResult.Success;
        var template = Templates.Get(LeagueSceneTemplate);
        // The branch is taken when the template is missing. Clearing the flag keeps the clouds as
        // the end and stops later runs from trying again.
        if (DebugWrapper.CheckAssert(
            template is not null, static () => "LevelScrollView.TryLoadLeagueScene::can not load " + LeagueSceneTemplate))
        {
            IsActiveLeagueScene = false;
            return ZelqResult.Failure;
        }
        leagueScene = template.Create(tableView.Content, active: false).Get<LeagueScene>();
        comingSoonClouds.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    /// <summary>The clouds come back with the next refresh.</summary>
    public ZelqResult TryUnloadLeagueScene()
    {
        // Does nothing while the flag is still set, so it has to be cleared before the call.
        if (IsActiveLeagueScene || leagueScene == null)
            return ZelqResult.Success;
        // The cell is released before it is destroyed, and the field is cleared last so that
        // EndCell turns to the clouds.
        TableViewOnOnReleaseCellItem(leagueScene.gameObject);
        Destroy(leagueScene.gameObject);
        leagueScene = null;
        return ZelqResult.Success;
    }

    /// <summary>
    /// The league's index is the number of level rows, one past the last: with 50 rows, 0 to 49, it
    /// is 50.
    /// </summary>
    public ZelqResult RefreshTableViewFocusOnLeague() =>
        IsLeagueSceneLoaded ? RefreshAt((TableViewLevelLineItemCount, LeagueScenePosRate)) : ZelqResult.Success;

    public ZelqResult ScrollToLeagueScene(float duration) => ScrollTo((TableViewLevelLineItemCount, LeagueScenePosRate), duration);

    /// <summary>To the level that is played next.</summary>
    public ZelqResult ScrollToNormalScene(float duration) =>
        ScrollTo(GetFocusInfoByLevel(LevelDataManager.Instance.LastUnlockedLevelNumber), duration);

    ZelqResult ScrollTo((int Index, float PosRate) focus, float duration)
    {
        // Ends any swing left from a drag, which would pull against the new focus.
        tableView.StopMovement();
        tableView.FocusItem(focus.Index, focus.PosRate, duration);
        return ZelqResult.Success;
    }

    public void AddOnScrollingEvent()
    {
        // Removing a handler that isn't there does nothing, so repeated calls still leave just
        // one.
        RemoveOnScrollingEvent();
        tableView.OnScrolling += TableViewOnOnScrolling;
    }

    public void RemoveOnScrollingEvent() => tableView.OnScrolling -= TableViewOnOnScrolling;

    /// <summary>For the way to the league and back, in place of the usual listener.</summary>
    public ZelqResult AddLeagueScrollListener()
    {
        RemoveOnScrollingEvent();
        tableView.OnScrolling -= LeagueTableViewOnOnScrolling;
        tableView.OnScrolling += LeagueTableViewOnOnScrolling;
        return ZelqResult.Success;
    }

    public ZelqResult RemoveLeagueScrollListener()
    {
        tableView.OnScrolling -= LeagueTableViewOnOnScrolling;
        AddOnScrollingEvent();
        return ZelqResult.Success;
    }

    void TableViewOnOnScrolling(Vector2 contentPos)
    {
        if (isApplyingScreenLayout)
            return;
        // Position 1 is the top; the tiny margin allows for float rounding.
        if (comingSoonClouds.gameObject.ActiveSelf)
            comingSoonClouds.ShowText(tableView.VerticalPosition >= 1 - 1e-6f);
        FollowScroll(contentPos.Y, DefaultHideOverlayGab, withBottom: false);
    }

    void LeagueTableViewOnOnScrolling(Vector2 contentPos)
    {
        if (!isApplyingScreenLayout)
            FollowScroll(contentPos.Y, LeagueHideOverlayGab, withBottom: true);
    }

    void FollowScroll(float position, float gap, bool withBottom)
    {
        // The gap is measured from step to step. With the usual 10, a slow scroll of 8 units a
        // step never hides the overlay, but a single step of 12 does.
        if (MathF.Abs(prevScrollValue - position) > gap)
            levelScene.Live()?.HideOverlay(withBottom);
        prevScrollValue = position;
        TryChangePlayButton();
    }

    /// <summary>The button plays the league once its stage fills the upper half of the window.</summary>
    void TryChangePlayButton()
    {
        if (leagueScene == null || levelScene == null)
            return;
        var isInView = leagueScene.gameObject.ActiveSelf && leagueScene.RectTf.World.Apply(leagueScene.RectTf.Rect.Min).Y <= 0;
        // The cell is filled only after the listeners have heard of a jump.
        var isAtTop = tableView.VerticalPosition >= 1 - 1e-6f;
        levelScene.SetPlayButton(isInView || isAtTop, isForce: false);
    }

    void OnScreenLayoutChanged(int width, int height, Box safeArea)
    {
        if (!IsActiveLeagueScene || leagueScene == null || !leagueScene.gameObject.ActiveInHierarchy
            || levelScene == null || levelScene.PlayButtonState != PlayButton.State.League)
            return;
        // Focusing moves the content and would be taken for the player's scrolling, hiding the
        // overlay. The finally block lifts the mute even if focusing throws; otherwise the
        // listeners would stay deaf.
        isApplyingScreenLayout = true;
        try
        {
            tableView.StopAllRoutines();
            tableView.FocusItem(TableViewLevelLineItemCount, LeagueScenePosRate);
            // Recorded by hand because the muted listeners don't; otherwise the next scroll would
            // be measured from the old layout.
            prevScrollValue = tableView.Content!.AnchoredPosition.Y;
        }
        finally
        {
            isApplyingScreenLayout = false;
        }
    }
}
