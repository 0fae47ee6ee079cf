/*
 * Holds what the popups that begin a level have in common. BuildEntry creates the shared parts,
 * DrawLevel fills them for one level and mode, and ShowTop chooses between the goal and the super
 * beam above the boosters. The derived popup supplies the start button and the name for the
 * store's logs. DrawLevel has to run before the bundle button is used, since that handler reads
 * the level stored there.
 */
namespace Orbolo;

/// <summary>What stands above the boosters.</summary>
public enum MissionGroupType { Mission = 0, SuperBooster = 1 }

/// <summary>
/// The base of the two popups from which a level is begun: its title and goal, the super beam and the boosters to take along.
/// </summary>
public abstract class LevelEntryPopup : BasePopupHandler
{
    protected const float PanelWidth = 600, PanelHeight = 830, ButtonY = -311;

    [Bound] internal TitleHolder titleHolder = null!;
    [Bound] internal SuperBoosterPopupBanner superBoosterBanner = null!;

    /// <summary>By type.</summary>
    [Bound] internal ReadyBooster[] readyBoosters = null!;

    [Bound] internal MissionGroup[] missionTexts = null!;

    /// <summary>The goal as one line, while the super beam has its place.</summary>
    [Bound] internal MissionGroup upperGroup = null!;

    /// <summary>By <see cref="MissionGroupType"/>.</summary>
    [Bound] internal GameObject[] topRectUIGroup = null!;

    [Bound] internal Transform doubleTagRoot = null!;
    [Bound] internal DoubleTicketIcon doubleTicketIcon = null!;
    [Bound(Optional = true)] internal Image? leagueDeco;
    [Bound(Optional = true)] internal CustomButton? hardLevelBundleBtn;
    [Bound(Optional = true)] internal Transform? hardLevelBundleRewardOrigin;

    protected Data.Level level = null!;
    protected GameMode gameMode;
    /// <summary>
    /// Stays null when the level earns no tag or the template is missing, so derived popups must
    /// test it.
    /// </summary>
    protected DoubleTagHandler? doubleTagHandler;
    bool isAnswered;

    public override bool HandleClickOutside => false;
    /// <summary>
    /// Falls back to the parent of the super beam's banner, and is null when that is gone too.
    /// </summary>
    public Transform? RewardOrigin => hardLevelBundleRewardOrigin.Live() ?? superBoosterBanner.Live()?.transform.Parent;

    protected static SuperBoosterManager Booster => SuperBoosterManager.Instance;

    /// <summary>Where bought boosters fly to.</summary>
    protected abstract CustomButton StartButton { get; }

    /// <summary>What the store's logs call this popup.</summary>
    protected abstract string BundleSource { get; }

    /// <summary>
    /// Level and mode are stored first because the badge and the tag read them. Only the result of
    /// ChangeStyles is returned: a tag that can't be made doesn't stop the popup.
    /// </summary>
    protected ZelqResult DrawLevel(Data.Level shown, GameMode mode, DoubleTicketIcon.IconPlacement placement)
    {
        level = shown;
        gameMode = mode;
        TrySetLeagueDeco();
        TrySetDoubleTag();
        titleHolder.SetTitle(LevelKit.TitleOf(level.levelNumber, mode), needLocalize: false);
        // The one-line goal is in this array too, so both versions of the goal carry the same text
        // whichever is shown.
        foreach (var goal in missionTexts)
            goal.SetMissionText(level);
        foreach (var cell in readyBoosters)
            cell.Initialize();
        doubleTicketIcon.SetPlacement(placement);
        if (hardLevelBundleBtn != null)
            BundleABTest.ShowHardLevelBundleIcon(hardLevelBundleBtn.transform, level);
        return ChangeStyles(level.difficultyType);
    }

    void TrySetLeagueDeco()
    {
        // The badge is built hidden and appears only if its sprite was found; a missing picture
        // leaves the popup without it.
        if (gameMode == GameMode.League && leagueDeco != null && leagueDeco.TrySprite("img_championsleague_badge"))
            leagueDeco.Shown(true).SetNativeSize();
    }

    ZelqResult TrySetDoubleTag()
    {
        // The tag is for harder levels that still count: a Hard level that was cleared before gets
        // none in normal mode, but does in the league.
        if (level.difficultyType == Common.DifficultyType.Normal || !Common.IsUnclearedOrLeague(level.levelNumber, gameMode))
            return ZelqResult.Success;
        var template = Templates.Get(DoubleTagHandler.TemplateName);
        if (DebugWrapper.CheckAssert(template is not null, static () => "ReadyPopup.TrySetDoubleTag::DoubleTag not found"))
            return ZelqResult.Failure;
        doubleTagHandler = template!.Create<DoubleTagHandler>(doubleTagRoot).At(0, 0);
        // Takes the order of the popup's own canvas, so the tag is sorted along with it.
        doubleTagHandler.SetSortingOrder(Canvas!.Order);
        return doubleTagHandler.SetData((int)level.difficultyType, gameMode, level.levelNumber);
    }

    protected void ShowTop(MissionGroupType type)
    {
        // For SuperBooster, which is 1, area 0 goes off, area 1 goes on and the one-line goal
        // appears; for Mission it is the other way round.
        foreach (var (index, area) in topRectUIGroup.Index())
            area.SetActive(index == (int)type);
        upperGroup.Shown(type == MissionGroupType.SuperBooster);
    }

    /// <summary>Offers to win the super beam back, and shows the promise when the player wants to.</summary>
    [SkipExecTimeCheck]
    protected async Task OfferRestoreAsync()
    {
        // The popup may have been destroyed while the offer was open, hence the test of this after
        // the await.
        if (await Scene.ShowAsync(nameof(SuperBoosterRestorePopup)) is SuperBoosterRestorePopup.CloseState.Retry && this != null)
            await superBoosterBanner.ShowAnimationForRestore(Alive);
    }

    /// <summary>True for the first of several clicks.</summary>
    protected bool TakeAnswer()
    {
        // Nothing here sets isAnswered back, so one instance of the popup accepts a single answer.
        var isFirst = !isAnswered;
        isAnswered = true;
        return isFirst;
    }

    public void OnClickShowReadyBoosterInfoPopup() => Scene.ShowPopup(nameof(ReadyBoosterInfoPopup));

    public void OnClickHardLevelBundleIcon() => OpenHardLevelBundleAsync().Forget();

    [SkipExecTimeCheck]
    async Task OpenHardLevelBundleAsync()
    {
        await BundleABTest.OpenHardLevelBundleAsync(
            level, readyBoosters, StartButton.transform, RewardOrigin, hardLevelBundleBtn.Live()?.transform, BundleSource);
        // Asked again after the offer closes, since the outcome can change whether the icon is
        // due. The button may be gone by then, which Live covers.
        hardLevelBundleBtn.Live()?.Shown(BundleABTest.ShowsHardLevelBundleIcon(level));
    }

    /// <returns>The middle of the boosters.</returns>
    protected RectTransform BuildEntry(RectTransform body, string heading, Tint headingColour)
    {
        body.FollowDifficulty();
        titleHolder = body.FrameTitle();
        leagueDeco = ((RectTransform)body.Parent!).Picture("img_championsleague_badge").At(0, 74, ChildAlign.UpperCentre).Off();
        // Being the first child of the body's parent, the badge is drawn behind the body. The body
        // must therefore have a parent when this is called.
        leagueDeco.transform.SetAsFirstSibling();
        doubleTagRoot = body.Parent!.Rect("Tag place", 0, 0).At(40, -18, ChildAlign.UpperLeft);

        body.Label(heading, new(38, headingColour), 360).At(0, 313);
        upperGroup = MissionGroup.Build(body, 48, 28, 350).At(0, 257);
        var well = body.Well(520, 196).At(0, 166);
        missionTexts = [MissionGroup.Build(well, 116, 36, 460), upperGroup];
        var beam = body.Rect("Beam place").At(0, 139);
        superBoosterBanner = SuperBoosterPopupBanner.Build(beam);
        // ShowTop compares the index with the enum's number, so the well must stay first and the
        // beam second.
        topRectUIGroup = [well.gameObject, beam.Off().gameObject];
        doubleTicketIcon = DoubleTicketIcon.Build(body, DoubleTicketIcon.IconPlacement.ReadyPopup).At(228, 278);

        // Starts hidden; DrawLevel leaves it to BundleABTest whether the icon shows for the level.
        hardLevelBundleBtn = body.Icon("daily_gift_coral", 80).Named("Hard level bundle").At(-230, 272).Off().AsButton();
        hardLevelBundleBtn.OnClick(OnClickHardLevelBundleIcon);
        body.Label("Take boosters along", new(30, Pal.Ink), 440).Aligned(TextAlign.Left).At(-40, 19);
        body.RoundButton("info", Tone.Blue, 50).At(236, 19).OnClick(OnClickShowReadyBoosterInfoPopup);
        var row = body.Rect("Boosters", 520, 154).At(0, -108);
        readyBoosters = ReadyBooster.BuildRow(row);
        return row;
    }
}
